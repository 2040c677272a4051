/*
 * Fetches the figures of one restaurant and month and lists them as cards, one for each product
 * group. The same query result feeds both parts of the list: its rows become the cards, and its
 * state goes through `stateLines` to become the messages in the list's header. The count in that
 * header appears only once there are rows, so it never stands beside the empty text.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { OutdatedRow } from '@/components/widgets/OutdatedRow';
import RichListView from '@/components/widgets/RichListView';
import type { KpiProductGroupTracking } from '@/services/apis/kpiApi';
import { R } from '@/theme/R';
import { KpiProductGroupCard } from './KpiProductGroupCard';
import { stateLines } from './kpiRules';
import { KpiStateLines } from './KpiStateLines';
import type { KpiPageProps } from './useKpiChoice';
import { useKpiProductGroupDashboardQuery } from './useKpiQueries';

type Props = KpiPageProps & { header?: ReactNode };

/**
 * The space keeps the two numbers apart: group 1 in month 12 gives "1 12" and group 11 in month 2
 * gives "11 2", while without it both would be "112".
 */
const keyOf = ({ product_group_id, month }: KpiProductGroupTracking) => `${product_group_id} ${month}`;
/**
 * Kept outside the component, so the list gets the same function on every render.
 */
const drawCard = ({ item }: { item: KpiProductGroupTracking }) => (
  <View style={styles.row}>
    <KpiProductGroupCard item={item} />
  </View>
);

/** A month's sales of each product group in a restaurant. There may be a thousand groups. */
export function KpiProductGroupTab({ header, restaurantId, restaurantList, selectedYear, selectedMonth }: Props) {
  const query = useKpiProductGroupDashboardQuery(restaurantId, selectedYear, selectedMonth);
  // `data` is undefined before the first answer and null after an answer without data; both become
  // an empty list here.
  const groups = query.data ?? [];
  const emptyText = 'Chưa có dữ liệu KPI nhóm sản phẩm cho tháng này';
  return (
    <RichListView
      name="kpi_groups"
      data={groups}
      keyOf={keyOf}
      renderItem={drawCard}
      refreshing={query.isRefetching}
      // `refetch` also runs while the query is disabled: without a restaurant it would fail.
      onRefresh={() => void (restaurantId && query.refetch())}
      ListHeaderComponent={
        <>
          {header}
          <View style={styles.head}>
            <KpiStateLines lines={stateLines(query, restaurantList, !!restaurantId, emptyText)} />
            <OutdatedRow query={query} />
            {groups.length > 0 && <CText color={R.colors.slate600}>Tổng cộng {groups.length} nhóm sản phẩm</CText>}
          </View>
        </>
      }
    />
  );
}

const styles = StyleSheet.create({
  head: { gap: 8, paddingHorizontal: R.values.padding, paddingVertical: 8 },
  row: { paddingHorizontal: R.values.padding, paddingBottom: 12 },
});
