/*
 * Gives the codes of severity, outcome and context their Vietnamese labels, and the first two a
 * colour tone as well. Each pair holds the label first and the tone second, matching the order in
 * which the tables are destructured.
 */
import type { HrmTone } from '@/theme/hrmTones';
import { codeTable, codeTables } from '@/utils/codeTable';
import type { ViolationOutcome, ViolationSeverity } from './violationFilter';

export const [SEVERITY_LABEL, SEVERITY_TONE] = codeTables<ViolationSeverity, string, HrmTone>({
  hard: ['Chặn cứng', 'danger'],
  warning: ['Cảnh báo', 'warning'],
});

export const [OUTCOME_LABEL, OUTCOME_TONE] = codeTables<ViolationOutcome, string, HrmTone>({
  pending: ['Chưa xử lý', 'info'],
  approved: ['Đã phê chuẩn', 'success'],
  rejected: ['Từ chối', 'danger'],
  auto_blocked: ['Tự động chặn', 'danger'],
  marked: ['Đã ghi nhận', 'warning'],
});

/**
 * `context` is a plain string in `ComplianceViolation`, so a code without a row here is possible.
 */
export const CONTEXT_LABEL = codeTable({
  'template-config': 'Cấu hình ca',
  scheduling: 'Phân ca',
  approval: 'Duyệt đơn',
  finalize: 'Chốt công',
  'policy-config': 'Cấu hình chính sách',
});
