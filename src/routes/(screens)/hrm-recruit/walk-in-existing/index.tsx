export { WalkInExistingScreen as default } from '@/features/recruitment/walkIn/WalkInExistingScreen';
