export { CancelProductReasonModal as default } from '@/features/orders/cancel/CancelProductReasonModal';
