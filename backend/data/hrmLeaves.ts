/*
 * Files leave requests, applies decisions to them and works out how many days are left.
 * `fileLeave` stores a request and opens its approval session; once that is decided, the function
 * registered in `onDecision` settles the leave and changes the shifts it covers. Balances, monthly
 * quotas and ledgers are not stored but counted from the list of leaves on each call, so a change
 * of `state` is enough to move days between reserved, used and free. Cancelling an approved leave
 * runs through a second session of its own.
 */
import type {
  LeaveBalance,
  LeaveLedgerEntry,
  LeavePortion,
  LeaveRequest,
  LeaveState,
  LeaveType,
  MonthlyLeaveQuota,
} from '@/features/hrm/leaves/leavesApi';
import type { Shift, ShiftSnapshot } from '@/features/hrm/shifts/shiftsApi';
import { closeSession, onDecision, openSession } from './hrmApprovals';
import { held } from '../held';
import { employeeOf, hoursFromNow, uuid, vnDay, type Employee } from './hrmEmployees';
import { storePicture } from '../services/objectStore';
import { halfOf, hoursOf, shiftsBetween } from './hrmShifts';

/**
 * `leaves` takes these by position for its first requests, so new types belong at the end. An
 * empty `applicableContractTypes` means every contract. Types counted by month have no
 * `annualEntitlement`; their days are in `MONTHLY_DAYS`.
 */
export const leaveTypes: (LeaveType & { registerLeadDays: number })[] = [
  {
    id: uuid(1, 15),
    slug: 'annual',
    name: 'Nghỉ phép năm',
    description: 'Nghỉ hưởng nguyên lương, trừ vào quỹ phép năm.',
    paySource: 'company',
    evidenceRequired: false,
    halfDayAllowed: true,
    registerLeadDays: 3,
    maxConsecutiveDays: 10,
    annualEntitlement: 12,
    quotaPeriod: 'year',
    applicableContractTypes: ['full_time', 'part_time'],
  },
  {
    id: uuid(2, 15),
    slug: 'sick',
    name: 'Nghỉ ốm',
    description: 'Bảo hiểm xã hội chi trả, cần giấy của cơ sở y tế.',
    paySource: 'social_insurance',
    evidenceRequired: true,
    halfDayAllowed: true,
    registerLeadDays: 0,
    maxConsecutiveDays: 30,
    annualEntitlement: 30,
    quotaPeriod: 'year',
    applicableContractTypes: [],
  },
  {
    id: uuid(3, 15),
    slug: 'wedding',
    name: 'Nghỉ kết hôn',
    description: 'Ba ngày hưởng nguyên lương.',
    paySource: 'company',
    evidenceRequired: true,
    halfDayAllowed: false,
    registerLeadDays: 7,
    maxConsecutiveDays: 3,
    annualEntitlement: 3,
    quotaPeriod: 'year',
    applicableContractTypes: ['full_time'],
  },
  {
    id: uuid(4, 15),
    slug: 'unpaid',
    name: 'Nghỉ không lương',
    description: null,
    paySource: 'unpaid',
    evidenceRequired: false,
    halfDayAllowed: true,
    registerLeadDays: 5,
    maxConsecutiveDays: 14,
    annualEntitlement: 14,
    quotaPeriod: 'year',
    applicableContractTypes: [],
  },
  {
    id: uuid(5, 15),
    slug: 'monthly_off',
    name: 'Nghỉ tuần',
    description: 'Bốn ngày mỗi tháng, không cộng dồn.',
    paySource: 'company',
    evidenceRequired: false,
    halfDayAllowed: true,
    registerLeadDays: 0,
    maxConsecutiveDays: 4,
    quotaPeriod: 'month',
    applicableContractTypes: ['full_time'],
  },
  {
    id: uuid(6, 15),
    slug: 'monthly_care',
    name: 'Nghỉ chăm người thân',
    description: 'Hai ngày mỗi tháng, báo trước và kèm giấy khám.',
    paySource: 'company',
    evidenceRequired: true,
    halfDayAllowed: false,
    registerLeadDays: 5,
    maxConsecutiveDays: 2,
    quotaPeriod: 'month',
    applicableContractTypes: ['full_time'],
  },
];
/**
 * Keyed by slug. Each type with a monthly quota needs an entry here, or `monthlyQuotas` has no
 * base to count from.
 */
