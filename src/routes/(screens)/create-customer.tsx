export { CreateCustomerScreen as default } from '@/features/orders/customers/CreateCustomerScreen';
