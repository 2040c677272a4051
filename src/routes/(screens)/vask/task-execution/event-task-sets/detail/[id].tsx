export { EventTaskSetDetailScreen as default } from '@/features/vask/events/EventTaskSetDetailScreen';