const MONTHLY_DAYS: Record<string, number> = { monthly_off: 4, monthly_care: 2 };

export type Leave = LeaveRequest & { employeeId: string; leaveTypeId: string; evidence: string[] };

type NewLeave = {
  employee: Employee;
  type: LeaveType;
  fromDate: string;
  toDate: string;
  reason?: string;
  fromPortion?: LeavePortion;
  toPortion?: LeavePortion;
  evidence?: string[];
  isUrgent?: boolean;
};

const DAY = 24 * 3_600_000;
/**
 * A date without a time is parsed as UTC, so adding whole days cannot be upset by the local time
 * zone.
 */
const later = (day: string, days: number) => new Date(Date.parse(day) + days * DAY).toISOString().slice(0, 10);

/** In whole and half days, the first and the last included. */
export function leaveDays({ fromDate, toDate, fromPortion, toPortion }: Omit<NewLeave, 'employee' | 'type'>): number {
  // Both dates are midnight UTC, so the result is whole: the 10th to the 12th is 2 + 1 = 3.
  // `toDate` must not lie before `fromDate`.
  const days = (Date.parse(toDate) - Date.parse(fromDate)) / DAY + 1;
  // A single day is halved only once, even if both portions are set.
  if (days === 1) return fromPortion || toPortion ? 0.5 : 1;
  // The 10th to the 12th with a half first day gives 2.5, and with a half last day as well it
  // gives 2.
  return days - (fromPortion ? 0.5 : 0) - (toPortion ? 0.5 : 0);
}

/**
 * The approval payload has its own words for the halves, so they are translated on the way into
 * it.
 */
const portionNames = { half_morning: 'nua_ngay_sang', half_afternoon: 'nua_ngay_chieu' };
const shown = (day: string) => day.split('-').reverse().slice(0, 2).join('/');

/** Files a request and opens its approval session. */
export function fileLeave(list: Leave[], request: NewLeave, hoursAgo = 0, deadlineInHours = 24): Leave {
  const { employee, type, evidence = [], isUrgent = false, ...asked } = request;
  const days = leaveDays(asked);
  // The id comes from the length of the list, so leaves may change state but must not be removed,
  // or two would share an id.
  const leave: Leave = {
    ...asked,
    id: uuid(list.length + 1, 16),
    employeeId: employee.id,
    employeeName: employee.fullName,
    employeeCode: employee.employeeCode,
    orgUnit: { name: employee.primaryAppointment.orgUnit?.name ?? '' },
    leaveTypeId: type.id,
    leaveTypeName: type.name,
    days,
    state: 'pending',
    isUrgent,
    submittedAt: hoursFromNow(-hoursAgo),
    decidedAt: null,
    evidence,
  };
  // The list is a parameter because `leaves` files its first requests while it is still being
  // built.
  list.unshift(leave);
  // `ownerEntityId` is the way back: the decision handler looks the leave up by it. Portions are
  // left out of the payload when none were asked for.
  openSession({
    type: 'leave_request',
    submitterId: employee.id,
    ownerEntityId: leave.id,
    summary: `${type.name} · ${days} ngày · ${shown(asked.fromDate)} – ${shown(asked.toDate)}`,
    payload: {
      leaveRequestId: leave.id,
      leave_type: type.name,
      from_date: asked.fromDate,
      to_date: asked.toDate,
      total_days: days,
      ...(asked.fromPortion && { from_portion: portionNames[asked.fromPortion] }),
      ...(asked.toPortion && { to_portion: portionNames[asked.toPortion] }),
      reason: asked.reason,
      evidenceS3Keys: evidence,
    },
    isUrgent,
    hoursAgo,
    deadlineInHours,
  });
  return leave;
}

function settle(leave: Leave, state: LeaveState, by: string | undefined, more: Partial<Leave> = {}) {
  // `more` comes last so that it can replace the time of the decision, which is how older
  // decisions get their dates.
  Object.assign(leave, { state, decidedAt: hoursFromNow(0), decidedByName: by, ...more });
}

