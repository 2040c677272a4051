export { CollectMoneyScreenNew as default } from '@/features/orders/collectMoney/CollectMoneyScreenNew';
