export { WalkInExistingScreen as default } from '@/features/hrm/recruitment/walkIn/WalkInExistingScreen';
