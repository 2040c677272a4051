export { AttendanceHistoryScreen } from './history/AttendanceHistoryScreen';
export { ShiftListScreen } from './list/ShiftListScreen';
export { CorrectionCreateScreen } from './corrections/CorrectionCreateScreen';
export { CorrectionOnBehalfScreen } from './corrections/CorrectionOnBehalfScreen';
