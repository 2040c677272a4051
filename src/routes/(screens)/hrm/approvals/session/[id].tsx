export { ApprovalSessionDetailScreen as default } from '@/features/hrm/approvals';
