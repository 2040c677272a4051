/*
 * Shows the report approval page in the shared report page, at the address from the build
 * settings.
 */
import { buildSettings } from '@/platform/buildSettings';
import { ReportPage } from './ReportPage';

export const ReportApprovalScreen = () => (
  <ReportPage title="Phê duyệt báo cáo" address={buildSettings.reportApprovalUrl} />
);
