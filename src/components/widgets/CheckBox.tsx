/*
 * Draws a square checkbox whose look follows `checked` alone. A press goes straight to `onChange`
 * with the touch event, not with the new value, so a caller must work that out from the value it
 * passed in.
 */
import { type GestureResponderEvent, StyleSheet } from 'react-native';
import { CIcon } from '@/components/CIcon';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';

const { colors, images } = R;

type Props = {
  checked?: boolean;
  size?: number;
  onChange?: (event: GestureResponderEvent) => void;
  color?: string;
  disabled?: boolean;
  accessibilityLabel?: string;
  testID?: string;
};

/** Keeps no state of its own: the caller flips `checked` in `onChange`. */
export function CheckBox({
  checked = false,
  size = 12,
  onChange,
  color = colors.primary,
  disabled,
  accessibilityLabel = 'Chọn',
  testID,
}: Props) {
  // The touch area is widened to 48 where the box is smaller: size 12 gives a side of 16 and 16
  // more on each edge. From a side of 28 up, the minimum of 10 applies.
  const side = size + 4;
  return (
    <CTouchable
      testID={testID}
      accessibilityRole="checkbox"
      accessibilityLabel={accessibilityLabel}
      accessibilityState={{ checked, disabled }}
      activeOpacity={0.8}
      hitSlop={Math.max(10, (48 - side) / 2)}
      disabled={disabled}
      onPress={onChange}
      style={[styles.box, { width: side, height: side }, checked ? { backgroundColor: color } : styles.empty]}
    >
      <CIcon source={images.IC_CHECK} size={size - 2} tintColor={colors.white()} />
    </CTouchable>
  );
}

/**
 * The tick is white in both states, so it disappears against the white empty box.
 */
const styles = StyleSheet.create({
  box: { borderRadius: 4, alignItems: 'center', justifyContent: 'center', zIndex: 1 },
  empty: { backgroundColor: colors.white(), borderWidth: 1, borderColor: colors.darkBlue64 },
});
