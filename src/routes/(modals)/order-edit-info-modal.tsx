export { OrderEditInfoModal as default } from '@/features/orders/editors/OrderEditInfoModal';
