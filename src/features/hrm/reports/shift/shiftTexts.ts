/*
 * Turns the raw fields of a shift into the labels and tones that the attendance view shows. The
 * functions are pure, and each has an answer for missing values, so the cards needn't check for
 * them.
 */
import type { HrmTone } from '@/theme/hrmTones';
import { codeTable } from '@/utils/codeTable';
import { formatVnTime } from '@/utils/vietnamTime';
import type { AttendanceStatus, ShiftAttendance } from '../reportsApi';

type Shift = NonNullable<ShiftAttendance['shift']>;

/** Only for this view: the month of an employee shows the same statuses in other tones. */
const STATUS_TONE = codeTable<AttendanceStatus, HrmTone>({
  'Đã hoàn thành': 'success',
  'Đang làm': 'info',
  'Đã xếp ca': 'neutral',
  'Nghỉ phép nửa ngày': 'info',
  'Nghỉ phép cả ngày': 'info',
  'Thiếu chấm ra': 'warning',
  'Vắng mặt không phép': 'danger',
});

/** A status that the table doesn't know has no tone. */
export const shiftStatus = ({ status }: Pick<Shift, 'status'>): { label: string; tone: HrmTone | null } =>
  status ? { label: status, tone: STATUS_TONE[status] ?? null } : { label: 'Đang đồng bộ', tone: 'neutral' };

/**
 * An absent or unknown day type reads "—".
 */
const DAY_TYPE = codeTable({ weekday: 'Ngày thường', saturday: 'Thứ 7', sunday: 'Chủ nhật', holiday: 'Ngày lễ' });
export const dayTypeLabel = (dayType: string | null | undefined): string => DAY_TYPE[dayType ?? ''] ?? '—';

/** "08:00–17:00" */
export const plannedWindow = ({ startTime, endTime }: Pick<Shift, 'startTime' | 'endTime'>): string =>
  `${formatVnTime(startTime)}–${formatVnTime(endTime)}`;

/**
 * Empty names are skipped as well as missing ones. With no name at all, code 0123 gives "NV 0123";
 * without a code the result is undefined, and the caller picks the wording.
 */
export const shownName = (employee: ShiftAttendance['employee'], fullName?: string): string | undefined =>
  employee?.fullName || fullName || (employee?.employeeCode ? `NV ${employee.employeeCode}` : undefined);
