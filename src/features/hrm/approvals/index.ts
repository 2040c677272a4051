export { ApprovalInboxScreen } from './inbox/ApprovalInboxScreen';
export { MyRequestsScreen } from './myRequests/MyRequestsScreen';
export { ApprovalSessionDetailScreen } from './session/ApprovalSessionDetailScreen';
export { DelegationCreateScreen } from './delegations/DelegationCreateScreen';
export { DelegationListScreen } from './delegations/DelegationListScreen';
