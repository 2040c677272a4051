/*
 * Calculates what overtime pays, builds and completes overtime requests, and measures them against
 * the limits. A plan becomes a request with an estimate; when the work ends, `completed`
 * recalculates hours and pay from the actual times and returns the fields to merge into it. Both
 * go through payOf, which takes its rates from the shared policy. The quota is not stored but
 * summed from the list of requests at each call, so changes of state or hours show at once. Times
 * are instants in milliseconds, while days and night hours follow Vietnamese time, seven hours
 * ahead of UTC.
 */
import type {
  LegalOvertimeType,
  OtPolicy,
  OtQuota,
  OtQuotaWindow,
  OtRequest,
  OtSnapshot,
  OtState,
} from '@/features/hrm/overtime/overtimeApi';
import { held } from '../held';
import { at, employeeOf, hoursFromNow, uuid, vnDay } from './hrmEmployees';
import { newUuid } from './hrmShifts';

const HOUR = 3_600_000;

/**
 * Coefficients multiply an hour's normal pay, the night allowance is a percentage of normal pay,
 * and the limits are hours.
 */
export const policy: OtPolicy = {
  coefficients: { ngay_thuong: 1.5, cuoi_tuan: 2, ngay_le: 3 },
  nightAllowance: { phu_cap_dem_pct: 30, khung_dem: '22:00-06:00' },
  limits: { day_h: 4, month_h: 40, year_h: 200 },
};
/** Extra pay for overtime at night in percent, on top of the allowance for any work at night. */
const NIGHT_EXTRA = 20;

export type OvertimeRecord = OtRequest & { backdateReason?: string };

const round = (hours: number) => Math.round(hours * 100) / 100;
/**
 * Moving the instant seven hours ahead lets the UTC fields read as Vietnamese time: 18:00 UTC
 * becomes 01:00, and so the next day.
 */
const vnDayOf = (time: number) => new Date(time + 7 * HOUR).toISOString().slice(0, 10);
/** Written as the services write the planned times. */
const vnInstant = (time: number) => at(vnDayOf(time), new Date(time + 7 * HOUR).toISOString().slice(11, 16));

/**
 * A date without a time is parsed as UTC midnight, so getUTCDay gives that date's own weekday
 * wherever the server runs; 0 is Sunday and 6 Saturday.
 */
const legalTypeOf = (date: string): LegalOvertimeType =>
  [0, 6].includes(new Date(date).getUTCDay()) ? 'weekend' : 'weekday';
const factors = {
  weekday: policy.coefficients.ngay_thuong,
  weekend: policy.coefficients.cuoi_tuan,
  holiday: policy.coefficients.ngay_le,
};

/** `endTime` has the request's date even if the work runs past midnight. */
export function plannedSpan({ startTime, endTime }: Pick<OtRequest, 'startTime' | 'endTime'>): [number, number] {
  // From 21:00 to 01:00 on the same date the end lies before the start, so a day is added and the
  // span is four hours. Equal times give a full 24 hours.
  const [from, to] = [Date.parse(startTime), Date.parse(endTime)];
  return [from, to > from ? to : to + 24 * HOUR];
}

/** Hours by day and by night (22:00 to 06:00), counted by quarters of an hour. */
function dayAndNight(from: number, to: number): { dayHours: number; nightHours: number } {
  let night = 0;
  // A quarter belongs to day or night by the moment it begins. The last one may be shorter, so
  // only its remaining minutes count. From 21:00 to 01:00 this gives three night hours and one day
  // hour.
  for (let time = from; time < to; time += HOUR / 4) {
    const hour = new Date(time + 7 * HOUR).getUTCHours();
    if (hour >= 22 || hour < 6) night += Math.min(HOUR / 4, to - time) / HOUR;
  }
  return { dayHours: round((to - from) / HOUR - night), nightHours: round(night) };
}

/** What a stretch of work pays, in hours of normal pay. */
function payOf(date: string, from: number, to: number) {
  // The date sets one factor for the whole stretch, and the night supplement is added to normal
  // pay, not multiplied by the factor. On a weekday, 21:00 to 01:00 pays 4 × 1.5 + 3 × 0.5 = 7.5
  // hours. `hours` is rounded before it is multiplied.
  const legalOvertimeType = legalTypeOf(date);
  const factor = factors[legalOvertimeType];
  const split = dayAndNight(from, to);
  const hours = round((to - from) / HOUR);
  const atNight = (policy.nightAllowance.phu_cap_dem_pct + NIGHT_EXTRA) / 100;
  return {
    legalOvertimeType,
    hours,
    factor,
    ...split,
    payableHours: round(hours * factor + split.nightHours * atNight),
  };
}