export const leaves = held<Leave[]>(() => {
  const list: Leave[] = [];
  const [annual, sick, , unpaid, monthly] = leaveTypes as [LeaveType, LeaveType, LeaveType, LeaveType, LeaveType];
  // `start` is in days from today and `days` includes the first: 12 and 2 give a leave from 12 to
  // 13 days ahead. Left-out `times` fall back to the defaults of `fileLeave`.
  const file = (
    person: number,
    type: LeaveType,
    start: number,
    days: number,
    reason?: string,
    more: Partial<NewLeave> = {},
    ...times: [hoursAgo?: number, deadlineInHours?: number]
  ) => {
    const employee = employeeOf(uuid(person))!;
    const fromDate = vnDay(start);
    return fileLeave(list, { employee, type, fromDate, toDate: later(fromDate, days - 1), reason, ...more }, ...times);
  };
  // Dates the decision 12 hours after the filing. It does not go through `decide`, whose handler
  // reads `leaves.value` while that is still being made. So the session gets its status but no
  // recorded decision, and no shifts are changed.
  const decided = (leave: Leave, state: 'approved' | 'rejected', more?: Partial<Leave>) => {
    const decidedAt = new Date(Date.parse(leave.submittedAt!) + DAY / 2).toISOString();
    settle(leave, state, employeeOf(uuid(4))!.fullName, { ...more, decidedAt });
    closeSession(leave.id, state, decidedAt);
  };
  // Half a year of weekly days off, up to the end of last month: this month's are still free, whatever day it is.
  const lastMonth = -Number(vnDay().slice(8));
  // Runs from the oldest to the newest, because each leave is put at the front of the list. On the
  // 15th `lastMonth` is -15, and week 24 lies 161 days before that. Each is filed three days
  // ahead: for day -15 that is 24 * 18 = 432 hours ago.
  for (let week = 24; week >= 1; week--) {
    const day = lastMonth - 7 * (week - 1);
    decided(file(1, monthly, day, 1, undefined, {}, 24 * (3 - day)), 'approved');
  }
  decided(file(1, annual, -33, 1, 'Đưa con đi khám định kỳ', {}, 900), 'rejected', {
    rejectionReason: 'Ngày này nhà hàng có tiệc lớn',
  });
  decided(file(1, annual, 12, 2, 'Về quê dự đám cưới em gái', {}, 60), 'approved');
  // Counts 0.5 days and stays pending, so half a day is reserved in the balance.
  file(1, annual, 20, 1, 'Làm thủ tục đổi căn cước công dân', { fromPortion: 'half_morning' }, 5);
  file(12, annual, 6, 3, 'Đưa con nhỏ đi tiêm và khám tổng quát', {}, 26, 2);
  // The deadline passed three hours ago, so its session opens as already escalated.
  file(10, unpaid, 9, 2, 'Sửa nhà sau đợt mưa lớn', {}, 50, -3);
  const evidence = [storePicture('leaves/16', 'giay-nghi-om.jpg', 'Giấy nghỉ ốm')];
  file(16, sick, 0, 2, 'Sốt cao, bác sĩ cho nghỉ hai ngày', { evidence, isUrgent: true }, 2, 6);
  file(25, annual, 8, 1, 'Tham dự lễ tốt nghiệp của em trai', {}, 12);
  return list;
});

/** Waits for a decision: its days are reserved. */
const isHeld = ({ state }: Leave) => state === 'pending' || state === 'submitted';
/**
 * A leave whose cancellation was asked for still counts as used until that is decided.
 */
const isTaken = ({ state }: Leave) => state === 'approved' || state === 'cancel_requested';

/** Whether the leave takes that whole day. */
const isWholeDay = ({ fromDate, toDate, fromPortion, toPortion }: Leave, day: string) =>
  !(day === fromDate && fromPortion) && !(day === toDate && toPortion);

/**
 * Dates in this form sort as text, so plain comparison is enough. With a half first day, a leave
 * from the 10th to the 12th counts on the 11th and 12th only. Pending leave does not count.
 */
export const isAwayAllDay = (employeeId: string, day: string): boolean =>
  leaves.value.some(
    (each) =>
      each.employeeId === employeeId &&
      isTaken(each) &&
      each.fromDate <= day &&
      day <= each.toDate &&
      isWholeDay(each, day),
  );
/**
 * Two ranges meet when each starts no later than the other ends. Unlike in `isAwayAllDay`, waiting
 * leave counts too, and so do half days, because portions are not looked at.
 */
