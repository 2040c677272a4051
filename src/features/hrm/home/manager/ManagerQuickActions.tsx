/*
 * Renders the shortcut grid of the manager's home: the entries of MANAGER_QUICK_ACTIONS become
 * tiles, and a press opens the entry's route through goHrm. The tile itself knows no route, only
 * its looks, title and press handler, so it can be used outside this grid too.
 */
import { StyleSheet, View } from 'react-native';
import { HrmIconChip, type HrmIconName, PressableView, Text } from '@/components/hrm';
import { goHrm } from '@/components/layout/navigation';
import { hrmLayout } from '@/theme/hrmLayout';
import { MANAGER_QUICK_ACTIONS, type ChipLook } from '../homeTiles';
import { SectionEyebrow } from '../SectionEyebrow';

/**
 * The title is the React key, so two entries must not share one.
 */
export const ManagerQuickActions = () => (
  <View>
    <SectionEyebrow>Hành động nhanh</SectionEyebrow>
    <View style={[hrmLayout.card, styles.grid]}>
      {MANAGER_QUICK_ACTIONS.map(({ route, ...tile }) => (
        <QuickActionGridTile key={tile.title} {...tile} onPress={() => goHrm(route)} />
      ))}
    </View>
  </View>
);

type TileProps = ChipLook & { icon: HrmIconName; title: string; onPress: () => void };

/** A third of the row. */
export const QuickActionGridTile = ({ icon, chipBg, iconColor, title, onPress }: TileProps) => (
  <PressableView style={styles.tile} pressedStyle={hrmLayout.pressed} onPress={onPress}>
    <HrmIconChip icon={icon} color={iconColor} background={chipBg} size={44} iconSize={22} />
    <Text weight="medium" size={12} narrowSize={11} numberOfLines={2} style={hrmLayout.textCenter}>
      {title}
    </Text>
  </PressableView>
);

/**
 * Three tiles take 99.999% of the row, so the third still fits and the fourth wraps.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 4, paddingVertical: 8 },
  tile: { width: '33.333%', alignItems: 'center', gap: 6, paddingHorizontal: 2, paddingVertical: 10 },
});
