/*
 * Imitates the plan with placeholder bones: rows of seven days, three short bars, a summary line,
 * a long bar and three cards. Only the rows of days depend on `mode`.
 */
import { StyleSheet, View } from 'react-native';
import { HrmBone, HrmSkeletonPulse } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';

/** "tuan" is a week; anything else a month. */
type Props = { mode?: string };

/**
 * Meant for a parent laid out as a row, whose width the bones share.
 */
const bones = (count: number, height: number, radius = 8) =>
  Array.from({ length: count }, (_, index) => (
    <HrmBone key={index} height={height} radius={radius} style={hrmLayout.fill} />
  ));

/** Shown while the plan of recurring tasks is loading. */
export const VaskPlanSkeleton = ({ mode }: Props) => (
  <HrmSkeletonPulse style={styles.plan}>
    {Array.from({ length: mode === 'tuan' ? 1 : 5 }, (_, week) => (
      <View key={week} style={styles.week}>
        {bones(7, mode === 'tuan' ? 64 : 40)}
      </View>
    ))}
    <View style={hrmLayout.row}>{bones(3, 10, 5)}</View>
    <View style={hrmLayout.spread}>
      <HrmBone height={16} width="50%" />
      <HrmBone height={20} width={64} radius={10} />
    </View>
    <HrmBone height={8} width="100%" />
    {[0, 1, 2].map((card) => (
      <HrmBone key={card} height={72} radius={12} />
    ))}
  </HrmSkeletonPulse>
);

/**
 * With the gap of 12, a month's rows take 5 × 40 + 4 × 12 = 248 in height, while a week's single
 * row takes 64.
 */
const styles = StyleSheet.create({
  plan: { gap: 12, paddingHorizontal: 16, paddingVertical: 12 },
  week: { flexDirection: 'row', gap: 6 },
});
