import { hrmService } from '@/services/hrm/hrmRequest';
import { pathSegment } from '@/utils/pathSegment';
import type { MonthRange } from '@/utils/vietnamTime';

/* The service calculates every figure. Days are "YYYY-MM-DD" in Vietnam, instants ISO 8601 texts. */

type Maybe<T> = T | null | undefined;

// The team's dashboard

export type TeamDashboardParams = MonthRange & { includeTeamCards?: boolean };

/** One day of the team. */
export type TeamDashboardRow = {
  /** A time may follow the day. */
  date?: string | null;
  headcount: number;
  lateCount: number;
  /** Without leave. */
  absentCount: number;
  totalLeaveHours: number;
  totalOtHours: number;
};

export type NearOtLimit = {
  employeeId: string;
  employeeName: string;
  usedHours: number | null;
  limitYear: number;
  percentUsed: number;
};
export type LowLeaveBalance = {
  employeeId: string;
  employeeName: string;
  employeeCode?: string | null;
  remainingDays: number;
};

export type TeamDashboard = {
  rows: TeamDashboardRow[];
  /** The figures of the day `asOfDate`; those named `period…` are for the whole period. */
  summary?: Maybe<{
    asOfDate?: string | null;
    present?: number | null;
    totalScheduled?: number | null;
    late?: number | null;
    onLeave?: number | null;
    attendanceRatePct?: number | null;
    periodAttendanceRatePct?: number | null;
    periodWorkUnits?: number | null;
    periodScheduledDays?: number | null;
  }>;
  /** When the figures were calculated. */
  dataFreshnessAt?: string | null;
  /** Only with `includeTeamCards`. A card is missing until the service has calculated it. */
  teamCards?: Maybe<{
    overtimeMonth?: Maybe<{ totalHours: number; deltaPercent: number; employeesNearLimit?: NearOtLimit[] | null }>;
    lowLeaveBalance?: Maybe<{ thresholdDays: number; employees?: LowLeaveBalance[] | null }>;
  }>;
};

export type ThresholdCode = 'late_count_threshold' | 'absent_rate_threshold' | 'ot_hours_threshold';
/** Late arrivals, percent absent and overtime hours of one day. */
export type DashboardThresholds = Partial<Record<ThresholdCode, { value: number }>>;

// What needs the manager now

export type TeamAlertsParams = { managerEmployeeId?: string; date?: string };
export type TeamAlertType = 'missing_check_in' | 'missing_check_out' | 'ot_overrun';
export type TeamAlert = {
  type: TeamAlertType;
  /** Any other than "critical" is a warning. */
  severity: string;
  employeeId: string;
  /** Since the shift's start or end, or since the overtime should have ended. */
  overdueMinutes: number;
  referenceTime: string;
};
export type TeamAlerts = { date: string; alerts: TeamAlert[] };

// Attendance

/** The status of a day or a shift, shown as the service sends it. */
export type AttendanceStatus =
  | 'Đã hoàn thành'
  | 'Đang làm'
  | 'Đã xếp ca'
  | 'Nghỉ phép nửa ngày'
  | 'Nghỉ phép cả ngày'
  | 'Thiếu chấm ra'
  | 'Vắng mặt không phép';

export type AttendanceGridDay = { status: AttendanceStatus | (string & {}); lateFlag: boolean; workUnits?: number };
export type AttendanceGridRow = {
  employeeId: string;
  fullName?: string | null;
  employeeCode?: string | null;
  orgUnitName?: string | null;
  /** By day; days without attendance have no entry. */
  days?: Readonly<Record<string, AttendanceGridDay>> | null;
};
export type AttendanceGrid = { rows?: AttendanceGridRow[] | null };
export type AttendanceGridParams = Partial<MonthRange> & { orgUnitId?: string };

type AttendedShift = {
  date: string;
  /** The planned times. */
  startTime: string;
  endTime: string;
  durationHours: number;
  dayType?: 'weekday' | 'saturday' | 'sunday' | 'holiday' | (string & {});
  isNightShift?: boolean;
  /** Missing while the service calculates it. */
  status?: AttendanceStatus | (string & {}) | null;
  lateFlag?: boolean;
  earlyLeaveFlag?: boolean;
  checkInTime?: string | null;
  checkOutTime?: string | null;
};

