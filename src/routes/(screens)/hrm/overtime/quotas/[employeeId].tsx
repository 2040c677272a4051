export { OtEmployeeQuotaScreen as default } from '@/features/hrm/overtime';
