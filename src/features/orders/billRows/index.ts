export * from '../lines';
export { AddCourseButton } from './AddCourseButton';
export { BillItemSeparator } from './BillItemSeparator';
export { OrderBillItem, OrderDepositItem } from './OrderBillItem';
export { RecalculatePriceAmountButton } from './RecalculatePriceAmountButton';
