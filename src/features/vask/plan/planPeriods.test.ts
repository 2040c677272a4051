/*
 * Checks the date rules of the plan around a fixed today, close to the end of a year so that weeks
 * and months cross into the next one. `reachable` walks forward as a user would and writes each
 * period as a line of text.
 */
import * as plan from './planPeriods';

// A Thursday: the plan reaches to Saturday, 16 January.
const today = '2026-12-17';

/** All periods that can be reached with "next", each with the days that are fetched for it. */
function reachable(mode: plan.PlanMode) {
  const found: string[] = [];
  // The loop ends only when `canGoNext` says no, so a rule that never does would hang the test.
  for (let anchor = today; ; anchor = plan.shiftAnchor(mode, anchor, 1)) {
    const period = plan.planPeriod(mode, anchor);
    // A reachable period always overlaps the window; if one did not, destructuring undefined would
    // fail the test.
    const { from, to } = plan.planApiRange(period, today)!;
    const back = plan.canGoPrev(period, today) ? '' : ' (first)';
    found.push(`${plan.periodLabel(mode, period)}: ${from} ${to}${back}, ${plan.defaultPlanDay(period, today)}`);
    if (!plan.canGoNext(period, today)) return found;
  }
}

test('the plan is fetched only for today and the next 30 days', () => {
  // The first week is cut to start today, and the last ends on Saturday 16/01 although its Sunday
  // is 17/01.
  expect(reachable('tuan')).toEqual([
    'Tuần 14/12 – 20/12/2026: 2026-12-17 2026-12-20 (first), 2026-12-17',
    'Tuần 21/12 – 27/12/2026: 2026-12-21 2026-12-27, 2026-12-21',
    'Tuần 28/12 – 03/01/2027: 2026-12-28 2027-01-03, 2026-12-28',
    'Tuần 04/01 – 10/01/2027: 2027-01-04 2027-01-10, 2027-01-04',
    'Tuần 11/01 – 17/01/2027: 2027-01-11 2027-01-16, 2027-01-11',
  ]);
  expect(reachable('thang')).toEqual([
    'Tháng 12/2026: 2026-12-17 2026-12-31 (first), 2026-12-17',
    'Tháng 01/2027: 2027-01-01 2027-01-16, 2027-01-01',
  ]);
  // February starts after the last day of the window, so nothing is left to fetch.
  expect(plan.planApiRange(plan.planPeriod('thang', '2027-02-01'), today)).toBeUndefined();
  // Both ends are inclusive: 30 days ahead is in, 31 is out.
  const days = ['2026-12-16', today, '2027-01-16', '2027-01-17'];
  expect(days.map((day) => plan.inPlanWindow(day, today))).toEqual([false, true, true, false]);
});

test('the month after 31 January is February', () => {
  // Adding a month to 31 January directly would overflow into March.
  expect(plan.shiftAnchor('thang', '2027-01-31', 1)).toBe('2027-02-01');
  expect(plan.shiftAnchor('thang', '2027-01-31', -1)).toBe('2026-12-01');
});

test.each([
  ['2027-02-10', 4, 0],
  ['2027-08-31', 6, 11],
])('the month of %s takes %i weeks, with %i days of other months', (day, weeks, others) => {
  // February 2027 runs from a Monday to a Sunday, 28 cells. August starts on a Sunday and ends on
  // a Tuesday: 6 days before and 5 after make 11, in 42 cells.
  const grid = plan.monthGridWeeks(plan.planPeriod('thang', day));
  expect(grid.map((week) => week.length)).toEqual(Array(weeks).fill(7));
  expect(grid.flat().filter(({ inPeriod }) => !inPeriod)).toHaveLength(others);
  expect(grid.every(([monday]) => plan.weekdayShort(monday!.iso) === 'T2')).toBe(true);
});

test('a day is written with its weekday', () => expect(plan.formatWeekdayDate(today)).toBe('T5, 17/12'));
