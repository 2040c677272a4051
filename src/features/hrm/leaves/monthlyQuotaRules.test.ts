/*
 * Checks the rules of the monthly leave calendar without a service or a screen. Tables of cases
 * cover the remaining quota, the blocking of choices, the markers and the explanation of a reduced
 * quota. The splitting of chosen days into requests is tested twice: with a few readable examples,
 * and with thousands of generated selections that are compared half day by half day.
 */
import type { LeaveRequest, LeaveSubmission, MonthlyLeaveQuota } from './leavesApi';
import {
  buildMonthlyRequests,
  changeSelection,
  monthlyMarkers,
  monthOffset,
  nextDate,
  prorationText,
  quotaRemaining,
  selectedDays,
  withoutDays,
  type DayPortion,
  type DaySelection,
} from './monthlyQuotaRules';

/**
 * A plain quota of 2 free days in a month of 30 days; each test overrides only the fields it is
 * about.
 */
const quota = (more: Partial<MonthlyLeaveQuota> = {}): MonthlyLeaveQuota => ({
  leaveTypeCode: 'monthly_off',
  leaveTypeName: 'Nghỉ tuần',
  month: '2027-06',
  configured: true,
  baseDays: 2,
  effectiveDays: 2,
  usedDays: 0,
  pendingDays: 0,
  prorate: null,
  ...more,
});

// Days used and days waiting both count: 2 − 2 − 0.5 would be −0.5 and is raised to 0. A missing
// figure gives null, not 0, so that unknown isn't mistaken for used up.
test.each([
  [{}, 2],
  [{ pendingDays: 0.5 }, 1.5],
  [{ usedDays: 2, pendingDays: 0.5 }, 0],
  [{ pendingDays: null }, null],
  [{ configured: false }, null],
])('a monthly quota with %j leaves %p days', (more, left) => expect(quotaRemaining(quota(more))).toBe(left));

const three: DaySelection = { '2027-06-10': 'full', '2027-06-11': 'full', '2027-06-12': 'full' };
const half: DaySelection = { '2027-06-10': 'full', '2027-06-11': 'half_morning' };
// The columns are the selection, the day, its new portion (null removes it), the limit, whether
// half days are allowed, and whether the change is blocked. `half` holds 1.5 days: a full day more
// makes 2.5 and exceeds 2, while half a day more makes exactly 2 and passes.
test.each<[string, DaySelection, string, DayPortion | null, number | null, boolean, boolean]>([
  ['a day can’t even be removed if the limit is unknown', three, '2027-06-10', null, null, true, true],
  ['a day can be removed even if the others still exceed the limit', three, '2027-06-10', null, 1, true, false],
  ['a full day beyond the limit can’t be chosen', half, '2027-06-20', 'full', 2, true, true],
  ['half a day within the limit can be chosen', half, '2027-06-20', 'half_morning', 2, true, false],
  ['half a day can’t become a full day beyond the limit', half, '2027-06-11', 'full', 1.5, true, true],
  ['half a day can’t be chosen if only full days are allowed', {}, '2027-06-10', 'half_morning', 4, false, true],
])('choosing a day of monthly leave: %s', (_, selection, day, portion, limit, halfDays, blocked) => {
  const result = changeSelection(selection, day, portion, limit, halfDays);
  expect(result.blocked).toBe(blocked);
  // `toBe` compares identity: a blocked change has to hand back the very same object, not a copy.
  if (blocked) expect(result.selection).toBe(selection);
  else expect(result.selection[day]).toBe(portion ?? undefined);
});

/** The same numbers on every run, so that a failure can be reproduced. */
function numbers(seed: number) {
  // The seed must not be 0, or every number would be 0. The state stays below 2^31, so the product
  // stays below 2^53 and is exact.
  let state = seed;
  return (below: number) => {
    state = (state * 48271) % 2147483647;
    return state % below;
  };
}

/** Each half day that a request takes. */
function halvesOf({ fromDate, toDate, fromPortion, toPortion }: LeaveSubmission): string[] {
  const halves: string[] = [];
  // Dates written as "YYYY-MM-DD" sort as text in calendar order, so `<=` is enough.
  for (let day = fromDate; day <= toDate; day = nextDate(day)) {
    // `fromPortion` matters only on the first day and `toPortion` only on the last; a day in
    // between yields both halves.
    const only = (day === fromDate && fromPortion) || (day === toDate && toPortion);
    if (only !== 'half_afternoon') halves.push(`${day} sáng`);
    if (only !== 'half_morning') halves.push(`${day} chiều`);
  }
  return halves;
}

test('the requests cover exactly the chosen days and halves, once, whatever is chosen', () => {
  const next = numbers(20270101);
  // `full` is listed twice so that half of the picks are full days and longer runs come up often
  // enough.
  const portions: DayPortion[] = ['full', 'full', 'half_morning', 'half_afternoon'];
  for (let round = 0; round < 3000; round++) {
    const selection: Record<string, DayPortion> = {};
    // Twelve days from 25 June run into July, so runs across the end of a month are covered too.
    // About a third of the days stay unchosen and leave gaps.
    for (let day = '2027-06-25', count = 0; count < 12; day = nextDate(day), count++)
      if (next(3)) selection[day] = portions[next(portions.length)]!;
    const bodies = buildMonthlyRequests(selection, 'type');
    // Each chosen day is expanded on its own as a request of one day. Comparing the ordered lists
    // reveals a half that is missing, sent twice or out of order.
    const wanted = Object.entries(selection)
      .sort()
      .flatMap(([day, portion]) => halvesOf({ leaveTypeId: '', fromDate: day, toDate: day, ...halfOf(portion) }));
    expect(bodies.flatMap(halvesOf)).toEqual(wanted);
    // No request of several days has a worked half day in the middle.
    for (const { fromDate, toDate, fromPortion, toPortion } of bodies)
      if (fromDate < toDate) expect(fromPortion === 'half_morning' || toPortion === 'half_afternoon').toBe(false);
    // Removing the days of each sent request leaves nothing.
    const left = bodies.reduce(
      (days, body) => withoutDays(days, body.fromDate, body.toDate),
      selection as DaySelection,
    );
    expect(selectedDays(left)).toBe(0);
  }
});
/**
 * A half day that stands alone carries its portion in both fields. The constant may follow the
 * test that uses it, because Jest runs the test bodies after the whole module has been evaluated.
 */
