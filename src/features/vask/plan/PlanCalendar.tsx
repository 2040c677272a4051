/*
 * Draws the days of a plan period as a single week row or as a month grid, with a legend for the
 * markers. Both layouts take their rows from `monthGridWeeks` and hold no state: the parent
 * supplies each day's look through `lookOf` and receives taps through `onSelect` as the day's ISO
 * string. The legend reuses the `markers` styles of the day cells, so its colours follow theirs.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { NC } from '@/theme/NC';
import { WEEKDAYS } from '@/utils/calendarDays';
import { markers, PlanDayCell, type PlanDayLook } from './PlanDayCell';
import { monthGridWeeks, type PlanPeriod, weekdayShort } from './planPeriods';

type Props = { period: PlanPeriod; lookOf: (day: string) => PlanDayLook; onSelect: (day: string) => void };

/**
 * Going through `Number` drops the leading zero: "2026-06-05" gives "05", then "5".
 */
const numberOf = (day: string) => `${Number(day.slice(8, 10))}`;
const idOf = (day: string) => `TaskPlan#day-${day}`;

/**
 * Shows just the first row of the grid, so a period spanning more weeks would be cut off. Each
 * cell gets its own weekday name, as there is no header row here.
 */
export const PlanWeekStrip = ({ period, lookOf, onSelect }: Props) => (
  <View style={[styles.week, styles.strip]}>
    {monthGridWeeks(period)[0]!.map(({ iso }) => (
      <PlanDayCell
        key={iso}
        {...lookOf(iso)}
        testID={idOf(iso)}
        number={numberOf(iso)}
        weekday={weekdayShort(iso)}
        onPress={() => onSelect(iso)}
      />
    ))}
  </View>
);

/**
 * Days outside the period keep their place so that the columns stay under the weekday names, but
 * they are plain text: `lookOf` isn't asked about them and they can't be tapped.
 */
export const PlanMonthGrid = ({ period, lookOf, onSelect }: Props) => (
  <View style={styles.month}>
    <View style={styles.week}>
      {WEEKDAYS.map((name) => (
        <Text key={name} size={11} color={NC.grey.g500} style={styles.name}>
          {name}
        </Text>
      ))}
    </View>
    {monthGridWeeks(period).map((week) => (
      <View key={week[0]!.iso} style={styles.week}>
        {week.map(({ iso, inPeriod }) =>
          inPeriod ? (
            <PlanDayCell
              key={iso}
              {...lookOf(iso)}
              testID={idOf(iso)}
              number={numberOf(iso)}
              onPress={() => onSelect(iso)}
            />
          ) : (
            <View key={iso} style={styles.outside}>
              <Text size={13} color={NC.grey.g400}>
                {numberOf(iso)}
              </Text>
            </View>
          ),
        )}
      </View>
    ))}
  </View>
);

/**
 * Each first entry must be a key of `markers`; `as const` keeps it a literal type, so a wrong key
 * fails type checking.
 */
const swatches = [
  ['real', 'Đã sinh'],
  ['plan', 'Dự kiến'],
  ['ngung', 'Ngưng việc'],
] as const;

/** What the markers under the days mean. */
export const PlanLegend = () => (
  <View style={styles.legend}>
    {swatches.map(([kind, label]) => (
      <View key={kind} style={styles.entry}>
        <View style={[styles.swatch, markers[kind]]} />
        <Text size={12} color={NC.grey.g600}>
          {label}
        </Text>
      </View>
    ))}
  </View>
);

/**
 * `name` and `outside` both use `flex: 1` to share a row's width equally.
 */
const styles = StyleSheet.create({
  week: { flexDirection: 'row', gap: 4 },
  strip: { paddingHorizontal: 12 },
  month: { gap: 4, marginHorizontal: 12, padding: 8, borderRadius: 12, backgroundColor: NC.bg.paper },
  name: { flex: 1, textAlign: 'center' },
  outside: { flex: 1, minHeight: 48, alignItems: 'center', paddingTop: 6 },
  legend: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: 16,
    rowGap: 4,
    paddingHorizontal: 16,
    paddingVertical: 12,
  },
  entry: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  swatch: { width: 14, height: 14, borderRadius: 4 },
});
