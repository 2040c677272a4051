/*
 * Draws the heading line of a group: a title, a count beside it if there is one, and an optional
 * element that the growing last box pushes to the far edge.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { OC, OPS_TEXT } from './opsLooks';

type Props = {
  title: string;
  /**
   * Zero is shown too, because the check is on the type and not on truthiness. Leave it undefined
   * for no count.
   */
  count?: number;
  right?: ReactNode;
  /** The same margin at the sides as the cards have. */
  padded?: boolean;
};

export const OpsGroupLabel = ({ title, count, right, padded = true }: Props) => (
  <View style={[styles.line, padded && hrmLayout.inset]}>
    <Text accessibilityRole="header" weight="bold" {...OPS_TEXT.title} color={OC.text.primary} style={hrmLayout.shrink}>
      {title}
    </Text>
    {typeof count === 'number' && (
      <Text weight="semibold" {...OPS_TEXT.title} color={OC.grey.g600}>
        {count}
      </Text>
    )}
    <View style={styles.right}>{right}</View>
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 6, marginTop: 12, marginBottom: 8 },
  right: { flexGrow: 1, alignItems: 'flex-end' },
});
