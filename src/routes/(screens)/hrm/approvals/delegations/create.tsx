export { DelegationCreateScreen as default } from '@/features/hrm/approvals';
