export { MyLeavesScreen as default } from '@/features/hrm/leaves';
