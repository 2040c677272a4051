/*
 * Renders the body of one roster day: a coverage card or a notice in its place, then the people
 * without a shift and those with one, side by side if the window is wide enough. The coverage
 * state is shared, so a selection in the card narrows the scheduled list through `listFilter`.
 * Planning supplies drafts, pending requests and ticks for the unscheduled rows. Both lists check
 * each tap with the same `isMisplacedTap`, which is built here because only this level knows
 * everything that can push the rows down.
 */
import { StyleSheet, View } from 'react-native';
import { CTouchable } from '@/components/CTouchable';
import { HrmCallout, HrmRetryRow, Text, useWindowWidth } from '@/components/hrm';
import { useSteadyTaps, type IsMisplacedTap } from '@/components/steadyTaps';
import { joinQueries } from '@/services/query/joinQueries';
import { useRosterDayStore } from '@/stores/useRosterDayStore';
import { hrmLayout } from '@/theme/hrmLayout';
import { TONE_CHIP_BG } from '@/theme/hrmTones';
import type { SecondaryBadges } from '@/utils/hrm/secondaryAppointments';
import { rosterAssignPath } from '@/utils/routePaths';
import { useProgressiveLimit } from '@/hooks/useProgressiveLimit';
import { isWorking } from '../coverage/coverageEntries';
import { minToHm } from '../coverage/dayMinutes';
import type { useRosterCoverage } from '../coverage/useRosterCoverage';
import { cellForDate, type ScheduledEntry } from '../shifts/rosterCells';
import type { RosterRow } from '../shifts/rostersApi';
import { CoverageCard } from './CoverageCard';
import { PlannedRow, WorkingRow } from './DayRows';
import { openRosterShift } from './openRosterShift';
import { groupByOrgUnit, ungrouped } from './orgUnitGroups';
import { pendingChangeLabel, pendingChangeOf, pendingCreateLabel } from './pendingExceptions';
import { dayLabel } from './rosterDayRules';
import { OrgUnitGroupHeader, SectionHeader } from './RosterSection';
import type { DayPlanning } from './useDayPlanning';
import { useQuickTemplates } from './useQuickTemplates';
import type { RosterScope } from './useRosterScope';
import { ScheduledTable, type ScheduledTableItem } from './week/ScheduledTable';

type RosterDayProps = {
  day: string;
  isToday: boolean;
  scope: RosterScope;
  scheduled: readonly ScheduledEntry[];
  unscheduled: readonly RosterRow[];
  /** Whether the rows belong to several units, and to several locations. */
  spansUnits: boolean;
  spansPlaces: boolean;
  secondary: SecondaryBadges;
  myEmployeeId: string | undefined;
  /** The last fetch failed: a row above the list says that the data may be outdated. */
  hasFailed: boolean;
  coverage: ReturnType<typeof useRosterCoverage>;
  planning: DayPlanning;
  wide: boolean;
  /**
   * Padding under the lists, so that the last rows can scroll clear of whatever lies over the
   * bottom.
   */
  bottomSpace: number;
};

/** The window width from which the two lists stand side by side. Below it, the table would have no room for names. */
const COLUMNS_FROM = 900;

/**
 * A roster day: how many people work at each hour, who has no shift yet, and who works. Put it into a scroll view that
 * keeps the rows in place when something above them grows.
 */
