export { AppointmentHistoryScreen } from './history/AppointmentHistoryScreen';
export { ColleagueLookupScreen } from './ColleagueLookupScreen';
export { EmployeeDetailScreen } from './EmployeeDetailScreen';
