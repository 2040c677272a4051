export { CreateOrderScreen as default } from '@/features/orders/create/CreateOrderScreen';
