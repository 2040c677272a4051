/*
 * Shows the current restaurant as a button that opens a modal list of all of them. Whether the
 * list is open is the only state here; the choice goes to the caller and comes back as
 * `restaurant`. The back action, a tap on the backdrop and a choice all close the list.
 */
import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ModalWindow } from '@/components/ModalWindow';
import { CIcon } from '@/components/CIcon';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';

const { colors, images, values } = R;

type Restaurant = { id: string | number; name: string };

type Props<T extends Restaurant> = {
  restaurantList: T[];
  /**
   * Matched with the list by `id`. Without one, the button has no name to show and no row is
   * marked.
   */
  restaurant: T | null | undefined;
  /** The caller keeps the selection. */
  onSelect: (restaurant: T) => void;
  /** One line, at most 180 wide. */
  compact?: boolean;
};

export function RestaurantDropdownModal<T extends Restaurant>({
  restaurantList,
  restaurant,
  onSelect,
  compact = false,
}: Props<T>) {
  const [open, setOpen] = useState(false);
  const { top, bottom } = useSafeAreaInsets();
  // Keeps 48 free between the card and the safe area at both ends. For a height of 800 with insets
  // of 24 and 16, the card starts at 72 and is at most 664 high, so it ends by 736, which is 48
  // above the lower inset at 784. Longer lists scroll. Both hooks run on each render, open or not,
  // so the place follows a rotation.
  const place = { top: top + 48, maxHeight: useWindowDimensions().height - top - bottom - 96 };
  const close = () => setOpen(false);
  return (
    <>
      <CTouchable
        testID="RestaurantDropdownModal#button"
        accessibilityRole="button"
        accessibilityLabel={`Nhà hàng: ${restaurant?.name ?? ''}. Đổi nhà hàng`}
        activeOpacity={0.7}
        hitSlop={14}
        style={[styles.button, compact && styles.compact]}
        onPress={() => setOpen(true)}
      >
        <CText size="small" numberOfLines={compact ? 1 : undefined} style={styles.name}>
          {restaurant?.name}
        </CText>
        <CIcon source={images.icAngleDown} size={20} />
      </CTouchable>
      <ModalWindow visible={open} transparent animationType="fade" statusBarTranslucent onRequestClose={close}>
        <Pressable
          testID="RestaurantDropdownModal#backdrop"
          accessibilityLabel="Đóng"
          style={styles.backdrop}
          onPress={close}
        />
        <ScrollView style={[styles.card, place]} contentContainerStyle={styles.rows}>
          {restaurantList.map((item, index) => {
            // A strict comparison, so the types of the ids must agree as well. The chosen row can
            // still be pressed and reports its restaurant again.
            const selected = item.id === restaurant?.id;
            return (
              <CTouchable
                key={item.id || index}
                accessibilityRole="menuitem"
                accessibilityState={{ selected }}
                style={[styles.row, selected && styles.selected]}
                onPress={() => {
                  // Reports before closing: if the caller's function throws, the list stays open.
                  onSelect(item);
                  close();
                }}
              >
                <CText color={selected ? colors.black() : colors.darkBlue32}>{item.name}</CText>
              </CTouchable>
            );
          })}
        </ScrollView>
      </ModalWindow>
    </>
  );
}

/**
 * `name` may shrink so that a long name leaves room for the arrow. The backdrop fills the modal
 * and is drawn before the card, which therefore lies on top and gets the taps within its area. The
 * card is placed from the right edge and takes its `top` and `maxHeight` from the component, since
 * these depend on the screen.
 */
const styles = StyleSheet.create({
  button: { flexDirection: 'row', alignItems: 'center' },
  compact: { flexShrink: 1, maxWidth: 180 },
  name: { flexShrink: 1 },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.5)' },
  card: {
    position: 'absolute',
    right: values.padding,
    minWidth: 200,
    maxWidth: 300,
    borderRadius: values.borderRadiusLarge,
    backgroundColor: colors.white(),
    boxShadow: '0 4px 16px rgba(0, 0, 0, 0.2)',
  },
  rows: { paddingVertical: values.paddingSmall },
  row: { minHeight: 48, justifyContent: 'center', paddingHorizontal: values.padding, paddingVertical: 12 },
  selected: { backgroundColor: colors.darkBlue04 },
});
