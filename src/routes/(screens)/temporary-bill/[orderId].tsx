export { TemporaryBillScreen as default } from '@/features/orders/bills/TemporaryBillScreen';
