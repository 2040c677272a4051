export { AssignScreen as default } from '@/features/vask/assign/AssignScreen';
