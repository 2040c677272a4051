/*
 * Draws a text input in a rounded pill with one button at its right end. With a text and
 * showClearButton, that button clears; in all other cases it searches. The component keeps no text
 * of its own: value comes from the parent, which also has to react to onClear. Focus passes
 * through useFocusFlag, which receives the caller's handlers and returns the listeners for the
 * input, and the resulting flag colours the border.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { CIcon } from '@/components/CIcon';
import { CInput, type CInputProps } from '@/components/CInput';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';
import { pixelPerfect } from '@/theme/pixelPerfect';
import { useFocusFlag } from '@/hooks/useFocusFlag';

const { colors, images, values } = R;
/**
 * The height of the input. The pill adds 2 for its borders of 1 above and below, and its radius is
 * half of the sum: with 40 here, the pill is 42 high with a radius of 21.
 */
const HEIGHT = pixelPerfect(40);

type Props = Omit<CInputProps, 'style'> & {
  /** With a text, a clear button takes the place of the search icon. */
  showClearButton?: boolean;
  /**
   * The button only calls this. The text disappears when the parent passes an empty value.
   */
  onClear?: () => void;
  /**
   * Without it, the search icon is black and can't be pressed, and accessibility doesn't treat it
   * as a button.
   */
  onPressSearch?: () => void;
  /**
   * Stops touches for the whole pill, including the button, but dims only the input.
   */
  isDisable?: boolean;
  /**
   * Goes to the outermost row, whereas style goes to the pill and inputStyle to the input. A
   * border colour in style also replaces the focus colour, because it is applied later.
   */
  containerStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  inputStyle?: CInputProps['style'];
};

/**
 * In the input, rest is spread first, so callers can't turn on secureTextEntry or set onPress.
 * While the value is empty, type falls back to regular, whatever the caller chose.
 */
export default function SearchBar({
  value,
  showClearButton = false,
  onClear,
  onPressSearch,
  isDisable = false,
  onFocus,
  onBlur,
  containerStyle,
  style,
  inputStyle,
  type = 'regular',
  color = colors.black(),
  size = 'small',
  lineHeight = 'medium',
  ...rest
}: Props) {
  const { focused, listeners } = useFocusFlag(onFocus, onBlur);
  return (
    <View style={[styles.row, containerStyle]}>
      <View style={[styles.wrapper, isDisable && styles.untouchable]}>
        <View style={[styles.pill, focused && styles.focused, style]}>
          <CInput
            {...rest}
            secureTextEntry={false}
            onPress={undefined}
            value={value}
            type={value ? type : 'regular'}
            color={color}
            size={size}
            lineHeight={lineHeight}
            {...listeners}
            style={[styles.input, isDisable && styles.dimmed, inputStyle]}
          />
          {value && showClearButton ? (
            <CTouchable
              accessibilityRole="button"
              accessibilityLabel="Xóa nội dung tìm kiếm"
              onPress={onClear}
              style={styles.button}
            >
              <CIcon source={images.IC_CLOSE_WITH_BG} />
            </CTouchable>
          ) : (
            <CTouchable
              accessible={!!onPressSearch}
              accessibilityRole="button"
              accessibilityLabel="Tìm kiếm"
              disabled={!onPressSearch}
              onPress={onPressSearch}
              style={styles.button}
            >
              <CIcon source={images.IC_SEARCH} tintColor={onPressSearch ? colors.primary : colors.black()} />
            </CTouchable>
          )}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  wrapper: { flex: 1 },
  untouchable: { pointerEvents: 'none' },
  pill: {
    height: HEIGHT + 2,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: values.padding,
    borderRadius: HEIGHT / 2 + 1,
    borderWidth: 1,
    borderColor: colors.darkBlue64,
    backgroundColor: colors.white(),
  },
  focused: { borderColor: colors.primary },
  input: { flex: 1, height: HEIGHT },
  dimmed: { opacity: 0.5 },
  // Larger than the pill is high, for the thumb.
  button: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
});
