export { KpiOverviewScreen as default } from '@/features/kpi/KpiOverviewScreen';
