/*
 * Plays a random month of four employees and their manager against the back end, and checks at
 * random hours that the views of a shift agree. `planShift` and `planDecision` mostly just queue
 * events; the test then sorts these by time, sets the clock to each in turn and runs it as the
 * person it names. `compare` is queued the same way, under person 0. It translates the words of
 * each view into a common `Verdict` before comparing. Random draws share one seed, so adding,
 * removing or moving a draw changes the rest of the month.
 */
import * as approvals from '@/features/hrm/approvals/approvalsApi';
import { dayPhaseOf } from '@/features/hrm/coverage/dayMinutes';
import { submitLeaveRequest } from '@/features/hrm/leaves/leavesApi';
import { teamDayRows, type TeamDayKind } from '@/features/hrm/reports/day/teamDayRules';
import { monthCellKind, type MonthCellKind } from '@/features/hrm/reports/month/monthRules';
import * as reports from '@/features/hrm/reports/reportsApi';
import { splitRosterDay } from '@/features/hrm/shifts/rosterCells';
import { getRoster } from '@/features/hrm/shifts/rostersApi';
import { createCorrection, createRegularization } from '@/features/hrm/shifts/shiftRequestsApi';
import * as api from '@/features/hrm/shifts/shiftsApi';
import type { Shift, ShiftState } from '@/features/hrm/shifts/shiftsApi';
import { addDays } from '@/utils/calendarDays';
import { unwrapHrmDetail, unwrapHrmList } from '@/utils/hrm/hrmEnvelope';
import { resetBackEnd, signInAs, startBackEnd, stopBackEnd } from '../test/backEnd';
import { restaurant } from './data/people';
import { sessions } from './data/hrmApprovals';
import { employeeOf, uuid, vnDay } from './data/hrmEmployees';
import { leaves } from './data/hrmLeaves';
import { bypasses, corrections, regularizations, swaps } from './data/hrmShiftRequests';
import { endOf, newShift, partsOf, shifts, spanOf, templates, type ShiftRecord } from './data/hrmShifts';
import { attendanceCode } from './services/hrmShifts';

jest.mock('@/platform/files', () => ({
  fileSize: () => 3,
  sendFile: async (url: string, uri: string, more: object) => ({
    status: (await fetch(url, { ...more, body: uri })).status,
    body: '',
  }),
}));

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const period = { from: '2026-03-01', to: '2026-03-31' };
const FIRST = Date.parse(`${period.from}T00:00:00+07:00`);
const MANAGER = 4;
const TEAM = [1, 2, 3, 5];

// The same numbers at each run.
let seed = 16;
/**
 * Gives 0 to `count` - 1 and moves the seed on. The product stays below 2^53, so it is exact. From
 * seed 16 the first step gives 772336, and `random(6)` thus 4. A seed of 0 would stay 0 forever.
 */
const random = (count: number) => (seed = (seed * 48271) % 2147483647) % count;
/**
 * Both ends are included: `minutes(16, 90)` adds 0 to 74 to 16.
 */
const minutes = (from: number, to: number) => (from + random(to - from + 1)) * MINUTE;
const pick = <T>(list: readonly T[]) => list[random(list.length)]!;

const listOf = async <T>(answer: Promise<{ data: { data?: T[] } }>) => unwrapHrmList<T>((await answer).data);
const detailOf = async <T>(answer: Promise<{ data: { data?: T | null } }>) => unwrapHrmDetail<T>((await answer).data)!;

// The events of the month: when, by whom, and what.
const events: { at: number; by: number; run: () => Promise<unknown> }[] = [];
const plan = (at: number, by: number, run: () => Promise<unknown>) => void events.push({ at, by, run });

const reason = 'Đã trao đổi với quản lý';
const proof = () => ({
  selfie: { uri: 'my face', name: 'selfie.jpg', type: 'image/jpeg' },
  clientTimestamp: new Date().toISOString(),
});
const atEntrance = () => ({
  ...proof(),
  latitude: restaurant.latitude,
  longitude: restaurant.longitude,
  qrCode: attendanceCode('NH01'),
});

