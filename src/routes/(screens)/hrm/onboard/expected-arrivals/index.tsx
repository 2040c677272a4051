export { ExpectedArrivalsScreen as default } from '@/features/hrm/employees';
