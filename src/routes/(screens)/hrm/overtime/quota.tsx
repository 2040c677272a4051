export { OtQuotaScreen as default } from '@/features/hrm/overtime';
