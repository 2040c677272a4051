/*
 * Shows the approval inbox with `asTab`, which its stack route leaves unset.
 */
import { ApprovalInboxScreen } from '@/features/hrm/approvals';

export default function HrmApprovalsTab() {
  return <ApprovalInboxScreen asTab />;
}
