/*
 * Shows a full-color button in a padded row, with either its label or, during a request, a
 * spinner. Both states share one fixed height, so the swap doesn't move the layout.
 */
import { ActivityIndicator, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { CText, type CTextProps } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';

const { colors, values } = R;

type Props = {
  title?: string;
  onPress?: () => void;
  /**
   * Blocks presses like `disabled`, but without dimming the button.
   */
  isRequesting?: boolean;
  disabled?: boolean;
  /**
   * For the button itself, while `style` is for the row around it. The dimming of a disabled
   * button comes later and wins over an opacity given here.
   */
  buttonStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  /** Its `fontSize` also sizes the spinner; `type` is the font of the label. */
  textStyle?: StyleProp<TextStyle & { type?: CTextProps['type'] }>;
};

/** The main button at the bottom of a screen. */
export default function FooterButton({
  title,
  onPress,
  isRequesting = false,
  disabled = false,
  buttonStyle,
  style,
  textStyle,
}: Props) {
  // Splits the font off from the real text styles: [{ fontSize: 16 }, { type: 'medium' }] gives
  // the type 'medium' and the text { fontSize: 16 }. Without a `textStyle` there is nothing to
  // flatten, hence the empty object.
  const { type, ...text } = (StyleSheet.flatten(textStyle) ?? {}) as TextStyle & Pick<CTextProps, 'type'>;
  // An empty title also gets the default. The label stays the accessible name while the spinner
  // replaces the text.
  const label = title || 'Xác nhận';
  return (
    <View style={[styles.row, style]}>
      <CTouchable
        accessibilityRole="button"
        accessibilityLabel={label}
        accessibilityState={{ disabled, busy: isRequesting }}
        disabled={disabled || isRequesting}
        onPress={onPress}
        style={[styles.button, buttonStyle, disabled && styles.disabled]}
      >
        {isRequesting ? (
          <ActivityIndicator size={text.fontSize ?? 14} color={colors.white()} />
        ) : (
          <CText numberOfLines={1} type={type} size={text.fontSize ?? 'medium'} color={colors.white()} style={text}>
            {label}
          </CText>
        )}
      </CTouchable>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { padding: values.padding, backgroundColor: colors.white() },
  button: {
    height: values.buttonHeight,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: values.borderRadiusLarge,
    backgroundColor: colors.P_main,
  },
  disabled: { opacity: 0.5 },
});
