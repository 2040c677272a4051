export { TeamLeaveBalanceScreen as default } from '@/features/hrm/leaves';
