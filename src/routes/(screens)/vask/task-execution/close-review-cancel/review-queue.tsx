export { ReviewQueueScreen as default } from '@/features/vask/review';
