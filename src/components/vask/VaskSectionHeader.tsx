/*
 * Draws a title with an optional count right behind it, and a slot at the far end of the line.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { NC } from '@/theme/NC';

type Props = {
  title: string;
  /**
   * Any number is shown, 0 included; leave it undefined to show none.
   */
  count?: number;
  right?: ReactNode;
  /** Adds the same margin at the sides as the cards have. */
  padded?: boolean;
};

export const VaskSectionHeader = ({ title, count, right, padded = true }: Props) => (
  <View style={[styles.line, padded && styles.padded]}>
    <View style={styles.texts}>
      <Text
        accessibilityRole="header"
        weight="bold"
        size={15}
        narrowSize={14}
        color={NC.text.primary}
        style={styles.title}
      >
        {title}
      </Text>
      {typeof count === 'number' && (
        <Text size={13} color={NC.grey.g500}>
          {count}
        </Text>
      )}
    </View>
    {right}
  </View>
);

/**
 * `texts` takes the width that `right` leaves and so pushes it to the edge. `title` may shrink, so
 * a long one wraps instead of pushing the count out of the line.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 8 },
  padded: { paddingHorizontal: 16 },
  texts: { flex: 1, flexDirection: 'row', alignItems: 'baseline', gap: 6 },
  title: { flexShrink: 1 },
});
