export { OtActiveMonitorScreen } from './OtActiveMonitorScreen';
export { OtAssignScreen } from './OtAssignScreen';
export { OtCreateScreen } from './OtCreateScreen';
export { OtDetailScreen } from './OtDetailScreen';
export { OtEmployeeQuotaScreen } from './OtEmployeeQuotaScreen';
export { OtMyRequestsScreen } from './OtMyRequestsScreen';
export { OtQuotaScreen } from './OtQuotaScreen';
export { OtReportScreen } from './OtReportScreen';
