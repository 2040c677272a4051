/*
 * Draws a two-part capsule in which the part matching `mode` is a plain view and the other one a
 * button. The component keeps no mode of its own: a tap only calls `onPress`, and the highlight
 * moves once the parent passes the other `mode`. Both parts draw their icon and label through
 * SegmentContent.
 */
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { Pressable, StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { CText } from '@/components/CText';
import { R } from '@/theme/R';

const { colors } = R;

export type OrderViewMode = 'tables' | 'orders';

type Segment = { key: OrderViewMode; label: string; icon: 'table-furniture' | 'receipt-text-outline' };
/**
 * The order here is the order on screen. `onPress` gets no argument, which is enough for two
 * segments because just one of them can be tapped; with a third, the parent couldn't tell which
 * one was meant.
 */
const segments: Segment[] = [
  { key: 'tables', label: 'Bàn', icon: 'table-furniture' },
  { key: 'orders', label: 'Đơn hàng', icon: 'receipt-text-outline' },
];

type Props = { mode: OrderViewMode; onPress: () => void };

/** Switches the orders tab between the orders and the table map. */
export const OrderViewSwitch = ({ mode, onPress }: Props) => (
  <View style={styles.capsule}>
    {segments.map((segment) =>
      segment.key === mode ? (
        <View
          key={segment.key}
          accessible
          accessibilityRole="button"
          accessibilityState={{ selected: true }}
          accessibilityLabel={`Đang xem ${segment.label}`}
          style={[styles.segment, styles.active]}
        >
          <SegmentContent {...segment} isActive />
        </View>
      ) : (
        <OtherSegment key={segment.key} segment={segment} onPress={onPress} />
      ),
    )}
  </View>
);

const SegmentContent = ({ icon, label, isActive = false }: Segment & { isActive?: boolean }) => {
  const color = isActive ? colors.primary : colors.slate500;
  return (
    <>
      <MaterialCommunityIcons name={icon} size={14} color={color} />
      <CText type={isActive ? 'bold' : 'regular'} size="small" color={color} numberOfLines={1}>
        {label}
      </CText>
    </>
  );
};

function OtherSegment({ segment, onPress }: { segment: Segment; onPress: () => void }) {
  // 1 is the resting size. Pressing springs it to 0.94 without overshoot, and letting go springs
  // it back with a slight bounce.
  const scale = useSharedValue(1);
  // Reading the shared value in here makes the style follow the spring without rendering the
  // component again. The style goes on the inner view, so the Pressable around it keeps its size.
  const scaled = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityState={{ selected: false }}
      accessibilityLabel={`Chuyển sang ${segment.label}`}
      hitSlop={{ top: 8, bottom: 8 }}
      onPressIn={() => scale.set(withSpring(0.94, { duration: 120, dampingRatio: 1 }))}
      onPressOut={() => scale.set(withSpring(1, { duration: 250, dampingRatio: 0.7 }))}
      onPress={onPress}
      style={({ pressed }) => pressed && styles.touched}
    >
      <Animated.View style={[styles.segment, scaled]}>
        <SegmentContent {...segment} />
      </Animated.View>
    </Pressable>
  );
}

/**
 * The radii are half the heights: 16 for a segment of 32, and 18 for the capsule, which is 36 high
 * with its padding of 2 on both sides. Change them together.
 */
const styles = StyleSheet.create({
  capsule: {
    flexDirection: 'row',
    marginLeft: 8,
    padding: 2,
    borderRadius: 18,
    backgroundColor: colors.slate300,
  },
  segment: { height: 32, flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 10, borderRadius: 16 },
  active: { backgroundColor: colors.white(), boxShadow: `0 1px 3px ${colors.overlay02}` },
  touched: { opacity: 0.7 },
});
