export { ShiftHistoryScreen } from './ShiftHistoryScreen';
export { ShiftScheduleScreen } from './ShiftScheduleScreen';
export { StaffsScreen } from './StaffsScreen';
