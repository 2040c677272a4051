import { z } from 'zod';
import { formatDay, fromIsoDay } from '@/utils/calendarDays';
import { roundDecimals } from '@/utils/decimals';
import { hrmReasonSchema } from '@/utils/hrm/hrmReasonRules';
import { formatVnDate } from '@/utils/vietnamTime';
import { LEAVE_PORTION_LABEL } from './leaveLabels';
import type { LeaveBalance, LeaveRequest, LeaveType } from './leavesApi';

export const LEAVE_REASON_MAX = 500;

const leavePortionSchema = z.enum(['half_morning', 'half_afternoon']);
const daySchema = z.string().regex(/^\d{4}-\d{2}-\d{2}$/, 'Vui lòng chọn khoảng thời gian nghỉ.');

const leaveSchema = z.object({
  leaveTypeId: z.string().min(1, 'Vui lòng chọn loại nghỉ phép'),
  fromDate: daySchema,
  toDate: daySchema,
  reason: hrmReasonSchema('Lý do', LEAVE_REASON_MAX),
  fromPortion: leavePortionSchema.optional(),
  toPortion: leavePortionSchema.optional(),
});

/** A request without its days. @public */
export const leaveSubmitSchema = leaveSchema.pick({ leaveTypeId: true, reason: true });

/** What a request for leave must hold. Days that aren't chosen are empty texts, full days have no portion. */
export const leaveCreateSchema = leaveSchema.refine(({ fromDate, toDate }) => toDate >= fromDate, {
  path: ['toDate'],
  message: 'Ngày kết thúc phải sau ngày bắt đầu.',
});

export type LeaveDays = Pick<z.infer<typeof leaveCreateSchema>, 'fromDate' | 'toDate' | 'fromPortion' | 'toPortion'>;

const DAY = 86_400_000;
const midnight = (day: Date) => new Date(day.getFullYear(), day.getMonth(), day.getDate()).getTime();
/** Rounded: where clocks are put forward a day has 23 hours. */
const daysBetween = (first: Date, last: Date) => Math.round((midnight(last) - midnight(first)) / DAY);

/** Days of the phone's calendar, the first and the last included. */
export const inclusiveDayCount = (first: Date, last: Date): number => Math.max(0, daysBetween(first, last) + 1);

export const allowsHalfDays = (type: LeaveType | undefined): boolean => type?.halfDayAllowed !== false;

/** The number of days, of which a half day counts 0.5. The form uses this one count everywhere. */
export function requestedDays({ fromDate, toDate, fromPortion, toPortion }: LeaveDays, type?: LeaveType): number {
  if (!fromDate || !toDate) return 0;
  const days = inclusiveDayCount(fromIsoDay(fromDate), fromIsoDay(toDate));
  if (!days || !allowsHalfDays(type)) return days;
  if (days === 1) return fromPortion ? 0.5 : 1;
  return days - (fromPortion ? 0.5 : 0) - (toPortion ? 0.5 : 0);
}

/** " (nửa ngày sáng)" after the type's name; empty for full days. */
export function portionSuffix({ fromDate, toDate, fromPortion, toPortion }: LeaveDays, type?: LeaveType): string {
  if (!allowsHalfDays(type)) return '';
  if (fromDate === toDate) return fromPortion ? ` (${LEAVE_PORTION_LABEL[fromPortion].toLowerCase()})` : '';
  const halves = [fromPortion && 'nửa ngày đầu', toPortion && 'nửa ngày cuối'].filter(Boolean);
  return halves.length ? ` (${halves.join(' + ')})` : '';
}

/** "2 ngày Nghỉ phép năm (nửa ngày đầu)" and "10/03/2026 — 11/03/2026". */
export const summaryOf = (days: LeaveDays, type?: LeaveType) => ({
  count: `${requestedDays(days, type)} ngày ${type?.name ?? 'nghỉ phép'}${portionSuffix(days, type)}`,
  range: [days.fromDate, days.toDate].map((day) => formatDay(fromIsoDay(day))).join(' — '),
});

/** The leave starts sooner than the notice that its type requires. */
export function isShortNotice(fromDate: string, type: LeaveType | undefined, now: Date): boolean {
  const lead = type?.registerLeadDays ?? 0;
  return !!fromDate && lead > 0 && daysBetween(now, fromIsoDay(fromDate)) < lead;
}

export const isOverConsecutiveLimit = (days: number, type: LeaveType | undefined): boolean =>
  typeof type?.maxConsecutiveDays === 'number' && days > type.maxConsecutiveDays;

/** What is free of a balance; undefined when the service doesn't say. */
export const availableOf = (balance: LeaveBalance | undefined): number | undefined => balance?.available ?? undefined;

/** What would be left after the request; undefined where the balance isn't known. */
export const leftAfter = (available: number | undefined, days: number): number | undefined =>
  available === undefined ? undefined : Math.max(0, roundDecimals(available - days, 2));

// Requests that were sent

/** Its first day has passed in Vietnam. */
export const isPastLeave = (fromDate: string | null | undefined, today: string): boolean =>
  !!fromDate && fromDate.slice(0, 10) < today;

const WITHDRAWABLE: readonly string[] = ['submitted', 'pending'];
const PENDING: readonly string[] = [...WITHDRAWABLE, 'cancel_requested'];

/** What its employee may still do about a request. */
export function leaveActionOf({ state, fromDate }: Pick<LeaveRequest, 'state' | 'fromDate'>, today: string) {
  if (isPastLeave(fromDate, today)) return null;
  if (WITHDRAWABLE.includes(state)) return 'withdraw';
  return state === 'approved' ? 'askToCancel' : null;
}

export const LEAVE_TABS = [
  { key: 'all', label: 'Tất cả' },
  { key: 'pending', label: 'Chờ duyệt' },
  { key: 'approved', label: 'Đã duyệt' },
  { key: 'rejected', label: 'Từ chối' },
] as const;
export type LeaveTab = (typeof LEAVE_TABS)[number]['key'];

export const matchesFilter = (state: string, tab: LeaveTab): boolean =>
  tab === 'all' || (tab === 'pending' ? PENDING.includes(state) : state === tab);

/** "10/03/2025 → 12/03/2025"; one day stands alone. */
export const leaveDates = ({ fromDate, toDate }: Pick<LeaveRequest, 'fromDate' | 'toDate'>): string =>
  [fromDate, ...(toDate && toDate !== fromDate ? [toDate] : [])].map(formatVnDate).join(' → ');

/** The one line of a request's card. */
export const leaveDetail = (leave: LeaveRequest): string =>
  [leaveDates(leave), `${leave.days ?? '—'} ngày`, LEAVE_PORTION_LABEL[leave.fromPortion ?? '']]
    .filter(Boolean)
    .join(' · ');

export const hasRefund = ({ refundedDays }: Pick<LeaveRequest, 'refundedDays'>): boolean => (refundedDays ?? 0) > 0;
