export { PendingTransfersScreen as default } from '@/features/orders/transfers/PendingTransfersScreen';
