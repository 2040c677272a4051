export { OrderProductNoteModal as default } from '@/features/orders/editors/OrderProductNoteModal';
