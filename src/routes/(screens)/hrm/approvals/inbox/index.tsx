export { ApprovalInboxScreen as default } from '@/features/hrm/approvals';
