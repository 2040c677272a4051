/*
 * Draws each figure above its label in a tile, and leaves it to flex wrapping to break the tiles
 * into lines.
 */
import { StyleSheet, View } from 'react-native';
import { Text, PressableView } from '@/components/hrm';
import { NC, VASK_BOX } from '@/theme/NC';

export type VaskCountCell = {
  key: string;
  label: string;
  /**
   * At 0 the figure takes the normal text colour, so `hex` marks only the counts above it.
   */
  value: number;
  /** The colour of a value above 0. */
  hex: string;
  onPress?: () => void;
  testID?: string;
};

/** Figures side by side, three to a line. */
export const VaskCountStrip = ({ cells }: { cells: readonly VaskCountCell[] }) => (
  <View style={styles.strip}>
    {cells.map(({ key, label, value, hex, onPress, testID }) => (
      <PressableView key={key} testID={testID} onPress={onPress} style={styles.tile} pressedStyle={styles.pressed}>
        <Text weight="bold" size={20} color={value > 0 ? hex : NC.text.primary} style={styles.value}>
          {value}
        </Text>
        <Text size={12} narrowSize={11} color={NC.grey.g500} numberOfLines={2}>
          {label}
        </Text>
      </PressableView>
    ))}
  </View>
);

/**
 * Three bases of 30% make 90%, which leaves 10% for two gaps of 8; a fourth tile would need 120%
 * and wraps. `flexGrow` shares out what remains, so a single tile on the last line fills it.
 */
const styles = StyleSheet.create({
  strip: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingHorizontal: 16, paddingVertical: 8 },
  tile: { ...VASK_BOX, flexGrow: 1, flexBasis: '30%', minHeight: 64, padding: 10 },
  pressed: { opacity: 0.7 },
  value: { fontVariant: ['tabular-nums'] },
});
