/*
 * Draws a pressable button whose colours come from a tone and whose measures come from a size
 * table. The variant decides where the tone's main colour goes: into the fill, into the border or,
 * thinned, into a tinted background. While loading, a spinner stands in for icons and text, and
 * presses are blocked as on a disabled button.
 */
import type { ReactNode } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { PT } from '@/theme/PT';
import { Text } from './Text';
import { softTint, type Tone, toneOf } from './tones';

/**
 * The height is applied as a minimum, so a text that wraps makes the button taller instead of
 * being cut off.
 */
const SIZES = {
  sm: { height: 36, inset: 12, fontSize: 13 },
  md: { height: 44, inset: 16, fontSize: 14 },
  lg: { height: 52, inset: 22, fontSize: 15 },
};

type Props = {
  /**
   * A plain string, because it is the accessibility label as well: the button keeps its name while
   * the spinner hides the text.
   */
  children?: string;
  variant?: 'contained' | 'outlined' | 'soft';
  color?: Tone;
  size?: keyof typeof SIZES;
  loading?: boolean;
  disabled?: boolean;
  fullWidth?: boolean;
  startIcon?: ReactNode;
  endIcon?: ReactNode;
  onPress?: () => void;
  testID?: string;
};

export function Button({
  children,
  variant = 'contained',
  color = 'primary',
  size = 'md',
  loading = false,
  disabled = false,
  fullWidth = false,
  startIcon,
  endIcon,
  onPress,
  testID,
}: Props) {
  // Button has no grey: 'default' or an unknown name gets the primary colours.
  const { main, dark } = toneOf(color, 'primary');
  // The touch area is brought up to a height of 48. An sm button of 36 gets (48 - 36) / 2 = 6 on
  // each side; lg with 52 would get -2, which Math.max raises to 0.
  const { height, inset, fontSize } = SIZES[size];
  const inactive = disabled || loading;
  // Text and spinner share this colour. On the pale tint of 'soft' it is the tone's dark shade, on
  // the full fill of 'contained' it is white.
  const ink = { contained: '#FFFFFF', outlined: main, soft: dark }[variant];
  return (
    <View style={styles.place}>
      <Pressable
        testID={testID}
        accessibilityRole="button"
        accessibilityLabel={children}
        aria-busy={loading}
        disabled={inactive}
        hitSlop={Math.max(0, (48 - height) / 2)}
        onPress={onPress}
        style={[
          styles.button,
          { minHeight: height, paddingHorizontal: inset },
          fullWidth && styles.fullWidth,
          variant === 'contained' && { backgroundColor: main },
          variant === 'outlined' && { borderWidth: 1.5, borderColor: main },
          variant === 'soft' && { backgroundColor: softTint(main) },
          inactive && styles.inactive,
        ]}
      >
        {loading ? (
          <ActivityIndicator size="small" color={ink} />
        ) : (
          <>
            {startIcon}
            <Text style={[styles.label, { fontSize, color: ink }]}>{children}</Text>
            {endIcon}
          </>
        )}
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  // In a column, as wide as its text instead of stretched. A row still decides where the button stands.
  place: { flexDirection: 'row', alignItems: 'center' },
  fullWidth: { flex: 1 },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingVertical: 4,
    borderRadius: PT.radius.sm,
  },
  inactive: { opacity: 0.48 },
  label: { flexShrink: 1, fontWeight: '700', textAlign: 'center' },
});
