export { OtCreateScreen as default } from '@/features/hrm/overtime';
