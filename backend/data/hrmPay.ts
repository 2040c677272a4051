/*
 * Derives payslips and adjustments for the last six months on demand, from the employee's number
 * and the overtime and leave lists. The periods are rebuilt from today's date at each call, and a
 * period's position, counted back from the current month, decides its status and whether it has
 * details. A payslip starts from its summary, then gains the calculated details and the
 * adjustments aimed at its period. These are listed without evidence and history.
 */
import type {
  AdjustmentAuditEntry,
  AdjustmentEntry,
  OtDayType,
  Payslip,
  PayslipDetails,
} from '@/features/hrm/pay/payApi';
import { held } from '../held';
import { storePicture } from '../services/objectStore';
import { hoursFromNow, uuid, vnDay, type Employee } from './hrmEmployees';
import { leaves, leaveTypes } from './hrmLeaves';
import { overtime, policy } from './hrmOvertime';

type Period = { id: string; year: number; month: number; key: string; label: string };

const MONTHS = 6;

/** The last months, newest first. The current month has no figures yet. */
function payPeriods(): Period[] {
  const [thisYear, thisMonth] = vnDay().split('-').map(Number);
  return Array.from({ length: MONTHS }, (_, ago) => {
    // Date.UTC carries months below zero into the year before: in February 2025, three months ago
    // is November 2024. The id depends only on year and month, so a period found in one call can
    // be found again in the next.
    const first = new Date(Date.UTC(thisYear!, thisMonth! - 1 - ago, 1));
    const [year, month] = [first.getUTCFullYear(), first.getUTCMonth() + 1];
    return {
      id: uuid(year * 100 + month, 40),
      year,
      month,
      key: first.toISOString().slice(0, 7),
      label: `Kỳ lương tháng ${month}/${year}`,
    };
  });
}

/**
 * The last twelve characters of the id must read as a decimal number, since ids, bonuses and
 * salaries are calculated from it.
 */
const number = (employee: Employee) => Number(employee.id.slice(-12));

/**
 * Position 0 is open, 1 processing, 2 locked and anything older closed; figures are final from
 * position 2.
 */
const summaryOf = ({ id, label, month, year }: Period, ago: number) =>
  ({
    periodId: id,
    label,
    month,
    year,
    status: (['open', 'processing', 'locked'] as const)[ago] ?? 'closed',
    snapshotKind: ago < 2 ? 'provisional' : 'finalized',
  }) as const;

/**
 * Months before the employee joined are dropped. They are the oldest and so at the end, which
 * leaves the other positions unchanged for the status here and for the lookup in payslipOf.
 */
export const payslipsOf = (employee: Employee) =>
  payPeriods()
    .filter(({ key }) => key >= employee.joinDate.slice(0, 7))
    .map(summaryOf);

/** An adjustment with its evidence and history, which lists and payslips leave out. */
type FullAdjustment = AdjustmentEntry & { evidence: string[]; auditTrail: AdjustmentAuditEntry[] };

const evidence = held(() => storePicture('pay/1', 'bang-cham-cong.jpg', 'Bảng chấm công'));

/** Everybody has the same adjustments; only the bonus differs. */
export function adjustmentsOf(employee: Employee): FullAdjustment[] {
  // The current period is skipped and three earlier ones are needed, so MONTHS must not fall below
  // 4.
  const [, last, before, earlier] = payPeriods() as [Period, Period, Period, Period];
  // `at` sets both the id and the dates: number 1 was created 21 days ago, submitted 20 and
  // approved 19. Employee 12's third adjustment gets the number 1203.
  const make = (
    at: number,
    type: AdjustmentEntry['type'],
    value: number,
    unit: string,
    source: Period,
    target: Period,
    reason: string,
  ): FullAdjustment => ({
    id: uuid(number(employee) * 100 + at, 41),
    type,
    delta: { value, unit },
    status: 'approved',
    reason,
    sourcePeriodLabel: `Tháng ${source.month}/${source.year}`,
    targetPeriodId: target.id,
    targetPeriodLabel: `Tháng ${target.month}/${target.year}`,
    createdAt: hoursFromNow(-24 * (20 + at)),
    approvedAt: hoursFromNow(-24 * (18 + at)),
    employeeName: employee.fullName,
    employeeCode: employee.employeeCode,
    employeeStatus: employee.status,
    evidence: at === 1 ? [evidence.value] : [],
    auditTrail: [
      { action: 'create', actorName: 'Tôn Nữ Hoàng Diệu Linh', timestamp: hoursFromNow(-24 * (20 + at)) },
      { action: 'submit_approval', note: 'Đủ chứng từ', timestamp: hoursFromNow(-24 * (19 + at)) },
      { action: 'approve', actorName: 'Huỳnh Nguyễn Công Thành', timestamp: hoursFromNow(-24 * (18 + at)) },
    ],
  });
  // The target period decides which payslip shows an adjustment: the first three appear in last
  // month's, the fourth in the one before. Employee 4 gets a bonus of 204,000.
  return [
    make(1, 'overtime', 1.5, 'h', before, last, 'Bổ sung giờ tăng ca đêm tiệc tất niên'),
    make(2, 'bonus', 200_000 + number(employee) * 1000, 'VND', before, last, 'Thưởng nhân viên được khách khen'),
    make(3, 'deduction', -85_000, 'VND', before, last, 'Đồng phục làm thêm'),
    make(4, 'attendance', 0, 'day', earlier, before, 'Đối chiếu lại ngày công, không thay đổi'),
  ];
}

