export { CancelOrderModal as default } from '@/features/orders/cancel/CancelOrderModal';
