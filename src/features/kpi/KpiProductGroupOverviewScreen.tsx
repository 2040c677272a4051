/*
 * Puts the product group tab into the KPI frame, with the month chips as the tab's header.
 */
import { KpiFrame, MonthChips } from './KpiFrame';
import { KpiProductGroupTab } from './KpiProductGroupTab';
import { pagePropsOf } from './useKpiChoice';

export const KpiProductGroupOverviewScreen = () => (
  <KpiFrame title="KPI Nhóm sản phẩm">
    {(choice) => <KpiProductGroupTab {...pagePropsOf(choice)} header={<MonthChips {...choice} />} />}
  </KpiFrame>
);
