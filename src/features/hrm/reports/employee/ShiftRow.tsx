/*
 * Draws one shift of the history as a pressable row: a status dot, the date with a note, and the
 * result at the right. The result is the pair of clock times once there is a check-in, and the
 * status text before that. All wording and tones come from `employeeRules`, so the row agrees with
 * the hero card.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { TONE_SOLID, TONE_TEXT } from '@/theme/hrmTones';
import { vnWeekday } from '@/utils/vietnamTime';
import type { EmployeeAttendanceShift } from '../reportsApi';
import { shiftNote, statusTone, timesText } from './employeeRules';

/**
 * `isFirst` changes only the `testID`, which gives tests one fixed row to press.
 */
type Props = { shift: EmployeeAttendanceShift; isFirst: boolean; onOpen: () => void };

export function ShiftRow({ shift, isFirst, onOpen }: Props) {
  // `date` is cut by position, so it must be year-first with leading zeros: "2024-05-03" gives
  // "03/05" before the weekday. `actualWorkedHours` is tested by type, not truth, so 0 shows as
  // "0h" while null shows nothing.
  const { date, status, checkInTime, actualWorkedHours, lateFlag, earlyLeaveFlag } = shift;
  // Colours the dot, and the status text if there is no check-in. Clock times ignore it and turn
  // amber only for a late arrival or an early leave.
  const tone = statusTone(status);
  return (
    <Pressable
      testID={isFirst ? 'EmployeeAttendanceScreen#firstShiftRow' : undefined}
      accessibilityRole="button"
      onPress={onOpen}
      style={({ pressed }) => [styles.row, pressed && hrmLayout.pressedRow]}
    >
      <View style={[styles.dot, tone && { backgroundColor: TONE_SOLID[tone] }]} />
      <View style={hrmLayout.fill}>
        <Text weight="semibold" size={14}>
          {`${date.slice(8, 10)}/${date.slice(5, 7)} ${vnWeekday(date)}`}
        </Text>
        <Text size={12} color="on-surface-variant" numberOfLines={2}>
          {shiftNote(shift)}
        </Text>
      </View>
      <View style={styles.result}>
        {checkInTime ? (
          <Text weight="medium" size={13} color={lateFlag || earlyLeaveFlag ? 'warning-amber-strong' : 'on-surface'}>
            {timesText(shift, '?')}
          </Text>
        ) : (
          <Text
            weight="medium"
            size={13}
            color={tone ? TONE_TEXT[tone] : 'on-surface'}
            numberOfLines={2}
            style={styles.status}
          >
            {status}
          </Text>
        )}
        {typeof actualWorkedHours === 'number' && (
          <Text size={12} color="on-surface-variant">{`${actualWorkedHours}h`}</Text>
        )}
      </View>
    </Pressable>
  );
}

/**
 * `result` is capped at 38% so that a long status wraps to two lines instead of squeezing the date
 * and the note.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    marginHorizontal: 16,
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: hrmPalette['surface-variant'],
    backgroundColor: hrmPalette['surface-container-lowest'],
  },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: hrmPalette['outline-variant'] },
  result: { maxWidth: '38%', alignItems: 'flex-end' },
  status: { textAlign: 'right' },
});