const DAY = 24 * 3_600_000;

/** The month's days without leave and without Mondays, when the restaurant is closed. */
function workDays({ year, month }: Period, daysOff: number): number {
  let days = 0;
  // Steps through the month in UTC days. With 31 days beginning on a Monday there are five
  // Mondays, so 26 days remain, or 24 after two days of leave.
  for (let time = Date.UTC(year, month - 1, 1); new Date(time).getUTCMonth() === month - 1; time += DAY)
    if (new Date(time).getUTCDay() !== 1) days++;
  return days - daysOff;
}

const multipliers: Record<string, number> = {
  weekday: policy.coefficients.ngay_thuong,
  weekend: policy.coefficients.cuoi_tuan,
  holiday: policy.coefficients.ngay_le,
};

/** A payslip's details, calculated from the month's overtime and leave. */
function detailsOf(employee: Employee, period: Period, ago: number): PayslipDetails {
  const worked = overtime.value.filter(
    ({ employeeId, state, date }) => employeeId === employee.id && state === 'completed' && date.startsWith(period.key),
  );
  const hours = new Map<string, number>();
  // A request's hours all count under the type of its planned date, even when the work ran past
  // midnight.
  for (const { legalOvertimeType: type, actualHours } of worked)
    hours.set(type, (hours.get(type) ?? 0) + (actualHours ?? 0));
  const away = new Map<string, number>();
  for (const { employeeId, state, fromDate, leaveTypeId, days } of leaves.value) {
    // Leave counts in full in the month where it begins, and only once approved.
    if (employeeId !== employee.id || state !== 'approved' || !fromDate.startsWith(period.key)) continue;
    const code = leaveTypes.find(({ id }) => id === leaveTypeId)!.slug;
    away.set(code, (away.get(code) ?? 0) + days);
  }
  const totalWorkDays = workDays(
    period,
    [...away.values()].reduce((sum, days) => sum + days, 0),
  );
  // Periods run newest first, so `ago - 1` is the following month: March's figures are dated 5
  // April. The newest two have no such date. Employee 6 gets grade B3 and a base salary of
  // 7,860,000.
  return {
    snapshotAt: ago < 2 ? null : `${payPeriods()[ago - 1]!.key}-05T09:00:00+07:00`,
    totalWorkDays,
    regularHours: totalWorkDays * 8,
    salaryGrade: {
      code: `B${1 + (number(employee) % 4)}`,
      name: employee.primaryAppointment.jobTitle?.name,
      baseSalary: { amount: 6_000_000 + number(employee) * 310_000 },
    },
    otHours: [...hours].map(([dayType, total]) => ({
      dayType: dayType as OtDayType,
      hours: Math.round(total * 100) / 100,
      multiplier: multipliers[dayType]!,
    })),
    leaveDays: [...away].map(([leaveTypeCode, days]) => ({ leaveTypeCode, days })),
    adjustmentEntries: [],
    employeeName: employee.fullName,
    employeeCode: employee.employeeCode,
    employeeStatus: employee.status,
  };
}

export function payslipOf(employee: Employee, periodId: string): Payslip | undefined {
  const ago = payPeriods().findIndex(({ id }) => id === periodId);
  // An unknown period gives position -1 and a month before joining lies past the end of the list;
  // both find no summary and return undefined.
  const summary = payslipsOf(employee)[ago];
  if (!summary) return undefined;
  const period = payPeriods()[ago]!;
  // The current month returns its summary alone, before any details are calculated.
  if (ago === 0) return summary;
  return {
    ...summary,
    details: detailsOf(employee, period, ago),
    adjustmentEntriesFromPriorPeriods: adjustmentsOf(employee)
      .filter(({ targetPeriodId }) => targetPeriodId === periodId)
      .map(asListed),
  };
}

/** An adjustment as lists and payslips contain it. */
export const asListed = ({ evidence: _evidence, auditTrail: _trail, ...entry }: FullAdjustment): AdjustmentEntry =>
  entry;