/** The fields that change in a request when its work ends. */
export function completed(request: OvertimeRecord, end: number): Partial<OvertimeRecord> {
  // `actualStart` must be set. Work past midnight is split so that each part takes the factor of
  // its own day: Friday 21:00 to Saturday 01:00 pays 3 × 1.5 + 2 × 0.5 = 5.5 and then 1 × 2 + 1 ×
  // 0.5 = 2.5, together 8. An end exactly at midnight stays in one piece.
  const start = Date.parse(request.actualStart!);
  const midnight = Date.parse(at(vnDayOf(start), '00:00')) + 24 * HOUR;
  const pieces: [number, number][] =
    end > midnight
      ? [
          [start, midnight],
          [midnight, end],
        ]
      : [[start, end]];
  const segments = pieces.map(([from, to]) => payOf(vnDayOf(from), from, to));
  const sum = (read: (segment: (typeof segments)[number]) => number) =>
    round(segments.reduce((total, segment) => total + read(segment), 0));
  // The record carries the rates behind its figures, so they can be traced without the current
  // policy. The separate pieces are included only when there are two.
  const snapshot: OtSnapshot = {
    snap_he_so_ngay_thuong: policy.coefficients.ngay_thuong,
    snap_he_so_cuoi_tuan: policy.coefficients.cuoi_tuan,
    snap_he_so_ngay_le: policy.coefficients.ngay_le,
    snap_phu_cap_dem_pct: policy.nightAllowance.phu_cap_dem_pct,
    snap_ot_dem_extra_pct: NIGHT_EXTRA,
    snap_khung_dem: policy.nightAllowance.khung_dem,
    crossMidnight: segments.length > 1,
    ...(segments.length > 1 && { segments }),
  };
  return {
    state: 'completed',
    actualEnd: new Date(end).toISOString(),
    actualHours: sum(({ hours }) => hours),
    payableHours: sum(({ payableHours }) => payableHours),
    dayHours: sum(({ dayHours }) => dayHours),
    nightHours: sum(({ nightHours }) => nightHours),
    snapshot,
  };
}

type Plan = Pick<OtRequest, 'date' | 'type' | 'startTime' | 'endTime' | 'reason'>;

/**
 * The employee must exist. `more` is spread last, so callers can replace the defaults, such as the
 * state or the time of submission.
 */
export function newOvertime(employeeId: string, plan: Plan, more: Partial<OvertimeRecord> = {}): OvertimeRecord {
  const employee = employeeOf(employeeId)!;
  const [from, to] = plannedSpan(plan);
  // The estimate uses the factor of the plan's date even for hours past midnight, so it can differ
  // from the pay that `completed` calculates in two pieces.
  const { dayHours: _, nightHours: _night, ...estimate } = payOf(plan.date, from, to);
  return {
    id: newUuid(30),
    employeeId,
    employeeName: employee.fullName,
    employeeCode: employee.employeeCode,
    jobTitleName: employee.primaryAppointment.jobTitle?.name ?? '',
    employeeStatus: employee.status,
    ...plan,
    plannedHours: estimate.hours,
    state: 'submitted',
    submittedAt: new Date().toISOString(),
    submittedByRole: 'employee',
    emergency: false,
    legalOvertimeType: estimate.legalOvertimeType,
    estimatedPayableHours: estimate.payableHours,
    estimatedBreakdown: estimate,
    ...more,
  };
}

/** Overtime that begins `hoursLater` from now, rounded to a quarter of an hour. */
function planned(hoursLater: number, hours: number, reason: string): Plan {
  const quarter = HOUR / 4;
  // At 10:10 with half an hour to go, 10:40 becomes 10:45. Vietnam's offset is whole hours, so
  // quarters counted from the epoch are quarters on its clock too.
  const start = Math.round((Date.now() + hoursLater * HOUR) / quarter) * quarter;
  const date = vnDayOf(start);
  // Only the clock time of the end is kept and joined to the starting date, the form that
  // plannedSpan turns back into the next day.
  const end = new Date(start + hours * HOUR + 7 * HOUR).toISOString().slice(11, 16);
  return { date, type: 'after_shift', startTime: vnInstant(start), endTime: at(date, end), reason };
}
const evening = (daysLater: number, hours: number, reason: string): Plan => {
  const date = vnDay(daysLater);
  // `hours` goes straight into the clock time, so it must be a whole number: 2 gives 20:00.
  return { date, type: 'after_shift', startTime: at(date, '18:00'), endTime: at(date, `${18 + hours}:00`), reason };
};

