export { DepositModal as default } from '@/features/orders/deposit/DepositModal';
