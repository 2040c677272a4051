/*
 * Turns codes for shift problems into Vietnamese text to show on the screen. One table explains
 * why an assignment was refused or warned of, the other why a preview left something out, and
 * their codes are written differently. A lookup covers the first table, and a type guard tells
 * whether an unknown value is a code of the second.
 */
import { codeTable } from '@/utils/codeTable';

/** Why the roster refused an assignment, or warned of it. */
export const SHIFT_VIOLATION_LABEL = codeTable({
  SHIFT_COMPLIANCE_HARD_VIOLATION: 'Vi phạm pháp luật lao động',
  SHIFT_COMPLIANCE_WARNING: 'Cảnh báo tuân thủ — cần phê chuẩn',
  SHIFT_COMPLIANCE_WARNING_NEEDS_APPROVER: 'Chạm mức cảnh báo của luật',
  SHIFT_CONFLICT_SAME_DAY: 'Trùng lịch ca cùng ngày',
  SHIFT_CONFLICT_OVERLAP: 'Trùng giờ với ca khác',
  SHIFT_LEAVE_CONFLICT_FULL_DAY: 'Đang nghỉ phép cả ngày',
  SHIFT_EMPLOYEE_NOT_ACTIVE: 'Nhân viên không còn làm việc',
  SHIFT_EMPLOYEE_ATTENDANCE_EXEMPT: 'Nhân viên miễn chấm công',
  SHIFT_TEMPLATE_LOCATION_MISMATCH: 'Ca mẫu không dùng ở địa điểm này',
  SHIFT_TEMPLATE_DEACTIVATED: 'Ca mẫu đã tạm ngưng',
  SHIFT_EXCEPTION_REQUEST_PAST_DUE: 'Đã tới giờ ca, không còn kịp xin phê chuẩn',
  SHIFT_EXCEPTION_REQUEST_DUPLICATE: 'Ca này đã có yêu cầu xin phê chuẩn đang chờ',
  SHIFT_EMPLOYEE_DAY_CONFLICT: 'Ngày này nhân viên đã có ca',
  SHIFT_EMPLOYEE_AFTER_END_DATE: 'Sau ngày làm việc cuối của nhân viên',
  SHIFT_EMPLOYEE_NOT_ASSIGNED_TO_LOCATION: 'Nhân viên chưa được gán vào địa điểm này',
  EMPLOYEE_NOT_FOUND: 'Không tìm thấy nhân viên',
  SHIFT_TEMPLATE_NOT_FOUND: 'Không tìm thấy ca mẫu',
  SHIFT_NOT_FOUND: 'Ca không còn tồn tại',
  UPSTREAM_FAILED: 'Chưa lấy được kết luận tuân thủ, thử lại sau',
  INTERNAL_ERROR: 'Lỗi máy chủ, thử lại sau',
  RBAC_OUT_OF_SCOPE: 'Ngoài phạm vi quản lý',
  SHIFT_OVERLAP: 'Trùng lịch ca',
  SHIFT_WEEKLY_HOURS_EXCEEDED: 'Vượt giới hạn giờ tuần',
  SHIFT_REST_BETWEEN: 'Không đủ thời gian nghỉ giữa ca',
  SHIFT_DATE_IN_PAST: 'Ngày đã qua — chỉ thay đổi qua chỉnh công',
});

/**
 * A code that isn't in the table comes back as it is, so the caller has a text to show:
 * "SHIFT_OVERLAP" gives "Trùng lịch ca", "NEW_CODE" gives "NEW_CODE".
 */
export const shiftViolationLabel = (code: string): string => SHIFT_VIOLATION_LABEL[code] ?? code;

/** Why the preview of a roster change left out an employee or a day. */
export const DRY_RUN_REASON_LABEL = codeTable({
  overlap: 'Trùng lịch ca',
  compliance: 'Vi phạm rule bảo vệ nhân viên',
  attendance_exempt: 'Nhân viên miễn chấm công',
  out_of_scope: 'Ngoài phạm vi quản lý',
});

/**
 * Must list the same codes as the table above. The guard below checks the table, not this union,
 * so change both together.
 */
type DryRunReason = 'overlap' | 'compliance' | 'attendance_exempt' | 'out_of_scope';

export const isDryRunReason = (reason: unknown): reason is DryRunReason =>
  typeof reason === 'string' && DRY_RUN_REASON_LABEL[reason] !== undefined;
