// The one entry through which the routes reach the demo's screens.
export { CoordinationScreen } from './CoordinationScreen';
export { MyShiftScreen } from './MyShiftScreen';
export { OpsHomeScreen } from './OpsHomeScreen';
export { TaskDetailScreen } from './task/TaskDetailScreen';
