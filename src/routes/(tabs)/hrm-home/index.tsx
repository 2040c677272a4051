export { StaffHomeScreen as default } from '@/features/hrm/home/StaffHomeScreen';
