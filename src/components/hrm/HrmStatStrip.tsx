/*
 * Draws a row of figures, each above its label, in cells of equal width. Highlighting a cell
 * changes its background and the colour of its figure together.
 */
import { StyleSheet, View } from 'react-native';
import { hrmPalette } from '@/theme/hrmPalette';
import { Text } from './Text';

/** The labels must differ: they are the keys. */
type Cell = { label: string; value: string | number; highlight?: boolean };

/** @public */
export const HrmStatStrip = ({ cells }: { cells: Cell[] }) => (
  <View style={styles.strip}>
    {cells.map(({ label, value, highlight }) => (
      <View key={label} style={[styles.cell, highlight && styles.highlight]}>
        <Text weight="bold" size={17} narrowSize={15} color={highlight ? 'tertiary' : 'on-surface'}>
          {value}
        </Text>
        <Text size={10} color="on-surface-variant" style={styles.label}>
          {label}
        </Text>
      </View>
    ))}
  </View>
);

/**
 * The cells divide the width whatever their texts, so more cells means narrower ones. The
 * highlight style must follow cell in the style array, or its background would lose.
 */
const styles = StyleSheet.create({
  strip: { flexDirection: 'row', gap: 8 },
  cell: {
    flex: 1,
    alignItems: 'center',
    gap: 2,
    paddingVertical: 8,
    borderRadius: 12,
    backgroundColor: hrmPalette['surface-container'],
  },
  highlight: { backgroundColor: hrmPalette['tertiary-container'] },
  label: { textAlign: 'center' },
});
