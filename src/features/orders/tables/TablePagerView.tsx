/*
 * Loads the tables of one area and shows them in a grid that can be pulled to refresh. The table
 * map and the picker share it: `isPicker` changes which tiles can be tapped and how the list
 * treats the tab bar. A failed first load replaces the list with a retry, whereas a failed refresh
 * keeps the old tables and puts a retry row above them. Taps go straight to the parent, which also
 * owns the selection.
 */
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { useTabBarAutoHide, useTabBarSpace } from '@/components/layout/tabBarMotion';
import { LoadFailure } from '@/components/widgets/LoadFailure';
import { RetryRow } from '@/components/widgets/RetryRow';
import RichGridView from '@/components/widgets/RichGridView';
import type { TableArea } from '@/services/apis/tableApi';
import { R } from '@/theme/R';
import type { PickedTable } from '@/utils/transform/transformTable';
import { useTableListQuery } from '../data/useTableQueries';
import { tellOfFailedRefresh } from './tellOfFailedRefresh';
import { TABLE_COLUMNS } from './tableGrid';
import { TableItem } from './TableItem';
import { TableItemSkeleton } from './TableItemSkeleton';

type Props = {
  area: TableArea;
  onSelectTable: (table: PickedTable) => void;
  isPicker?: boolean;
  selectedTables?: readonly PickedTable[];
};

/**
 * One constant array, so that the default selection isn't a new array on each render. It also
 * stands in as the empty list after a failed first load.
 */
const nobody: PickedTable[] = [];

/** The tables of one area. */
export function TablePagerView({ area, onSelectTable, isPicker = false, selectedTables = nobody }: Props) {
  const areaId = Number(area.id);
  const tables = useTableListQuery({ table_area_id: areaId, refetchOnFocus: 'always' });
  // Hooks can't be called conditionally, so both run in the picker, too. There the scroll handler
  // isn't attached and the bottom padding is 3; on the map, a tab bar space of 80 gives a padding
  // of 92.
  const hideTabBar = useTabBarAutoHide();
  const tabBarSpace = useTabBarSpace();
  // True just when there is nothing to show. Otherwise undefined data is passed on as it is, which
  // lets the grid tell "not loaded yet" from an empty area.
  const hasFailed = tables.isError && !tables.data;

  return (
    <View style={styles.fill}>
      {tables.isRefetchError && !tables.isFetching && (
        <RetryRow text="Danh sách bàn có thể đã cũ." onRetry={() => void tables.refetch()} />
      )}
      <RichGridView
        name={`tables#${area.id}`}
        numColumns={TABLE_COLUMNS}
        data={hasFailed ? nobody : tables.data}
        dataUpdatedAt={tables.dataUpdatedAt}
        renderItem={({ item }) => (
          <TableItem
            item={item}
            isPicker={isPicker}
            selected={selectedTables.some(({ id }) => id === item.id)}
            onPress={onSelectTable}
          />
        )}
        renderSkeleton={() => <TableItemSkeleton />}
        ListEmptyComponent={
          hasFailed ? (
            <LoadFailure
              title="Chưa tải được danh sách bàn"
              isRetrying={tables.isFetching}
              onRetry={() => void tables.refetch()}
            />
          ) : (
            <CText color={R.colors.darkBlue64} style={styles.empty}>
              Không có đơn đặt hàng nào
            </CText>
          )
        }
        onRefresh={() => void tables.refetch({ throwOnError: true }).catch(tellOfFailedRefresh)}
        onScroll={isPicker ? undefined : hideTabBar}
        scrollEventThrottle={16}
        contentContainerStyle={{ padding: 3, paddingBottom: isPicker ? 3 : tabBarSpace + 12 }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, empty: { marginTop: 32, textAlign: 'center' } });
