export { LeaveBalancesScreen as default } from '@/features/hrm/leaves';
