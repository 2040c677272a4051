/*
 * Draws a pressable button whose look is layered: base, size, variant, then width, flex, the idle
 * look and last the caller's style, so later entries win. Loading and disabled collapse into one
 * idle state, which blocks presses, greys the background and sets the colour of the title or
 * spinner.
 */
import {
  ActivityIndicator,
  type GestureResponderEvent,
  type Insets,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';

const { colors, values } = R;

export type CButtonVariant = 'primary' | 'secondary' | 'danger' | 'outline' | 'ghost';
type CButtonSize = 'small' | 'medium' | 'large';

type Props = {
  title?: string;
  variant?: CButtonVariant;
  size?: CButtonSize;
  onPress?: (event: GestureResponderEvent) => void;
  /** Shows a spinner in place of the title and ignores taps. */
  loading?: boolean;
  disabled?: boolean;
  /** The button's share of its row. */
  flex?: number;
  fullWidth?: boolean;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  /** Enlarges the touch area of a button that is too low to hit with a thumb. */
  hitSlop?: Insets;
  accessibilityLabel?: string;
  testID?: string;
};

const textColor: Record<CButtonVariant, string> = {
  primary: colors.white(),
  secondary: colors.darkBlue64,
  danger: colors.white(),
  outline: colors.primary,
  ghost: colors.primary,
};

/**
 * The default of `hitSlop` reads `size`, so `size` must stay before it in the list. A small button
 * is 36 high, and 6 above plus 6 below give 48 to touch, the height of a medium one.
 */
export function CButton({
  title,
  variant = 'primary',
  size = 'medium',
  onPress,
  loading = false,
  disabled = false,
  flex,
  fullWidth,
  style,
  textStyle,
  hitSlop = size === 'small' ? { top: 6, bottom: 6 } : undefined,
  accessibilityLabel,
  testID,
}: Props) {
  // Both states block presses, but only loading is announced as busy and hides the title.
  const idle = disabled || loading;
  const color = idle ? colors.darkBlue32 : (textColor[variant] ?? colors.white());
  return (
    <CTouchable
      testID={testID}
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel ?? title}
      accessibilityState={{ disabled: idle, busy: loading }}
      hitSlop={hitSlop}
      disabled={idle}
      onPress={onPress}
      style={[
        styles.base,
        sizes[size],
        variants[variant],
        fullWidth && styles.fullWidth,
        flex !== undefined && { flex },
        idle && styles.idle,
        style,
      ]}
    >
      {loading ? (
        <ActivityIndicator size="small" color={color} />
      ) : (
        <CText
          type="medium"
          size={sizes[size] ? size : 'medium'}
          color={color}
          numberOfLines={2}
          style={[styles.title, textStyle]}
        >
          {title}
        </CText>
      )}
    </CTouchable>
  );
}

/**
 * `idle` sets no border, so an outline button keeps its own while greyed.
 */
const styles = StyleSheet.create({
  base: { borderRadius: values.borderRadius, alignItems: 'center', justifyContent: 'center' },
  fullWidth: { width: '100%' },
  idle: { backgroundColor: colors.darkBlue08, opacity: 0.6 },
  title: { textAlign: 'center' },
});

/**
 * These keys are also names in `FontSize`, so the titles are drawn at 14, 16 and 18. A name
 * missing here gets no height, and its title falls back to medium.
 */
const sizes = StyleSheet.create({
  small: { height: 36, paddingHorizontal: values.paddingSmall },
  medium: { height: 48, paddingHorizontal: values.padding },
  large: { height: 56, paddingHorizontal: values.paddingBig },
});

const variants = StyleSheet.create({
  primary: { backgroundColor: colors.primary },
  secondary: { backgroundColor: colors.darkBlue08 },
  danger: { backgroundColor: colors.red },
  outline: { backgroundColor: colors.transparent, borderWidth: 1, borderColor: colors.primary },
  ghost: { backgroundColor: colors.transparent },
});
