import type { LeavePortion } from '@/features/hrm/leaves/leavesApi';
import type { PendingException, RosterShift, ShiftTemplate, WeeklyPattern } from '@/features/hrm/shifts/rostersApi';
import type {
  AttendanceKind,
  AttendanceLayers,
  Shift,
  ShiftFlag,
  ShiftSnapshot,
  ShiftState,
  ShiftTimeMarkers,
} from '@/features/hrm/shifts/shiftsApi';
import { held } from '../held';
import { at, employees, jobTitles, uuid, vnDay, workLocations, type Employee } from './hrmEmployees';

// Shift templates, and who works when: five weeks back and a week ahead, made anew at each reset for the current time.

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

let lastId = 100_000;
export const newUuid = (kind: number) => uuid(++lastId, kind);

const clock = (minutes: number) => {
  const ofDay = ((minutes % 1440) + 1440) % 1440;
  return `${String(Math.floor(ofDay / 60)).padStart(2, '0')}:${String(ofDay % 60).padStart(2, '0')}`;
};
const minutesOf = (text: string) => Number(text.slice(0, 2)) * 60 + Number(text.slice(3, 5));

/** Check-in opens half an hour early; 15 minutes late is still on time. */
const markers = (start: string, end: string): ShiftTimeMarkers => ({
  earliest: `${clock(Math.max(0, minutesOf(start) - 30))}:00`,
  start: `${start}:00`,
  latest: `${clock(minutesOf(end) + 30)}:00`,
  end: `${end}:00`,
  lateThreshold: 15,
  otThreshold: 30,
});

export type TemplateRecord = ShiftTemplate & { state: 'active' | 'inactive'; breakMinutes: number };

type TemplateEntry = [code: string, name: string, title: number | null, hours: string, locations?: number[]];
const templateEntries: TemplateEntry[] = [
  ['PV-S', 'Ca sáng phục vụ', 1, '07:00-15:00'],
  ['PV-C', 'Ca chiều phục vụ', 1, '14:00-22:00'],
  ['PV-G', 'Ca gãy phục vụ trưa và tối', 1, '10:00-14:00 17:00-21:00'],
  ['TN-S', 'Ca sáng thu ngân', 2, '07:30-15:30'],
  ['TN-C', 'Ca chiều thu ngân', 2, '14:30-22:30'],
  ['BT', 'Ca bếp trưởng', 3, '09:00-18:00'],
  ['QL', 'Ca quản lý nhà hàng', 4, '09:00-18:00'],
  ['KHO', 'Ca nhận hàng và kiểm kho', 5, '06:00-14:00', [1]],
  ['KHO-D', 'Ca đêm trực kho', 5, '22:00-06:00', [1]],
  ['BEP-S', 'Ca sáng bếp', 7, '06:30-14:30'],
  ['BEP-C', 'Ca chiều bếp', 7, '13:30-21:30'],
  ['BEP-G', 'Ca gãy bếp', 7, '09:00-13:00 16:30-20:30'],
  ['GS', 'Ca giám sát', 8, '12:00-21:00', [1]],
  ['HC', 'Giờ hành chính', null, '08:00-17:00', [1, 2, 3]],
  ['DT', 'Đào tạo nhân viên mới', null, '08:30-11:30', [1, 2]],
];

export const templates = held<TemplateRecord[]>(() => [
  ...templateEntries.map(([code, name, title, hours, locations = [1, 2]], index): TemplateRecord => {
    const parts = hours.split(' ').map((part) => part.split('-') as [string, string]);
    const [start, end] = [parts[0]![0], parts.at(-1)![1]];
    return {
      id: uuid(index + 1, 20),
      code,
      name,
      type: parts.length > 1 ? 'split' : end < start ? 'overnight' : 'regular',
      timeMarkers: markers(start, end),
      ...(parts.length > 1 && { splitParts: parts.map((part) => markers(...part)) }),
      jobTitleId: title === null ? null : jobTitles[title - 1]!.id,
      jobTitleName: title === null ? null : jobTitles[title - 1]!.name,
      locations: locations.map((number) => {
        const { id, name: place } = workLocations.value[number - 1]!;
        return { id, name: place };
      }),
      state: 'active',
      breakMinutes: parts.length > 1 || hours === '08:30-11:30' ? 0 : 30,
    };
  }),
]);

