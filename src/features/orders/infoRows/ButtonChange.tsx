/*
 * Draws the text button that changes or chooses a value in an information row. Without a title it
 * shows the default word with an icon, and with one it shows the title alone, larger and in a
 * taller button.
 */
import { StyleSheet } from 'react-native';
import { CIcon } from '@/components/CIcon';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';

const { colors, images, values } = R;

type Props = {
  /** In place of "Thay đổi" and its icon. */
  title?: string;
  disabled?: boolean;
  onPress?: () => void;
  /** For screen readers: also says what is changed, as in "Thay đổi khách hàng". */
  accessibilityLabel?: string;
};

export function ButtonChange({ title, disabled = false, onPress, accessibilityLabel }: Props) {
  // The text and the icon share this colour, so both turn grey-blue when the button is disabled.
  const color = disabled ? colors.darkBlue32 : colors.primary;
  return (
    <CTouchable
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      accessibilityState={{ disabled }}
      disabled={disabled}
      onPress={onPress}
      hitSlop={{ top: 6, bottom: 6, left: 8, right: 8 }}
      style={[styles.button, !!title && styles.titled]}
    >
      <CText type="medium" size={title ? 'medium' : 'small'} color={color}>
        {title ?? 'Thay đổi'}
      </CText>
      {!title && <CIcon source={images.icChange} size={18} tintColor={color} />}
    </CTouchable>
  );
}

/**
 * The 36 points of height and the touch margins of 6 above and below make a target at least 48
 * high. `titled` comes later in the style list, so its height replaces this one.
 */
const styles = StyleSheet.create({
  button: { minHeight: 36, flexDirection: 'row', alignItems: 'center', gap: values.paddingMicro },
  titled: { minHeight: values.buttonHeight },
});
