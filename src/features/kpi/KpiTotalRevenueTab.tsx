import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { HrmIcon, type HrmIconName } from '@/components/hrm';
import { OutdatedRow } from '@/components/widgets/OutdatedRow';
import { RefreshControl } from '@/platform/RefreshControl';
import type { KpiFigures, KpiTracking } from '@/services/apis/kpiApi';
import { TONE_TEXT } from '@/theme/hrmTones';
import { R } from '@/theme/R';
import { formatMoneyCompact, toMoneyNumber } from '@/utils/money';
import { KpiCard, KpiStateLines, levelText, LevelBadge, ReachedMark, Revenue, StatusRow } from './KpiParts';
import { monthFigures, stateLines, targetsOf } from './kpiRules';
import type { KpiPageProps } from './useKpiChoice';
import { useKpiTrackingQuery } from './useKpiQueries';

const { colors, values } = R;

type Props = KpiPageProps & { header?: ReactNode };

/** All sales of a restaurant's month. */
export function KpiTotalRevenueTab({ header, restaurantId, restaurantList, selectedYear, selectedMonth }: Props) {
  const query = useKpiTrackingQuery(restaurantId, selectedYear, selectedMonth);
  const { data: tracking } = query;
  const lines = stateLines(query, restaurantList, !!restaurantId, 'Chưa có dữ liệu KPI cho tháng này');
  return (
    <ScrollView
      refreshControl={
        <RefreshControl
          refreshing={query.isRefetching}
          // Without a restaurant there is nothing to ask for.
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

/** A restaurant's revenue of a month, and all levels of its target. */
export function KpiOverviewCard({ figures }: { figures: KpiFigures }) {
  const { current_revenue, progress_percentage, achieved_level } = figures;
  const targets = targetsOf(figures);
  const isReached = achieved_level != null;
  return (
    <KpiCard caption="Doanh thu hiện tại">
      <Revenue amount={current_revenue} percentage={progress_percentage} />
      <StatusRow targets={targets}>
        <LevelBadge text={isReached ? `Đã đạt Mức ${achieved_level}` : 'Chưa đạt'} isReached={isReached} />
      </StatusRow>
      {targets.others.length > 0 && (
        <View>
          {targets.others.map((each, index) => (
            <View key={each.level} style={[styles.level, index > 0 && styles.line]}>
              <ReachedMark isReached={each.isReached} />
              <CText color={each.isReached ? colors.black() : colors.slate600}>{levelText(each)}</CText>
            </View>
          ))}
        </View>
      )}
    </KpiCard>
  );
}

type KpiMonthInfoCardProps = { tracking: KpiTracking; year: number; month: number };

/** What is left of the month, and what it may bring. */
export function KpiMonthInfoCard({
  tracking: { current_revenue, remaining_days },
  year,
  month,
}: KpiMonthInfoCardProps) {
  // Without the days nothing can be said of the month.
  const hasDays = remaining_days != null;
  const { average, projection } = hasDays
    ? monthFigures(toMoneyNumber(current_revenue), remaining_days, year, month)
    : {};
  return (
    <KpiCard caption="Thông tin tháng">
      <InfoRow icon="calendar-outline" label="Còn lại" value={hasDays ? `${remaining_days} ngày` : '—'} />
      {average !== undefined && (
        <InfoRow
          hasLine
          icon="bar-chart-outline"
          label="Trung bình"
          value={`${formatMoneyCompact({ num: average })}/ngày`}
        />
      )}
      {projection !== undefined && (
        <InfoRow
          hasLine
          icon="trending-up-outline"
          label="Dự đoán"
          value={formatMoneyCompact({ num: projection })}
          color={TONE_TEXT.brand}
        />
      )}
    </KpiCard>
  );
}

type RowProps = { icon: HrmIconName; label: string; value: string; color?: string; hasLine?: boolean };

const InfoRow = ({ icon, label, value, color, hasLine = false }: RowProps) => (
  <View style={[styles.fact, hasLine && styles.factLine]}>
    <HrmIcon name={icon} size={20} color={color ?? colors.slate600} />
    <CText color={colors.slate600} style={styles.factLabel}>
      {label}
    </CText>
    <CText type="medium" color={color}>
      {value}
    </CText>
  </View>
);

const styles = StyleSheet.create({
  content: { gap: 12, paddingHorizontal: values.padding, paddingTop: 8, paddingBottom: 24 },
  level: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 8 },
  line: { borderTopWidth: 1, borderTopColor: colors.slate200 },
  fact: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  factLine: { paddingTop: 10, borderTopWidth: 1, borderTopColor: colors.slate200 },
  factLabel: { flex: 1 },
});
