/*
 * Maps the codes of the approvals service to Vietnamese labels and, for statuses, also to the
 * tones that colour them. Label and tone are written as one pair per code, so a status can't get
 * one without the other.
 */
import type { HrmTone } from '@/theme/hrmTones';
import { codeTable, codeTables } from '@/utils/codeTable';
import type { ApprovalSessionStatus, DecisionType, Delegation, DelegationScope } from './approvalsApi';

/**
 * Position in the pair decides the table: `processing` has “Chờ duyệt” in the first and `info` in
 * the second.
 */
export const [SESSION_STATUS_LABEL, SESSION_STATUS_TONE] = codeTables<ApprovalSessionStatus, string, HrmTone>({
  processing: ['Chờ duyệt', 'info'],
  pending_employee_input: ['Chờ bổ sung', 'warning'],
  approved: ['Đã duyệt', 'success'],
  rejected: ['Đã từ chối', 'danger'],
  cancelled: ['Đã huỷ', 'neutral'],
  overridden: ['Đã can thiệp', 'warning'],
});

export const DECISION_TYPE_LABEL = codeTable<DecisionType, string>({
  approved: 'Duyệt',
  rejected: 'Từ chối',
  returned: 'Trả lại',
});

export const [DELEGATION_STATUS_LABEL, DELEGATION_STATUS_TONE] = codeTables<Delegation['status'], string, HrmTone>({
  active: ['Đang hiệu lực', 'success'],
  cancelled: ['Đã huỷ', 'neutral'],
  expired: ['Hết hạn', 'neutral'],
});

export const DELEGATION_SCOPE_LABEL = codeTable<DelegationScope, string>({
  all_types: 'Tất cả loại đơn',
  specific_types: 'Loại đơn cụ thể',
});
