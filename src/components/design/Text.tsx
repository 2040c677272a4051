import { StyleSheet, Text as SystemText, type TextProps } from 'react-native';
import { R } from '@/theme/R';

/** Text in the app's font, with a file for each weight: phones fake a missing weight by smearing the letters. */
export function Text({ style, ...text }: TextProps) {
  const { fontWeight, ...look } = StyleSheet.flatten(style) ?? {};
  const fontFamily = fontWeight === '700' ? R.fonts.bold : fontWeight === '600' ? R.fonts.semiBold : R.fonts.regular;
  return <SystemText {...text} style={{ fontFamily, ...look }} />;
}
