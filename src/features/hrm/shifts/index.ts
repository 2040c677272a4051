export { AttendanceHistoryScreen } from './history/AttendanceHistoryScreen';
