/*
 * Fetches a restaurant's revenue figures for one month and shows them as two cards in a scroll
 * view that can be pulled to refresh. The query drives everything below the header: `stateLines`
 * turns its state into messages, and its data, once there, fills the cards. Both parts can appear
 * together.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { OutdatedRow } from '@/components/widgets/OutdatedRow';
import { RefreshControl } from '@/platform/RefreshControl';
import { R } from '@/theme/R';
import { KpiMonthInfoCard } from './KpiMonthInfoCard';
import { KpiOverviewCard } from './KpiOverviewCard';
import { stateLines } from './kpiRules';
import { KpiStateLines } from './KpiStateLines';
import type { KpiPageProps } from './useKpiChoice';
import { useKpiTrackingQuery } from './useKpiQueries';

const { colors, values } = R;

type Props = KpiPageProps & { header?: ReactNode };

/** A restaurant's total revenue in a month. */
export function KpiTotalRevenueTab({ header, restaurantId, restaurantList, selectedYear, selectedMonth }: Props) {
  const query = useKpiTrackingQuery(restaurantId, selectedYear, selectedMonth);
  // Undefined before the first answer and null when the month has no record; in both cases the
  // cards are left out.
  const { data: tracking } = query;
  // After a failed refresh the query can hold an error and the earlier figures at once. The error
  // lines then stand above the cards instead of replacing them.
  const lines = stateLines(query, restaurantList, !!restaurantId, 'Chưa có dữ liệu KPI cho tháng này');
  return (
    <ScrollView
      refreshControl={
        <RefreshControl
          refreshing={query.isRefetching}
          // `refetch` also runs while the query is disabled: without a restaurant it would fail.
          onRefresh={() => void (restaurantId && query.refetch())}
          colors={[colors.primary]}
          tintColor={colors.primary}
        />
      }
    >
      {header}
      <View style={styles.content}>
        <KpiStateLines lines={lines} />
        <OutdatedRow query={query} />
        {tracking && (
          <>
            <KpiOverviewCard figures={tracking} />
            <KpiMonthInfoCard tracking={tracking} year={selectedYear} month={selectedMonth} />
          </>
        )}
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  content: { gap: 12, paddingHorizontal: values.padding, paddingTop: 8, paddingBottom: 24 },
});
