/*
 * Draws a card with the person and a mark for the days without a shift, above a row with one cell
 * for each day. The card keeps no state and is memoized through `sameProps`. Presses on its cells
 * go to the shared `onTap`, together with the employee and the day.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { HrmIcon, HrmStatusPill } from '@/components/hrm';
import { hrmPalette } from '@/theme/hrmPalette';
import { SHADOW_CARD } from '@/theme/hrmTones';
import { liveShiftOn } from '../../shifts/rosterCells';
import { sameProps } from '../sameProps';
import { WeekCell } from './WeekCell';
import { filledDays } from './weekCells';
import { WeekPerson, type WeekPersonProps } from './WeekPerson';
import type { WeekTap } from './useWeekTaps';

type Props = WeekPersonProps & {
  columns: readonly string[];
  todayIso: string;
  /** By column, the names of other managers' places. */
  foreign: readonly (string | undefined)[];
  onTap: WeekTap;
};

/** Somebody's week on a phone. */
export const WeekEmployeeCard = memo(function WeekEmployeeCard({
  columns,
  todayIso,
  foreign,
  onTap,
  ...person
}: Props) {
  // Left inside `person`, because `WeekPerson` needs the row too.
  const { row } = person;
  const { employeeId } = row;
  // With 7 columns of which `filledDays` counts 5, the pill says "Thiếu 2". At 0 the checkmark
  // takes its place.
  const missing = columns.length - filledDays(row, columns);
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <WeekPerson {...person} />
        {missing ? (
          <HrmStatusPill tone="warning" label={`Thiếu ${missing}`} />
        ) : (
          <HrmIcon name="checkmark-circle" size={20} color="success" />
        )}
      </View>
      <View style={styles.cells}>
        {columns.map((day, index) => {
          // The same shift goes to the cell and to `onTap`, so a press acts on what is shown.
          const shift = liveShiftOn(row, day);
          return (
            <WeekCell
              key={day}
              testID={`WeekGrid#${employeeId}-${day}`}
              shift={shift}
              isToday={day === todayIso}
              foreignLocationName={foreign[index]}
              onPress={(event) => onTap(employeeId, day, shift, event)}
            />
          );
        })}
      </View>
    </View>
  );
}, sameProps);

/**
 * `WeekCell` reckons with these figures when it sizes the code: 4 of padding on each side make its
 * 8, and six gaps of 2 make its 12. Change them in both places.
 */
const styles = StyleSheet.create({
  card: {
    gap: 8,
    paddingVertical: 10,
    paddingHorizontal: 4,
    borderRadius: 12,
    backgroundColor: hrmPalette['surface-container-lowest'],
    ...SHADOW_CARD,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 6 },
  cells: { flexDirection: 'row', gap: 2 },
});
