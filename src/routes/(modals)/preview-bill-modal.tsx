export { PreviewBillModal as default } from '@/features/orders/create/PreviewBillModal';
