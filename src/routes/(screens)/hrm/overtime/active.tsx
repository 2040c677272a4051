export { OtActiveMonitorScreen as default } from '@/features/hrm/overtime';
