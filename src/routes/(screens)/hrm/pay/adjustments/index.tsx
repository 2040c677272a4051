export { AdjustmentsListScreen as default } from '@/features/hrm/pay';