export const templateOf = (id: string) => templates.value.find((each) => each.id === id);
const coded = (code: string) => templates.value.find((each) => each.code === code)!;

/** Only the employee's id is stored; their name and status are looked up for each answer. */
export type ShiftRecord = Shift & {
  employeeId: string;
  createdAt: string;
  /** Storage keys. */
  selfies?: Partial<Record<AttendanceKind, string>>;
};

export const snapshotOf = ({ name, type, timeMarkers, splitParts, breakMinutes }: TemplateRecord): ShiftSnapshot => ({
  name,
  type,
  timeMarkers: { ...timeMarkers! },
  splitParts: splitParts ?? null,
  breakConfig: breakMinutes ? { durationMinutes: breakMinutes, isPaid: false } : null,
});

/** When a shift (or one part of it) begins and ends, in milliseconds. */
export function spanOf(date: string, { start, end }: ShiftTimeMarkers): [from: number, to: number] {
  const from = Date.parse(at(date, start!.slice(0, 5)));
  const to = Date.parse(at(date, end!.slice(0, 5)));
  return [from, to > from ? to : to + 24 * HOUR];
}
export const partsOf = ({ type, splitParts, timeMarkers }: ShiftSnapshot): ShiftTimeMarkers[] =>
  type === 'split' && splitParts?.length ? splitParts : [timeMarkers];
export const hoursOf = (date: string, snapshot: ShiftSnapshot): number =>
  partsOf(snapshot)
    .map((part) => spanOf(date, part))
    .reduce((hours, [from, to]) => hours + (to - from) / HOUR, 0) -
  (snapshot.breakConfig?.durationMinutes ?? 0) / 60;

/** The part of a shift that is worked with half a day of leave. An overnight shift stays whole. */
export function halfOf(snapshot: ShiftSnapshot, off: LeavePortion): ShiftSnapshot {
  const isLate = off === 'half_morning';
  const { start, end } = snapshot.timeMarkers;
  const [from, to] = [minutesOf(start!), minutesOf(end!)];
  if (to <= from) return snapshot;
  const middle = clock(Math.floor((from + to) / 2));
  const timeMarkers =
    snapshot.type === 'split'
      ? partsOf(snapshot)[isLate ? 1 : 0]!
      : markers(isLate ? middle : clock(from), isLate ? clock(to) : middle);
  return { ...snapshot, type: 'regular', timeMarkers, splitParts: null, breakConfig: null };
}

export function newShift(
  employeeId: string,
  date: string,
  template: TemplateRecord,
  locationId: string,
  more: Partial<ShiftRecord> = {},
): ShiftRecord {
  return {
    id: newUuid(21),
    date,
    state: 'scheduled',
    locationId,
    shiftTemplateId: template.id,
    shiftTemplateCode: template.code,
    snapshot: snapshotOf(template),
    flags: {},
    employeeId,
    createdAt: new Date().toISOString(),
    ...more,
  };
}

const allLayers: AttendanceLayers = { gps: true, qr: true, selfie: true };
const instant = (time: number) => new Date(time).toISOString();

/** Without the break, which in a split shift is the time between the parts. */
export function hoursWorked(shift: Pick<Shift, 'snapshot'> & Partial<Shift>): number | null {
  const { actualCheckIn, actualCheckOut, actualCheckOutP1, actualCheckInP2, snapshot } = shift;
  if (!actualCheckIn || !actualCheckOut) return null;
  const away =
    actualCheckOutP1 && actualCheckInP2
      ? Date.parse(actualCheckInP2) - Date.parse(actualCheckOutP1)
      : (snapshot.breakConfig?.durationMinutes ?? 0) * MINUTE;
  const hours = (Date.parse(actualCheckOut) - Date.parse(actualCheckIn) - away) / HOUR;
  return Math.max(0, Math.round(hours * 10) / 10);
}

