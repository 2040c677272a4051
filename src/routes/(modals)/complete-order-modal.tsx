export { CompleteOrderModal as default } from '@/features/orders/completeOrder/CompleteOrderModal';
