export { ViolationsListScreen as default } from '@/features/hrm/compliance';
