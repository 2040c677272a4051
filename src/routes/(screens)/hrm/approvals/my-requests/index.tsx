export { MyRequestsScreen as default } from '@/features/hrm/approvals';
