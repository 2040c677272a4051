export { ManagerHomeScreen as default } from '@/features/hrm/reports';
