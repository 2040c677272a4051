export { WorkReportScreen as default } from '@/features/webPages/WorkReportScreen';
