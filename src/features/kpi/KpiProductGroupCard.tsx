/*
 * Shows the revenue and target of one product group, built from the same parts as the restaurant's
 * card. It has no list of further levels: from `targetsOf` only the status row is fed.
 */
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import type { KpiProductGroupTracking } from '@/services/apis/kpiApi';
import { TONE_TEXT } from '@/theme/hrmTones';
import { R } from '@/theme/R';
import { KpiCard, LevelBadge, ReachedMark, Revenue, StatusRow } from './KpiParts';
import { targetsOf } from './kpiRules';

export function KpiProductGroupCard({ item }: { item: KpiProductGroupTracking }) {
  const { product_group_name, current_revenue, progress_percentage, achieved_level } = item;
  // Decides both the badge beside the name and the status text, so the two can't contradict each
  // other. Null and undefined mean that no level is reached.
  const isReached = achieved_level != null;
  return (
    <KpiCard>
      <View style={styles.head}>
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

/**
 * The name takes the free width, so a long one wraps and the badge stays at the right.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  name: { flex: 1 },
  reached: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});
