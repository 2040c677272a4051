import * as approvals from '@/features/hrm/approvals/approvalsApi';
import * as leaves from '@/features/hrm/leaves/leavesApi';
import { dayPhaseOf } from '@/features/hrm/coverage/dayMinutes';
import { teamDayRows, type TeamDayKind } from '@/features/hrm/reports/day/teamDayRules';
import { monthCellKind, type MonthCellKind } from '@/features/hrm/reports/month/monthRules';
import * as reports from '@/features/hrm/reports/reportsApi';
import { splitRosterDay } from '@/features/hrm/shifts/rosterCells';
import { getRoster } from '@/features/hrm/shifts/rostersApi';
import * as requests from '@/features/hrm/shifts/shiftRequestsApi';
import * as api from '@/features/hrm/shifts/shiftsApi';
import type { Shift, ShiftState } from '@/features/hrm/shifts/shiftsApi';
import { unwrapHrmDetail, unwrapHrmList } from '@/utils/hrm/hrmEnvelope';
import { resetBackEnd, signInAs, startBackEnd, stopBackEnd } from '../test/backEnd';
import { restaurant } from './data/people';
import { employeeOf, uuid, vnDay } from './data/hrmEmployees';
import { newShift, partsOf, shifts, spanOf, templates, type ShiftRecord } from './data/hrmShifts';
import { leaves as heldLeaves } from './data/hrmLeaves';
import { bypasses, corrections, regularizations, swaps } from './data/hrmShiftRequests';
import { sessions } from './data/hrmApprovals';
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
const DAY = 24 * HOUR;
const FIRST = Date.parse('2026-03-01T00:00:00+07:00');
const period = { from: '2026-03-01', to: '2026-03-31' };
const MANAGER = 4;
const TEAM = [1, 2, 3, 5];

// The same at each run.
let seed = Number(process.env.SEED ?? 11);
const random = (count: number) => (seed = (seed * 48271) % 2147483647) % count;
const between = (from: number, to: number) => (from + random(to - from + 1)) * MINUTE;
const pick = <T>(list: readonly T[]) => list[random(list.length)]!;

const list = async <T>(answer: Promise<{ data: { data?: T[] } }>) => unwrapHrmList<T>((await answer).data);
const detail = async <T>(answer: Promise<{ data: { data?: T | null } }>) => unwrapHrmDetail<T>((await answer).data)!;

const vnClock = (time: number) => new Date(time + 7 * HOUR).toISOString().slice(11, 16);

type Event = { at: number; by: number; run: () => Promise<unknown> };
const events: Event[] = [];
const later = (at: number, by: number, run: Event['run']) => void events.push({ at, by, run });

const selfie = { uri: 'my face', name: 'selfie.jpg', type: 'image/jpeg' };
const proof = () => ({ selfie, clientTimestamp: new Date().toISOString() });
const attendance = () => ({
  ...proof(),
  latitude: restaurant.latitude,
  longitude: restaurant.longitude,
  qrCode: attendanceCode(restaurantCode),
});
const restaurantCode = 'NH01';
const reason = 'Đã trao đổi với quản lý';

/** The manager decides on whatever waits for them of this person. */
const decide = (person: number, at: number) =>
  later(at, MANAGER, async () => {
    const approves = random(4) > 0;
    const { employeeCode } = employeeOf(uuid(person))!;
    for (const item of await list(approvals.listInbox({ limit: 99 }))) {
      if (item.submitterCode !== employeeCode) continue;
      const { assignments } = await detail(approvals.getSession(item.sessionId));
      const assignmentId = assignments!.find(({ status }) => status === 'pending')!.id;
      const action = approves ? 'approved' : 'rejected';
      await approvals.decideSession(item.sessionId, { assignmentId, action, reason, sourceChannel: 'mobile' });
    }
  });

const FATES = ['fine', 'fine', 'late', 'early', 'absent', 'forgets', 'exception', 'leave'] as const;

