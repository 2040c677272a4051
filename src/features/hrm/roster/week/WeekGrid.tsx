/*
 * Lays out the week as a line of day headings above one card for each employee, without a scroll
 * view of its own. The grid reads today's date, limits how many rows are drawn and sets up the tap
 * handler for those rows. It then looks up each row's names and badges in the maps it was given
 * and passes the results to a memoized card. The card draws the person, the number of missing days
 * and the cells, whose presses return through the grid's handler.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { HrmIcon, HrmStatusPill, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import type { SecondaryBadges } from '@/utils/hrm/secondaryAppointments';
import { useProgressiveLimit } from '@/hooks/useProgressiveLimit';
import { useIctToday } from '@/hooks/useIctToday';
import { vnWeekday } from '@/utils/vietnamTime';
import { liveShiftOn } from '../../shifts/rosterCells';
import type { RosterRow } from '../../shifts/rostersApi';
import { sameProps } from '../sameProps';
import { foreignNames, useWeekTaps, type WeekActions, type WeekTap } from './useWeekTaps';
import { WeekCell } from './WeekCell';
import { filledDays } from './weekCells';
import { WeekPerson, type WeekPersonProps } from './WeekPerson';

/**
 * The props from `WeekActions` aren't listed one by one: they end up in `actions`, which goes to
 * `useWeekTaps` and supplies `foreignLocationNameOf`.
 */
type Props = WeekActions & {
  rows: readonly RosterRow[];
  /** One column for each day. */
  columns: readonly string[];
  /** The height of the system's bar below. */
  insetsBottom: number;
  orgUnitNameById?: ReadonlyMap<string, string>;
  /**
   * False withholds the unit's name from the card even if the map has it. `showRowLocationLabel`
   * does the same for the location.
   */
  showRowOrgUnitLabel: boolean;
  locationNameById?: ReadonlyMap<string, string>;
  showRowLocationLabel: boolean;
  /**
   * Looked up by the employee's id, unlike the two maps of names, which use the ids of the unit
   * and the location.
   */
  secondaryBadges?: SecondaryBadges;
};

/** The roster's week on a phone: a card for each employee, with a cell for each day. It scrolls with its screen. */
export function WeekGrid({
  rows,
  columns,
  insetsBottom,
  orgUnitNameById,
  showRowOrgUnitLabel,
  locationNameById,
  showRowLocationLabel,
  secondaryBadges,
  ...actions
}: Props) {
  // Read once here and passed down, so that the headings and the cards mark the same day.
  const todayIso = useIctToday();
  // Cut before `useWeekTaps`, so that hook works with the rows drawn and not with the full list.
  // The limit's hook runs on each render, even with no rows, as React requires.
  const drawn = rows.slice(0, useProgressiveLimit(rows.length));
  const tap = useWeekTaps(drawn, columns, actions);
  return (
    <View style={[styles.content, { paddingBottom: 120 + insetsBottom }]}>
      <View style={styles.days}>
        {columns.map((day) => (
          <WeekColumnHeader key={day} date={day} isToday={day === todayIso} />
        ))}
      </View>
      {drawn.map((row) => (
        <WeekEmployeeCard
          key={row.employeeId}
          row={row}
          columns={columns}
          todayIso={todayIso}
          orgUnitName={showRowOrgUnitLabel ? orgUnitNameById?.get(row.orgUnitId ?? '') : undefined}
          locationName={showRowLocationLabel ? locationNameById?.get(row.locationId ?? '') : undefined}
          secondary={secondaryBadges?.get(row.employeeId)}
          foreign={foreignNames(row, columns, actions.foreignLocationNameOf)}
          onTap={tap}
        />
      ))}
    </View>
  );
}

/**
 * Takes the day of the month by position, so the date must start with year and month: "2024-03-07"
 * shows "07". The circle has the same size on all days, so today's fill doesn't move the number.
 */
const WeekColumnHeader = ({ date, isToday }: { date: string; isToday: boolean }) => (
  <View style={styles.day}>
    <Text weight="medium" size={11} color="on-surface-variant" style={styles.weekday}>
      {vnWeekday(date)}
    </Text>
    <View style={[styles.number, isToday && styles.today]}>
      <Text weight="semibold" size={13} color={isToday ? 'on-primary' : 'on-surface'}>
        {date.slice(8, 10)}
      </Text>
    </View>
  </View>
);

/**
 * `columns` and `foreign` belong together by index: entry 2 of `foreign` is for the shift on day 2
 * of `columns`.
 */
type WeekEmployeeCardProps = WeekPersonProps & {
  columns: readonly string[];
  todayIso: string;
  /** By column: the label of the shift's location, if another manager is responsible for it. */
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
}: WeekEmployeeCardProps) {
  // `person` keeps the row, since it is passed on whole to `WeekPerson`.
  const { row } = person;
  const { employeeId } = row;
  // Counted against the columns shown: 7 columns with 4 filled days give "Thiếu 3", and a full
  // week gives 0, which shows the checkmark instead.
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
          // Undefined on a day without a live shift. The cell then shows a plus, and `onTap` gets
          // undefined as the shift.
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
 * The headings repeat the card's side padding of 4 and the cells' gap of 2, which keeps each
 * heading above its cells. Together with the content's 12 on each side these are the widths that
 * `WeekCell` subtracts before it sizes a code: 24 + 8 + 12 = 44.
 */
const styles = StyleSheet.create({
  content: { gap: 8, paddingHorizontal: 12, paddingTop: 12 },
  days: { flexDirection: 'row', gap: 2, paddingHorizontal: 4 },
  day: { flex: 1, alignItems: 'center', gap: 2 },
  weekday: { textTransform: 'uppercase' },
  number: { width: 26, height: 26, alignItems: 'center', justifyContent: 'center', borderRadius: 13 },
  today: { backgroundColor: hrmPalette.primary },
  card: { ...hrmLayout.cardFace, gap: 8, paddingVertical: 10, paddingHorizontal: 4 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 6 },
  cells: { flexDirection: 'row', gap: 2 },
});
