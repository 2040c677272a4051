export { ShiftDispatchScreen as default } from '@/features/vask/shift/ShiftDispatchScreen';
