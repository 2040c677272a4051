import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { R } from '@/theme/R';
import { InfoItemTitle } from './InfoItemTitle';

const { colors, values } = R;

type Props = {
  title: string;
  /** What stands at the right of the value, mostly the change button. */
  control?: ReactNode;
  children?: ReactNode;
};

/** The frame of every information row. */
export const InfoRow = ({ title, control, children }: Props) => (
  <View style={styles.row}>
    <InfoItemTitle title={title} />
    <View style={styles.line}>
      <View style={styles.value}>{children}</View>
      {control}
    </View>
  </View>
);

export const InfoText = ({ children, numberOfLines }: { children: ReactNode; numberOfLines?: number }) => (
  <CText lineHeight="medium" numberOfLines={numberOfLines}>
    {children}
  </CText>
);

const styles = StyleSheet.create({
  row: {
    minHeight: 64,
    justifyContent: 'center',
    paddingVertical: values.paddingSmall,
    paddingHorizontal: values.padding,
    backgroundColor: colors.white(),
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: values.padding },
  value: { flex: 1, alignItems: 'flex-start', gap: values.paddingMicro },
});
