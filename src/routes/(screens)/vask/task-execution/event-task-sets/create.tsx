export { CreateEventTaskSetScreen as default } from '@/features/vask/events/CreateEventTaskSetScreen';
