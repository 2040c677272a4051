export { TeamDashboardScreen } from './TeamDashboardScreen';
