export { SearchCustomerScreen as default } from '@/features/orders/pickers/SearchCustomerScreen';