/** The state that follows from the recorded times, whether or not the manager has approved them. */
export function stateByTimes(shift: ShiftRecord): ShiftState {
  const { snapshot, actualCheckIn, actualCheckOut, actualCheckOutP1, actualCheckInP2 } = shift;
  const came = actualCheckInP2 ?? actualCheckIn;
  if (partsOf(snapshot).length > 1 && !actualCheckInP2 && actualCheckOutP1) return 'on_break';
  if (!came) return actualCheckOut ? 'needs_review' : 'scheduled';
  return actualCheckOut && Date.parse(actualCheckOut) >= Date.parse(came) ? 'completed' : 'in_progress';
}

/** Ignores a pending approval: people must still be able to check out or come back. */
export const attendedState = (shift: ShiftRecord): ShiftState =>
  shift.state === 'bypass_pending' ? stateByTimes(shift) : shift.state;

/** The part that a check-in or check-out now belongs to: of a split shift the second, once the break has begun. */
export function activePart(shift: ShiftRecord): { index: 1 | 2 | undefined; markers: ShiftTimeMarkers } {
  const { snapshot, actualCheckInP2 } = shift;
  const parts = partsOf(snapshot);
  if (parts.length < 2) return { index: undefined, markers: snapshot.timeMarkers };
  const isSecond = attendedState(shift) === 'on_break' || !!actualCheckInP2;
  return { index: isSecond ? 2 : 1, markers: parts[isSecond ? 1 : 0]! };
}

/** Records a check-in or check-out. A shift that waits for the manager's approval goes on waiting. */
export function record(shift: ShiftRecord, kind: AttendanceKind, time: number): void {
  const { index } = activePart(shift);
  const isWaiting = shift.state === 'bypass_pending';
  if (kind === 'check-in') {
    shift[index === 2 ? 'actualCheckInP2' : 'actualCheckIn'] = instant(time);
    shift.state = 'in_progress';
  } else {
    // `actualCheckOut` is always the latest check-out; `actualCheckOutP1` says that the first part is over.
    shift.actualCheckOut = instant(time);
    if (index === 1) shift.actualCheckOutP1 = shift.actualCheckOut;
    else shift.actualHours = hoursWorked(shift);
    shift.state = index === 1 ? 'on_break' : 'completed';
  }
  if (isWaiting) shift.state = 'bypass_pending';
}

/** Whether somebody was late, left early or may have worked overtime, by the recorded times. */
export function attendanceFlags({
  date,
  snapshot,
  actualCheckIn,
  actualCheckOut,
}: Shift): Partial<Record<ShiftFlag, boolean>> {
  const parts = partsOf(snapshot);
  const [start] = spanOf(date, parts[0]!);
  const [, end] = spanOf(date, parts.at(-1)!);
  const { lateThreshold, otThreshold } = snapshot.timeMarkers;
  return {
    ...(actualCheckIn && { late_check_in: Date.parse(actualCheckIn) > start + (lateThreshold ?? 15) * MINUTE }),
    ...(actualCheckOut && {
      early_leave: Date.parse(actualCheckOut) < end,
      potential_overtime: Date.parse(actualCheckOut) > end + (otThreshold ?? 30) * MINUTE,
    }),
  };
}

/** The attendance of a shift that was worked, by default from 6 minutes before its plan until 4 minutes after. */
export function worked(
  { date, snapshot }: Pick<Shift, 'date' | 'snapshot'>,
  [inMinutes, outMinutes]: [number, number] = [-6, 4],
): Partial<ShiftRecord> {
  const parts = partsOf(snapshot).map((part) => spanOf(date, part));
  const checkIn = parts[0]![0] + inMinutes * MINUTE;
  const checkOut = parts.at(-1)![1] + outMinutes * MINUTE;
  const isSplit = parts.length > 1;
  const flags: Partial<Record<ShiftFlag, boolean>> = {
    ...(inMinutes > 15 && { late_check_in: true }),
    ...(outMinutes < 0 && { early_leave: true }),
    ...(outMinutes > 30 && { potential_overtime: true }),
  };
  const times = {
    actualCheckIn: instant(checkIn),
    actualCheckOut: instant(checkOut),
    ...(isSplit && { actualCheckOutP1: instant(parts[0]![1]), actualCheckInP2: instant(parts[1]![0]) }),
  };
  return {
    state: 'completed',
    ...times,
    actualHours: hoursWorked({ snapshot, ...times }),
    attendanceLayers: allLayers,
    flags,
  };
}

