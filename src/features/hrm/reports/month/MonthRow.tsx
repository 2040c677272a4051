/*
 * Shows one person of the month list: name, pills for the counts above zero, and a strip of days
 * with a few day numbers below it. The counts arrive ready in `summary`, while the strip reads the
 * raw `row.days`. Strip and numbers are both scaled by the length of `dates`, which keeps each
 * number under its day.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { HrmAvatarInitials, HrmListRow, HrmStatusPill, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import type { AttendanceGridRow } from '../reportsApi';
import { type MonthEntry, viNumber } from './monthRules';
import { MonthStrip } from './MonthStrip';

type Props = {
  /**
   * `memo` compares props by identity, so an entry rebuilt at each render of the parent would make
   * the row render again.
   */
  entry: MonthEntry;
  /**
   * In calendar order; the position in this array is the day's place in the strip.
   */
  dates: readonly string[];
  todayIso: string;
  /**
   * Takes the row as an argument so that one function can serve all rows and stay the same between
   * renders.
   */
  onOpen: (row: AttendanceGridRow) => void;
};

export const MonthRow = memo(function MonthRow({ entry: { row, summary }, dates, todayIso, onOpen }: Props) {
  const { worked, absent, late, missingCheckout, leaveDays } = summary;
  const workedText = `${worked} ngày công`;
  return (
    <View style={[styles.card, absent > 0 && styles.alarming]}>
      <HrmListRow
        card={false}
        testID={`team-month-${row.employeeId}`}
        leading={<HrmAvatarInitials name={row.fullName} />}
        title={row.fullName || 'Nhân viên'}
        titleRight={
          <>
            {absent > 0 && <HrmStatusPill tone="danger" label={`${absent} vắng`} />}
            {late > 0 && <HrmStatusPill tone="warning" label={`${late} muộn`} />}
            {missingCheckout > 0 && <HrmStatusPill tone="warning" label={`${missingCheckout} thiếu chấm ra`} />}
            {leaveDays > 0 && <HrmStatusPill tone="purple" label={`${viNumber(leaveDays)} nghỉ phép`} />}
          </>
        }
        subtitle={row.orgUnitName ? `${row.orgUnitName} · ${workedText}` : workedText}
        // The days worked stand at the end and must not be cut off.
        subtitleLines={2}
        chevron
        onPress={() => onOpen(row)}
      />
      <View style={styles.month}>
        <MonthStrip days={row.days} dates={dates} todayIso={todayIso} height={16} />
        <View style={styles.numbers}>
          {['01', '08', '15', '22', '29'].map((day) => {
            // Searched by the end of the date, not by a fixed index, so it also holds if `dates`
            // doesn't begin on the 1st. For the 8th of a 30-day month the index is 7 and `left` is
            // 23.3%, just where that day's cell begins.
            const index = dates.findIndex((date) => date.endsWith(`-${day}`));
            // A month without a 29th gives -1, and that number is left out.
            return (
              index >= 0 && (
                <Text
                  key={day}
                  size={10}
                  color="on-surface-variant"
                  style={[styles.number, { left: `${(index / dates.length) * 100}%` }]}
                >
                  {Number(day)}
                </Text>
              )
            );
          })}
        </View>
      </View>
    </View>
  );
});

/**
 * `numbers` needs its own height because its children are positioned absolutely and add none. The
 * side padding sits on `month`, so strip and numbers have the same width and the percentages
 * match.
 */
const styles = StyleSheet.create({
  card: { ...hrmLayout.outlinedCard, padding: 0 },
  alarming: { borderWidth: 2, borderColor: hrmPalette.error },
  month: { paddingHorizontal: 10, paddingBottom: 6 },
  numbers: { height: 14 },
  number: { position: 'absolute' },
});
