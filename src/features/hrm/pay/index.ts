export { AdjustmentsListScreen } from './AdjustmentsListScreen';
export { PayslipDetailScreen } from './PayslipDetailScreen';
