export { OrderDatePicker as default } from '@/features/orders/OrderDatePicker';