const halfOf = (portion: DayPortion) => (portion === 'full' ? {} : { fromPortion: portion, toPortion: portion });

// Expected texts read "first–last fromPortion / toPortion", and a blank side means a full day. A
// half morning on the 10th followed by a full 11th makes two requests, because the afternoon
// between them is worked. A half afternoon followed by a half morning leaves no such gap and stays
// one request.
test.each<[Record<number, DayPortion>, string[]]>([
  [{ 10: 'full', 11: 'full', 12: 'half_morning' }, ['10–12 / half_morning']],
  [{ 10: 'half_afternoon', 11: 'half_morning' }, ['10–11 half_afternoon / half_morning']],
  [{ 10: 'half_morning', 11: 'full' }, ['10–10 half_morning / half_morning', '11–11 /']],
  [{ 10: 'full', 11: 'half_afternoon' }, ['10–10 /', '11–11 half_afternoon / half_afternoon']],
  [{ 10: 'full', 11: 'half_morning', 12: 'full' }, ['10–11 / half_morning', '12–12 /']],
  [{ 10: 'full', 12: 'full' }, ['10–10 /', '12–12 /']],
])('the days %j are sent as %j', (days, expected) => {
  const selection = Object.fromEntries(Object.entries(days).map(([day, portion]) => [`2027-06-${day}`, portion]));
  const read = ({ fromDate, toDate, fromPortion, toPortion }: LeaveSubmission) =>
    `${fromDate.slice(8)}–${toDate.slice(8)} ${fromPortion ?? ''} / ${toPortion ?? ''}`.replace('  /', ' /').trim();
  expect(buildMonthlyRequests(selection, 'type').map(read)).toEqual(expected);
});

test('a day both approved and waiting is marked as approved; other types and ended requests mark nothing', () => {
  const request = (fromDate: string | null, toDate: string | null, state: string, leaveTypeId = 'type') =>
    ({ leaveTypeId, state, fromDate, toDate }) as LeaveRequest;
  // The first request starts in February, so only 1 and 2 March can be marked. The second one
  // turns 2 March from waiting to taken. The last one began in 1999 and is cut to the start of the
  // month.
  const requests = [
    request('2027-02-28', '2027-03-02', 'pending'),
    request('2027-03-02', '2027-03-02', 'cancel_requested'),
    request('2027-03-05', '2027-03-05', 'rejected'),
    request('2027-03-06', '2027-03-06', 'approved', 'other'),
    request(null, '2027-03-07', 'approved'),
    request('mai', 'mốt', 'approved'),
    request('1999-01-01', '2027-03-01', 'submitted'),
  ];
  expect(monthlyMarkers(requests, 'type', '2027-03')).toEqual({ '2027-03-01': 'Chờ', '2027-03-02': 'Nghỉ' });
});

// Joining on the 11th of 30 days leaves 30 − 11 + 1 = 20 days, and a last day on the 20th gives 20
// as well, hence 2 × 20/30 = 1.33. The 1.5 is the `effectiveDays` passed in, not a result of
// rounding here. Without a day to name there is no text.
test.each([
  [
    { side: 'hire', day: 11, daysInMonth: 30 },
    'Bạn vào làm ngày 11/6 nên hạn mức tháng này là 1,5 ngày (2 × 20/30 = 1,33, làm tròn 1,5).',
  ],
  [
    { side: 'leave', day: 20, daysInMonth: 30 },
    'Ngày làm việc cuối của bạn là 20/6 nên hạn mức tháng này là 1,5 ngày (2 × 20/30 = 1,33, làm tròn 1,5).',
  ],
  [
    { side: 'both', joinDay: 11, lastDay: 25, daysInMonth: 30 },
    'Bạn vào làm và nghỉ việc trong cùng tháng nên hạn mức tháng này là 1,5 ngày (2 × 20/30 = 1,33, làm tròn 1,5).',
  ],
  [
    { side: 'hire', joinDay: 11, daysInMonth: 30 },
    'Bạn vào làm ngày 11/6 nên hạn mức tháng này là 1,5 ngày (2 × 20/30 = 1,33, làm tròn 1,5).',
  ],
  [{ side: 'leave', day: null, daysInMonth: 30 }, null],
  [null, null],
])('explains the smaller quota with %j', (prorate, text) =>
  expect(prorationText(quota({ prorate, effectiveDays: 1.5 }))).toBe(text),
);

test('days and months go on over the ends of months and years', () => {
  // 2024 is a leap year, so 28 February is followed by the 29th.
  expect([nextDate('2024-02-28'), nextDate('2024-12-31')]).toEqual(['2024-02-29', '2025-01-01']);
  expect([monthOffset('2025-12', 1), monthOffset('2025-01', -1)]).toEqual(['2026-01', '2024-12']);
});
