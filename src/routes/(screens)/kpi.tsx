export { KpiScreen as default } from '@/features/kpi/KpiScreen';
