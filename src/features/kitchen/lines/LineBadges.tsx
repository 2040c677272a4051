/*
 * Collects up to three badges for a line, always in the order set, area, assembly, and draws those
 * that apply. The area also depends on a setting in the store.
 */
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { useProcessAssistantSettingsStore } from '@/stores/useProcessAssistantSettingsStore';
import { R } from '@/theme/R';
import { PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';
import type { ProcessProduct } from '../data/processProducts';

const { colors } = R;

/**
 * An area without an entry here gives undefined, which the filter below removes, so it shows no
 * badge.
 */
const areas: Readonly<Record<number, { text: string; color: string }>> = {
  1: { text: 'Bếp chính', color: colors.primary },
  2: { text: 'Bếp phụ', color: colors.secondary },
};

type Props = { item: ProcessProduct; /** The name of the set that the line belongs to. */ setName?: string | null };

/** Badges for a line's set, its kitchen area, and whether it waits for assembly. */
export function LineBadges({ item, setName }: Props) {
  const showsAreas = useProcessAssistantSettingsStore((state) => state.kitchenAreaModeEnabled);
  // A line without a set, in area 2 and at assembly, gets "Bếp phụ" and then "Bếp đã Ting". An
  // empty or null set name counts as none.
  const badges = [
    setName ? { text: setName, color: colors.primary } : undefined,
    showsAreas && item.kitchenArea ? areas[item.kitchenArea] : undefined,
    item.statusId === PROCESS_PRODUCT_STATUS.tinged.id ? { text: 'Bếp đã Ting', color: colors.green } : undefined,
  ].filter((badge) => badge !== undefined);
  // An empty row would still take up its bottom margin and a gap above the dish's name.
  if (!badges.length) return null;
  return (
    <View style={styles.row}>
      {badges.map(({ text, color }) => (
        <View key={text} style={[styles.badge, { backgroundColor: color }]}>
          <CText type="semiBold" color={colors.white()} numberOfLines={1}>
            {text}
          </CText>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 6, marginBottom: 2 },
  badge: { maxWidth: '100%', paddingHorizontal: 8, paddingVertical: 2, borderRadius: 6 },
});
