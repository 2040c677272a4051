/*
 * Draws the small, light title above the value of an information row; a given `style` comes last
 * and so overrides the default margin.
 */
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { CText } from '@/components/CText';
import { R } from '@/theme/R';

type Props = { title: string; style?: StyleProp<TextStyle> };

export const InfoItemTitle = ({ title, style }: Props) => (
  <CText type="light" size="small" color={R.colors.darkBlue64} style={[styles.title, style]}>
    {title}
  </CText>
);

const styles = StyleSheet.create({ title: { marginBottom: R.values.paddingMicro } });
