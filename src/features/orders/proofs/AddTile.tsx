/*
 * Draws the dashed button that adds a photo, with an icon and a label. The caller's `size` sets
 * more than the box: the height picks the icon and text sizes, and a width of '100%' puts icon and
 * label side by side. `isAdding` swaps the icon for a spinner and reports the button as busy, but
 * only `disabled` is passed on to stop taps.
 */
import Ionicons from '@expo/vector-icons/Ionicons';
import type { ComponentProps } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';

const { colors } = R;

type Props = {
  icon: ComponentProps<typeof Ionicons>['name'];
  label: string;
  size: { width: number | '100%'; height: number };
  onPress: () => void;
  disabled?: boolean;
  /** A photo is still missing. */
  danger?: boolean;
  /** A photo is being added. */
  isAdding?: boolean;
  radius?: number;
};

export function AddTile({ icon, label, size, onPress, disabled, danger = false, isAdding = false, radius = 6 }: Props) {
  // A tile 104 high gets an icon of 26 and text of 12; one 84 high gets 22 and 11.
  const isLarge = size.height > 90;
  const iconSize = isLarge ? 26 : 22;
  return (
    <CTouchable
      accessibilityRole="button"
      accessibilityLabel={label}
      accessibilityState={{ disabled, busy: isAdding }}
      disabled={disabled}
      onPress={onPress}
      style={[
        styles.tile,
        size,
        { borderRadius: radius },
        size.width === '100%' && styles.wide,
        danger && styles.danger,
        disabled && styles.disabled,
      ]}
    >
      {isAdding ? (
        <ActivityIndicator size={iconSize} color={colors.primary} />
      ) : (
        <Ionicons name={icon} size={iconSize} color={colors.primary} />
      )}
      <CText size={isLarge ? 12 : 11} color={colors.primaryStrong} style={styles.label}>
        {label}
      </CText>
    </CTouchable>
  );
}

/**
 * `wide`, `danger` and `disabled` follow `tile` in the style array and so override it: `wide`
 * widens the gap from 4 to 6, and `danger` replaces the border colour.
 */
const styles = StyleSheet.create({
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.primary,
    backgroundColor: colors.primary20,
  },
  wide: { flexDirection: 'row', gap: 6 },
  danger: { borderColor: colors.red },
  disabled: { opacity: 0.5 },
  label: { textAlign: 'center' },
});
