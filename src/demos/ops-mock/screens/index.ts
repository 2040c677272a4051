// The demo's screens. The routes import them from here only.
export { AssignScreen } from './AssignScreen';
export { CoordinationScreen } from './CoordinationScreen';
export { MyShiftScreen } from './MyShiftScreen';
export { OpsHomeScreen } from './OpsHomeScreen';
export { TaskDetailScreen } from './task/TaskDetailScreen';
export { ReviewDetailScreen } from './review/ReviewDetailScreen';
export { ReviewQueueScreen } from './review/ReviewQueueScreen';
export { CreateTaskScreen } from './create/CreateTaskScreen';
export { BundleDetailScreen } from './events/BundleDetailScreen';
export { EventBundleScreen } from './events/EventBundleScreen';
export { ShiftLogScreen } from './ShiftLogScreen';
