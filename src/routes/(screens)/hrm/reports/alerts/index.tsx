export { ManagerAlertsScreen as default } from '@/features/hrm/reports';
