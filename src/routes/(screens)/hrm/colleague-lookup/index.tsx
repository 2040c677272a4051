export { ColleagueLookupScreen as default } from '@/features/hrm/employees';
