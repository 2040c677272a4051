export { ProcessProductCancelReasonPopup as default } from '@/features/kitchen/ProcessProductCancelReasonPopup';
