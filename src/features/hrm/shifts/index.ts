export { AttendanceHistoryScreen } from './history/AttendanceHistoryScreen';
export { ShiftListScreen } from './list/ShiftListScreen';
export { CorrectionCreateScreen } from './corrections/CorrectionCreateScreen';
export { CorrectionOnBehalfScreen } from './corrections/CorrectionOnBehalfScreen';

// All routes under /shifts take their screens from here, those of the roster too.
/* eslint-disable import/no-restricted-paths */
export { ShiftRosterScreen } from '../roster/ShiftRosterScreen';
export { RosterCopyWeekScreen } from '../roster/copyWeek/RosterCopyWeekScreen';
export { WeeklyPatternDetailScreen } from '../roster/patterns/WeeklyPatternDetailScreen';
export { WeeklyPatternListScreen } from '../roster/patterns/WeeklyPatternListScreen';
