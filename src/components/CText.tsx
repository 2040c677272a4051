import type { Ref } from 'react';
import { StyleSheet, Text, type TextProps, type TextStyle } from 'react-native';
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

/** A name from `FontSize` or a number of points. Unknown names are drawn at 14. */
export type TextSize = keyof typeof FontSize | number | (string & {});
export type LineHeightMode = 'small' | 'medium' | 'large';

/** The font styles that `CText`, `CInput` and `VMAuthInput` share. */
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

/** Styles that make the text's box visible or fix its height: such a box must not grow. */
const OWN_BOX = [
  'backgroundColor',
  'borderWidth',
  'borderLeftWidth',
  'borderRightWidth',
  'borderTopWidth',
  'borderBottomWidth',
  'height',
  'minHeight',
  'maxHeight',
  'overflow',
] as const;

/**
 * Diacritics such as those of "Ẩ" and "ỵ" reach beyond their line, and phones and browsers clip a text at its box,
 * which turns "Ẩn" into "Ân". So padding makes the box larger, and smaller margins keep the layout as it is.
 */
export function roomForMarks(fontSize: number, numberOfLines = 0, box: TextStyle = {}): TextStyle | undefined {
  if (OWN_BOX.some((key) => box[key] !== undefined)) return;
  const above = Math.ceil(fontSize / 4);
  // In browsers, more padding would show the top of the next, cut-off line. Lines that are far apart need none.
  const isWide = (box.lineHeight ?? 0) > fontSize * 1.35;
  const below = numberOfLines <= 1 ? above : isWide ? 0 : 2;
  const { margin = 0, marginVertical = margin, marginTop = marginVertical, marginBottom = marginVertical } = box;
  const { padding = 0, paddingVertical = padding, paddingTop = paddingVertical, paddingBottom = paddingVertical } = box;
  if (![marginTop, marginBottom, paddingTop, paddingBottom].every(Number.isFinite)) return;
  return {
    marginTop: Number(marginTop) - above,
    paddingTop: Number(paddingTop) + above,
    marginBottom: Number(marginBottom) - below,
    paddingBottom: Number(paddingBottom) + below,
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
  const fonts = getConfigsFonts(type, size, lineHeight);
  const room = roomForMarks(fonts.fontSize, rest.numberOfLines, StyleSheet.flatten(style));
  return <Text allowFontScaling={false} {...rest} style={[fonts, { color }, style, room]} />;
}
