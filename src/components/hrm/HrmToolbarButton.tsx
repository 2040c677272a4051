/*
 * Draws a compact button with a text and an optional icon, outlined or filled. The shared outlined
 * style comes first, and the primary, pressed and disabled styles are laid over it in that order,
 * so a later one wins. Changing toolbarStyles also changes whatever else uses that export.
 */
import { Pressable, StyleSheet } from 'react-native';
import { hrmPalette } from '@/theme/hrmPalette';
import { TONE_ICON_COLOR } from '@/theme/hrmTones';
import { HrmIcon, type HrmIconName } from './HrmIcon';
import { Text } from './Text';

type Props = {
  label: string;
  icon?: HrmIconName;
  onPress?: () => void;
  variant?: 'outline' | 'primary';
  disabled?: boolean;
};

/** An action in the header of a wide screen. */
export function HrmToolbarButton({ label, icon, onPress, variant = 'outline', disabled = false }: Props) {
  // Switches the fill, the icon and the text together, because on-primary is a colour for content
  // on the primary fill. The hitSlop adds 6 above and below the height of 36, which makes 48 to
  // touch.
  const isPrimary = variant === 'primary';
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      disabled={disabled}
      hitSlop={{ top: 6, bottom: 6 }}
      onPress={onPress}
      style={({ pressed }) => [
        toolbarStyles.button,
        isPrimary && styles.primary,
        pressed && toolbarStyles.pressed,
        disabled && styles.disabled,
      ]}
    >
      {icon && <HrmIcon name={icon} size={16} color={isPrimary ? 'on-primary' : TONE_ICON_COLOR.neutral} />}
      <Text weight="semibold" size={13} color={isPrimary ? 'on-primary' : 'on-surface'} numberOfLines={1}>
        {label}
      </Text>
    </Pressable>
  );
}

/** The outlined look that the header's controls share. */
export const toolbarStyles = StyleSheet.create({
  button: {
    height: 36,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 12,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: hrmPalette['outline-variant'],
    backgroundColor: hrmPalette['surface-container-lowest'],
  },
  pressed: { opacity: 0.8 },
});

/**
 * The border is set as well, or the outline colour of the shared style would stay around the fill.
 */
const styles = StyleSheet.create({
  primary: { borderColor: hrmPalette.primary, backgroundColor: hrmPalette.primary },
  disabled: { opacity: 0.4 },
});
