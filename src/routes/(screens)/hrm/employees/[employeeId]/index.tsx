export { EmployeeDetailScreen as default } from '@/features/hrm/employees';
