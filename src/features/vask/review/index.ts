// The entry point to the review of finished work and to its decision dialogs.
export { BulkCancelApprovalDialog } from '../decisions/BulkCancelApprovalDialog';
export { CancelTaskConfirmDialog } from '../decisions/CancelTaskConfirmDialog';
export { CascadeDecisionListDialog } from '../decisions/CascadeDecisionListDialog';
export { DeadlineExtensionApprovalDialog } from '../decisions/DeadlineExtensionApprovalDialog';
export { ReviewQueueScreen } from './ReviewQueueScreen';
