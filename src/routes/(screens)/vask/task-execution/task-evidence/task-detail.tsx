export { TaskDetailScreen as default } from '@/features/vask/task/TaskDetailScreen';
