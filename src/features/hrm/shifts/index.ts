export { AttendanceHistoryScreen } from './history/AttendanceHistoryScreen';
export { ShiftListScreen } from './list/ShiftListScreen';
