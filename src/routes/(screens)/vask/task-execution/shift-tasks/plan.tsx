export { TaskPlanScreen as default } from '@/features/vask/plan/TaskPlanScreen';
