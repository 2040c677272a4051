export { LeaveBalancesScreen } from './LeaveBalancesScreen';
export { LeaveDetailScreen } from './LeaveDetailScreen';
export { LeaveRequestCreateScreen } from './LeaveRequestCreateScreen';
export { MyLeavesScreen } from './MyLeavesScreen';
export { TeamLeaveBalanceScreen } from './TeamLeaveBalanceScreen';
export { MonthlyLeaveScreen } from './MonthlyLeaveScreen';
