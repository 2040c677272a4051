/*
 * Draws a 36 by 36 touchable with an icon in its centre. `disabled` has three effects: it blocks
 * the press, is announced to screen readers and fades the button to 40% opacity.
 */
import { type GestureResponderEvent, StyleSheet } from 'react-native';
import { CIcon, type CIconProps } from '@/components/CIcon';
import { CTouchable } from '@/components/CTouchable';

type Props = {
  icon: CIconProps['source'];
  /** The icon says nothing to a screen reader. */
  accessibilityLabel: string;
  onPress: (event: GestureResponderEvent) => void;
  disabled?: boolean;
};

/**
 * The `hitSlop` of 8 lets touches up to 8 points outside count, so 36 becomes up to 52 each way
 * without moving the neighbours.
 */
export const ActionButton = ({ icon, accessibilityLabel, onPress, disabled = false }: Props) => (
  <CTouchable
    accessibilityRole="button"
    accessibilityLabel={accessibilityLabel}
    accessibilityState={{ disabled }}
    disabled={disabled}
    hitSlop={8}
    onPress={onPress}
    style={[styles.button, disabled && styles.disabled]}
  >
    <CIcon source={icon} size={28} />
  </CTouchable>
);

const styles = StyleSheet.create({
  button: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center' },
  disabled: { opacity: 0.4 },
});
