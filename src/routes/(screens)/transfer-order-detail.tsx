export { TransferOrderDetailScreen as default } from '@/features/orders';
