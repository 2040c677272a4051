/*
 * Draws a still outline of a table tile with four grey bars inside a pulsing frame. It takes no
 * props and has the measures of TableItem, so the grid doesn't jump when the tables arrive.
 */
import { StyleSheet, View } from 'react-native';
import { HrmSkeletonPulse } from '@/components/hrm';
import { R } from '@/theme/R';

const { colors, values } = R;

/** Placeholder for a table's tile while it is loading. */
export const TableItemSkeleton = () => (
  <View style={styles.cell}>
    <HrmSkeletonPulse style={styles.tile}>
      <View style={[styles.bar, styles.short]} />
      <View style={[styles.bar, styles.half, styles.upper]} />
      <View style={[styles.bar, styles.half]} />
      <View style={[styles.bar, styles.long]} />
    </HrmSkeletonPulse>
  </View>
);

/**
 * The automatic margin under the second bar takes up the free height, which leaves two bars at the
 * top and two at the bottom, like the head and details of a real tile.
 */
const styles = StyleSheet.create({
  cell: { height: 120, padding: 2 },
  tile: {
    flex: 1,
    gap: 4,
    padding: 5,
    borderWidth: 1,
    borderColor: colors.darkBlue16,
    borderRadius: values.borderRadiusLarge,
  },
  bar: { height: 16, borderRadius: values.borderRadius, backgroundColor: colors.darkBlue16 },
  short: { width: 20 },
  half: { width: '50%' },
  upper: { marginBottom: 'auto' },
  long: { width: '66%' },
});
