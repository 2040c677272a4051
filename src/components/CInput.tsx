import type { Ref } from 'react';
import { PixelRatio, type StyleProp, StyleSheet, TextInput, type TextInputProps, type TextStyle } from 'react-native';
import { getConfigsFonts, type LineHeightMode, type TextSize, type TextType } from '@/components/CText';
import { R } from '@/theme/R';
import { useFocusFlag } from '@/hooks/useFocusFlag';

export type CInputProps = TextInputProps & {
  ref?: Ref<TextInput>;
  type?: TextType;
  size?: TextSize;
  lineHeight?: LineHeightMode;
  color?: string;
  /** Overrides all other styles while the field has the focus. */
  focusStyle?: StyleProp<TextStyle>;
};

export function CInput({
  ref,
  multiline = false,
  placeholderTextColor = R.colors.gray(),
  type = 'regular',
  size = 'medium',
  lineHeight = 'medium',
  color = R.colors.black(),
  style,
  focusStyle,
  onFocus,
  onBlur,
  ...rest
}: CInputProps) {
  const { focused, listeners } = useFocusFlag(onFocus, onBlur);
  const fonts = getConfigsFonts(type, size, lineHeight);
  return (
    <TextInput
      autoCorrect={false}
      autoCapitalize="none"
      textAlignVertical={multiline ? 'top' : 'center'}
      scrollEnabled={multiline ? undefined : false}
      underlineColorAndroid="transparent"
      {...rest}
      multiline={multiline}
      placeholderTextColor={placeholderTextColor}
      {...listeners}
      ref={ref}
      style={[
        styles.plain,
        { color },
        fonts,
        !multiline && oneLine(fonts.lineHeight, rest.allowFontScaling),
        style,
        focused && focusStyle,
      ]}
    />
  );
}

/** One line high, also where the phone's font-size setting makes the line taller. */
function oneLine(height?: number, allowFontScaling = true) {
  const scale = allowFontScaling ? PixelRatio.getFontScale() : 1;
  return { height, minHeight: height && scale > 1 ? height * scale : undefined };
}

// This must be a style sheet: in a browser, inline styles would override those of the caller's sheet.
const styles = StyleSheet.create({
  plain: { padding: 0, margin: 0, fontWeight: 'normal', outlineWidth: 0, outlineStyle: 'solid' },
});
