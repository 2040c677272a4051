export { ReceiptScreen as default } from '@/features/orders';
