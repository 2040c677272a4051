export { ViolationDetailScreen as default } from '@/features/hrm/compliance';
