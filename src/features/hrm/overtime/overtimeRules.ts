import { z } from 'zod';
import { formatClock, toIsoDay } from '@/utils/calendarDays';
import { roundDecimals } from '@/utils/decimals';
import { HRM_REASON_MIN, hrmReasonSchema } from '@/utils/hrm/hrmReasonRules';
import { buildVnIso, formatVnDate, formatVnTime, ictTodayIso, parseInstant } from '@/utils/vietnamTime';
import type { OtQuota, OtQuotaWindow, OtRequest, OtSnapshot, OtState, OtType } from './overtimeApi';

export const OT_REASON_MIN = HRM_REASON_MIN;
export const OT_REASON_MAX = 500;
const OT_ASSIGN_EMPLOYEES_MIN = 1;
const OT_ASSIGN_EMPLOYEES_MAX = 50;

export const OT_TYPES = ['after_shift', 'before_shift', 'no_shift_day'] as const satisfies readonly OtType[];

// Schemas of the requests. Fields without a choice are empty texts.

const CALENDAR_DATE = /^\d{4}-\d\d-\d\d$/;
const DATE_TIME = /^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d([+-]\d\d:\d\d|Z)$/;
const BACKDATE_REASON = 'Lý do đăng ký ngày đã qua';

const employeeId = z.guid('Hồ sơ nhân viên không hợp lệ');
const plan = {
  date: z.string().regex(CALENDAR_DATE, 'Vui lòng chọn ngày tăng ca'),
  type: z.enum(OT_TYPES, 'Vui lòng chọn loại tăng ca'),
  startTime: z.string().regex(DATE_TIME, 'Vui lòng chọn giờ bắt đầu'),
  endTime: z.string().regex(DATE_TIME, 'Vui lòng chọn giờ kết thúc'),
  reason: hrmReasonSchema('Lý do', OT_REASON_MAX),
};

export const todayIsoVn = ictTodayIso;

const isPast = (date: unknown) => typeof date === 'string' && CALENDAR_DATE.test(date) && date < todayIsoVn();

/** The person's own request. A day that is over in Vietnam needs a second reason. */
export const otSubmitSchema = z
  .object({ employeeId, ...plan, backdateReason: hrmReasonSchema(BACKDATE_REASON, OT_REASON_MAX).optional() })
  .refine(({ date, backdateReason }) => !isPast(date) || (backdateReason?.trim().length ?? 0) >= OT_REASON_MIN, {
    path: ['backdateReason'],
    error: ({ input }) =>
      (input as { backdateReason?: string }).backdateReason?.trim()
        ? `${BACKDATE_REASON} tối thiểu ${OT_REASON_MIN} ký tự`
        : 'Vui lòng nhập lý do đăng ký cho ngày đã qua',
    // Also checked if other fields are wrong, so that all errors are shown at once.
    when: () => true,
  });

/** Overtime that a manager assigns to several employees. */
export const otAssignSchema = z.object({
  employeeIds: z
    .array(employeeId)
    .min(OT_ASSIGN_EMPLOYEES_MIN, `Chọn ít nhất ${OT_ASSIGN_EMPLOYEES_MIN} nhân viên`)
    .max(OT_ASSIGN_EMPLOYEES_MAX, `Tối đa ${OT_ASSIGN_EMPLOYEES_MAX} nhân viên một lần giao`),
  ...plan,
  skipBlocked: z.boolean().optional(),
});

// Planned times

/** The values of the date and time pickers; of the times only hour and minute count. */
export type PickedTimes = { date: Date | null; startTime: Date | null; endTime: Date | null };

/** Both times get the picked day, even if the work runs past midnight. */
export function plannedTimes({ date, startTime, endTime }: PickedTimes) {
  const day = date ? toIsoDay(date) : '';
  const at = (time: Date | null) => buildVnIso(day, time && formatClock(time));
  return { date: day, startTime: at(startTime), endTime: at(endTime) };
}

const minutesOf = (clock: string) => Number(clock.slice(0, 2)) * 60 + Number(clock.slice(3, 5));

