export { TeamRosterScreen as default } from '@/features/hrm/employees';