/** The manager decides on everything that this person has filed. */
const planDecision = (at: number, person: number) =>
  plan(at, MANAGER, async () => {
    const filed = await listOf(approvals.listInbox({ limit: 99 }));
    for (const { sessionId, submitterCode } of filed) {
      // The inbox also holds what others have filed; that waits for the decisions planned for
      // them.
      if (submitterCode !== employeeOf(uuid(person))!.employeeCode) continue;
      const { assignments } = await detailOf(approvals.getSession(sessionId));
      const assignmentId = assignments!.find(({ status }) => status === 'pending')!.id;
      // Rejects one in four on average. This draw happens when the event runs, after all planning,
      // so it depends on the order of events.
      const action = random(4) ? 'approved' : 'rejected';
      await approvals.decideSession(sessionId, { assignmentId, action, reason, sourceChannel: 'mobile' });
    }
  });

/** Adds a shift, and plans what happens to it. */
function planShift(person: number, date: string, last: ShiftRecord | undefined): ShiftRecord {
  // An overnight shift runs into the next day, so the shift after it is fixed instead of drawn.
  const code = last?.snapshot.type === 'overnight' ? 'PV-C' : pick(['PV-S', 'PV-C', 'PV-G', 'KHO-D']);
  const template = templates.value.find((each) => each.code === code)!;
  const shift = newShift(uuid(person), date, template, uuid(1, 2));
  // Goes straight into the store while planning, so the whole month is rostered before the first
  // event runs.
  shifts.value.push(shift);
  // A shift can have several parts, each with its own check-in and check-out. `start` is the start
  // of the first part, `end` the end of the last.
  const parts = partsOf(shift.snapshot).map((part) => spanOf(date, part));
  const [start, end] = [parts[0]![0], parts.at(-1)![1]];
  // "fine" is listed twice, which gives it two chances in eight and each other fate one.
  const fate = pick(['fine', 'fine', 'late', 'early', 'absent', 'forgets', 'exception', 'leave']);

  if (fate === 'leave') {
    const leave = { leaveTypeId: uuid(4, 15), fromDate: date, toDate: date, reason, confirmUrgent: true } as const;
    // Filed and decided before the shift starts. No check-in is planned, so a rejected leave ends
    // as an absence.
    plan(start - 10 * HOUR, person, () => submitLeaveRequest(leave));
    planDecision(start - 5 * HOUR, person);
  } else if (fate === 'absent') {
    const { start: from, end: to } = shift.snapshot.timeMarkers;
    const times = { requestedCheckIn: from!.slice(0, 5), requestedCheckOut: to!.slice(0, 5) };
    const request = { type: 'absent_to_present', shiftId: shift.id, reason, ...times } as const;
    // About half of the absent file a request. For the others the decision below finds nothing of
    // this shift and they stay absent.
    if (random(2)) plan(end + 9 * HOUR, person, () => createRegularization(request));
    planDecision(end + 11 * HOUR, person);
  } else
    parts.forEach(([from, to], index) => {
      const isLast = index === parts.length - 1;
      // Late means 16 to 90 minutes after the start, otherwise at most 14: nobody comes exactly 15
      // minutes late.
      const comes = from + (fate === 'late' ? minutes(16, 90) : minutes(-20, 14));
      // Only the first check-in is replaced by an exception. The decision follows 30 to 900
      // minutes later, so it can fall before or after the check-out.
      if (fate === 'exception' && !index) {
        plan(comes, person, () => api.bypassAttendance({ ...proof(), kind: 'check-in', reasonCode: 'QR_BROKEN' }));
        planDecision(comes + minutes(30, 900), person);
      } else plan(comes, person, () => api.checkIn(atEntrance()));
      const goes = to + (fate === 'early' && isLast ? minutes(-90, -1) : minutes(0, 25));
      // Who forgets does so only at the end of the last part; a break between parts is still
      // checked out.
      if (fate !== 'forgets' || !isLast) plan(goes, person, () => api.checkOut(atEntrance()));
    });
  if (fate === 'forgets' && parts.length === 1) {
    // Shifts the time by 7 hours and swaps the "Z" for the matching offset: an end at 15:00 UTC
    // becomes 22:00:00+07:00, the same moment.
    const requestedCheckOut = `${new Date(end + 7 * HOUR).toISOString().slice(0, 19)}+07:00`;
    const correction = { shiftId: shift.id, requestedCheckIn: null, requestedCheckOut, reason };
    if (random(2)) plan(end + 9 * HOUR, person, () => createCorrection(correction));
    planDecision(end + 12 * HOUR, person);
  }
  return shift;
}

