/*
 * Draws a footer button with an icon and a label, in a filled or an outlined red form, and leaves
 * the work and the busy state to its caller.
 */
import { ActivityIndicator, StyleSheet } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { HrmIcon, type HrmIconName } from '@/components/hrm';
import { R } from '@/theme/R';

const { colors, values } = R;

/**
 * While isBusy is set, presses are blocked and a spinner replaces the icon. The label stays, so
 * the button can still be recognised.
 */
type Props = { icon: HrmIconName; label: string; isDanger?: boolean; isBusy?: boolean; onPress: () => void };

/** A button of the overview's footer. */
export function HandoverAction({ icon, label, isDanger = false, isBusy = false, onPress }: Props) {
  // One colour serves the spinner, the icon and the label. It must contrast with the background
  // chosen in the styles: white on the primary colour, red on white.
  const color = isDanger ? colors.red : colors.white();
  return (
    <CTouchable
      accessibilityRole="button"
      accessibilityLabel={label}
      accessibilityState={{ disabled: isBusy, busy: isBusy }}
      disabled={isBusy}
      onPress={onPress}
      style={[styles.button, isDanger && styles.danger]}
    >
      {isBusy ? <ActivityIndicator color={color} /> : <HrmIcon name={icon} size={20} color={color} />}
      <CText type="medium" color={color}>
        {label}
      </CText>
    </CTouchable>
  );
}

/**
 * danger comes after button in the style list, so its white background wins over the primary
 * colour, while height and layout are kept.
 */
const styles = StyleSheet.create({
  button: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderRadius: values.borderRadiusLarge,
    backgroundColor: colors.primary,
  },
  danger: { borderWidth: 1, borderColor: colors.red, backgroundColor: colors.white() },
});
