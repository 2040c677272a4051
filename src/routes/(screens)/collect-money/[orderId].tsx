export { CollectMoneyScreen as default } from '@/features/orders';