// What each of the four views says about a shift.
type Verdict = 'planned' | 'working' | 'done' | 'late' | 'noCheckout' | 'absent' | 'leave' | undefined;
/**
 * The day list tells more kinds apart than the month grid, so two of them fold into "planned" and
 * two into "working".
 */
const OF_DAY: Record<TeamDayKind, Verdict> = {
  toi: 'planned',
  chua: 'planned',
  dang: 'working',
  giua: 'working',
  xong: 'done',
  muon: 'late',
  thieu: 'noCheckout',
  vang: 'absent',
  nghi: 'leave',
};
/**
 * No kind of the day list maps to undefined, so a shift whose cell is "none" fails the comparison.
 */
const OF_MONTH: Record<MonthCellKind, Verdict> = {
  xep: 'planned',
  dang: 'working',
  ok: 'done',
  muon: 'late',
  thieu: 'noCheckout',
  vang: 'absent',
  nghi: 'leave',
  none: undefined,
};
/**
 * Lateness is no state of its own: `ofHistory` takes it from the flags. `bypass_pending` has no
 * entry because `isOpen` leaves such shifts out.
 */
const OF_STATE: Partial<Record<ShiftState, Verdict>> = {
  scheduled: 'planned',
  in_progress: 'working',
  on_break: 'working',
  completed: 'done',
  needs_review: 'done',
  absent: 'absent',
  missing_checkout: 'noCheckout',
  missing_part2: 'noCheckout',
  leave: 'leave',
};
/**
 * Negative until the shift has ended.
 */
const sinceEnd = (shift: Shift) => Date.now() - endOf(shift);

/** In an employee's own history, the clock shows who is absent or forgot to check out, before the service does. */
function ofHistory(shift: Shift): Verdict {
  // Comes first, so a late shift stays "late" even if its check-out is missing.
  if (shift.flags?.late_check_in) return 'late';
  const hasCome = shift.actualCheckIn || shift.actualCheckInP2;
  // A shift under review without any check-in counts as not begun, so that the next line can make
  // it an absence once it is over.
  const verdict = shift.state === 'needs_review' && !hasCome ? 'planned' : OF_STATE[shift.state];
  if (verdict === 'planned' && sinceEnd(shift) >= 0) return 'absent';
  // Someone still checked in gets 30 minutes of grace: after an end at 22:00 the verdict is
  // "working" up to and including 22:30, then "noCheckout".
  return verdict === 'working' && sinceEnd(shift) > 30 * MINUTE ? 'noCheckout' : verdict;
}

/**
 * The views may differ on a shift whose exception awaits a decision, on a check-in within the last minute (the team
 * list rounds to minutes), and on a night shift that still runs (the team list takes yesterday as over).
 */
const isOpen = (shift: Shift) =>
  shift.state === 'bypass_pending' ||
  Date.now() - Date.parse(shift.actualCheckIn ?? '') < MINUTE ||
  (shift.date < vnDay() && sinceEnd(shift) < 30 * MINUTE);