export type EmployeeAttendanceShift = AttendedShift & {
  shiftId: string;
  employeeId: string;
  shiftName?: string | null;
  actualWorkedHours?: number | null;
};
export type AttendanceEmployee = {
  fullName?: string | null;
  employeeCode?: string | null;
  jobTitleName?: string | null;
  orgUnitName?: string | null;
  locationName?: string | null;
  seniorityMonths?: number | null;
};
export type EmployeeAttendance = {
  employee?: AttendanceEmployee | null;
  shifts?: EmployeeAttendanceShift[] | null;
};

export type ShiftAttendance = {
  /** Missing when that employee has no such shift on that day. */
  shift?: Maybe<AttendedShift & { storeName?: string | null }>;
  employee?: Maybe<Pick<AttendanceEmployee, 'fullName' | 'employeeCode'>>;
};
/** The URLs expire soon. */
export type ShiftSelfie = {
  checkInImageUrl?: string | null;
  checkOutImageUrl?: string | null;
  expiresAt?: string | null;
};

export type AttendanceDailyParams = MonthRange & { legalEntityId: string };
export type AttendanceDailyItem = {
  employeeId: string;
  date: string;
  workedHours: number;
  scheduledHours: number;
  lateCount: number;
  earlyLeaveCount: number;
  /** 1 means yes. */
  absentFlag?: number | null;
  selfiePresentFlag?: number | null;
  protectedFlag?: boolean | null;
};
/** Every employee of a legal entity, day by day. */
export type AttendanceDailySummary = {
  items?: AttendanceDailyItem[] | null;
  periodLock?: Maybe<{ finalized?: boolean; unavailable?: boolean; retroactiveAdjustment?: boolean }>;
  standardWorkingDays?: Maybe<{ employeeId: string; standardWorkingDays?: number | null; unavailable?: boolean }[]>;
};

export type TeamSnapshotParams = MonthRange & { managerEmployeeId?: string };
export type TeamSnapshot = Record<string, unknown>;
export type PersonalExportRequest = { format: 'pdf' };

const { getList, getDetail, post } = hrmService('/hrm-reports/v1');

export const getTeamDashboard = (params: TeamDashboardParams) => getDetail<TeamDashboard>('/dashboards/team', params);
export const getTeamAlerts = (params: TeamAlertsParams) => getDetail<TeamAlerts>('/dashboards/team-alerts', params);
export const refreshDashboard = (body: { scope: string }) => post('/dashboards/refresh', body);
export const submitExportPersonal = (body: PersonalExportRequest, idempotencyKey: string) =>
  post('/exports/personal', body, { headers: { 'Idempotency-Key': idempotencyKey } });
export const listDashboardThresholds = () => getDetail<DashboardThresholds>('/dashboard-thresholds');
export const getTeamSnapshots = (params: TeamSnapshotParams) =>
  getList<TeamSnapshot>('/attendance/team-snapshots', params);
export const listAttendanceDailySummary = (params: AttendanceDailyParams) =>
  getDetail<AttendanceDailySummary>('/attendance/daily', params);
export const getAttendanceGrid = (params: AttendanceGridParams) =>
  getDetail<AttendanceGrid>('/attendance/grid', params);
export const getAttendanceEmployeeDetail = (employeeId: string, { from, to }: MonthRange) =>
  getDetail<EmployeeAttendance>(`/attendance/employees/${pathSegment(employeeId)}`, { from, to });
export const getAttendanceShiftDetail = (shiftId: string, params: { employeeId: string; date: string }) =>
  getDetail<ShiftAttendance>(`/attendance/shifts/${pathSegment(shiftId)}`, params);
export const getAttendanceShiftSelfie = (shiftId: string) =>
  getDetail<ShiftSelfie>(`/attendance/shifts/${pathSegment(shiftId)}/selfie`);