export const overlapping = (employeeId: string, from: string, to: string): Leave | undefined =>
  leaves.value.find(
    (each) =>
      each.employeeId === employeeId && (isTaken(each) || isHeld(each)) && each.fromDate <= to && from <= each.toDate,
  );

/** The original plans of the shifts that half a day of leave has shortened. */
const wholePlans = held(() => new Map<string, ShiftSnapshot>());

/** By how many hours half a day of leave has shortened a shift. */
export function hoursOff({ id, date, snapshot }: Pick<Shift, 'id' | 'date' | 'snapshot'>): number {
  // Compares the kept plan with the present one: 8 hours cut to 4 give 4. If no plan was kept, the
  // shift was not shortened.
  const whole = wholePlans.value.get(id);
  return whole ? hoursOf(date, whole) - hoursOf(date, snapshot) : 0;
}

/** An approved leave replaces planned shifts. They come back when the leave is cancelled. */
function showInShifts(leave: Leave) {
  // Works in both directions, going by the leave's present state, so callers have to set that
  // first.
  const { employeeId, fromDate, toDate, fromPortion, toPortion } = leave;
  for (const shift of shiftsBetween(employeeId, fromDate, toDate)) {
    // The portion that applies to this very day, or nothing if the leave takes all of it.
    const off = (shift.date === fromDate && fromPortion) || (shift.date === toDate && toPortion);
    const whole = wholePlans.value.get(shift.id);
    // Only shifts that are still planned are replaced; a shift in another state stays as it is.
    if (isTaken(leave) && shift.state === 'scheduled') {
      if (!off) shift.state = 'leave';
      else if (!whole) {
        // The employee works the other half and checks in to it.
        wholePlans.value.set(shift.id, shift.snapshot);
        // The whole plan is put away first, since this line overwrites it. Once a plan is kept
        // this branch is skipped, so a second run, as after a refused cancellation, does not halve
        // the shift again.
        shift.snapshot = halfOf(shift.snapshot, off);
      }
    } else if (!isTaken(leave) && shift.state === 'leave' && !off) shift.state = 'scheduled';
    else if (!isTaken(leave) && shift.state === 'scheduled' && off && whole) {
      // Dropping the kept plan afterwards brings `hoursOff` back to 0 and lets a later half day
      // shorten the shift anew.
      shift.snapshot = whole;
      wholePlans.value.delete(shift.id);
    }
  }
}

onDecision.leave_request = ({ session, action, reason, by }) => {
  const leave = leaves.value.find(({ id }) => id === session.ownerEntityId);
  if (!leave) return;
  // A draft blocks no days: the employee files a new request, perhaps for the same days.
  if (action === 'returned') return void (leave.state = 'draft');
  settle(leave, action, by.fullName, action === 'rejected' ? { rejectionReason: reason } : {});
  // Has to follow `settle`, because the shifts are set from the new state.
  showInShifts(leave);
};

export function askToCancel(leave: Leave, reason: string) {
  // The days stay used and the shifts stay replaced until the cancellation is decided.
  leave.state = 'cancel_requested';
  // The suffix keeps this session apart from the one that approved the leave, which has the bare
  // id.
  openSession({
    type: 'leave_cancellation',
    submitterId: leave.employeeId,
    ownerEntityId: `${leave.id}:cancel`,
    summary: `Huỷ ${leave.leaveTypeName} · ${leave.days} ngày · ${shown(leave.fromDate)} – ${shown(leave.toDate)}`,
    payload: {
      leaveRequestId: leave.id,
      from_date: leave.fromDate,
      to_date: leave.toDate,
      total_days: leave.days,
      reason,
    },
  });
}

onDecision.leave_cancellation = ({ session, action, by }) => {
  const leave = leaves.value.find(({ id }) => session.ownerEntityId === `${id}:cancel`);
  if (!leave) return;
  // A refused or returned cancellation puts the leave back to approved. After an approved one it
  // counts neither as used nor as reserved, which is what frees its days.
  if (action !== 'approved') leave.state = 'approved';
  else settle(leave, 'cancelled_after_approval', by.fullName, { refundedDays: leave.days });
  showInShifts(leave);
};

