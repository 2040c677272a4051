import type { ComponentType } from 'react';
import { codeTable } from '@/utils/codeTable';
import ManagerAlertsAll from './screens/ManagerAlertsAll';
import ManagerApprovalBulkReject from './screens/ManagerApprovalBulkReject';
import ManagerApprovalBulkResult from './screens/ManagerApprovalBulkResult';
import ManagerApprovalDetail from './screens/ManagerApprovalDetail';
import ManagerApprovalInbox from './screens/ManagerApprovalInbox';
import ManagerComplianceException from './screens/ManagerComplianceException';
import ManagerCopyWeek from './screens/ManagerCopyWeek';
import ManagerCorrectionCreate from './screens/ManagerCorrectionCreate';
import ManagerDelegation from './screens/ManagerDelegation';
import ManagerHome from './screens/ManagerHome';
import ManagerMyRequests from './screens/ManagerMyRequests';
import ManagerNotifications from './screens/ManagerNotifications';
import ManagerNvDetail from './screens/ManagerNvDetail';
import ManagerOtActive from './screens/ManagerOtActive';
import ManagerOtCreateForStaff from './screens/ManagerOtCreateForStaff';
import ManagerOtReport from './screens/ManagerOtReport';
import ManagerRegularizationCreate from './screens/ManagerRegularizationCreate';
import ManagerRoster from './screens/ManagerRoster';
import ManagerShiftEdit from './screens/ManagerShiftEdit';
import ManagerShiftPicker from './screens/ManagerShiftPicker';
import ManagerTeamAttendance from './screens/ManagerTeamAttendance';
import ManagerTeamLeave from './screens/ManagerTeamLeave';
import StaffAttendanceHistory from './screens/StaffAttendanceHistory';
import StaffCorrection from './screens/StaffCorrection';
import StaffHome from './screens/StaffHome';
import StaffLeaveRequest from './screens/StaffLeaveRequest';
import StaffMyRequests from './screens/StaffMyRequests';
import StaffNotifications from './screens/StaffNotifications';
import StaffOtActive from './screens/StaffOtActive';
import StaffOtQuota from './screens/StaffOtQuota';
import StaffOtRequest from './screens/StaffOtRequest';
import StaffPayslip from './screens/StaffPayslip';
import StaffProfile from './screens/StaffProfile';
import StaffQrScan from './screens/StaffQrScan';
import StaffSchedule from './screens/StaffSchedule';
import StaffSettings from './screens/StaffSettings';
import StaffShiftSwap from './screens/StaffShiftSwap';

/** The mock-up screens by their keys. For any other key, `ProtoScreenHost` shows a placeholder. */
export const PROTO_COMPONENTS = codeTable<string, ComponentType>({
  'STAFF-HOME': StaffHome,
  'STAFF-NOTIFICATIONS': StaffNotifications,
  'STAFF-SCHEDULE': StaffSchedule,
  'STAFF-QR-SCAN': StaffQrScan,
  'STAFF-ATTENDANCE-HISTORY': StaffAttendanceHistory,
  'STAFF-SHIFT-SWAP': StaffShiftSwap,
  'STAFF-CORRECTION': StaffCorrection,
  'STAFF-LEAVE-REQUEST': StaffLeaveRequest,
  'STAFF-OT-REQUEST': StaffOtRequest,
  'STAFF-OT-ACTIVE': StaffOtActive,
  'STAFF-OT-QUOTA': StaffOtQuota,
  'STAFF-MY-REQUESTS': StaffMyRequests,
  'STAFF-PAYSLIP': StaffPayslip,
  'STAFF-PROFILE': StaffProfile,
  'STAFF-SETTINGS': StaffSettings,
  'MANAGER-HOME': ManagerHome,
  'MANAGER-ALERTS-ALL': ManagerAlertsAll,
  'MANAGER-NOTIFICATIONS': ManagerNotifications,
  'MANAGER-APPROVAL-INBOX': ManagerApprovalInbox,
  'MANAGER-APPROVAL-DETAIL': ManagerApprovalDetail,
  'MANAGER-APPROVAL-BULK-RESULT': ManagerApprovalBulkResult,
  'MANAGER-APPROVAL-BULK-REJECT': ManagerApprovalBulkReject,
  'MANAGER-DELEGATION': ManagerDelegation,
  'MANAGER-ROSTER': ManagerRoster,
  'MANAGER-SHIFT-PICKER': ManagerShiftPicker,
  'MANAGER-SHIFT-EDIT': ManagerShiftEdit,
  'MANAGER-COPY-WEEK': ManagerCopyWeek,
  'MANAGER-CORRECTION-CREATE': ManagerCorrectionCreate,
  'MANAGER-REGULARIZATION-CREATE': ManagerRegularizationCreate,
  'MANAGER-OT-CREATE-FOR-STAFF': ManagerOtCreateForStaff,
  'MANAGER-OT-ACTIVE': ManagerOtActive,
  'MANAGER-OT-REPORT': ManagerOtReport,
  'MANAGER-TEAM-ATTENDANCE': ManagerTeamAttendance,
  'MANAGER-TEAM-LEAVE': ManagerTeamLeave,
  'MANAGER-COMPLIANCE-EXCEPTION': ManagerComplianceException,
  'MANAGER-NV-DETAIL': ManagerNvDetail,
  'MANAGER-MY-REQUESTS': ManagerMyRequests,
});
