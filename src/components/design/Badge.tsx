/*
 * Pins a dot or a number to the top right corner of its children. The children stay in place
 * whether or not the badge shows, since it is positioned absolutely.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from './Text';
import { type Tone, toneOf } from './tones';

type Props = {
  count?: number;
  max?: number;
  color?: Tone;
  dot?: boolean;
  invisible?: boolean;
  /** The element that gets the badge. */
  children?: ReactNode;
};

/**
 * `dot` wins over `count`, and `invisible` hides both. A count of 0 or less shows no bubble. With
 * the default `max`, 99 appears as it is and 100 as "99+".
 */
export function Badge({ count = 0, max = 99, color = 'error', dot = false, invisible = false, children }: Props) {
  const backgroundColor = toneOf(color, 'error').main;
  return (
    <View style={styles.place}>
      <View>
        {children}
        {!invisible && dot && <View style={[styles.ring, styles.dot, { backgroundColor }]} />}
        {!invisible && !dot && count > 0 && (
          <View style={[styles.ring, styles.bubble, { backgroundColor }]}>
            <Text style={styles.count}>{count > max ? `${max}+` : count}</Text>
          </View>
        )}
      </View>
    </View>
  );
}

/**
 * The radius of 9 is half the bubble's height of 18, so one digit sits in a circle and a longer
 * text widens it to a pill.
 */
const styles = StyleSheet.create({
  // In a column, as wide as the children instead of stretched. A row still decides where the badge stands.
  place: { flexDirection: 'row', alignItems: 'center' },
  ring: { position: 'absolute', borderWidth: 2, borderColor: '#FFFFFF' },
  dot: { top: -2, right: -2, width: 10, height: 10, borderRadius: 5 },
  bubble: {
    top: -6,
    right: -8,
    minWidth: 18,
    height: 18,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 3,
    borderRadius: 9,
  },
  count: { fontSize: 9, lineHeight: 12, fontWeight: '700', color: '#FFFFFF' },
});
