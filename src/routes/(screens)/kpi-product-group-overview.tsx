export { KpiProductGroupOverviewScreen as default } from '@/features/kpi/KpiProductGroupOverviewScreen';
