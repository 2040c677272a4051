export { ChargeModal as default } from '@/features/orders/charge/ChargeModal';
