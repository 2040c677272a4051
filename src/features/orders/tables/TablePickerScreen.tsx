/*
 * Lets a person mark tables across the areas of one restaurant and hands the choice back on save.
 * The restaurant, the tables chosen so far and the order being edited arrive as route params. The
 * selection lives here, above the pager, so it is kept when the person moves between areas; each
 * tap runs through pickTable. Leaving without saving hands nothing back.
 */
import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { Header } from '@/components/layout/Header';
import { Page } from '@/components/layout/Page';
import TabBarPagerView from '@/components/widgets/TabBarPagerView';
import { R } from '@/theme/R';
import { fromRouteParam } from '@/utils/routeParams';
import type { PickedRestaurant } from '@/utils/transform/transformRestaurant';
import type { PickedTable } from '@/utils/transform/transformTable';
import { useHandBack } from '../choices/useHandBack';
import { useAreaListQuery } from '../data/useTableQueries';
import { areaTabs } from './areaTabs';
import { NoAreas } from './NoAreas';
import { pickTable, TABLE_LIMIT } from './pickTable';
import { TABLE_COLUMNS } from './tableGrid';
import { TableItemSkeleton } from './TableItemSkeleton';
import { TablePagerView } from './TablePagerView';

const { colors, values } = R;

/**
 * Route params are strings: `restaurant` and `tables` hold serialized objects, while
 * `targetOrderId` stays text, which is how pickTable compares it.
 */
type Params = { restaurant?: string; tables?: string; targetOrderId?: string };

/** Chooses the tables or rooms of an order. */
export function TablePickerScreen() {
  const params = useLocalSearchParams<Params>();
  const restaurant = fromRouteParam<PickedRestaurant>(params.restaurant);
  // The param is read for the first render and just gives the starting choice; after that the
  // state is what counts. Without the param the choice starts empty.
  const [chosen, setChosen] = useState<readonly PickedTable[]>(() => fromRouteParam(params.tables) ?? []);
  const handBack = useHandBack();
  const areas = useAreaListQuery({ restaurant_id: restaurant?.id });
  const tabs = areaTabs(areas.data);

  // Passes on just the id, name and type, so the order or status that a table had while choosing
  // doesn't travel along.
  const save = () => handBack({ pendingTables: chosen.map(({ id, name, type }) => ({ id, name, type })) });
  // Each tap works on the latest choice, so two quick taps can't overwrite each other. A refused
  // tap returns the same array, and the state stays unchanged.
  return (
    <Page>
      <Header
        title={`Chọn bàn/phòng ${chosen.length}/${TABLE_LIMIT}`}
        centerTitle={false}
        isWhite
        rightComponent={
          <CTouchable accessibilityRole="button" hitSlop={4} style={styles.save} onPress={save}>
            <CText type="medium" color={colors.blue}>
              Lưu
            </CText>
          </CTouchable>
        }
      />
      {tabs.length > 0 ? (
        <TabBarPagerView
          items={tabs}
          renderPage={({ item }) => (
            <TablePagerView
              isPicker
              area={item.area}
              selectedTables={chosen}
              onSelectTable={(table) => setChosen((latest) => pickTable(latest, table, params.targetOrderId))}
            />
          )}
        />
      ) : areas.isLoading ? (
        <View style={styles.tiles}>
          {Array.from({ length: TABLE_COLUMNS * 3 }, (_, index) => (
            <View key={index} style={styles.tile}>
              <TableItemSkeleton />
            </View>
          ))}
        </View>
      ) : (
        restaurant && <NoAreas areas={areas} />
      )}
    </Page>
  );
}

/**
 * The placeholders imitate the grid: with 3 columns a tile is a third of the width and nine are
 * drawn, with 5 columns it is 20% and fifteen are drawn.
 */
const styles = StyleSheet.create({
  save: { minWidth: 48, height: 40, justifyContent: 'center', paddingHorizontal: values.padding },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', padding: 3 },
  tile: { width: `${100 / TABLE_COLUMNS}%` },
});
