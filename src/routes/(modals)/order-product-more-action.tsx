export { OrderProductMoreActionModal as default } from '@/features/orders/editors/OrderProductMoreActionModal';