const sum = (list: Leave[]) => list.reduce((days, each) => days + each.days, 0);
/**
 * `period` is the beginning of a date, such as `2025` or `2025-03`. A leave belongs wholly to the
 * period of its first day: 30 March to 2 April counts as 4 days in March.
 */
const ofType = (employeeId: string, typeId: string, period: string) =>
  leaves.value.filter(
    (each) => each.employeeId === employeeId && each.leaveTypeId === typeId && each.fromDate.startsWith(period),
  );

const yearlyTypes = leaveTypes.filter(({ quotaPeriod }) => quotaPeriod === 'year');
const number = (id: string) => Number(id.slice(-12));

function balanceOf(employee: Employee, type: LeaveType, year: number): LeaveBalance & { available: number } {
  const requests = ofType(employee.id, type.id, String(year));
  const isAnnual = type.slug === 'annual';
  const totalGranted = type.annualEntitlement ?? 0;
  // Made from the employee's number: 10 brings one day along, 12 brings none.
  const carriedOverFromPrevYear = isAnnual ? number(employee.id) % 3 : 0;
  // For a past year 9.5 days of annual leave are added that no request stands for; `ledgerOf`
  // shows them as an adjustment.
  const used = sum(requests.filter(isTaken)) + (year < Number(vnDay().slice(0, 4)) && isAnnual ? 9.5 : 0);
  const reserved = sum(requests.filter(isHeld));
  // The id packs employee, type and year into one number: employee 12, type 1 and 2025 give
  // 12012025. This can be taken apart again only while type numbers stay below 100.
  return {
    id: uuid(number(employee.id) * 1_000_000 + number(type.id) * 10_000 + year, 17),
    leaveTypeId: type.id,
    leaveTypeSlug: type.slug,
    leaveTypeName: type.name,
    year,
    totalGranted,
    carriedOverFromPrevYear,
    used,
    reserved,
    available: totalGranted + carriedOverFromPrevYear - used - reserved,
  };
}

const appliesTo = ({ contractType }: Employee, { applicableContractTypes: types }: LeaveType) =>
  !types?.length || types.includes(contractType ?? '');

/**
 * There are no balances for years before the employee joined; the year of joining counts in full.
 */
export const balancesOf = (employee: Employee, year: number): LeaveBalance[] =>
  year < Number(employee.joinDate.slice(0, 4))
    ? []
    : yearlyTypes.filter((type) => appliesTo(employee, type)).map((type) => balanceOf(employee, type, year));

/** A balance by its id, with its employee. */
export function findBalance(id: string): { employee: Employee; balance: LeaveBalance } | undefined {
  // Undoes the packing in `balanceOf`: 12012025 gives employee 12 here and the year 2025 from the
  // last four digits.
  const employee = employeeOf(uuid(Math.floor(number(id) / 1_000_000)));
  // Compares the whole id, so one with a fitting employee and year but an unknown type or another
  // kind gives undefined.
  const balance = employee && balancesOf(employee, number(id) % 10_000).find((each) => each.id === id);
  return balance && { employee, balance };
}

/** The movements that made a balance, newest first. */
export function ledgerOf({ employee, balance }: NonNullable<ReturnType<typeof findBalance>>): LeaveLedgerEntry[] {
  const start = `${balance.year}-01-01T00:00:00+07:00`;
  const requests = ofType(employee.id, balance.leaveTypeId, String(balance.year));
  // Rejected, draft and cancelled leaves move no days, so they do not appear.
  const counted = requests.filter((each) => isTaken(each) || isHeld(each));
  // The adjustment is the days of taken requests minus the days used: 0 for the current year, -9.5
  // for annual leave of a past year. A taken leave is dated by its decision, a waiting one by its
  // filing.
  const movements: Omit<LeaveLedgerEntry, 'id' | 'balanceAfter'>[] = [
    { type: 'init', delta: balance.totalGranted, timestamp: start, reason: 'Cấp đầu năm' },
    { type: 'carryover', delta: balance.carriedOverFromPrevYear, timestamp: start },
    { type: 'adjustment', delta: sum(counted.filter(isTaken)) - balance.used, timestamp: start, reason: 'Đã nghỉ' },
    ...counted
      .map((each) => ({
        type: isTaken(each) ? ('use' as const) : ('reserve' as const),
        delta: -each.days,
        timestamp: (isTaken(each) ? each.decidedAt : each.submittedAt)!,
        reason: each.reason,
        relatedLeaveRequestId: each.id,
      }))
      .sort((a, b) => Date.parse(a.timestamp) - Date.parse(b.timestamp)),
  ];
  // The sum has to run from the oldest movement, so the list is reversed only at the end.
  // Movements of 12, 1 and -9.5 leave 12, 13 and 3.5, and the final sum equals the balance's
  // available days. Zero movements are dropped before the ids are numbered.
  let after = 0;
  return movements
    .filter(({ delta }) => delta !== 0)
    .map((each, index) => ({ ...each, id: `${balance.id}:${index}`, balanceAfter: (after += each.delta) }))
    .reverse();
}

