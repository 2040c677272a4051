export { OrderDatePicker as default } from '@/features/orders/pickers/OrderDatePicker';
