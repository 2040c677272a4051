/*
 * Shows four leave figures side by side as equal tiles, with the available one on a lighter
 * background. A fixed table sets the order and the labels, and the figures are looked up by its
 * keys.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { HRM_GLASS } from '@/theme/hrmTones';

/**
 * Every figure may be missing or null, and its tile then reads "--". A real 0 is still printed as
 * 0.
 */
type LeaveFigures = {
  granted?: number | null;
  used?: number | null;
  reserved?: number | null;
  free?: number | null;
};

/**
 * The keys must match the fields of LeaveFigures; the const assertion keeps them as literal types,
 * so a misspelt key fails to compile at the lookup.
 */
const TILES = [
  ['granted', 'Tổng'],
  ['used', 'Đã dùng'],
  ['reserved', 'Giữ chỗ'],
  ['free', 'Khả dụng'],
] as const;

/** The four figures of leave funds, on the leave gradient. */
export const BalanceTiles = ({ figures }: { figures: LeaveFigures }) => (
  <View style={styles.tiles}>
    {TILES.map(([key, label]) => (
      <View key={key} style={[styles.tile, key === 'free' && styles.highlighted]}>
        <Text size={11} narrowSize={10} color={HRM_GLASS.textStrong} numberOfLines={1}>
          {label}
        </Text>
        <Text weight="bold" size={17} narrowSize={15} color={HRM_GLASS.textStrong} numberOfLines={1}>
          {figures[key] ?? '--'}
        </Text>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', gap: 6 },
  tile: {
    flex: 1,
    alignItems: 'center',
    paddingHorizontal: 2,
    paddingVertical: 8,
    borderRadius: 10,
    backgroundColor: HRM_GLASS.fill,
  },
  highlighted: { backgroundColor: 'rgba(255,255,255,0.3)' },
});
