export { LeaveDetailScreen as default } from '@/features/hrm/leaves';
