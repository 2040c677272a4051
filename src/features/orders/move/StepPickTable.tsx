/*
 * Shows the tables of an area as a grid of cards and reports the one that is tapped. The tables,
 * the areas and the state of loading come from useMoveTables, which the caller runs, and the
 * choice is also kept by the caller. The area filter stays on screen while tables load or after a
 * failure, so another area can be tried. Tables that can't receive the dishes are shown dimmed,
 * with the reason in words.
 */
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import FilterView from '@/components/widgets/FilterView';
import { LoadFailure } from '@/components/widgets/LoadFailure';
import { RetryRow } from '@/components/widgets/RetryRow';
import { R } from '@/theme/R';
import { formatMoney, toMoneyNumber } from '@/utils/money';
import type { PickedTable } from '@/utils/transform/transformTable';
import type { useMoveTables } from './useMoveTables';

const { colors, values } = R;

type Props = {
  /**
   * The hook's whole result, passed down so that this step and its caller work with the same
   * tables.
   */
  map: ReturnType<typeof useMoveTables>;
  currentOrderId: number;
  /**
   * Compared by id, so the highlight survives a reload that brings new table objects. After a
   * change of area the chosen table may not be among the cards, and then none is highlighted.
   */
  selected?: PickedTable;
  onSelect: (table: PickedTable) => void;
};

/** Chooses the table that gets the dishes. It must have an open order, since the dishes are added to that. */
export function StepPickTable({ map, currentOrderId, selected, onSelect }: Props) {
  // Loading takes precedence over failure, and failure over the grid. isOutdated is independent of
  // them: its row appears above the tables, which can still be chosen.
  const { areas, activeArea, chooseArea, tables, isLoading, hasFailed, isOutdated, onRetry } = map;
  return (
    <View style={styles.fill}>
      <FilterView filters={areas} selected={activeArea} onChangeFilter={chooseArea} />
      {isOutdated && <RetryRow text="Danh sách bàn có thể đã cũ." onRetry={onRetry} />}
      {isLoading ? (
        <ActivityIndicator size="large" color={colors.primary} style={styles.fill} />
      ) : hasFailed ? (
        <LoadFailure title="Chưa tải được danh sách bàn" onRetry={onRetry} />
      ) : (
        <ScrollView contentContainerStyle={styles.grid}>
          {tables.map((table) => (
            <TableCard
              key={table.id}
              table={table}
              isCurrent={Number(table.order_table?.id) === currentOrderId}
              isSelected={table.id === selected?.id}
              onPress={() => onSelect(table)}
            />
          ))}
        </ScrollView>
      )}
    </View>
  );
}

type CardProps = { table: PickedTable; isCurrent: boolean; isSelected: boolean; onPress: () => void };

function TableCard({ table: { name, order_table: order }, isCurrent, isSelected, onPress }: CardProps) {
  // With current order 12, a table with order 12 is the source and is refused, one with order 15
  // is offered, and one without an order has nothing to add the dishes to.
  const isOffered = !!order?.id && !isCurrent;
  return (
    <View style={styles.cell}>
      <CTouchable
        accessibilityRole="button"
        accessibilityLabel={`Bàn ${name}`}
        accessibilityState={{ selected: isSelected, disabled: !isOffered }}
        disabled={!isOffered}
        onPress={onPress}
        style={[styles.card, isSelected && styles.selected, !isOffered && styles.dimmed]}
      >
        <CText type="semiBold" numberOfLines={1}>
          {name}
        </CText>
        <CText size={11} lineHeight="medium" color={colors.slate600} numberOfLines={2}>
          {isCurrent ? 'Bàn hiện tại' : order?.id ? 'Đang phục vụ' : 'Chưa có đơn'}
        </CText>
        <CText type="medium" size="tiny" numberOfLines={1}>
          {order?.id ? formatMoney({ num: toMoneyNumber(order.total_price), currency: 'đ' }) : '—'}
        </CText>
      </CTouchable>
    </View>
  );
}

/**
 * Three cells of 33.33% make 99.99% and fit in one row. The space between cards is padding inside
 * the cells, since a gap would add to that width and push the third card to the next row.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', padding: 6 },
  cell: { width: '33.33%', padding: 4 },
  card: {
    minHeight: 84,
    justifyContent: 'space-between',
    padding: 6,
    borderWidth: 1,
    borderColor: colors.darkBlue16,
    borderRadius: values.borderRadiusLarge,
    backgroundColor: colors.white(),
  },
  selected: { borderColor: colors.primary, backgroundColor: colors.primary20 },
  dimmed: { opacity: 0.4 },
});
