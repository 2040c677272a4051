/*
 * Opens the hosted work report form with the signed-in person's phone number filled in, or the
 * plain form if there is no number.
 */
import { buildSettings } from '@/platform/buildSettings';
import { useAuthStore } from '@/stores/useAuthStore';
import { ReportPage } from './ReportPage';
import { workReportAddress } from './workReportAddress';

export function WorkReportScreen() {
  const phone = useAuthStore((state) => state.user?.phone);
  // A changed number changes the address, which `ReportPage` uses as a key, so the form is then
  // loaded anew.
  return <ReportPage title="Báo cáo công việc" address={workReportAddress(buildSettings.workReportFormUrl, phone)} />;
}
