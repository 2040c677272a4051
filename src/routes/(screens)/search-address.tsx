export { SearchAddressScreen as default } from '@/features/orders/pickers/SearchAddressScreen';
