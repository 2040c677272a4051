/*
 * Holds the assignment form's rules as plain functions and a schema, without React state. The
 * schema is the last check before an assignment is sent. The other functions turn loaded data and
 * a verdict into the Vietnamese texts that the pickers and the notice show as they are.
 */
import { z } from 'zod';
import type { HrmSelectItem } from '@/components/hrm';
import { HRM_REASON_MIN } from '@/utils/hrm/hrmReasonRules';
import { dateAsWritten, vnWeekday } from '@/utils/vietnamTime';
import { DRY_RUN_REASON_LABEL, isDryRunReason, shiftViolationLabel } from '../../shifts/shiftViolations';
import type { SchedulableEmployee } from '../../shifts/useRostersQueries';
import { assignViolationLines, describeAssignWarning, type ShiftPrecheck } from '../shiftCompliance';

/**
 * Follows the shared minimum, so the schema and its message change along with it.
 */
export const EXCEPTION_REASON_MIN_LENGTH = HRM_REASON_MIN;
const EXCEPTION_REASON_MAX_LENGTH = 500;

const id = z.guid('ID không hợp lệ');

/** One employee, one day, one template, one place. */
export const shiftAssignSchema = z.object({
  employeeId: id,
  date: z.string().regex(/^\d{4}-\d{2}-\d{2}$/, 'Ngày không hợp lệ (YYYY-MM-DD)'),
  shiftTemplateId: id,
  locationId: id,
  exceptionReason: z
    .string()
    .trim()
    .min(EXCEPTION_REASON_MIN_LENGTH, `Lý do phê chuẩn ngoại lệ cần ít nhất ${EXCEPTION_REASON_MIN_LENGTH} ký tự`)
    .max(EXCEPTION_REASON_MAX_LENGTH, `Lý do tối đa ${EXCEPTION_REASON_MAX_LENGTH} ký tự`)
    .optional(),
});

/** Names the employees' units only if there are several. */
export function employeeItems(
  employees: readonly SchedulableEmployee[],
  unitNames: ReadonlyMap<string, string>,
): HrmSelectItem[] {
  // Employees without a unit don't count: units a, a and null make one unit, so no unit names are
  // shown.
  const isMixed = new Set(employees.map(({ orgUnitId }) => orgUnitId).filter(Boolean)).size > 1;
  return employees.map(({ id: employeeId, fullName, jobTitleName, orgUnitId, employeeCode }) => ({
    id: employeeId,
    title: fullName,
    subtitle: [jobTitleName, isMixed && unitNames.get(orgUnitId ?? ''), employeeCode].filter(Boolean).join(' · '),
  }));
}

/** "Lê Thị Mai · Th2 06/01 · Velm Lê Lợi" */
export const pickerContext = (...[name, day, place]: (string | null | undefined)[]): string =>
  [name, day && `${vnWeekday(day)} ${dateAsWritten(day).slice(0, 5)}`, place].filter(Boolean).join(' · ');

type Notice = { tone: 'danger' | 'warning' | 'success' | 'info'; title: string; text: string };

const HARD = 'Vi phạm không thể bỏ qua. Đổi nhân viên, ngày hoặc ca mẫu để hệ thống kiểm tra lại.';

/** Tells the manager the service's verdict on a plan. */
export function assignNotice(precheck: ShiftPrecheck): Notice {
  const { status, reason, violationCode } = precheck;
  // There is no default case. Under strict null checks, a status added to ShiftPrecheck then fails
  // to compile here until it gets its own notice.
  switch (status) {
    case 'blocked': {
      // A known dry-run reason wins over the violation code. With reason "overlap" and code "X"
      // the text starts with "Trùng lịch ca." and X isn't used. With an unknown reason the code's
      // label is used, and with neither only the general sentence remains.
      const label = isDryRunReason(reason)
        ? DRY_RUN_REASON_LABEL[reason]
        : violationCode && shiftViolationLabel(violationCode);
      const first = label ? `${label}. ${HARD}` : HARD;
      return {
        tone: 'danger',
        title: 'Ca này bị chặn cứng',
        text: [first, ...assignViolationLines(precheck)].join('\n'),
      };
    }
    case 'warned': {
      // The title and the text fall back separately when describeAssignWarning has nothing to
      // tell.
      const told = describeAssignWarning(precheck);
      return {
        tone: 'warning',
        title: told?.title ?? 'Cần xin phê chuẩn',
        text:
          told?.body ??
          'Ca chạm mức cảnh báo của luật nên chưa được tạo ngay. Gửi kèm lý do để xin người có thẩm quyền phê chuẩn; ca được tạo khi được duyệt.',
      };
    }
    case 'ok':
      return { tone: 'success', title: 'Không phát hiện vấn đề tuân thủ', text: 'Ca hợp lệ. Bạn có thể tạo ca ngay.' };
    // This status doesn't stop the manager: `canSend` in useShiftAssign rules out only "blocked",
    // and the service judges the plan on sending.
    case 'unavailable':
      return {
        tone: 'info',
        title: 'Chưa kiểm tra trước được',
        text: 'Hệ thống vẫn kiểm tra tuân thủ khi bạn tạo ca.',
      };
  }
}
