export * from '../lines';
export { AddCourseButton } from './AddCourseButton';
export { BillItemSeparator } from './BillItemSeparator';
export { OrderBillItem } from './OrderBillItem';
export { OrderDepositItem } from './OrderDepositItem';
export { RecalculatePriceAmountButton } from './RecalculatePriceAmountButton';
