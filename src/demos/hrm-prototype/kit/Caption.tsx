import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { PT } from '@/theme/PT';

type Props = {
  children: string;
  color?: string;
  /** Leaves the text as it is written. By default it is in capitals. */
  plain?: boolean;
  /** Adds a red star. */
  required?: boolean;
  /** At the end of the line. */
  right?: ReactNode;
};

/** The small heading of a section, a card or a field. */
export const Caption = ({ children, color = PT.color.grey.g600, plain, required, right }: Props) => (
  <View style={styles.line}>
    <Text size={11} weight="bold" color={color} style={[styles.text, !plain && styles.wide]}>
      {plain ? children : children.toUpperCase()}
      {required && <Text color={PT.color.status.rejected}> *</Text>}
    </Text>
    {right}
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { flex: 1 },
  wide: { letterSpacing: 0.5 },
});
