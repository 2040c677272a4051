export { MyShiftTasksScreen as default } from '@/features/vask/shift/MyShiftTasksScreen';