/** A past shift and what happened to it; by default it was worked on time. */
function past(shift: ShiftRecord, fate: string): ShiftRecord {
  const onTime = worked(shift);
  const fates: Record<string, Partial<ShiftRecord>> = {
    late: worked(shift, [27, 4]),
    early: worked(shift, [-3, -42]),
    overtime: worked(shift, [-8, 75]),
    absent: { state: 'absent' },
    leave: { state: 'leave' },
    trip: { ...onTime, state: 'business_trip_full_day', flags: { business_trip: true } },
    forgotten: { ...onTime, state: 'missing_checkout', actualCheckOut: null, actualHours: null },
    review: { ...onTime, state: 'needs_review', attendanceLayers: { gps: false, qr: true, selfie: true } },
  };
  return { ...shift, ...(fates[fate] ?? onTime) };
}

// By employee and by how many days ago: the people who can sign in have something to correct within the last week.
const fates: Record<number, Record<number, string>> = {
  1: { 2: 'late', 3: 'forgotten', 4: 'absent', 5: 'overtime', 6: 'review' },
  2: { 1: 'overtime', 3: 'late' },
  3: { 1: 'early', 4: 'forgotten' },
  4: { 3: 'trip' },
  5: { 1: 'late', 2: 'forgotten', 3: 'absent', 4: 'review' },
  10: { 1: 'absent' },
  11: { 1: 'late', 2: 'forgotten' },
  15: { 2: 'review' },
};
const someFates = ['late', '', '', 'early', '', 'overtime', '', '', 'leave', '', '', '', 'absent', ''];

const codesByTitle = [
  ['PV-S', 'PV-C', 'PV-G'],
  ['TN-S', 'TN-C'],
  ['BT'],
  ['QL'],
  ['KHO'],
  ['HC'],
  ['BEP-S', 'BEP-C', 'BEP-G'],
  ['GS'],
];

const numberOf = ({ id }: Employee) => Number(id.slice(-12));
/** Everybody rests one day in seven; the people who sign in work today. */
const isOff = (employee: Employee, daysLater: number) => (((daysLater + numberOf(employee)) % 7) + 7) % 7 === 0;

function templateFor(employee: Employee, daysLater: number): TemplateRecord {
  const title = jobTitles.findIndex(({ id }) => id === employee.primaryAppointment.jobTitle?.id);
  const codes = codesByTitle[title] ?? ['HC'];
  // The hours change from week to week.
  return coded(codes[(numberOf(employee) + Math.floor((daysLater + 70) / 7)) % codes.length]!);
}

/** Eight hours that begin `minutesFromNow`, but always today. Check-in opens `minutesOpen` earlier. */
function aroundNow(minutesFromNow: number, minutesOpen: number): ShiftTimeMarkers {
  const now = Math.floor((Date.now() + 7 * HOUR) / MINUTE) % 1440;
  const start = Math.min(Math.max(Math.round((now + minutesFromNow) / 15) * 15, 0), 1425);
  return { ...markers(clock(start), clock(start + 480)), earliest: `${clock(Math.max(0, start - minutesOpen))}:00` };
}

