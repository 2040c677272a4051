import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { PT } from '@/theme/PT';

type Props = {
  label: string;
  value?: string;
  /** Width of the label. Without it, the value is aligned to the right. */
  width?: number;
  valueColor?: string;
  /** The value isn't bold. */
  light?: boolean;
};

/** A line of details: a label, and the value beside it. */
export const Fact = ({ label, value = '', width, valueColor = PT.color.text.primary, light }: Props) => (
  <View style={styles.line}>
    <Text size={11} color={PT.color.grey.g500} style={{ width }}>
      {label}
    </Text>
    <Text
      size={12}
      weight={light ? 'regular' : 'semibold'}
      color={valueColor}
      style={[styles.value, !width && styles.right]}
    >
      {value}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: 8, paddingVertical: 8 },
  value: { flex: 1 },
  right: { textAlign: 'right' },
});
