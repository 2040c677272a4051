export { OverviewReportScreen as default } from '@/features/webPages/OverviewReportScreen';
