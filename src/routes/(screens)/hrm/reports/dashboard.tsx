export { TeamDashboardScreen as default } from '@/features/hrm/reports';
