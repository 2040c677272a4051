export { ShiftScheduleScreen as default } from '@/features/staff-shifts';
