/*
 * Draws a text input in a bordered box, with an optional icon on its left. One colour, chosen by
 * the focus, serves both the border and the icon. The caller's focus handlers go into
 * useFocusFlag, and the listeners that it returns go to the input, so the flag and the handlers
 * follow the same events.
 */
import type { ImageSource } from 'expo-image';
import type { Ref } from 'react';
import { type StyleProp, StyleSheet, TextInput, type TextInputProps, View, type ViewStyle } from 'react-native';
import { CIcon } from '@/components/CIcon';
import { getConfigsFonts, type TextSize, type TextType } from '@/components/CText';
import { R } from '@/theme/R';
import { useFocusFlag } from '@/hooks/useFocusFlag';

const { colors, values } = R;
/**
 * Shared by the box, the square around the icon, and the line height of the input, so that they
 * change together.
 */
const HEIGHT = 48;

type Props = TextInputProps & {
  /**
   * Ends up on the inner TextInput, not on the box.
   */
  ref?: Ref<TextInput>;
  /**
   * Together with size, this only picks the font family and font size.
   */
  type?: TextType;
  size?: TextSize;
  color?: string;
  /** The box's own styles override these. */
  containerStyle?: StyleProp<ViewStyle>;
  /**
   * With an icon, the left padding of the input drops to 0, since the square around the icon
   * already leaves room.
   */
  leftIcon?: ImageSource | number;
  leftIconStyle?: StyleProp<ViewStyle>;
};

/**
 * What stands before rest in the input, such as autoCorrect, is a default that callers can change.
 * What stands after it, such as the cursor colour, is fixed. The caller's style comes last in its
 * array, so it can override even the font and the text colour.
 */
export function VMAuthInput({
  ref,
  multiline = false,
  placeholderTextColor = colors.darkBlue64,
  type = 'regular',
  size = 'medium',
  color = colors.black(),
  containerStyle,
  style,
  leftIcon,
  leftIconStyle,
  onFocus,
  onBlur,
  ...rest
}: Props) {
  const { focused, listeners } = useFocusFlag(onFocus, onBlur);
  const focusColor = focused ? colors.secondary : colors.darkBlue32;
  const { fontFamily, fontSize } = getConfigsFonts(type, size);
  return (
    <View style={[containerStyle, styles.box, { borderColor: focusColor }]}>
      {leftIcon ? (
        <View style={[styles.icon, leftIconStyle]}>
          <CIcon source={leftIcon} tintColor={focusColor} />
        </View>
      ) : null}
      <TextInput
        autoCorrect={false}
        autoCapitalize="none"
        allowFontScaling={false}
        enablesReturnKeyAutomatically
        underlineColorAndroid="transparent"
        placeholderTextColor={placeholderTextColor}
        {...rest}
        multiline={multiline}
        selectionColor={colors.secondary}
        cursorColor={colors.secondary}
        {...listeners}
        ref={ref}
        style={[
          styles.input,
          { color, fontFamily, fontSize, paddingLeft: leftIcon ? 0 : values.padding },
          !multiline && styles.oneLine,
          style,
        ]}
      />
    </View>
  );
}

/**
 * The zero outline hides the focus ring of browsers, as the border already shows the focus. The
 * zero padding doesn't cancel the paddingLeft set during rendering, because the more specific
 * property wins.
 */
const styles = StyleSheet.create({
  box: {
    height: HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: 1,
    borderRadius: values.borderRadius,
  },
  icon: { width: HEIGHT, height: HEIGHT, alignItems: 'center', justifyContent: 'center' },
  input: {
    flex: 1,
    margin: 0,
    padding: 0,
    outlineWidth: 0,
    outlineStyle: 'solid',
    backgroundColor: colors.transparent,
    textAlignVertical: 'center',
    lineHeight: HEIGHT,
  },
  oneLine: { height: HEIGHT },
});
