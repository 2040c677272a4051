export { PreparationScreen as default } from '@/features/kitchen/PreparationScreen';
