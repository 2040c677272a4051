export { ProcessProductCancelReasonPopup as default } from '@/features/kitchen/cancel/ProcessProductCancelReasonPopup';
