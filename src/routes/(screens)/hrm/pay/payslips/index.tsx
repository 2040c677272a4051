export { PayslipDetailScreen as default } from '@/features/hrm/pay';
