import { StyleSheet, Text as SystemText, type TextProps } from 'react-native';
import { R } from '@/theme/R';

/** The kit's texts in the app's font. A phone would draw another weight of a font file by smearing it. */
export function Text({ style, ...text }: TextProps) {
  const { fontWeight, ...look } = StyleSheet.flatten(style) ?? {};
  const fontFamily = fontWeight === '700' ? R.fonts.bold : fontWeight === '600' ? R.fonts.semiBold : R.fonts.regular;
  return <SystemText {...text} style={{ fontFamily, ...look }} />;
}
