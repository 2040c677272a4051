export { CollectMoneyScreenNew as CollectMoneyScreen } from './collectMoney/CollectMoneyScreenNew';
export { OrderDetailScreen } from './detail/OrderDetailScreen';
export { OrdersScreen } from './list/OrdersScreen';
export { ProductPickerScreen } from './productPicker/ProductPickerScreen';