/** Between "22:00" and "02:00": an end that isn't after the start is the next day's. */
export function hoursBetween(start: string, end: string): number {
  const minutes = minutesOf(end) - minutesOf(start);
  return roundDecimals((minutes > 0 ? minutes : minutes + 24 * 60) / 60, 1);
}

/** Undefined until both times are picked. */
export const plannedHours = ({ startTime, endTime }: PickedTimes): number | undefined =>
  startTime && endTime ? hoursBetween(formatClock(startTime), formatClock(endTime)) : undefined;

/** The clock time as it stands in the text, whatever the phone's zone. */
export const writtenClock = (time: string | null | undefined): string =>
  time ? time.slice(time.indexOf('T') + 1).slice(0, 5) : '--:--';

/** "18:00 — 20:00 ngày 10/03/2025" */
export const writtenPlan = ({ date, startTime, endTime }: Pick<OtRequest, 'date' | 'startTime' | 'endTime'>): string =>
  `${writtenClock(startTime)} — ${writtenClock(endTime)} ngày ${formatVnDate(date)}`;

/** Says which of the person's quotas these hours would exceed. The day's quota is today's, whatever day is planned. */
export function quotaWarning(hours: number, { period, today, month, year }: OtQuota): string | undefined {
  const exceeds = ({ available }: OtQuotaWindow) => typeof available === 'number' && hours > available;
  const parts = [
    exceeds(today) && `Quỹ hôm nay chỉ còn ${today.available}h (hạn ${today.limit ?? '—'}h/ngày).`,
    exceeds(month) && `Quỹ tháng ${period || 'này'} chỉ còn ${month.available}h (hạn ${month.limit ?? '—'}h/tháng).`,
    exceeds(year) && `Quỹ năm chỉ còn ${year.available}h (hạn ${year.limit ?? '—'}h/năm).`,
  ].filter(Boolean);
  return parts.length ? `Đăng ký ${hours}h vượt giới hạn: ${parts.join(' ')}` : undefined;
}

// Requests that were sent

type Planned = Pick<OtRequest, 'date' | 'type' | 'startTime' | 'endTime'>;

/** Whether both are the same plan, in whatever form the service writes its times. */
export const isSamePlan = (held: Planned, sent: Planned): boolean =>
  held.date?.slice(0, 10) === sent.date &&
  held.type === sent.type &&
  formatVnTime(held.startTime) === formatVnTime(sent.startTime) &&
  formatVnTime(held.endTime) === formatVnTime(sent.endTime);

const ENDED: readonly string[] = ['rejected', 'cancelled'];
export const isOpenOrDone = ({ state }: Pick<OtRequest, 'state'>): boolean => !ENDED.includes(state);

export const OT_TABS = [
  { key: 'all', label: 'Tất cả' },
  { key: 'consent', label: 'Chờ đồng ý' },
  { key: 'todo', label: 'Chờ làm' },
  { key: 'running', label: 'Đang làm' },
  { key: 'history', label: 'Lịch sử' },
] as const;
export type OtTab = (typeof OT_TABS)[number]['key'];

const TAB_STATES: Record<Exclude<OtTab, 'all'>, readonly OtState[]> = {
  consent: ['pending_employee_consent'],
  todo: ['approved'],
  running: ['in_progress'],
  history: ['completed', 'rejected', 'cancelled', 'submitted'],
};

export const isInTab = (state: OtState, tab: OtTab): boolean => tab === 'all' || TAB_STATES[tab].includes(state);

/** How many minutes too early a start would be now; null if it needs no confirmation. */
export function earlyStartMinutes(
  { startTime, earlyStartWarning }: Pick<OtRequest, 'startTime' | 'earlyStartWarning'>,
  now: number,
): number | null {
  const minutes = Math.round((parseInstant(startTime) - now) / 60_000);
  return (earlyStartWarning ?? minutes > 30) ? Math.max(0, minutes) || 0 : null;
}

/** The pay factor of a kind of day. */
export function otCoefficient(snapshot: OtSnapshot, dayKind: string): number | null | undefined {
  if (dayKind === 'holiday') return snapshot.snap_he_so_ngay_le;
  return dayKind === 'weekend' ? snapshot.snap_he_so_cuoi_tuan : snapshot.snap_he_so_ngay_thuong;
}
