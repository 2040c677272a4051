export { ShiftApprovalInboxScreen } from './approvals/ShiftApprovalInboxScreen';
export { CorrectionCreateScreen } from './corrections/CorrectionCreateScreen';
export { CorrectionHistoryScreen } from './corrections/CorrectionHistoryScreen';
export { CorrectionOnBehalfScreen } from './corrections/CorrectionOnBehalfScreen';
export { MyCorrectionsScreen } from './corrections/MyCorrectionsScreen';
export { AttendanceHistoryScreen } from './history/AttendanceHistoryScreen';
export { ShiftListScreen } from './list/ShiftListScreen';
export { StaffShiftSwapScreen } from './swaps/StaffShiftSwapScreen';
export { SwapDetailScreen } from './swaps/SwapDetailScreen';
export { SwapHistoryScreen } from './swaps/SwapHistoryScreen';

// All routes under /shifts take their screens from here, those of the roster too.
/* eslint-disable import/no-restricted-paths */
export { ShiftRosterScreen } from '../roster/ShiftRosterScreen';
export { RosterCopyWeekScreen } from '../roster/copyWeek/RosterCopyWeekScreen';
export { WeeklyPatternDetailScreen } from '../roster/patterns/WeeklyPatternDetailScreen';
export { WeeklyPatternListScreen } from '../roster/patterns/WeeklyPatternListScreen';
export { ManagerShiftAssignScreen } from '../roster/assign/ManagerShiftAssignScreen';
export { RosterShiftEditScreen } from '../roster/edit/RosterShiftEditScreen';
