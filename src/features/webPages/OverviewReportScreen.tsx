/*
 * Shows the overview report in the shared report page, at the address from the build settings.
 */
import { buildSettings } from '@/platform/buildSettings';
import { ReportPage } from './ReportPage';

export const OverviewReportScreen = () => (
  <ReportPage title="Báo cáo tổng quan" address={buildSettings.overviewReportUrl} />
);