/** Today's shifts. At any hour, some of the people who can sign in can check in, and others check out. */
function today(shift: ShiftRecord, employee: number): ShiftRecord {
  const moved = (timeMarkers: ShiftTimeMarkers): ShiftRecord => ({
    ...shift,
    snapshot: {
      ...shift.snapshot,
      name: 'Ca linh hoạt',
      type: timeMarkers.end! < timeMarkers.start! ? 'overnight' : 'regular',
      timeMarkers,
      splitParts: null,
    },
  });
  if (employee === 1 || employee === 5) return moved(aroundNow(15, 60));
  if (employee === 2 || employee === 4) {
    const running = moved(aroundNow(-180, 30));
    const { actualCheckIn, attendanceLayers } = worked(running);
    return { ...running, state: 'in_progress', actualCheckIn, attendanceLayers };
  }
  const [from, to] = spanOf(shift.date, shift.snapshot.timeMarkers);
  const whole = worked(shift, [employee % 5 === 0 ? 22 : -6, 4]);
  if (Date.now() < from + 25 * MINUTE) return shift;
  if (Date.now() > to + 5 * MINUTE) return { ...shift, ...whole };
  const { actualCheckIn, actualCheckOutP1, actualCheckInP2, attendanceLayers, flags } = whole;
  const running: ShiftRecord = { ...shift, state: 'in_progress', actualCheckIn, attendanceLayers, flags };
  if (!actualCheckOutP1 || Date.now() < Date.parse(actualCheckOutP1)) return running;
  if (Date.now() < Date.parse(actualCheckInP2!))
    return { ...running, state: 'on_break', actualCheckOut: actualCheckOutP1, actualCheckOutP1 };
  return { ...running, actualCheckOut: actualCheckOutP1, actualCheckOutP1, actualCheckInP2 };
}

/** Whether an employee is in the roster: employed, and required to check in. */
export const isPlanned = ({ status, primaryAppointment }: Employee): boolean =>
  !['offboarded', 'pending'].includes(status) && !!primaryAppointment.requiresAttendance;

/** The place of another manager, which is in nobody's list of places. */
const ELSEWHERE = uuid(4, 2);

/** Special cases in the coming days: a shift elsewhere, two shifts on one day, and a shift that needs a review. */
function withOddDays(all: ShiftRecord[]): ShiftRecord[] {
  const one = (employee: number, daysLater: number) =>
    all.find(({ employeeId, date }) => employeeId === uuid(employee) && date === vnDay(daysLater))!;
  one(19, 3).locationId = ELSEWHERE;
  one(11, 2).state = 'needs_review';
  const { employeeId, date, locationId } = one(13, 4);
  const two = ['DT', 'PV-C'].map((code) => newShift(employeeId, date, coded(code), locationId));
  return [...all.filter((shift) => shift !== one(13, 4)), ...two];
}

export const shifts = held<ShiftRecord[]>(() =>
  withOddDays(
    employees.value
      .filter((employee) => isPlanned(employee) && employee.status !== 'on_long_leave')
      .flatMap((employee) =>
        Array.from({ length: 42 }, (_, index) => index - 35)
          .filter((daysLater) => !isOff(employee, daysLater))
          .map((daysLater) => {
            const number = numberOf(employee);
            const place = employee.primaryLocation.location.id;
            const template = templateFor(employee, daysLater);
            const shift = newShift(employee.id, vnDay(daysLater), template, place, {
              createdAt: at(vnDay(-40), '09:00'),
            });
            if (daysLater > 0) return shift;
            if (daysLater === 0) return today(shift, number);
            const known = fates[number];
            const fate = known ? known[-daysLater] : someFates[(number * 5 - daysLater) % someFates.length];
            return past(shift, fate ?? '');
          }),
      ),
  ),
);

/** When a shift ends. A last part that would end before the first begins is on the next day. */
export function endOf({ date, snapshot }: Pick<Shift, 'date' | 'snapshot'>): number {
  const parts = partsOf(snapshot).map((part) => spanOf(date, part));
  const [start, end] = [parts[0]![0], parts.at(-1)![1]];
  return end > start ? end : end + 24 * HOUR;
}

const CLOSES_AFTER = 12 * HOUR;
const closed: Partial<Record<ShiftState, ShiftState>> = {
  scheduled: 'absent',
  in_progress: 'missing_checkout',
  on_break: 'missing_part2',
};

