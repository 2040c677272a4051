import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { PT } from '@/theme/PT';
import { IconButton } from './IconButton';

type Props = { months: readonly string[]; index: number; onChange: (index: number) => void };

const ARROW = { size: 16, color: PT.color.grey.g700 };

/** Switches to the month before or after, and stops at the first and the last. For the right side of a header. */
export const MonthSwitch = ({ months, index, onChange }: Props) => (
  <View style={styles.switch}>
    <IconButton
      {...ARROW}
      narrow
      icon="solar:alt-arrow-left-bold-duotone"
      label="Tháng trước"
      onPress={() => onChange(Math.max(0, index - 1))}
    />
    <Text size={12} weight="semibold" color={PT.color.text.primary} style={styles.month}>
      {months[index]}
    </Text>
    <IconButton
      {...ARROW}
      narrow
      icon="solar:alt-arrow-right-bold-duotone"
      label="Tháng sau"
      onPress={() => onChange(Math.min(months.length - 1, index + 1))}
    />
  </View>
);

const styles = StyleSheet.create({
  switch: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  month: { minWidth: 70, textAlign: 'center' },
});
