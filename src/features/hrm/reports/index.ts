export { TeamDashboardScreen } from './TeamDashboardScreen';
export { AttendanceTeamScreen } from './AttendanceTeamScreen';
export { ShiftAttendanceScreen } from './shift/ShiftAttendanceScreen';
export { EmployeeAttendanceScreen } from './employee/EmployeeAttendanceScreen';
