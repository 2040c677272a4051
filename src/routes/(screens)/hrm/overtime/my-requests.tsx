export { OtMyRequestsScreen as default } from '@/features/hrm/overtime';
