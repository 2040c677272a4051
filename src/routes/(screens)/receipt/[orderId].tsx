export { ReceiptScreen as default } from '@/features/orders/bills/ReceiptScreen';
