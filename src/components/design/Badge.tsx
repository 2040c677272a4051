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
  /** What carries the badge. */
  children?: ReactNode;
};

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

const styles = StyleSheet.create({
  // As wide as the children in a column, and where the row wants it in a row.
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
