export { TemporaryBillScreen as default } from '@/features/orders';
