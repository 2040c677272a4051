/*
 * Renders a team's month as a table: a heading row of day numbers, and a pressable row per person
 * with name, one-line summary and strip of days. Heading and rows do not measure each other; they
 * line up because they share styles, and they need the same dates array. The counts arrive ready
 * in the entry, and subOf turns them into the line under the name.
 */
import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { TEAM_MONTH_CELL_COLOR } from '@/theme/hrmTones';
import { vnWeekday } from '@/utils/vietnamTime';
import type { AttendanceGridRow } from '../reportsApi';
import { type MonthEntry, subOf } from './monthRules';
import { MonthStrip } from './MonthStrip';

/** The heading row of a wide screen's table, with the days of the month. */
export const MonthMatrixHead = ({ dates, todayIso }: { dates: readonly string[]; todayIso: string }) => (
  <View style={[styles.row, styles.head]}>
    <Text weight="semibold" size={11} color="on-surface-variant" style={styles.name}>
      NHÂN VIÊN
    </Text>
    {dates.map((date) => {
      const isToday = date === todayIso;
      // Today is tested first, so a current day that is also 'CN' gets the colour that goes with
      // the highlighted background.
      const color = isToday ? 'on-primary' : vnWeekday(date) === 'CN' ? 'error-strong' : 'on-surface-variant';
      return (
        <View key={date} style={[styles.day, isToday && styles.today]}>
          <Text size={11} weight={isToday ? 'bold' : 'regular'} color={color}>
            {Number(date.slice(8))}
          </Text>
        </View>
      );
    })}
  </View>
);

type Props = {
  entry: MonthEntry;
  dates: readonly string[];
  todayIso: string;
  onOpen: (row: AttendanceGridRow) => void;
};

/**
 * memo compares props by identity, so a new entry, dates array or onOpen function renders the row
 * again.
 */
export const MonthMatrixRow = memo(function MonthMatrixRow({
  entry: { row, summary },
  dates,
  todayIso,
  onOpen,
}: Props) {
  const name = row.fullName || 'Nhân viên';
  const sub = subOf(summary);
  return (
    <Pressable
      testID={`team-month-${row.employeeId}`}
      accessibilityRole="button"
      accessibilityLabel={`${name}, ${sub.text}. Mở báo cáo chấm công`}
      onPress={() => onOpen(row)}
      style={({ pressed }) => [styles.row, styles.person, pressed && hrmLayout.pressedRow]}
    >
      <View style={styles.name}>
        <Text weight="medium" size={13} numberOfLines={2}>
          {name}
        </Text>
        <Text
          size={11}
          weight={sub.tone ? 'bold' : 'regular'}
          color={sub.tone ? SUB_COLOR[sub.tone] : 'on-surface-variant'}
          numberOfLines={1}
        >
          {sub.text}
        </Text>
      </View>
      <View style={hrmLayout.fill}>
        <MonthStrip days={row.days} dates={dates} todayIso={todayIso} height={26} />
      </View>
    </Pressable>
  );
});

/**
 * Covers the tones subOf returns besides null, which is handled before the lookup.
 */
const SUB_COLOR = { danger: 'error-strong', warning: 'warning-amber-strong' } as const;

/**
 * The fixed name width and the horizontal padding in row set where the days begin, in the heading
 * and in the people's rows alike. Changing them for only one of the two shifts the day numbers
 * away from the strips.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: 16,
    paddingHorizontal: 12,
    backgroundColor: hrmPalette['surface-container-lowest'],
  },
  head: { minHeight: 36, borderTopLeftRadius: 12, borderTopRightRadius: 12 },
  name: { width: 176, paddingRight: 8 },
  day: { flex: 1, alignItems: 'center', borderRadius: 4 },
  today: { backgroundColor: TEAM_MONTH_CELL_COLOR.today },
  person: { minHeight: 52, borderTopWidth: 1, borderTopColor: hrmPalette['surface-variant'] },
});
