/*
 * Draws a line one unit high; `style` comes last, so callers can inset or recolour it.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { PT } from '@/theme/PT';

export const Divider = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <View style={[{ height: 1, backgroundColor: PT.color.divider }, style]} />
);
