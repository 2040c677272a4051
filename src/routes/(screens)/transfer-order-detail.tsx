export { TransferOrderDetailScreen as default } from '@/features/orders/move/TransferOrderDetailScreen';
