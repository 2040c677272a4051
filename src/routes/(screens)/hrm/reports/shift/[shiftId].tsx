export { ShiftAttendanceScreen as default } from '@/features/hrm/reports';
