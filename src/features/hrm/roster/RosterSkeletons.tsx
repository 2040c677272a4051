import { StyleSheet, View } from 'react-native';
import { HrmBone, HrmSkeletonPulse } from '@/components/hrm';
import { Circle, SkCard, times, TwoBars } from '@/components/hrm/HrmSkeletonParts';
import { hrmLayout } from '@/theme/hrmLayout';

const SectionHeaderBone = () => (
  <View style={[hrmLayout.row, styles.section]}>
    <HrmBone height={24} width={24} radius={8} />
    <HrmBone height={12} width={96} />
  </View>
);

const RosterRowBone = () => (
  <SkCard style={styles.card}>
    <View style={hrmLayout.row}>
      <Circle size={40} />
      <View style={styles.bars}>
        <HrmBone height={14} width="55%" />
        <HrmBone height={10} width="35%" />
        <HrmBone height={22} width="70%" />
      </View>
    </View>
  </SkCard>
);

/** In place of the people of a day. */
export const RosterListSkeleton = () => (
  <HrmSkeletonPulse style={styles.list}>
    <SectionHeaderBone />
    {times(3, () => (
      <RosterRowBone />
    ))}
    <SectionHeaderBone />
    {times(2, () => (
      <RosterRowBone />
    ))}
  </HrmSkeletonPulse>
);

const WeekEmployeeCardBone = () => (
  <SkCard style={styles.card}>
    <View style={hrmLayout.row}>
      <Circle size={28} />
      <TwoBars upper={{ height: 12, width: '50%' }} lower={{ height: 10, width: '30%' }} />
    </View>
    <View style={styles.cells}>
      {times(7, () => (
        <HrmBone height={48} style={hrmLayout.fill} />
      ))}
    </View>
  </SkCard>
);

/** In place of a week. */
export const RosterWeekGridSkeleton = () => (
  <HrmSkeletonPulse style={styles.list}>
    <View style={styles.days}>
      {times(7, () => (
        <View style={styles.day}>
          <HrmBone height={8} width={20} />
          <Circle size={20} />
        </View>
      ))}
    </View>
    {times(3, () => (
      <WeekEmployeeCardBone />
    ))}
  </HrmSkeletonPulse>
);

const styles = StyleSheet.create({
  list: { paddingHorizontal: 16, paddingTop: 12 },
  section: { marginBottom: 10 },
  card: { marginHorizontal: 0 },
  bars: { flex: 1, gap: 6 },
  days: { flexDirection: 'row', marginBottom: 10 },
  day: { flex: 1, alignItems: 'center', gap: 4 },
  cells: { flexDirection: 'row', gap: 4, marginTop: 12 },
});