export function RosterDayBody(props: RosterDayProps) {
  const { day, isToday, scheduled, unscheduled, spansPlaces, hasFailed, coverage, planning, wide, bottomSpace } = props;
  // A day that spans several places shows a notice and no card, so a selection that is still in
  // the state must not narrow the list there.
  const filter = spansPlaces ? null : coverage.listFilter;
  const inset = wide ? styles.wideInset : styles.inset;
  const hasColumns = useWindowWidth((width) => width >= COLUMNS_FROM);
  // The notice shows even on an empty day. The card itself needs somebody who works or at least
  // one draft.
  const hasCard = spansPlaces || coverage.entries.some(isWorking) || coverage.coverageDrafts.length > 0;
  const people = joinQueries(planning.schedulableQuery);
  // The first argument joins what rearranges the lists as a whole: the day, multi-select and the
  // filter. The second names, from top to bottom, the optional blocks and the rows. Rows report a
  // tap under the same key as here, the employee id without a shift and the shift id with one, so
  // a change of key has to be made in both places. A new block above the rows needs an entry as
  // well.
  const isMisplacedTap = useSteadyTaps([planning.dayKey, planning.ticked.isMulti, filter?.text].join(), [
    ...(hasFailed ? ['old'] : []),
    // On a day without shifts the card appears with the first draft, and pushes the rows down.
    ...(hasCard ? ['card'] : []),
    ...(people.isError ? ['people failed'] : []),
    ...unscheduled.map(({ employeeId }) => employeeId),
    ...scheduled.map(({ shift }) => shift.id),
  ]);
  // The retry row for the schedulable people sits inside the unscheduled section, so that failure
  // isn't shown on a day when everybody has a shift.
  return (
    <>
      {hasCard && (
        <View style={inset}>
          {spansPlaces ? (
            <View style={styles.notice}>
              <HrmCallout icon="bar-chart-outline">
                Độ phủ theo giờ xem theo từng địa điểm. Đơn vị này gồm nhiều địa điểm: chọn Theo địa điểm để xem.
              </HrmCallout>
            </View>
          ) : (
            <CoverageCard state={coverage} dayLabel={isToday ? 'Hôm nay' : dayLabel(day)} wide={wide} />
          )}
        </View>
      )}
      <View style={[inset, hasColumns && styles.columns, { paddingBottom: bottomSpace }]}>
        {unscheduled.length > 0 && (
          <View style={hasColumns && styles.left}>
            {people.isError && (
              <View style={styles.notice}>
                <HrmRetryRow text="Chưa tải được danh sách người có thể xếp ca" onRetry={people.onRetry} />
              </View>
            )}
            <Unscheduled {...props} isMisplacedTap={isMisplacedTap} />
          </View>
        )}
        {scheduled.length > 0 && (
          <View style={hasColumns && hrmLayout.fill}>
            <SectionHeader title="Đã xếp ca" count={scheduled.length} icon="checkmark" tone="brand" />
            {filter && (
              <View style={styles.filter}>
                <Text size={12} style={hrmLayout.fill}>
                  {filter.text}
                </Text>
                <CTouchable accessibilityRole="button" style={styles.clear} onPress={coverage.clearSelection}>
                  <Text weight="semibold" size={12} color="primary">
                    Bỏ chọn
                  </Text>
                </CTouchable>
              </View>
            )}
            <Scheduled {...props} isMisplacedTap={isMisplacedTap} ids={filter?.ids} />
          </View>
        )}
      </View>
    </>
  );
}

type ListProps = RosterDayProps & { isMisplacedTap: IsMisplacedTap };

/**
 * The list of people without a shift, grouped by unit if the rows span several. It collects for
 * each row what is spread over planning, scope and the quick templates.
 */
function Unscheduled({
  day,
  scope,
  unscheduled,
  spansUnits,
  spansPlaces,
  secondary,
  myEmployeeId,
  planning,
  isMisplacedTap,
}: ListProps) {
  const { pending, templates, stored, ticked, sheets } = planning;
  const { locationOf, templatesFor, dayCountsFor } = templates;
  const quickByEmployee = useQuickTemplates({
    scope: scope.params,
    date: day,
    unscheduled,
    locationOf,
    templatesFor,
    dayCountsFor,
  });
  // The limit cuts each group and not the list as a whole: with a limit of 20, groups of 30 and 5
  // draw 20 and 5 rows. The headers still say 30 and 5, because they count the uncut items.
  const rowLimit = useProgressiveLimit(unscheduled.length);
  const groups = spansUnits
    ? groupByOrgUnit(unscheduled, ({ orgUnitId }) => orgUnitId, scope.lookups)
    : ungrouped(unscheduled);
  const drawRow = (row: RosterRow) => {
    const { employeeId, locationId } = row;
    // A pending request for this person. It takes precedence over a draft: the row then shows the
    // request's label and passes no draft.
    const waiting = pending.get(employeeId);
    const canSchedule = planning.canSchedule(row);
    // `locationId` comes from `locationOf`, not straight from the row, and may be undefined; the
    // row then offers only the way to the assignment screen. A stored draft is passed only while
    // the person can be scheduled and nothing is pending. Otherwise the row gets null, but the
    // draft isn't removed from the store here.
    return (
      <PlannedRow
        key={employeeId}
        row={row}
        locationName={spansPlaces ? scope.locationNames.get(locationId ?? '') : undefined}
        secondary={secondary.get(employeeId)}
        isMisplacedTap={isMisplacedTap}
        dayKey={planning.dayKey}
        locationId={locationOf(row)}
        assignPath={rosterAssignPath({ ...scope.named, employeeId, date: day })}
        quickTemplates={quickByEmployee.get(employeeId)}
        draft={(!waiting && canSchedule && stored?.[employeeId]) || null}
        pendingLabel={waiting ? pendingCreateLabel(waiting, myEmployeeId) : null}
        canSchedule={canSchedule}
        isResolving={planning.schedulableQuery.isLoading}
        multiSelect={ticked.isMulti}
        selection={ticked.selection}
        onOpenPicker={sheets.openPicker}
      />
    );
  };
  return (
    <>
      <SectionHeader title="Chưa xếp ca" count={unscheduled.length} icon="add" tone="neutral" action={ticked.action} />
      {groups.map(({ key, name, items }) => (
        <View key={key}>
          {!!name && <OrgUnitGroupHeader name={name} count={items.length} />}
          {items.slice(0, rowLimit).map(drawRow)}
        </View>
      ))}
    </>
  );
}

