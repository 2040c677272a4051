/*
 * Shows how a month is going, in up to three rows. `monthFigures` derives the average and the
 * projection from the revenue and the remaining days, and a row is left out when its figure is
 * undefined.
 */
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { HrmIcon, type HrmIconName } from '@/components/hrm';
import type { KpiTracking } from '@/services/apis/kpiApi';
import { TONE_TEXT } from '@/theme/hrmTones';
import { R } from '@/theme/R';
import { formatMoneyCompact, toMoneyNumber } from '@/utils/money';
import { KpiCard } from './KpiParts';
import { monthFigures } from './kpiRules';

const { colors } = R;

/**
 * `year` and `month` are handed on to `monthFigures` and must belong to the same month as
 * `tracking`.
 */
type Props = { tracking: KpiTracking; year: number; month: number };

/** The month's remaining days, its average revenue per day, and the projection for the whole month. */
export function KpiMonthInfoCard({ tracking: { current_revenue, remaining_days }, year, month }: Props) {
  // Without the remaining days, average and projection can't be calculated.
  const hasDays = remaining_days != null;
  // The empty object leaves both figures undefined, so only the first row remains, with a dash.
  // Zero remaining days are a known value and are still calculated with.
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

/**
 * Without a `color` the icon turns grey, while the value keeps the default colour of `CText`.
 */
const InfoRow = ({ icon, label, value, color, hasLine = false }: RowProps) => (
  <View style={[styles.row, hasLine && styles.line]}>
    <HrmIcon name={icon} size={20} color={color ?? colors.slate600} />
    <CText color={colors.slate600} style={styles.label}>
      {label}
    </CText>
    <CText type="medium" color={color}>
      {value}
    </CText>
  </View>
);

/**
 * `line` separates a row from the one above, so the first row goes without it. The growing label
 * pushes the value to the right edge.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  line: { paddingTop: 10, borderTopWidth: 1, borderTopColor: colors.slate200 },
  label: { flex: 1 },
});
