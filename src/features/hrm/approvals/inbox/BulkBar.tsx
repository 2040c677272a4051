import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { HrmActionBar, Text, useBottomSpace } from '@/components/hrm';
import { tabBarHidden } from '@/components/layout/tabBarMotion';
import { useBackButton } from '@/hooks/useBackButton';
import { hrmPalette } from '@/theme/hrmPalette';
import { type Selection, useSelected } from '@/hooks/useSelection';

/** How much of the list the bar covers, not counting the system's navigation bar. */
export const BULK_BAR_SPACE = 69;

type Props = {
  selection: Selection<string>;
  isBusy: boolean;
  /** The height of the tab bar below. When the tab bar hides, this bar moves down with it. */
  bottom: number;
  /** Also called by the system's back button, which ends the selection instead of leaving the screen. */
  onExit: () => void;
  onReject: () => void;
  onApprove: () => void;
};

/** Buttons for the selected requests. Until one is selected, a hint of the same height stands there: no row moves. */
export function BulkBar({ selection, isBusy, bottom, onExit, onReject, onApprove }: Props) {
  useBackButton(() => {
    onExit();
    return true;
  });
  const count = useSelected(selection).size;
  const paddingBottom = useBottomSpace(12);
  const motion = useAnimatedStyle(() => ({ transform: [{ translateY: tabBarHidden.get() * bottom }] }));
  return (
    <Animated.View style={[styles.place, { paddingBottom: bottom }, motion]}>
      {count > 0 ? (
        <HrmActionBar
          secondary={{ label: 'Từ chối', tone: 'danger', disabled: isBusy, onPress: onReject }}
          primary={{ label: `Duyệt ${count} đơn`, loading: isBusy, onPress: onApprove }}
        />
      ) : (
        <View style={[styles.hint, { paddingBottom }]}>
          <Text size={13} narrowSize={12} color="info-strong" style={styles.text}>
            Chạm vào đơn để chọn · chỉ chọn được các đơn cùng loại để duyệt hàng loạt
          </Text>
        </View>
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  // Filled down to the screen's edge, so that no row shows between this bar and the tab bar.
  place: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    backgroundColor: hrmPalette['surface-container-lowest'],
  },
  hint: {
    minHeight: BULK_BAR_SPACE,
    justifyContent: 'center',
    paddingTop: 12,
    paddingHorizontal: 16,
    backgroundColor: hrmPalette['info-container'],
  },
  text: { textAlign: 'center' },
});
