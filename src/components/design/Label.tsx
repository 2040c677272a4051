/*
 * Draws a small tag that can't be pressed, with an optional dot before its text. As with a chip,
 * the tone's main colour fills the tag or tints it, and the text is white or dark to match.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PT } from '@/theme/PT';
import { Text } from './Text';
import { outlineTint, softTint, toneOf, type ToneWithGrey } from './tones';

type Props = {
  /** A text. */
  children?: ReactNode;
  /**
   * Grey unless given, and also for a name that isn't a tone.
   */
  color?: ToneWithGrey;
  /**
   * 'outlined' is the soft look plus a border in a stronger tint of the same colour.
   */
  variant?: 'soft' | 'filled' | 'outlined';
  startDot?: boolean;
};

export function Label({ children, color = 'default', variant = 'soft', startDot = false }: Props) {
  const { main, dark } = toneOf(color, 'default');
  // Background, dot and text depend on this together: on a filled tag the dot must turn white,
  // since in the main colour it would vanish into the background.
  const isFilled = variant === 'filled';
  return (
    <View style={styles.place}>
      <View
        style={[
          styles.tag,
          { backgroundColor: isFilled ? main : softTint(main) },
          variant === 'outlined' && { borderWidth: 1, borderColor: outlineTint(main) },
        ]}
      >
        {startDot && <View style={[styles.dot, { backgroundColor: isFilled ? '#FFFFFF' : main }]} />}
        <Text style={[styles.text, { color: isFilled ? '#FFFFFF' : dark }]}>{children}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // In a column, as wide as its text instead of stretched. A row still decides where the label stands.
  place: { flexDirection: 'row', alignItems: 'center' },
  tag: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 6,
    paddingVertical: 3,
    borderRadius: PT.radius.xs,
  },
  dot: { width: 6, height: 6, borderRadius: 3 },
  text: { flexShrink: 1, fontSize: 11, fontWeight: '700' },
});
