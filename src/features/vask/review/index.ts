// The one entry through which other screens reach the review of finished work and the decisions about it.
export { BulkCancelApprovalDialog } from '../decisions/BulkCancelApprovalDialog';
export { CancelTaskConfirmDialog } from '../decisions/CancelTaskConfirmDialog';
export { CascadeDecisionListDialog } from '../decisions/CascadeDecisionListDialog';
export { DeadlineExtensionApprovalDialog } from '../decisions/DeadlineExtensionApprovalDialog';
export { ReviewQueueScreen } from './ReviewQueueScreen';
