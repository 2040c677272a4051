/*
 * Draws the placeholders that stand in for the list and the calendar while they load. Both are a
 * pulsing column of bones with a caption, and they share the card and column styles so that their
 * margins agree.
 */
import { StyleSheet, View } from 'react-native';
import { drawTimes, HrmBone, HrmBoneCircle, HrmSkeletonPulse, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { RC } from '@/features/recruitment/kit/recruitLook';

const Caption = ({ children }: { children: string }) => (
  <Text size={13} color={RC.grey.g600} style={hrmLayout.textCenter}>
    {children}
  </Text>
);

export const ListSkeleton = () => (
  <HrmSkeletonPulse style={styles.column}>
    {drawTimes(3, () => (
      <View style={styles.card}>
        <HrmBoneCircle size={40} />
        <View style={styles.bars}>
          <HrmBone height={12} width="45%" />
          <HrmBone height={12} width="65%" />
          <HrmBone height={12} width="85%" />
        </View>
      </View>
    ))}
    <Caption>Đang tải buổi phỏng vấn…</Caption>
  </HrmSkeletonPulse>
);

/**
 * The strip has seven equal cells in a row. Below it come two groups, the first with two blocks
 * and the second with one. These block counts also serve as React keys, so they must stay
 * different from each other.
 */
export const CalendarSkeleton = () => (
  <HrmSkeletonPulse style={styles.column}>
    <View style={[styles.card, styles.strip]}>
      {drawTimes(7, () => (
        <HrmBone height={52} radius={10} style={hrmLayout.fill} />
      ))}
    </View>
    {[2, 1].map((blocks) => (
      <View key={blocks} style={hrmLayout.stack}>
        <HrmBone height={14} width="40%" />
        {drawTimes(blocks, () => (
          <HrmBone height={88} radius={12} />
        ))}
      </View>
    ))}
    <Caption>Đang tải lịch phỏng vấn…</Caption>
  </HrmSkeletonPulse>
);

/**
 * `strip` is applied after `card` in the calendar, so its gap of 6 replaces the card's 10.
 */
const styles = StyleSheet.create({
  column: { gap: 12, paddingHorizontal: 16 },
  card: { flexDirection: 'row', gap: 10, padding: 12, borderRadius: 12, backgroundColor: RC.bg.paper },
  strip: { gap: 6 },
  bars: { flex: 1, gap: 8 },
});
