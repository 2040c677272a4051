/*
 * Draws the remove button shared by the customer and promotion rows. It acts on the first press,
 * so any confirmation is up to the caller.
 */
import { type GestureResponderEvent, StyleSheet } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';

const { colors } = R;

/**
 * The label is required because a screen reader would otherwise have only the "×" to read out.
 */
type Props = { accessibilityLabel: string; onPress: (event: GestureResponderEvent) => void; disabled?: boolean };

/** The round red "×" that takes something off the order. */
export const RemoveButton = ({ accessibilityLabel, onPress, disabled = false }: Props) => (
  <CTouchable
    accessibilityRole="button"
    accessibilityLabel={accessibilityLabel}
    accessibilityState={{ disabled }}
    disabled={disabled}
    hitSlop={10}
    onPress={onPress}
    style={[styles.button, disabled && styles.disabled]}
  >
    <CText type="bold" size="large" color={colors.white()}>
      ×
    </CText>
  </CTouchable>
);

/**
 * The radius is half of 28, which gives a circle. With the touch margin of 10 on each side, the
 * target is 48 by 48. `disabled` comes later in the style list, so its colour replaces the red.
 */
const styles = StyleSheet.create({
  button: {
    width: 28,
    height: 28,
    borderRadius: 14,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.red,
  },
  disabled: { backgroundColor: colors.darkBlue32 },
});
