/*
 * Times the calculations behind the team's attendance screen for 400 shifts, without rendering.
 * The rows are built once, and each run passes them through `reckon` with the next minute.
 * Splitting the day comes first, since the rows, the coverage and the lanes are all derived from
 * its `scheduled` part.
 */
import { performance } from 'node:perf_hooks';
import { coverageEntries } from '@/features/hrm/coverage/coverageEntries';
import { buildCoverage, coverageLanes } from '@/features/hrm/coverage/coverageModel';
import { stepLabels } from '@/features/hrm/coverage/coverageTexts';
import { teamDayRows } from '@/features/hrm/reports/day/teamDayRules';
import { splitRosterDay } from '@/features/hrm/shifts/rosterCells';
import type { RosterRow } from '@/features/hrm/shifts/rostersApi';
import type { Shift, ShiftTimeMarkers } from '@/features/hrm/shifts/shiftsApi';
import type { Figure } from './main';

const DAY = '2024-05-01';
const two = (number: number) => String(number).padStart(2, '0');
/**
 * Hours wrap at midnight: a start of 19 with 9 hours gives 19:00:00 to 04:00:00.
 */
const part = (start: number, hours: number): ShiftTimeMarkers => ({
  start: `${two(start % 24)}:00:00`,
  end: `${two((start + hours) % 24)}:00:00`,
  lateThreshold: 15,
});

/** A region: 400 people on 20 shift templates, of which every third has two parts. */
const rows = Array.from({ length: 400 }, (_, person): RosterRow => {
  const template = person % 20;
  const isSplit = template % 3 === 0;
  // Starts range from 6 to 19; templates 14 to 19 begin again at 6.
  const start = 6 + (template % 14);
  const at = (hour: number, minute: number) => `${DAY}T${two(hour)}:${two(minute)}:00+07:00`;
  // A split shift fills the same nine hours with a gap of two: template 3 runs from 9 to 18, in
  // parts from 9 to 12 and from 14 to 18. Every seventh person hasn't checked in. The others did
  // so 0 to 29 minutes after the start, which falls on both sides of the threshold of 15.
  const shift: Shift = {
    id: String(person),
    date: DAY,
    state: 'in_progress',
    locationId: 'here',
    shiftTemplateId: String(template),
    shiftTemplateCode: `CA-${template}`,
    snapshot: {
      name: 'Ca phục vụ',
      type: isSplit ? 'split' : 'regular',
      timeMarkers: part(start, 9),
      splitParts: isSplit ? [part(start, 3), part(start + 5, 4)] : null,
    },
    actualCheckIn: person % 7 ? at(start, person % 30) : null,
  };
  return {
    employeeId: String(person),
    employeeName: `Nguyễn Thị ${'ABCDEĐGHIK'[person % 10]}nh ${person}`,
    position: 'Nhân viên phục vụ',
    cells: [{ date: DAY, shifts: [shift] }],
  };
});

/** What the screen computes each minute before it renders. */
function reckon(minute: number) {
  const { scheduled } = splitRosterDay(rows, DAY);
  const entries = coverageEntries(scheduled, DAY, 'today', minute);
  const coverage = buildCoverage(entries, [], 'today', minute);
  // `coverage` can be empty, and then no labels are made.
  return [teamDayRows(scheduled, DAY, 'today', minute), coverage && stepLabels(coverage), coverageLanes(entries, [])];
}

export default function benchTeamDay(): Promise<Figure[]> {
  // The minute moves from 600 to 659, so no run repeats the input of another.
  const times = Array.from({ length: 60 }, (_, run) => {
    const start = performance.now();
    reckon(600 + run);
    return performance.now() - start;
  });
  // Index 30 is the upper middle of the 60 sorted times.
  const median = times.sort((one, other) => one - other)[30]!;
  return Promise.resolve([{ name: 'team attendance, a minute of 400 shifts', unit: 'ms', median, limit: 16 }]);
}
