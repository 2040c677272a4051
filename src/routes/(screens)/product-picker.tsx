export { ProductPickerScreen as default } from '@/features/orders';
