export { ShiftHistoryScreen as default } from '@/features/staff-shifts';
