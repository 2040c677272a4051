export { OtDetailScreen as default } from '@/features/hrm/overtime';
