/*
 * Draws one tappable day with its weekday and day number, coloured by whether it is selected,
 * today or at the weekend. It keeps no state: the parent passes the ISO date and both flags, and
 * decides what a press does.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { hrmPalette, type HrmColorRole } from '@/theme/hrmPalette';
import { fromIsoDay } from '@/utils/calendarDays';
import { formatVnDate } from '@/utils/vietnamTime';
import { WEEKDAY_LABEL } from '../employees/employeeLabels';

type Props = { date: string; selected: boolean; isToday: boolean; onPress: () => void };

/** One day in a row of weekdays to choose from. */
export function DayChip({ date, selected, isToday, onPress }: Props) {
  // Counts from Monday: `getDay()` gives 0 for Sunday, and (0 + 6) % 7 = 6, while Monday's 1
  // becomes 0. Values above 4 are therefore the weekend, and the label lookup adds 1, which gives
  // keys from 1 to 7.
  const weekday = (fromIsoDay(date).getDay() + 6) % 7;
  // Selected wins over today. Undefined lets each text fall back to its own colour, so the weekend
  // colour shows only on days that are neither.
  const tinted: HrmColorRole | undefined = selected ? 'on-primary' : isToday ? 'on-primary-container' : undefined;
  return (
    <Pressable
      testID={`DayChip#${date}`}
      accessibilityRole="button"
      accessibilityLabel={formatVnDate(date)}
      aria-selected={selected}
      onPress={onPress}
      style={({ pressed }) => [
        styles.chip,
        isToday && styles.today,
        selected && styles.selected,
        pressed && styles.pressed,
      ]}
    >
      <Text weight="medium" size={11} color={tinted ?? (weekday > 4 ? 'error-strong' : 'on-surface-variant')}>
        {WEEKDAY_LABEL[weekday + 1] ?? ''}
      </Text>
      <Text weight="semibold" size={15} color={tinted ?? 'on-surface'}>
        {Number(date.slice(8, 10)) || ''}
      </Text>
      {isToday && !selected && <View style={styles.dot} />}
    </Pressable>
  );
}

/**
 * The dot is positioned absolutely, so that it doesn't push today's two texts out of line with the
 * other days.
 */
const styles = StyleSheet.create({
  chip: { flex: 1, minWidth: 40, height: 52, alignItems: 'center', justifyContent: 'center', borderRadius: 12 },
  today: { backgroundColor: hrmPalette['primary-container'] },
  selected: { backgroundColor: hrmPalette.primary },
  pressed: { opacity: 0.8 },
  dot: {
    position: 'absolute',
    bottom: 3,
    width: 4,
    height: 4,
    borderRadius: 2,
    backgroundColor: hrmPalette.primary,
  },
});