export const overtime = held<OvertimeRecord[]>(() => {
  // Submission defaults to 26 hours before the planned start. Entries planned for later pass their
  // own time, since the default could lie in the future.
  const add = (employee: number, plan: Plan, state: OtState, more: Partial<OvertimeRecord> = {}) =>
    newOvertime(uuid(employee), plan, {
      state,
      submittedAt: new Date(plannedSpan(plan)[0] - 26 * HOUR).toISOString(),
      ...more,
    });
  // The request is first built as running, because `completed` reads its `actualStart`. Ending
  // five minutes late turns three planned hours into 3.08 actual hours.
  const over = (employee: number, plan: Plan, minutesLonger = 5) => {
    const request = add(employee, plan, 'in_progress', { actualStart: new Date(plannedSpan(plan)[0]).toISOString() });
    return { ...request, ...completed(request, plannedSpan(plan)[1] + minutesLonger * 60_000) };
  };
  // The actual start is exact, while the planned one is rounded to a quarter, so the two can
  // differ by some minutes.
  const running = (employee: number, startedHoursAgo: number, hours: number, reason: string) =>
    add(employee, planned(-startedHoursAgo, hours, reason), 'in_progress', {
      actualStart: hoursFromNow(-startedHoursAgo),
      submittedAt: hoursFromNow(-30),
    });
  const assigned = { submittedByRole: 'manager', submittedAt: hoursFromNow(-3) } as const;
  const party = 'Tiệc cưới 40 bàn tại sảnh tầng hai, cần thêm người phục vụ và dọn bàn';
  const night = {
    date: vnDay(-9),
    type: 'after_shift',
    startTime: at(vnDay(-9), '21:00'),
    endTime: at(vnDay(-9), '01:00'),
  };
  return [
    add(1, evening(1, 3, party), 'pending_employee_consent', assigned),
    add(5, evening(1, 2, 'Nhận hàng hải sản về trễ, cần kiểm và nhập kho'), 'pending_employee_consent', assigned),
    add(10, evening(1, 3, party), 'pending_employee_consent', assigned),
    add(1, planned(0.5, 2, 'Hỗ trợ đoàn khách 30 người đặt bàn muộn'), 'approved', { submittedAt: hoursFromNow(-20) }),
    add(1, evening(3, 2, 'Trang trí nhà hàng cho chương trình cuối tuần'), 'submitted', {
      submittedAt: hoursFromNow(-2),
    }),
    add(1, evening(-6, 2, 'Kiểm kê ly chén cuối tháng'), 'rejected', {
      rejectReason: 'Đã đủ người cho buổi kiểm kê',
      submittedAt: hoursFromNow(-24 * 7),
    }),
    add(1, evening(-10, 2, 'Phụ quầy pha chế'), 'cancelled', { cancelReason: 'Khách huỷ tiệc' }),
    over(1, evening(-4, 3, party)),
    over(1, { ...night, reason: 'Phục vụ tiệc tất niên của công ty khách' } as Plan),
    over(2, evening(-2, 2, 'Đối soát tiền mặt cuối ngày')),
    over(5, evening(-8, 4, 'Sắp xếp lại kho lạnh')),
    over(15, evening(-3, 3, 'Sơ chế cho tiệc sáng hôm sau')),
    running(15, 1.5, 3, 'Sơ chế nguyên liệu cho tiệc ngày mai'),
    running(12, 4.5, 4, 'Phục vụ đoàn khách đang ở lại sảnh tầng hai'),
    // Begun 13 hours ago for three hours: the employee has forgotten to end it.
    running(10, 13, 3, 'Dọn sảnh sau tiệc cưới'),
    add(16, evening(2, 3, 'Chuẩn bị nước dùng cho cuối tuần'), 'submitted', { submittedAt: hoursFromNow(-8) }),
  ];
});

/**
 * States that reserve hours in the quota before any work is done.
 */
const HELD: OtState[] = ['pending_employee_consent', 'submitted', 'approved'];

/**
 * Running overtime counts from its start to the present, so the result grows between calls.
 * Otherwise the actual hours come first and the planned ones stand in for them.
 */
const hoursOf = ({ actualHours, actualStart, plannedHours, state }: OvertimeRecord) =>
  state === 'in_progress' ? (Date.now() - Date.parse(actualStart!)) / HOUR : (actualHours ?? plannedHours ?? 0);

const WORKED: OtState[] = ['completed', 'in_progress'];

/** The hours worked so far; none while the overtime has yet to begin. */
export const workedOvertime = (request: OvertimeRecord) => (WORKED.includes(request.state) ? hoursOf(request) : 0);

/** An employee's overtime against the limits: of today, of the given month, and of its year. */
export function quotaOf(employeeId: string, period: string): OtQuota & { employeeId: string; employeeName: string } {
  const own = overtime.value.filter((each) => each.employeeId === employeeId);
  // Dates are matched by their beginning, so `2025-03-14`, `2025-03` and `2025` select a day, a
  // month and a year. Reserved hours reduce what is available too: 40 less 12.5 used and 6 pending
  // leaves 21.5, and an excess shows as 0.
  const window = (prefix: string, limit: number): OtQuotaWindow => {
    const sum = (states: OtState[]) =>
      round(
        own
          .filter(({ date, state }) => date.startsWith(prefix) && states.includes(state))
          .reduce((hours, each) => hours + hoursOf(each), 0),
      );
    const [used, pending] = [sum(WORKED), sum(HELD)];
    return { limit, used, pending, available: Math.max(0, round(limit - used - pending)) };
  };
  const { day_h, month_h, year_h } = policy.limits;
  return {
    employeeId,
    employeeName: employeeOf(employeeId)!.fullName,
    period,
    lastResetAt: at(`${period}-01`, '00:00'),
    today: window(vnDay(), day_h),
    month: window(period, month_h),
    year: window(period.slice(0, 4), year_h),
  };
}
