// The one entry through which other screens reach the review of finished work.
export { ReviewQueueScreen } from './ReviewQueueScreen';
