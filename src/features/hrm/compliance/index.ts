export { ViolationDetailScreen } from './ViolationDetailScreen';
export { ViolationsListScreen } from './ViolationsListScreen';
