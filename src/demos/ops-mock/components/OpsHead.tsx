import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { OC, OPS_TEXT } from './opsLooks';

type Props = {
  /** Of the task or the set. */
  name: string;
  right?: ReactNode;
  children?: ReactNode;
};

/** The top of a screen: the name of its task or set, and details. */
export const OpsHead = ({ name, right, children }: Props) => (
  <View style={styles.head}>
    <View style={styles.top}>
      <Text weight="bold" {...OPS_TEXT.headline} color={OC.text.primary} style={hrmLayout.fill}>
        {name}
      </Text>
      {right}
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  head: { gap: 8, marginBottom: 8, paddingHorizontal: 16, paddingBottom: 8 },
  top: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
});
