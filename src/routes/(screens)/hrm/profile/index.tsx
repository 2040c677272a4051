export { ProfileScreen as default } from '@/features/hrm/profile/ProfileScreen';
