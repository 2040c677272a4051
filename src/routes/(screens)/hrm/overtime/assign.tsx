export { OtAssignScreen as default } from '@/features/hrm/overtime';
