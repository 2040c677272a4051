export { DelegationListScreen as default } from '@/features/hrm/approvals';
