/*
 * Puts the total revenue tab into the KPI frame, with the month chips as the tab's header.
 */
import { KpiFrame, MonthChips } from './KpiFrame';
import { KpiTotalRevenueTab } from './KpiTotalRevenueTab';
import { pagePropsOf } from './useKpiChoice';

export const KpiOverviewScreen = () => (
  <KpiFrame title="Chỉ số KPI">
    {(choice) => <KpiTotalRevenueTab {...pagePropsOf(choice)} header={<MonthChips {...choice} />} />}
  </KpiFrame>
);
