export { LeaveRequestCreateScreen as default } from '@/features/hrm/leaves';
