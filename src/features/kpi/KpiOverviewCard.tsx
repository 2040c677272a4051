/*
 * Combines the shared KPI parts into the revenue card of one restaurant. `targetsOf` splits the
 * levels: the status row shows the target and its gap, and the list below shows the others.
 */
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import type { KpiFigures } from '@/services/apis/kpiApi';
import { R } from '@/theme/R';
import { KpiCard, levelText, LevelBadge, ReachedMark, Revenue, StatusRow } from './KpiParts';
import { targetsOf } from './kpiRules';

const { colors } = R;

/** A restaurant's revenue of a month, and all levels of its target. */
export function KpiOverviewCard({ figures }: { figures: KpiFigures }) {
  const { current_revenue, progress_percentage, achieved_level } = figures;
  const targets = targetsOf(figures);
  // Tests for null and undefined rather than for truth, so a level 0 would count as reached.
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

/**
 * The line is drawn above each level but the first, so none appears at the top of the list.
 */
const styles = StyleSheet.create({
  level: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 8 },
  line: { borderTopWidth: 1, borderTopColor: colors.slate200 },
});
