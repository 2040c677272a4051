export { CheckStaffScreen as default } from '@/features/auth/CheckStaffScreen';
