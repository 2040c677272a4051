export { SearchRestaurantScreen as default } from '@/features/orders/pickers/SearchRestaurantScreen';
