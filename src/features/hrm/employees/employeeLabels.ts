/*
 * Supplies Vietnamese wording for codes in the employee data, such as statuses, contract types and
 * the reasons why a protection ended, plus the tones of the statuses. There is no logic here
 * beyond building the lookup tables, and the roster hints are fixed texts.
 */
import type { HrmTone } from '@/theme/hrmTones';
import { codeTable, codeTables } from '@/utils/codeTable';
import type { EmployeeStatus } from './employeesApi';

/**
 * The pairs are split into two tables with the same keys: `active` gives 'Đang làm việc' in one
 * and 'success' in the other. Label and tone of a status are thus edited in one place.
 */
export const [EMPLOYEE_STATUS_LABEL, EMPLOYEE_STATUS_TONE] = codeTables<EmployeeStatus, string, HrmTone>({
  active: ['Đang làm việc', 'success'],
  pending: ['Chờ tiếp nhận', 'warning'],
  on_long_leave: ['Đang nghỉ dài', 'info'],
  on_assignment: ['Đang công tác', 'info'],
  offboarded: ['Đã nghỉ việc', 'neutral'],
});

export const GENDER_LABEL = codeTable({ male: 'Nam', female: 'Nữ', other: 'Khác' });

export const CONTRACT_TYPE_LABEL = codeTable({
  full_time: 'Toàn thời gian',
  part_time: 'Bán thời gian',
  seasonal: 'Thời vụ',
  casual: 'Mùa vụ',
  internship: 'Thực tập',
});

/**
 * The 12 in the key counts months, as its label says, while the 18 counts years.
 */
export const PROTECTED_STATUS_LABEL = codeTable({
  pregnant: 'Mang thai',
  raising_child_under_12: 'Nuôi con dưới 12 tháng',
  disabled: 'Khuyết tật',
  minor_under_18: 'Vị thành niên (dưới 18)',
});

/**
 * `auto_ended` is for a term that ran out; the two other automatic endings have codes of their own
 * because they name a different cause.
 */
export const PROTECTED_STATUS_END_REASON_LABEL = codeTable({
  auto_ended: 'Hết thời hạn, hệ thống tự kết thúc',
  manual_ended: 'Nhân sự kết thúc',
  gender_change_auto_end: 'Đổi giới tính trên hồ sơ',
  offboard_auto_end: 'Nghỉ việc',
});

export const ROSTER_PROTECTED_HINT = 'Cần lưu ý khi xếp ca — tham khảo bộ phận nhân sự';

/** The roster never says which protection applies. */
export const ROSTER_PROTECTED_HINT_DETAIL = `Nhân viên này đang trong diện được pháp luật lao động bảo vệ đặc biệt (thai sản, nuôi con dưới 12 tháng, khuyết tật, hoặc chưa đủ 18 tuổi) — có thể bị giới hạn ca đêm/giờ làm thêm.

Hệ thống không hiển thị cụ thể loại nào để bảo mật thông tin cá nhân. Vui lòng liên hệ bộ phận nhân sự trước khi xếp ca cho người này.`;

/** By ISO weekday: 1 is Monday. */
export const WEEKDAY_LABEL: Readonly<Record<number, string | undefined>> = {
  1: 'T2',
  2: 'T3',
  3: 'T4',
  4: 'T5',
  5: 'T6',
  6: 'T7',
  7: 'CN',
};

/**
 * `changeKind` in the history entries is typed as a plain string, so the compiler doesn't rule out
 * codes beyond these.
 */
export const APPOINTMENT_CHANGE_KIND_LABEL = codeTable({
  promote: 'Thăng chức',
  raise_level: 'Nâng bậc',
  change_org_unit: 'Đổi đơn vị',
  transfer_location: 'Điều chuyển địa điểm',
});
