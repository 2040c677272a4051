/* eslint-disable import/no-restricted-paths -- routes find all screens for managers here */
export { TeamDashboardScreen } from './TeamDashboardScreen';
export { AttendanceTeamScreen } from './AttendanceTeamScreen';
export { ShiftAttendanceScreen } from './shift/ShiftAttendanceScreen';
export { EmployeeAttendanceScreen } from './employee/EmployeeAttendanceScreen';
export { ManagerHomeScreen } from '../home/manager/ManagerHomeScreen';
export { ManagerAlertsScreen } from '../home/alerts/ManagerAlertsScreen';
export { ManagerMonthCards } from '../home/hub/ManagerMonthCards';
