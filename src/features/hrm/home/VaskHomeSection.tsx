/*
 * Asks `pickVaskHomeTiles` which store features this user may see and draws the picked ones as
 * tiles in two columns. The header gets a link to the hub only when more features are visible than
 * fit here.
 */
import { StyleSheet, View } from 'react-native';
import { HrmQuickActionTile } from '@/components/hrm';
import { goHrm } from '@/components/layout/navigation';
import { FEATURE_META, pickVaskHomeTiles } from '@/features/vask/vaskFeatures';
import { useVaskPermission } from '@/features/vask/useVaskPermission';
import { PATH } from '@/utils/routePaths';
import { SectionHeader } from './SectionHeader';

/** Links to the store tasks; nothing for people without a right to any of them. */
export function VaskHomeSection() {
  const { can } = useVaskPermission();
  const { tiles, visibleCount } = pickVaskHomeTiles(can);
  if (!tiles.length) return null;
  // With 6 visible features and 4 tiles this holds the link's props. Otherwise it is false, and
  // spreading false adds no props, so the header has no link.
  const more = visibleCount > tiles.length && {
    actionLabel: 'Xem tất cả',
    onPressAction: () => goHrm(PATH.VASK.HUB),
  };
  return (
    <View>
      <SectionHeader title="Vận hành" {...more} />
      <View style={styles.tiles}>
        {tiles.map(({ id, icon, name, route }) => (
          <View key={id} style={styles.cell}>
            <HrmQuickActionTile
              testID={`HrmQuickAction#${route}`}
              icon={icon}
              title={name}
              subtitle={FEATURE_META[id]?.subtitle}
              tone={FEATURE_META[id]?.tone ?? 'brand'}
              onPress={() => goHrm(route)}
            />
          </View>
        ))}
      </View>
    </View>
  );
}

/**
 * The row's 12 plus the cell's 4 put the tiles 16 from the edge, in line with the header.
 */
const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 12 },
  cell: { width: '50%', paddingHorizontal: 4, paddingBottom: 8 },
});
