export { MonthlyLeaveScreen as default } from '@/features/hrm/leaves';