/** Set if the employee joins or leaves in that month. The cook leaves the restaurant on the 20th of next month. */
function prorateOf(employee: Employee, month: string): MonthlyLeaveQuota['prorate'] {
  const [year, number] = month.split('-').map(Number);
  // `Date.UTC` counts months from 0, so `number` means the following month and day 0 is the last
  // day before it: `2025-02` gives 28.
  const daysInMonth = new Date(Date.UTC(year!, number!, 0)).getUTCDate();
  const joins = employee.joinDate.startsWith(month);
  if (joins) return { side: 'hire', day: Number(employee.joinDate.slice(8)), daysInMonth };
  const [thisYear, thisMonth] = vnDay().split('-').map(Number);
  // Counting in months works across the end of a year: December 2024 is 24300 and January 2025 is
  // 24301.
  const isNext = year! * 12 + number! === thisYear! * 12 + thisMonth! + 1;
  return employee.id === uuid(3) && isNext ? { side: 'leave', day: 20, daysInMonth } : null;
}

export function monthlyQuotas(employee: Employee, month: string): MonthlyLeaveQuota[] {
  const prorate = prorateOf(employee, month);
  return leaveTypes
    .filter(({ quotaPeriod }) => quotaPeriod === 'month')
    .map((type) => {
      const configured = appliesTo(employee, type);
      const requests = ofType(employee.id, type.id, month);
      // A type that the contract does not cover shows null, which differs from having 0 days left.
      const days = (value: number) => (configured ? value : null);
      const base = MONTHLY_DAYS[type.slug]!;
      // The first and the last day of work both count: joining on the 16th of a month with 30 days
      // gives 15, leaving on the 20th gives 20.
      const counted = prorate?.side === 'hire' ? prorate.daysInMonth! - prorate.day! + 1 : prorate?.day;
      // Prorated days are doubled, rounded and halved again to reach the nearest half day: 4 days
      // for 20 of 30 give 5.33, then 5, then 2.5.
      return {
        leaveTypeCode: type.slug,
        leaveTypeName: type.name,
        month,
        configured,
        baseDays: days(base),
        effectiveDays: days(prorate ? Math.round((base * counted! * 2) / prorate.daysInMonth!) / 2 : base),
        usedDays: days(sum(requests.filter(isTaken))),
        pendingDays: days(sum(requests.filter(isHeld))),
        prorate: configured ? prorate : null,
      };
    });
}

/** How many days of the type are still free in the month or year of a date. */
export function daysLeft(employee: Employee, type: LeaveType, date: string): number {
  // This check also keeps null out of the sum at the end, since quotas are null for types that do
  // not apply.
  if (!appliesTo(employee, type)) return 0;
  if (type.quotaPeriod !== 'month') return balanceOf(employee, type, Number(date.slice(0, 4))).available;
  const quota = monthlyQuotas(employee, date.slice(0, 7)).find(({ leaveTypeCode }) => leaveTypeCode === type.slug)!;
  // Waiting days are taken off as well as used ones, so days already asked for are not offered
  // twice.
  return quota.effectiveDays! - quota.usedDays! - quota.pendingDays!;
}

/** The first day of last month: the pay of all earlier months is settled. */
export const openPayPeriodStart = (): string => {
  const [year, month] = vnDay().split('-').map(Number);
  // `month` counts from 1 and `Date.UTC` from 0, so July as 7 - 2 = 5 means June. In January the
  // index is -1, which becomes December of the year before.
  return new Date(Date.UTC(year!, month! - 2, 1)).toISOString().slice(0, 10);
};
