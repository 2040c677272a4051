export { ReceiptScreen } from './bills/ReceiptScreen';
export { TemporaryBillScreen } from './bills/TemporaryBillScreen';
export { CollectMoneyScreenNew as CollectMoneyScreen } from './collectMoney/CollectMoneyScreenNew';
export { OrderDetailScreen } from './detail/OrderDetailScreen';
export { OrdersScreen } from './list/OrdersScreen';
export { TransferOrderDetailScreen } from './move/TransferOrderDetailScreen';
export { ProductPickerScreen } from './productPicker/ProductPickerScreen';
