/*
 * Imitates a task list with placeholder cards. Each repeats the three lines of VaskTaskRow: the
 * name, the facts with a pill, and the person with a circle and the age.
 */
import { StyleSheet, View } from 'react-native';
import { HrmBone, HrmSkeletonPulse } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { VASK_BOX } from '@/theme/NC';

/**
 * `withSectionLabel` adds a short bar above the first card; with `rows` at 0 that bar is all that
 * remains.
 */
type Props = { rows?: number; withSectionLabel?: boolean };

/** Shown while a list of tasks is loading. */
export const VaskTaskListSkeleton = ({ rows = 4, withSectionLabel = true }: Props) => (
  <HrmSkeletonPulse style={styles.list}>
    {withSectionLabel && <HrmBone height={12} width={96} />}
    {Array.from({ length: rows }, (_, index) => (
      <View key={index} style={styles.card}>
        <HrmBone height={14} width="70%" />
        <View style={hrmLayout.spread}>
          <HrmBone height={10} width="45%" />
          <HrmBone height={18} width={72} radius={9} />
        </View>
        <View style={hrmLayout.row}>
          <HrmBone height={20} width={20} radius={10} />
          <HrmBone height={10} style={hrmLayout.fill} />
          <HrmBone height={10} width={48} />
        </View>
      </View>
    ))}
  </HrmSkeletonPulse>
);

/**
 * The side padding of 16 and the gap of 8 equal the margins of VaskCardFrame, which keeps the
 * cards in place when the real ones appear.
 */
const styles = StyleSheet.create({
  list: { gap: 8, paddingHorizontal: 16, paddingVertical: 12 },
  card: { ...VASK_BOX, gap: 8, padding: 12 },
});
