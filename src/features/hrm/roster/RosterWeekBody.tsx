/*
 * Turns the state of the roster screen into props for one of two week views and draws the one that
 * suits the window. It keeps no state of its own: rows, dates and the assign handler come from the
 * screen object, and the handlers for shifts come from openRosterShift.
 */
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { openRosterShift, tellForeignShift } from './openRosterShift';
import type { RosterScreen } from './useRosterScreen';
import { RosterWeekTable } from './week/RosterWeekTable';
import { WeekGrid } from './week/WeekGrid';

/** A week's roster: a table on a wide window, a card for each employee on a phone. */
export function RosterWeekBody({ screen, wide }: { screen: RosterScreen; wide: boolean }) {
  const { bottom } = useSafeAreaInsets();
  const { scope, period, rows, dates, spansUnits, spansPlaces, secondary, hasFailed, goAssign } = screen;
  const { nameById } = scope.lookups;
  // Holds what both views take under the same names. A prop added here reaches the table and the
  // grid alike.
  const shared = {
    rows,
    columns: dates,
    onAssign: goAssign,
    // The wrapper passes on the id alone, so further arguments from a view do not reach
    // openRosterShift.
    onViewShift: (shiftId: string) => openRosterShift(shiftId, undefined),
    foreignLocationNameOf: scope.foreignLocationNameOf,
    onForeignShift: tellForeignShift,
    hasFailed,
  };
  // The table asks for its labels row by row through functions, while the grid gets the maps
  // together with flags. In the table, unit and place names stay undefined unless the rows span
  // several of them.
  return wide ? (
    <RosterWeekTable
      {...shared}
      todayIso={period.today}
      bottomInset={bottom}
      orgUnitNameOf={({ orgUnitId }) => (spansUnits ? nameById.get(orgUnitId ?? '') : undefined)}
      locationNameOf={({ locationId }) => (spansPlaces ? scope.locationNames.get(locationId ?? '') : undefined)}
      secondaryOf={({ employeeId }) => secondary.get(employeeId)}
    />
  ) : (
    <WeekGrid
      {...shared}
      insetsBottom={bottom}
      orgUnitNameById={nameById}
      showRowOrgUnitLabel={spansUnits}
      locationNameById={scope.locationNames}
      showRowLocationLabel={spansPlaces}
      secondaryBadges={secondary}
    />
  );
}
