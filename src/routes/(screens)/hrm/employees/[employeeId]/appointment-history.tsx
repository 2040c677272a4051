export { AppointmentHistoryScreen as default } from '@/features/hrm/employees';