/**
 * The list of people with a shift, as a table on wide layouts and as rows otherwise. Both hooks
 * run before that choice, so switching the layout keeps their order.
 */
function Scheduled({
  day,
  scope,
  scheduled,
  spansUnits,
  spansPlaces,
  secondary,
  coverage,
  wide,
  isMisplacedTap,
  ids,
}: ListProps & { ids: ReadonlySet<string> | undefined }) {
  // Selects this day's part only, so that assignments on other days don't rerender the list.
  const justAssigned = useRosterDayStore((state) => state.justAssigned[day]);
  // No set means no filter, while an empty set hides everybody. The filter goes by person, so
  // somebody with two shifts keeps both.
  const kept = ids ? scheduled.filter(({ row }) => ids.has(row.employeeId)) : scheduled;
  const rowLimit = useProgressiveLimit(kept.length);
  const groups = spansUnits ? groupByOrgUnit(kept, ({ row }) => row.orgUnitId, scope.lookups) : ungrouped(kept);
  // The props that table and rows have in common; adding one here reaches both layouts.
  const shown = ({ row, shift }: ScheduledEntry) => {
    const change = pendingChangeOf(cellForDate(row, day), day, shift.id);
    const foreignPlace = scope.foreignLocationNameOf(shift.locationId);
    // A foreign location is named even when the day has a single place, because it differs from
    // the one the manager is looking at. Other locations are named only if the rows span several.
    return {
      row,
      shift,
      foreignPlace,
      locationName: foreignPlace ?? (spansPlaces ? scope.locationNames.get(shift.locationId) : undefined),
      secondary: secondary.get(row.employeeId),
      justAssigned: !!justAssigned?.[row.employeeId],
      pendingChangeLabel: change && pendingChangeLabel(change),
      statusPill: coverage.pillOf(row.employeeId),
    };
  };
  if (wide) {
    const itemOf = (entry: ScheduledEntry): ScheduledTableItem => {
      // The table item gets a flag instead of the place's name, but the name is kept for
      // `onPress`, which hands it to `openRosterShift`.
      const { foreignPlace, ...item } = shown(entry);
      return {
        ...item,
        foreign: !!foreignPlace,
        note: attendanceNote(coverage, entry.row.employeeId),
        onPress: (event) => {
          if (!isMisplacedTap(entry.shift.id, event)) openRosterShift(entry.shift.id, foreignPlace);
        },
      };
    };
    return (
      <ScheduledTable
        groups={groups.map((group) => ({ ...group, items: group.items.slice(0, rowLimit).map(itemOf) }))}
      />
    );
  }
  // Keyed by shift and not by person, since a person with two shifts has two rows, and equal keys
  // would clash.
  return groups.map(({ key, name, items }) => (
    <View key={key}>
      {!!name && <OrgUnitGroupHeader name={name} count={items.length} />}
      {items.slice(0, rowLimit).map((entry) => (
        <WorkingRow key={entry.shift.id} {...shown(entry)} isMisplacedTap={isMisplacedTap} />
      ))}
    </View>
  ));
}

/** Says when the person checked in, or that their shift hasn't started yet. */
function attendanceNote({ entries, phase }: RosterDayProps['coverage'], employeeId: string): string {
  // If a person has several entries, the last one decides.
  const entry = entries.findLast((each) => each.employeeId === employeeId);
  if (!entry) return '';
  // Compared with null because 0 is a real check-in at midnight. A value of 485 is 8 × 60 + 5,
  // five past eight.
  if (entry.checkInMin !== null) return `Vào ${minToHm(entry.checkInMin)}`;
  return phase === 'today' && entry.status.kind === 'plan' ? 'Chưa tới giờ' : '';
}

/**
 * With the columns starting at 900, the wide inset, the fixed left column and the gap leave the
 * table at most 900 - 40 - 300 - 16 = 544.
 */
const styles = StyleSheet.create({
  inset: { paddingHorizontal: 16, paddingTop: 12 },
  wideInset: { paddingHorizontal: 20, paddingTop: 12 },
  // Undoes the inset, since callouts and retry rows have side margins of their own.
  notice: { marginHorizontal: -16 },
  columns: { flexDirection: 'row', alignItems: 'flex-start', gap: 16 },
  left: { width: 300 },
  filter: { ...hrmLayout.row, marginBottom: 8, paddingLeft: 12, borderRadius: 8, backgroundColor: TONE_CHIP_BG.brand },
  clear: { minHeight: 48, justifyContent: 'center', paddingHorizontal: 12 },
});