function planDay(person: number, date: string, last: ShiftRecord | undefined): ShiftRecord | undefined {
  if (!random(6)) return undefined;
  const codes = last?.snapshot.type === 'overnight' ? ['PV-C'] : ['PV-S', 'PV-C', 'PV-G', 'KHO-D'];
  const wanted = pick(codes);
  const template = templates.value.find(({ code }) => code === wanted)!;
  const shift = newShift(uuid(person), date, template, uuid(1, 2));
  shifts.value.push(shift);

  const fate = pick(FATES);
  const parts = partsOf(shift.snapshot).map((part) => spanOf(date, part));
  const [start, end] = [parts[0]![0], parts.at(-1)![1]];
  if (fate === 'leave') {
    const [type] = [uuid(4, 15)];
    const asked = { leaveTypeId: type, fromDate: date, toDate: date, reason, confirmUrgent: true } as const;
    later(start - 10 * HOUR, person, () => leaves.submitLeaveRequest(asked));
    decide(person, start - 5 * HOUR);
    return shift;
  }
  if (fate === 'absent') {
    const { start: from, end: to } = shift.snapshot.timeMarkers;
    const requestedCheckOut = random(2) ? to!.slice(0, 5) : vnClock(end - HOUR);
    const times = { requestedCheckIn: from!.slice(0, 5), requestedCheckOut };
    if (random(2)) {
      later(end + 9 * HOUR, person, () =>
        requests.createRegularization({ type: 'absent_to_present', shiftId: shift.id, reason, ...times }),
      );
      decide(person, end + 11 * HOUR);
    }
    return shift;
  }
  parts.forEach(([from, to], index) => {
    const isLast = index === parts.length - 1;
    const comes = from + (fate === 'late' && !index ? between(16, 90) : between(-20, 14));
    const goes = to + (fate === 'early' && isLast ? between(-90, -1) : between(0, 25));
    if (fate === 'exception' && !index) {
      later(comes, person, () => api.bypassAttendance({ ...proof(), kind: 'check-in', reasonCode: 'QR_BROKEN' }));
      decide(person, comes + between(30, 900));
    } else later(comes, person, () => api.checkIn(attendance()));
    if (fate !== 'forgets' || !isLast) later(goes, person, () => api.checkOut(attendance()));
  });
  if (fate === 'forgets' && parts.length === 1 && random(2)) {
    const requestedCheckOut = `${new Date(end + 7 * HOUR).toISOString().slice(0, 19)}+07:00`;
    const correction = { shiftId: shift.id, requestedCheckIn: null, requestedCheckOut, reason };
    later(end + 9 * HOUR, person, () => requests.createCorrection(correction));
    decide(person, end + 12 * HOUR);
  }
  return shift;
}

type Verdict = 'planned' | 'working' | 'done' | 'late' | 'noCheckout' | 'absent' | 'leave' | 'waits';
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
const OF_MONTH: Record<MonthCellKind, Verdict> = {
  xep: 'planned',
  dang: 'working',
  ok: 'done',
  muon: 'late',
  thieu: 'noCheckout',
  vang: 'absent',
  nghi: 'leave',
  none: 'waits',
};
const OF_STATE: Partial<Record<ShiftState, Verdict>> = {
  scheduled: 'planned',
  in_progress: 'working',
  on_break: 'working',
  completed: 'done',
  absent: 'absent',
  missing_checkout: 'noCheckout',
  missing_part2: 'noCheckout',
  leave: 'leave',
  bypass_pending: 'waits',
  needs_review: 'done',
};
const endOf = ({ date, snapshot }: Shift) => spanOf(date, partsOf(snapshot).at(-1)!)[1];
/** The own history leaves it to the clock whether somebody comes or goes too late. */
function ofHistory(shift: Shift): Verdict | undefined {
  const hasCome = !!(shift.actualCheckIn || shift.actualCheckInP2) || shift.state !== 'needs_review';
  const verdict = shift.flags?.late_check_in ? 'late' : hasCome ? OF_STATE[shift.state] : 'planned';
  const since = Date.now() - endOf(shift);
  if (verdict === 'planned' && since >= 0) return 'absent';
  return verdict === 'working' && since > 30 * MINUTE ? 'noCheckout' : verdict;
}
/**
 * Of yesterday the team list tells as of a day that is over, and it rounds times to the minute; an exception is nobody's
 * fact until it is decided.
 */
