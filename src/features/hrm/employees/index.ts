export { AppointmentHistoryScreen } from './history/AppointmentHistoryScreen';
export { ColleagueLookupScreen } from './ColleagueLookupScreen';
export { EmployeeDetailScreen } from './EmployeeDetailScreen';
export { TeamRosterScreen } from './team/TeamRosterScreen';
export { ExpectedArrivalsScreen } from './arrivals/ExpectedArrivalsScreen';
