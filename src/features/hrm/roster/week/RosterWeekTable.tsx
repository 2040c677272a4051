/*
 * Draws the week as a scrolling table: a heading for each day, a memoized row for each employee
 * and a last line with the number of people working. The table looks up each person's names,
 * appointments and foreign labels and hands them to the row as props, which `memo` compares
 * through `sameProps`. All cells share one tap handler from `useWeekTaps`, called with the
 * employee, the day, the shift and the press event. The number of rows drawn is limited, but the
 * last line counts over all of them.
 */
import { memo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { accents } from '@/theme/accents';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import type { SecondaryAppointment } from '@/utils/hrm/secondaryAppointments';
import { useProgressiveLimit } from '@/hooks/useProgressiveLimit';
import { vnWeekday } from '@/utils/vietnamTime';
import { liveShiftOn } from '../../shifts/rosterCells';
import type { RosterRow } from '../../shifts/rostersApi';
import { sameProps } from '../sameProps';
import { foreignNames, useWeekTaps, type WeekActions, type WeekTap } from './useWeekTaps';
import { workingOn } from './weekCells';
import { WeekPerson, type WeekPersonProps } from './WeekPerson';
import { WeekTableCell } from './WeekTableCell';

/**
 * The props that come from `WeekActions` are gathered in `actions` and go to `useWeekTaps` as a
 * whole. `foreignLocationNameOf` is also read from there for the rows' labels.
 */
type Props = WeekActions & {
  rows: readonly RosterRow[];
  /** One column for each day. */
  columns: readonly string[];
  /**
   * Must have the same format as the entries of `columns`, since today's column is found by
   * comparing strings.
   */
  todayIso: string;
  /** The height of the system's bar below. */
  bottomInset: number;
  /**
   * Called during rendering for each row drawn, as are the two lookups below, so they should be
   * quick and free of side effects.
   */
  orgUnitNameOf: (row: RosterRow) => string | undefined;
  locationNameOf: (row: RosterRow) => string | undefined;
  /** The person's appointments in other units. */
  secondaryOf: (row: RosterRow) => readonly SecondaryAppointment[] | undefined;
};

/** The roster's week on a wide window: a row for each employee, and how many work each day. */
export function RosterWeekTable({
  rows,
  columns,
  todayIso,
  bottomInset,
  orgUnitNameOf,
  locationNameOf,
  secondaryOf,
  ...actions
}: Props) {
  const tap = useWeekTaps(rows, columns, actions);
  // Caps the rows drawn below, not the data. With 80 rows and a limit of 20, 20 are drawn while
  // the last line still counts over all 80.
  const rowLimit = useProgressiveLimit(rows.length);
  // Used for the heading and the last line. The rows' cells combine the same two styles, so
  // today's tint runs down the whole column.
  const tint = (day: string) => [styles.day, day === todayIso && styles.today];
  // The heading cuts the day and month out of the date by position, so `columns` needs dates with
  // the year first: "2024-03-07" reads "07/03".
  return (
    <ScrollView contentContainerStyle={[styles.content, { paddingBottom: 40 + bottomInset }]}>
      <View style={styles.table}>
        <View style={styles.row}>
          <Text weight="semibold" size={11} color="on-surface-variant" style={styles.employee}>
            NHÂN VIÊN
          </Text>
          {columns.map((day) => (
            <View key={day} style={[tint(day), styles.heading]}>
              <Text weight="semibold" size={11} color="on-surface-variant" style={styles.capitals}>
                {vnWeekday(day)}
              </Text>
              <Text weight="semibold" size={12} color={day === todayIso ? 'primary' : 'on-surface'}>
                {`${day.slice(8, 10)}/${day.slice(5, 7)}`}
              </Text>
            </View>
          ))}
        </View>
        {rows.slice(0, rowLimit).map((row) => (
          <WeekTableRow
            key={row.employeeId}
            row={row}
            columns={columns}
            todayIso={todayIso}
            orgUnitName={orgUnitNameOf(row)}
            locationName={locationNameOf(row)}
            secondary={secondaryOf(row)}
            foreign={foreignNames(row, columns, actions.foreignLocationNameOf)}
            onTap={tap}
          />
        ))}
        <View style={[styles.row, styles.divided]}>
          <Text weight="semibold" size={12} color="on-surface-variant" style={styles.employee}>
            Số người có ca
          </Text>
          {columns.map((day) => (
            <View key={day} style={[tint(day), styles.heading]}>
              <Text testID={`RosterWeekTable#count-${day}`} weight="bold" size={13}>
                {workingOn(rows, day)}
              </Text>
            </View>
          ))}
        </View>
      </View>
    </ScrollView>
  );
}

type RowProps = WeekPersonProps & {
  columns: readonly string[];
  todayIso: string;
  /** By column: the label of the shift's location, if another manager is responsible for it. */
  foreign: readonly (string | undefined)[];
  /**
   * Takes the employee's id and the day as arguments, so one function can serve all rows and the
   * row needs no handler of its own.
   */
  onTap: WeekTap;
};

/**
 * The props that aren't named here go on to `WeekPerson` unchanged, so a new prop of that
 * component needs no change in this row.
 */
const WeekTableRow = memo(function WeekTableRow({ columns, todayIso, foreign, onTap, ...person }: RowProps) {
  // `row` is read out of `person` instead of being taken from the props, because `WeekPerson`
  // needs it as well.
  const { row } = person;
  const { employeeId } = row;
  return (
    <View style={[styles.row, styles.divided]}>
      <View style={[styles.employee, hrmLayout.row]}>
        <WeekPerson {...person} />
      </View>
      {columns.map((day, index) => {
        // Looked up once for both the cell and the tap, so the shift reported is the one shown.
        // `foreign` is read by the same index, so it has to follow the order of `columns`.
        const shift = liveShiftOn(row, day);
        return (
          <View key={day} style={[styles.day, day === todayIso && styles.today]}>
            <WeekTableCell
              testID={`RosterWeekTable#${employeeId}-${day}`}
              shift={shift}
              foreignLocationName={foreign[index]}
              onPress={(event) => onTap(employeeId, day, shift, event)}
            />
          </View>
        );
      })}
    </View>
  );
}, sameProps);

/**
 * Each row lays itself out separately. The columns line up because `employee` has a fixed width
 * and the days share the rest equally; `minWidth: 0` lets a day be narrower than its content
 * instead of pushing its neighbours aside.
 */
const styles = StyleSheet.create({
  content: { paddingHorizontal: 20, paddingTop: 16 },
  table: { ...hrmLayout.cardFace, overflow: 'hidden' },
  row: { flexDirection: 'row', alignItems: 'stretch', minHeight: 54 },
  divided: { borderTopWidth: 1, borderTopColor: hrmPalette['surface-variant'] },
  employee: { width: 184, alignSelf: 'center', paddingHorizontal: 12, paddingVertical: 6 },
  day: { flex: 1, minWidth: 0, justifyContent: 'center', padding: 3 },
  today: { backgroundColor: accents.rosterMark },
  heading: { alignItems: 'center' },
  capitals: { textTransform: 'uppercase' },
});
