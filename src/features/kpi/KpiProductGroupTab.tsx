import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { OutdatedRow } from '@/components/widgets/OutdatedRow';
import RichListView from '@/components/widgets/RichListView';
import type { KpiProductGroupTracking } from '@/services/apis/kpiApi';
import { TONE_TEXT } from '@/theme/hrmTones';
import { R } from '@/theme/R';
import { KpiCard, KpiStateLines, LevelBadge, ReachedMark, Revenue, StatusRow } from './KpiParts';
import { stateLines, targetsOf } from './kpiRules';
import type { KpiPageProps } from './useKpiChoice';
import { useKpiProductGroupDashboardQuery } from './useKpiQueries';

type Props = KpiPageProps & { header?: ReactNode };

const keyOf = ({ product_group_id, month }: KpiProductGroupTracking) => `${product_group_id} ${month}`;
const drawCard = ({ item }: { item: KpiProductGroupTracking }) => (
  <View style={styles.row}>
    <KpiProductGroupCard item={item} />
  </View>
);

/** The sales of each product group in a restaurant's month; there may be a thousand. */
export function KpiProductGroupTab({ header, restaurantId, restaurantList, selectedYear, selectedMonth }: Props) {
  const query = useKpiProductGroupDashboardQuery(restaurantId, selectedYear, selectedMonth);
  const groups = query.data ?? [];
  const emptyText = 'Chưa có dữ liệu KPI nhóm sản phẩm cho tháng này';
  return (
    <RichListView
      name="kpi_groups"
      data={groups}
      keyOf={keyOf}
      renderItem={drawCard}
      refreshing={query.isRefetching}
      // Without a restaurant there is nothing to ask for.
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

export function KpiProductGroupCard({ item }: { item: KpiProductGroupTracking }) {
  const { product_group_name, current_revenue, progress_percentage, achieved_level } = item;
  const isReached = achieved_level != null;
  return (
    <KpiCard>
      <View style={styles.cardHead}>
        <CText type="bold" style={styles.name}>
          {product_group_name}
        </CText>
        {isReached && <LevelBadge text={`Mức ${achieved_level}`} />}
      </View>
      <Revenue amount={current_revenue} percentage={progress_percentage} />
      <StatusRow targets={targetsOf(item)}>
        {isReached ? (
          <View style={styles.reached}>
            <ReachedMark isReached />
            <CText size="small" color={TONE_TEXT.success}>
              Đã đạt Mức {achieved_level}
            </CText>
          </View>
        ) : (
          <CText size="small" color={R.colors.slate600}>
            Chưa đạt
          </CText>
        )}
      </StatusRow>
    </KpiCard>
  );
}

const styles = StyleSheet.create({
  head: { gap: 8, paddingHorizontal: R.values.padding, paddingVertical: 8 },
  row: { paddingHorizontal: R.values.padding, paddingBottom: 12 },
  cardHead: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  name: { flex: 1 },
  reached: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});
