export { EmployeeAttendanceScreen as default } from '@/features/hrm/reports';
