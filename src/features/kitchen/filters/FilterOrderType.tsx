/*
 * Shows the two order types as chips with their counts, highlights the one equal to `filterOrder`
 * and reports taps to the owner.
 */
import { StyleSheet, View } from 'react-native';
import { FilterChip } from './FilterChip';
import { ORDER_FILTER_NAMES, type OrderFilter } from './queueFilters';

type Props = {
  filterOrder: OrderFilter;
  /**
   * `wasChosen` is the state before the tap, so the owner can treat a tap on the chosen chip
   * differently.
   */
  onPressFilter: (id: 1 | 2, wasChosen: boolean) => void;
  listNowLength: number;
  listDeliveryLength: number;
};

export function FilterOrderType({ filterOrder, onPressFilter, listNowLength, listDeliveryLength }: Props) {
  // `as const` keeps the ids as the literals 1 and 2; widened to `number` they wouldn't fit
  // `onPressFilter`.
  const chips = [
    { id: 1, name: ORDER_FILTER_NAMES[1], count: listNowLength },
    { id: 2, name: ORDER_FILTER_NAMES[2], count: listDeliveryLength },
  ] as const;
  return (
    <View style={styles.row}>
      {chips.map(({ id, name, count }) => (
        <FilterChip
          key={id}
          name={name}
          count={count}
          isChosen={id === filterOrder}
          onPress={() => onPressFilter(id, id === filterOrder)}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: 8 } });
