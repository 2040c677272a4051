export { TablePickerScreen as default } from '@/features/orders/tables/TablePickerScreen';
