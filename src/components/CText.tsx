import type { Ref } from 'react';
import { Text, type TextProps } from 'react-native';
import { R } from '@/theme/R';

export const FontSize = {
  micro: 10,
  tiny: 12,
  small: 14,
  medium: 16,
  large: 18,
  'x-large': 20,
  'xx-large': 24,
};

export type TextType =
  | 'light'
  | 'lightItalic'
  | 'regular'
  | 'italic'
  | 'medium'
  | 'semiBold'
  | 'bold'
  | 'contentRegular'
  | 'contentItalic'
  | 'contentBold'
  | 'contentBoldItalic';

/** A name of the scale or a number of points; other names are drawn at 14. */
export type TextSize = keyof typeof FontSize | number | (string & {});
export type LineHeightMode = 'small' | 'medium' | 'large';

/** The one source of fonts for every text and text field. */
export function getConfigsFonts(type?: TextType, size?: TextSize, lineHeight?: LineHeightMode) {
  const named = typeof size === 'string' && Object.hasOwn(FontSize, size);
  const base = named ? FontSize[size as keyof typeof FontSize] : typeof size === 'number' ? size : 0;
  const factor = lineHeight === 'medium' ? 1.3 : 1.5;
  return {
    fontFamily: type && Object.hasOwn(R.fonts, type) ? R.fonts[type] : R.fonts.regular,
    fontSize: base || FontSize.small,
    lineHeight: !base ? undefined : lineHeight === 'small' ? base + (named ? 2 : 0) : base * factor,
  };
}

export type CTextProps = TextProps & {
  ref?: Ref<Text>;
  type?: TextType;
  size?: TextSize;
  lineHeight?: LineHeightMode;
  color?: string;
};

export function CText({
  type = 'regular',
  size = 'medium',
  lineHeight = 'small',
  color = R.colors.textDefault,
  style,
  ...rest
}: CTextProps) {
  return (
    <Text allowFontScaling={false} {...rest} style={[getConfigsFonts(type, size, lineHeight), { color }, style]} />
  );
}
