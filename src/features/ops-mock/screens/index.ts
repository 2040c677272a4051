// The one entry through which the routes reach the demo's screens.
export { OpsHomeScreen } from './OpsHomeScreen';
