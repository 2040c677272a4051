export { CancelOrderDetailWarningModal as default } from '@/features/orders/cancel/CancelOrderDetailWarningModal';
