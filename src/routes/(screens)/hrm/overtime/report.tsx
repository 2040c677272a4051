export { OtReportScreen as default } from '@/features/hrm/overtime';
