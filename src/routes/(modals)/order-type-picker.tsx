export { OrderTypePicker as default } from '@/features/orders/pickers/OrderTypePicker';