const isOpen = (shift: Shift, today: string) =>
  shift.state === 'bypass_pending' ||
  (shift.date < today && Date.now() < endOf(shift) + 30 * MINUTE) ||
  Date.now() - Date.parse(shift.actualCheckIn ?? '') < MINUTE;

const differences: string[] = [];

async function compare() {
  const now = Date.now();
  const today = vnDay();
  const days = [vnDay(-2), vnDay(-1), today].filter((day) => day >= period.from);
  const own = new Map<string, Shift[]>();
  for (const person of TEAM) {
    await signInAs(person);
    own.set(uuid(person), await list(api.listMyShifts(period)));
  }
  await signInAs(MANAGER);
  const orgUnitId = uuid(4, 1);
  const { rows: month } = await detail(reports.getAttendanceGrid({ ...period, orgUnitId }));
  const home = await detail(reports.getTeamDashboard(period));
  for (const date of days) {
    const { rows } = await detail(getRoster({ orgUnitId, view: 'daily', date }));
    const { phase, nowMin } = dayPhaseOf(date, today, now);
    const team = teamDayRows(splitRosterDay(rows, date).scheduled, date, phase, Math.floor(nowMin));
    for (const row of team) {
      const shift = own.get(row.employeeId)!.find(({ id }) => id === row.shiftId)!;
      if (isOpen(shift, today)) continue;
      const cell = month!.find(({ employeeId }) => employeeId === row.employeeId)?.days?.[date];
      const said = [OF_DAY[row.kind], OF_MONTH[monthCellKind(cell)], ofHistory(shift)];
      if (new Set(said).size > 1)
        differences.push(`${new Date(now + 7 * HOUR).toISOString().slice(5, 16)} ${date.slice(5)} ${shift.shiftTemplateCode} ${shift.state} ${JSON.stringify(row.line1.text + '|' + row.line2?.text)} team ${said[0]} month ${said[1]} own ${said[2]}`);
    }
    if (team.some((row) => isOpen(own.get(row.employeeId)!.find(({ id }) => id === row.shiftId)!, today))) continue;
    const figures = home.rows.find((row) => row.date === date)!;
    const count = (verdict: Verdict) => team.filter(({ kind }) => OF_DAY[kind] === verdict).length;
    if (figures.absentCount !== count('absent')) differences.push(`${date} home absent ${figures.absentCount} team ${count('absent')}`);
    if (figures.lateCount !== count('late')) differences.push(`${date} home late ${figures.lateCount} team ${count('late')}`);
  }
}

const REAL = ['nextTick', 'queueMicrotask', 'setImmediate', 'setInterval', 'setTimeout', 'performance', 'hrtime'] as const;

beforeAll(startBackEnd);
afterAll(stopBackEnd);

test('home, team list, month and own history say the same all month', async () => {
  jest.useFakeTimers({ now: FIRST - DAY, doNotFake: [...REAL, 'clearImmediate', 'clearInterval', 'clearTimeout'] });
  await resetBackEnd();
  for (const known of [shifts, heldLeaves, corrections, regularizations, bypasses, swaps, sessions]) known.value = [];
  for (const person of TEAM) {
    let last: ShiftRecord | undefined;
    for (let day = 0; day < 31; day++)
      last = planDay(person, new Date(FIRST + day * DAY + 7 * HOUR).toISOString().slice(0, 10), last);
  }
  for (let hour = 1; hour < 31 * 24; hour += 1 + random(7)) later(FIRST + hour * HOUR + between(0, 59), 0, compare);
  const refused: Record<string, number> = {};
  for (const { at, by, run } of events.sort((one, other) => one.at - other.at)) {
    jest.setSystemTime(at);
    if (by) await signInAs(by);
    await run().catch((error: { code?: string; message: string }) => {
      if (!by || !error.code) throw error;
      refused[error.code] = (refused[error.code] ?? 0) + 1;
    });
  }
  console.log(refused, differences.length, differences.slice(0, 60).join('\n'));
  expect(differences).toEqual([]);
}, 120_000);
