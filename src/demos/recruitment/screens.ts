// The one entry through which the routes reach the demo's screens.
export { MyInterviewsScreen } from './list/MyInterviewsScreen';
export { RecordInterviewScreen } from './record/RecordInterviewScreen';
