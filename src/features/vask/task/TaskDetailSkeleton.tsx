/*
 * Draws a fixed outline of the task screen while the record is loading: a header band, a section
 * label, three larger cards, two smaller ones and a button at the foot. It takes no props and
 * keeps no state, so it can be shown before anything about the task is known, and its counts don't
 * follow the real checklist.
 */
import { StyleSheet, View } from 'react-native';
import { drawTimes, HrmBone, HrmBoneCard, HrmBoneCircle, HrmBonePill, HrmSkeletonPulse } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { NC } from '@/theme/NC';

/** The shapes of a task's detail, until it has loaded. */
export const TaskDetailSkeleton = () => (
  <HrmSkeletonPulse style={hrmLayout.fill}>
    <View style={styles.band}>
      <HrmBone height={20} width="80%" />
      <View style={hrmLayout.row}>
        <HrmBonePill height={20} width={72} />
        <HrmBonePill height={20} width={88} />
      </View>
      <HrmBone height={12} width="50%" />
    </View>
    <HrmBone height={12} width={80} style={styles.label} />
    {drawTimes(3, () => (
      <HrmBoneCard style={hrmLayout.row}>
        <HrmBoneCircle size={32} />
        <HrmBone height={14} width="60%" />
        <HrmBonePill height={20} width={48} />
      </HrmBoneCard>
    ))}
    {drawTimes(2, () => (
      <HrmBoneCard style={hrmLayout.row}>
        <HrmBoneCircle size={16} />
        <HrmBone height={12} width="33%" />
      </HrmBoneCard>
    ))}
    <View style={styles.foot}>
      <HrmBone height={48} radius={8} />
    </View>
  </HrmSkeletonPulse>
);

/**
 * The automatic top margin of foot takes up the free height above it, which pushes the button's
 * outline to the bottom as on the loaded screen.
 */
const styles = StyleSheet.create({
  band: {
    gap: 12,
    marginBottom: 12,
    padding: 16,
    borderBottomWidth: 1,
    borderBottomColor: NC.divider,
    backgroundColor: NC.bg.paper,
  },
  label: { marginHorizontal: 16, marginVertical: 12 },
  foot: {
    marginTop: 'auto',
    padding: 16,
    borderTopWidth: 1,
    borderTopColor: NC.divider,
    backgroundColor: NC.bg.paper,
  },
});
