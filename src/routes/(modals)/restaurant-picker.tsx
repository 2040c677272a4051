export { RestaurantPicker as default } from '@/features/orders/pickers/RestaurantPicker';
