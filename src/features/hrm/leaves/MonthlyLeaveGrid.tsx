/*
 * Draws one month as a grid of seven columns in which single days can be checked. Days are ISO
 * date strings throughout, so they compare correctly as text and serve directly as keys of
 * `selection` and `markers`. The grid holds no state: it derives each cell from its props and
 * reports a press through `onPress`, leaving the change of the selection to its owner.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { hrmPalette } from '@/theme/hrmPalette';
import { TONE_ICON_COLOR } from '@/theme/hrmTones';
import { WEEKDAYS } from '@/utils/calendarDays';
import { nextDate, type DayMarkers, type DaySelection } from './monthlyQuotaRules';

/** The colours of the calendar's legend. */
export const DAY_COLOR = {
  chosen: TONE_ICON_COLOR.brand,
  waiting: hrmPalette['warning-amber'],
  taken: TONE_ICON_COLOR.purple,
} as const;

/**
 * The badge under a chosen day's number. A full day has none and shows only the chosen background.
 */
const HALF = { half_morning: 'Sáng', half_afternoon: 'Chiều', full: undefined };

/** Whole weeks from the Monday on or before the first. */
function gridDays(month: string): string[] {
  const first = `${month}-01`;
  // A date-only ISO string is parsed as UTC, so `getUTCDay` gives the right weekday in any device
  // time zone. It counts from Sunday = 0; the shift makes Monday 0. Wednesday: (3 + 6) % 7 = 2
  // days back. Sunday: (0 + 6) % 7 = 6.
  const sinceMonday = (new Date(first).getUTCDay() + 6) % 7;
  const days: string[] = [];
  // Runs on while the last week is incomplete or the day isn't past the month. A month of 31 days
  // starting on a Wednesday gives 2 + 31 = 33 days, then 2 more to reach 35, five full weeks.
  for (let day = nextDate(first, -sinceMonday); days.length % 7 || day.slice(0, 7) <= month; day = nextDate(day))
    days.push(day);
  return days;
}

type Props = {
  month: string;
  today: string;
  selection: DaySelection;
  markers: DayMarkers;
  joinDate?: string;
  disabled?: boolean;
  onPress: (day: string) => void;
};

/** The days of a month, to be chosen one by one. */
export const MonthlyLeaveGrid = ({ month, today, selection, markers, joinDate, disabled, onPress }: Props) => (
  <View style={styles.grid}>
    {WEEKDAYS.map((name) => (
      <View key={name} style={styles.weekday}>
        <Text weight="medium" size={12} color="on-surface-variant">
          {name}
        </Text>
      </View>
    ))}
    {gridDays(month).map((day) => {
      // Days of the neighbouring months only fill up the weeks: they show no marker or portion and
      // can't be pressed.
      const isInside = day.startsWith(month);
      const marker = isInside ? markers[day] : undefined;
      const portion = isInside ? selection[day] : undefined;
      // An existing marker wins over the half-day label of the current selection.
      const badge = marker ?? (portion && HALF[portion]);
      // The comparisons are strict, so today and the joining day itself stay open. `joinDate` is
      // cut to its first 10 characters so that a time part can't upset the text comparison. Of the
      // closed days only those inside the month without a marker are faded, which keeps markers
      // readable.
      const isClosed = disabled || !isInside || day < today || (!!joinDate && day < joinDate.slice(0, 10)) || !!marker;
      return (
        <Pressable
          key={day}
          testID={`MonthlyLeave#day-${day}`}
          accessibilityRole="checkbox"
          accessibilityLabel={[day, badge].filter(Boolean).join(' ')}
          aria-checked={!!portion}
          aria-disabled={isClosed}
          disabled={isClosed}
          onPress={() => onPress(day)}
          style={styles.cell}
        >
          <View style={[styles.day, !!portion && styles.chosen, isClosed && isInside && !marker && styles.closed]}>
            <Text
              weight={portion || day === today ? 'bold' : 'medium'}
              size={15}
              color={portion ? 'on-primary' : !isInside ? 'outline-variant' : day === today ? 'primary' : 'on-surface'}
            >
              {Number(day.slice(8))}
            </Text>
            {!!badge && (
              <Text
                weight="semibold"
                size={10}
                numberOfLines={1}
                color={portion ? 'on-primary' : marker === 'Nghỉ' ? DAY_COLOR.taken : 'warning-amber-strong'}
              >
                {badge}
              </Text>
            )}
          </View>
        </Pressable>
      );
    })}
  </View>
);

/**
 * Seven cells of 100 / 7 percent fill a row exactly before it wraps. A `gap` on the grid would
 * push the seventh cell to the next row, so the spacing is padding inside the cell.
 */
const seventh = `${100 / 7}%` as const;

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  weekday: { width: seventh, alignItems: 'center', paddingVertical: 6 },
  cell: { width: seventh, height: 50, padding: 2 },
  day: { flex: 1, alignItems: 'center', justifyContent: 'center', borderRadius: 10 },
  chosen: { backgroundColor: DAY_COLOR.chosen },
  closed: { opacity: 0.4 },
});
