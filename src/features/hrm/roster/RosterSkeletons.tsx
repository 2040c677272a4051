/*
 * Draws placeholders in the outline of the roster, one for a day and one for a week, each inside a
 * single HrmSkeletonPulse. The day has two sections, with three rows and two rows, and the week
 * has a strip of seven days above three employee cards. These numbers are fixed and say nothing
 * about the data to come.
 */
import { StyleSheet, View } from 'react-native';
import { HrmBoneCircle, HrmBone, HrmSkeletonPulse, HrmBoneCard, drawTimes, HrmBonePair } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';

const SectionHeaderBone = () => (
  <View style={[hrmLayout.row, styles.section]}>
    <HrmBone height={24} width={24} radius={8} />
    <HrmBone height={12} width={96} />
  </View>
);

/**
 * The circle has the same 40 points as the avatar in ScheduledRow, so the text column starts at
 * about the same place once real rows appear.
 */
const RosterRowBone = () => (
  <HrmBoneCard style={styles.card}>
    <View style={hrmLayout.row}>
      <HrmBoneCircle size={40} />
      <View style={styles.bars}>
        <HrmBone height={14} width="55%" />
        <HrmBone height={10} width="35%" />
        <HrmBone height={22} width="70%" />
      </View>
    </View>
  </HrmBoneCard>
);

/** Shown while a day's roster loads. */
export const RosterListSkeleton = () => (
  <HrmSkeletonPulse style={styles.list}>
    <SectionHeaderBone />
    {drawTimes(3, () => (
      <RosterRowBone />
    ))}
    <SectionHeaderBone />
    {drawTimes(2, () => (
      <RosterRowBone />
    ))}
  </HrmSkeletonPulse>
);

/**
 * One cell for each day of the week, in line with the seven days that the strip above the cards
 * shows.
 */
const WeekEmployeeCardBone = () => (
  <HrmBoneCard style={styles.card}>
    <View style={hrmLayout.row}>
      <HrmBoneCircle size={28} />
      <HrmBonePair upper={{ height: 12, width: '50%' }} lower={{ height: 10, width: '30%' }} />
    </View>
    <View style={styles.cells}>
      {drawTimes(7, () => (
        <HrmBone height={48} style={hrmLayout.fill} />
      ))}
    </View>
  </HrmBoneCard>
);

/** Shown while a week's roster loads. */
export const RosterWeekGridSkeleton = () => (
  <HrmSkeletonPulse style={styles.list}>
    <View style={styles.days}>
      {drawTimes(7, () => (
        <View style={styles.day}>
          <HrmBone height={8} width={20} />
          <HrmBoneCircle size={20} />
        </View>
      ))}
    </View>
    {drawTimes(3, () => (
      <WeekEmployeeCardBone />
    ))}
  </HrmSkeletonPulse>
);

/**
 * `list` already pads both sides by 16. `card` sets its horizontal margin to 0, since any margin
 * there would indent the cards further than the section headings.
 */
const styles = StyleSheet.create({
  list: { paddingHorizontal: 16, paddingTop: 12 },
  section: { marginBottom: 10 },
  card: { marginHorizontal: 0 },
  bars: { flex: 1, gap: 6 },
  days: { flexDirection: 'row', marginBottom: 10 },
  day: { flex: 1, alignItems: 'center', gap: 4 },
  cells: { flexDirection: 'row', gap: 4, marginTop: 12 },
});
