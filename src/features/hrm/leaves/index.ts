export { LeaveDetailScreen } from './LeaveDetailScreen';
export { LeaveRequestCreateScreen } from './LeaveRequestCreateScreen';
export { MyLeavesScreen } from './MyLeavesScreen';