/** Closes shifts that ended over 12 hours ago: as absent, or with a missing check-out or second part. */
export function closeShifts(): void {
  for (const shift of shifts.value) {
    const state = closed[shift.state];
    if (state && endOf(shift) + CLOSES_AFTER < Date.now()) shift.state = state;
  }
}

export const shiftOf = (id: string) => shifts.value.find((each) => each.id === id);
export const shiftsOn = (employeeId: string, date: string) =>
  shifts.value.filter((each) => each.employeeId === employeeId && each.date === date);
/** Whether an employee has checked in and not yet out. */
export const isAtWork = (employeeId: string) =>
  shifts.value.some((each) => each.employeeId === employeeId && attendedState(each) === 'in_progress');
const within = (from: string, to: string) => (each: ShiftRecord) => each.date >= from && each.date <= to;
export const shiftsBetween = (employeeId: string, from: string, to: string) =>
  shifts.value
    .filter((each) => each.employeeId === employeeId && within(from, to)(each))
    .sort((one, other) => one.date.localeCompare(other.date));

/** A shift as it is returned to its own employee. */
export function asShift(record: ShiftRecord): Shift {
  const { employeeId: _, createdAt: _made, selfies: _selfies, ...shift } = record;
  return shift;
}

/** A shift as it is returned to managers and colleagues. */
export function asNamedShift(shift: ShiftRecord): Shift {
  const employee = employees.value.find(({ id }) => id === shift.employeeId);
  return { ...asShift(shift), employeeName: employee?.fullName, employeeStatus: employee?.status };
}

export function asRosterShift(shift: ShiftRecord): RosterShift {
  const employee = employees.value.find(({ id }) => id === shift.employeeId)!;
  const { jobTitle } = employee.primaryAppointment;
  return {
    ...asNamedShift(shift),
    employeeId: employee.id,
    employeeCode: employee.employeeCode,
    position: jobTitle?.name,
    jobTitleId: jobTitle?.id,
    createdAt: shift.createdAt,
  };
}

/** Changes of the roster that wait for an exception approval. */
type ExceptionRecord = PendingException & { employeeId: string; date: string };
export const exceptions = held<ExceptionRecord[]>(() => [
  {
    employeeId: uuid(10),
    date: vnDay(2),
    action: 'tao_ca',
    templateCode: 'PV-S',
    templateName: 'Ca sáng phục vụ',
    requestedByEmployeeId: uuid(4),
    requestedByName: 'Phạm Hoàng Ngọc Anh',
  },
]);

type PatternRecord = WeeklyPattern & { employeeIds: string[] };
const weekdays = ['mon', 'tue', 'wed', 'thu', 'fri', 'sat', 'sun'] as const;
const pattern = (id: number, name: string, codes: (string | null)[], employeeNumbers: number[]): PatternRecord => ({
  id: uuid(id, 26),
  name,
  description: id === 1 ? 'Dùng cho tổ phục vụ tuần không có sự kiện, nghỉ thứ hai' : null,
  state: id === 4 ? 'paused' : 'active',
  appliedCount: employeeNumbers.length * 3,
  days: codes.map((code, index) => ({
    day: weekdays[index]!,
    isOff: code === null,
    shiftTemplateId: code && coded(code).id,
  })),
  employeeIds: employeeNumbers.map((number) => uuid(number)),
});
export const patterns = held<PatternRecord[]>(() => [
  pattern(1, 'Phục vụ xoay ca sáng và chiều', [null, 'PV-S', 'PV-S', 'PV-S', 'PV-C', 'PV-C', 'PV-C'], [1, 10, 11]),
  pattern(2, 'Bếp ca gãy cả tuần', ['BEP-G', 'BEP-G', null, 'BEP-G', 'BEP-G', 'BEP-G', 'BEP-G'], [15, 16]),
  pattern(3, 'Thu ngân cuối tuần', [null, null, null, null, 'TN-C', 'TN-C', 'TN-C'], []),
  pattern(4, 'Mùa lễ hội', ['PV-C', 'PV-C', 'PV-C', 'PV-C', 'PV-C', 'PV-C', 'PV-C'], []),
]);
