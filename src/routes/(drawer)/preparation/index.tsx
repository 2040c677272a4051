export { PreparationScreen as default } from '@/features/kitchen/queue/PreparationScreen';
