/*
 * Puts together all that a screen needs to show one day of a team. The roster is split into people
 * with and without a shift, and the same phase and minute then feed both the rows and the
 * coverage, so that the two agree. The selected half hour or lane narrows the rows first, and the
 * status filter is applied last, when they are grouped. Apart from the selection everything is
 * worked out anew on each render.
 */
import { employeesAt, BIN_MIDDLE, buildCoverage, coverageLanes } from '../../coverage/coverageModel';
import { coverageEntries } from '../../coverage/coverageEntries';
import { runningPhaseOf } from '../../coverage/dayMinutes';
import { useCoverageSelection } from '../../coverage/useCoverageSelection';
import { givenNameOf, splitRosterDay } from '../../shifts/rosterCells';
import type { RosterRow } from '../../shifts/rostersApi';
import {
  countByKind,
  teamDayRows,
  teamDaySections,
  type TeamDayFilter,
  type TeamDayRow,
  type TeamDaySection,
} from './teamDayRules';

export type TeamDayGroup = TeamDaySection & { rows: TeamDayRow[] };

type Params = {
  rows: readonly RosterRow[];
  dateIso: string;
  todayIso: string;
  nowMs: number;
  filter: TeamDayFilter;
};

/** A day's attendance according to the roster, filtered by the chosen half hour, shift and status. */
export function useTeamDay({ rows, dateIso, todayIso, nowMs, filter }: Params) {
  const { scheduled, unscheduled } = splitRosterDay(rows, dateIso);
  const { phase, nowMin } = runningPhaseOf(scheduled, dateIso, todayIso, nowMs);
  const dayRows = teamDayRows(scheduled, dateIso, phase, nowMin);
  const entries = coverageEntries(scheduled, dateIso, phase, nowMin);
  const coverage = buildCoverage(entries, [], phase, nowMin);
  const lanes = coverageLanes(entries, []);

  const selection = useCoverageSelection(dateIso);
  // An index without a bin gives undefined, and then no half hour restricts the rows.
  const bin = selection.selectedBin === null ? undefined : coverage?.bins[selection.selectedBin];
  const lane = lanes.find(({ key }) => key === selection.selectedLane);
  const inBin = bin && employeesAt(entries, bin.startMin + BIN_MIDDLE);
  const inLane = lane && new Set(lane.entries.map(({ employeeId }) => employeeId));
  const scoped = dayRows.filter(({ employeeId, code }) => {
    // The half hour wins over the lane. It selects people, so all shifts of somebody counted in it
    // stay.
    if (inBin) return inBin.has(employeeId);
    // The code is compared as well, because a person in the lane may have another shift that day
    // which belongs to a different one.
    return !inLane || (inLane.has(employeeId) && code === lane.code);
  });

  const sections = teamDaySections(phase);
  // A chosen status that this day doesn't have is ignored, but stays chosen for days that have it.
  const active = sections.some(({ kind }) => kind === filter) ? filter : 'all';
  // Only the groups use the status filter. `total` and `counts` come from the rows before it, so
  // the other statuses keep their numbers while one is chosen.
  const groups = sections
    .map((section): TeamDayGroup => ({
      ...section,
      rows: scoped.filter(({ kind }) => kind === section.kind && (active === 'all' || kind === active)),
    }))
    .filter((group) => group.rows.length);
  return {
    phase,
    /** The minute of the day; null for a day that is over. */
    now: phase === 'today' ? nowMin : null,
    dayRows,
    coverage,
    lanes,
    selection,
    bin,
    lane,
    sections,
    active,
    total: scoped.length,
    counts: countByKind(scoped),
    dayCounts: countByKind(dayRows),
    groups,
    withoutShift: unscheduled.flatMap(({ employeeName }) => givenNameOf(employeeName) ?? []),
  };
}

export type TeamDay = ReturnType<typeof useTeamDay>;

const EMPTY = {
  chua: 'Không có ai quá giờ mà chưa vào ca.',
  vang: 'Ngày này chưa có ai vắng.',
  muon: 'Không có ai đi muộn.',
};
/**
 * The comparisons also narrow the type, so that `EMPTY` is read only with keys it has.
 */
export const emptyText = (active: TeamDayFilter): string =>
  active === 'chua' || active === 'vang' || active === 'muon' ? EMPTY[active] : 'Không có ai trong mục này.';
