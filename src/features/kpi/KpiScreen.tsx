/*
 * Puts the month chips and two tabs of figures into one frame. The frame passes its choice to the
 * function below, and `pagePropsOf` turns that choice into each page's props, so both tabs follow
 * the same restaurant and month.
 */
import TabBarPagerView from '@/components/widgets/TabBarPagerView';
import { KpiFrame, MonthChips } from './KpiFrame';
import { KpiProductGroupTab } from './KpiProductGroupTab';
import { KpiTotalRevenueTab } from './KpiTotalRevenueTab';
import { pagePropsOf } from './useKpiChoice';

const tabs = [
  { key: 'total-revenue', label: 'Doanh thu tổng', Page: KpiTotalRevenueTab },
  { key: 'product-group', label: 'Nhóm món', Page: KpiProductGroupTab },
];

/** A restaurant's sales of a month against its targets. */
export const KpiScreen = () => (
  <KpiFrame title="Chỉ số KPI">
    {(choice) => (
      <>
        <MonthChips {...choice} />
        <TabBarPagerView items={tabs} renderPage={({ item: { Page } }) => <Page {...pagePropsOf(choice)} />} />
      </>
    )}
  </KpiFrame>
);
