import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { type HrmColorRole, hrmColor } from '@/theme/hrmPalette';
import { R } from '@/theme/R';
import { hrmFontScaleCap } from './hrmFontScaleCap';
import { useNarrow } from './useNarrow';

const FONT = {
  regular: R.fonts.regular,
  medium: R.fonts.medium,
  semibold: R.fonts.semiBold,
  bold: R.fonts.bold,
};

export type TextLook = {
  size?: number;
  /** The size on windows narrower than 400. */
  narrowSize?: number;
  weight?: keyof typeof FONT;
  /** A role of the palette or any colour. */
  color?: HrmColorRole | (string & {});
  maxFontSizeMultiplier?: number | null;
  style?: StyleProp<TextStyle>;
};

/** What `Text` and `TextInput` have in common. `style` overrides the other properties. */
export function useTextLook({ size, narrowSize, weight, color, style, maxFontSizeMultiplier }: TextLook) {
  const narrow = useNarrow();
  const own = StyleSheet.flatten(style) ?? {};
  const fontSize = narrow ? (narrowSize ?? size) : size;
  return {
    fontSize: own.fontSize ?? fontSize,
    maxFontSizeMultiplier: maxFontSizeMultiplier ?? hrmFontScaleCap(size, narrowSize, own.fontSize),
    style: {
      includeFontPadding: false,
      ...(weight && { fontFamily: FONT[weight] }),
      ...(fontSize && { fontSize }),
      ...(color && { color: hrmColor(color) }),
      ...own,
    } satisfies TextStyle,
  };
}
