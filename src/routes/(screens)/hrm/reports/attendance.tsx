export { AttendanceTeamScreen as default } from '@/features/hrm/reports';