/** Checks that the four views agree about the last three days. */
async function compare() {
  const own: Shift[] = [];
  // Each history can only be read as its owner; the other three views are read as the manager.
  for (const person of TEAM) {
    await signInAs(person);
    own.push(...(await listOf(api.listMyShifts(period))));
  }
  await signInAs(MANAGER);
  const orgUnitId = uuid(4, 1);
  const month = (await detailOf(reports.getAttendanceGrid({ ...period, orgUnitId }))).rows!;
  const home = (await detailOf(reports.getTeamDashboard(period))).rows;
  // Early in the month there are fewer days to compare: on the 1st only that day, on the 2nd two.
  for (const date of [vnDay(-2), vnDay(-1), vnDay()].filter((day) => day >= period.from)) {
    const { rows } = await detailOf(getRoster({ orgUnitId, view: 'daily', date }));
    const { phase, nowMin } = dayPhaseOf(date, vnDay(), Date.now());
    const team = teamDayRows(splitRosterDay(rows, date).scheduled, date, phase, Math.floor(nowMin));
    const settled = team
      .map((row) => ({ ...row, shift: own.find(({ id }) => id === row.shiftId)! }))
      .filter(({ shift }) => !isOpen(shift));
    for (const { employeeId, shift, kind } of settled) {
      const cell = month.find((row) => row.employeeId === employeeId)?.days?.[date];
      const said = { month: OF_MONTH[monthCellKind(cell)], own: ofHistory(shift) };
      // The time and the shift are there for the failure message; `toMatchObject` ignores
      // properties that the expected object lacks.
      expect({ at: new Date().toISOString(), shift, ...said }).toMatchObject({
        month: OF_DAY[kind],
        own: OF_DAY[kind],
      });
    }
    // Counts the whole team, open shifts included. As views may differ on those, the home screen
    // is compared only when no shift was left out.
    const count = (verdict: Verdict) => team.filter(({ kind }) => OF_DAY[kind] === verdict).length;
    if (settled.length === team.length)
      expect(home.find((row) => row.date === date)).toMatchObject({
        absentCount: count('absent'),
        lateCount: count('late'),
      });
  }
}

beforeAll(startBackEnd);
afterAll(stopBackEnd);

test('the home screen, team list, month grid and own history agree all month', async () => {
  // Only the date is faked: requests need real timers.
  const clocks = [
    'setTimeout',
    'clearTimeout',
    'setInterval',
    'clearInterval',
    'setImmediate',
    'clearImmediate',
  ] as const;
  jest.useFakeTimers({ now: FIRST - 24 * HOUR, doNotFake: [...clocks, 'nextTick', 'queueMicrotask', 'performance'] });
  await resetBackEnd();
  // Empties the sample data, so that the views show only what this test plans.
  for (const known of [shifts, leaves, corrections, regularizations, bypasses, swaps, sessions]) known.value = [];
  for (const person of TEAM) {
    let last: ShiftRecord | undefined;
    // One day in six is free on average. It also clears `last`, so the shift after it is drawn
    // freely.
    for (let day = 0; day < 31; day++)
      last = random(6) ? planShift(person, addDays(period.from, day), last) : undefined;
  }
  // Comparisons are 3 to 11 hours apart, give or take the random minutes, so they fall before,
  // during and after shifts.
  for (let hour = 1; hour < 31 * 24; hour += 3 + random(9)) plan(FIRST + hour * HOUR + minutes(0, 59), 0, compare);

  for (const { at, by, run } of events.sort((one, other) => one.at - other.at)) {
    jest.setSystemTime(at);
    // Person 0 stands for `compare`, which signs in by itself.
    if (by) await signInAs(by);
    // The service refuses what no longer fits, such as a check-out after a rejected check-in.
    await run().catch((error: { status?: number }) => {
      // A failed comparison, or an error without an HTTP status, must still fail the test.
      if (!by || !error.status) throw error;
    });
  }
}, 120_000);
