/*
 * Draws a short label on a rounded background, optionally led by a dot, an icon or both, all in
 * the same `color`.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { Sign, type SignOf } from './Sign';

type Props = {
  /**
   * Rendered without a condition, so a count of 0 is shown.
   */
  text: string | number;
  color: string;
  bg: string;
  icon?: SignOf;
  dot?: boolean;
  /**
   * Font size of the text. The icon is one larger, so 12 by default, while the dot stays at 6.
   */
  size?: number;
};

/** A short text or a count on a rounded background. */
export const Pill = ({ text, color, bg, icon, dot, size = 11 }: Props) => (
  <View style={[styles.pill, { backgroundColor: bg }]}>
    {dot && <View style={[styles.dot, { backgroundColor: color }]} />}
    {icon && <Sign icon={icon} size={size + 1} color={color} />}
    <Text size={size} weight="bold" color={color} style={styles.text}>
      {text}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    alignSelf: 'center',
    flexShrink: 1,
    gap: 4,
    minWidth: 20,
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 999,
  },
  dot: { width: 6, height: 6, borderRadius: 3 },
  text: { flexShrink: 1, textAlign: 'center' },
});
