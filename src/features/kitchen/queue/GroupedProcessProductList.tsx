/*
 * Draws one group of the queue in one of two layouts. Grouped by dish, the card has a plain header
 * with the total quantity and puts its lines straight into the view. Grouped by order, it has a
 * header and a list that scrolls by itself. There the header and the lines get the same pick key
 * and the same `canPick`, so they work on one set of picks.
 */
import { memo } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import NumberFormat from '@/components/widgets/NumberFormat';
import { R } from '@/theme/R';
import { roundDecimals } from '@/utils/decimals';
import { PROCESS_PRODUCT_GROUPBY } from '@/utils/orders/orderConstants';
import { OrderGroupHeader } from '../lines/OrderGroupHeader';
import { GAP } from './useBoardColumns';
import { canPickLines, listPickKeyOf } from './picks';
import { ProcessProductBillItem } from '../lines/ProcessProductBillItem';
import { ProcessProductItem } from '../lines/ProcessProductItem';
import type { GroupedProcessProduct } from '../data/processProducts';

const { colors } = R;

/**
 * `memo` compares these by reference: a group that hasn't changed must arrive as the same object,
 * or its whole card is drawn again.
 */
type Props = {
  groupBy: { readonly id: string };
  grouped: GroupedProcessProduct;
  /** The statuses of the tab, joined by commas. */
  tabKey: string;
};

/** A card in the kitchen's queue: one order with its dishes, or one dish with all tables and orders that it is for. */
export const GroupedProcessProductList = memo(({ groupBy, grouped, tabKey }: Props) => {
  const { key, order_id, products } = grouped;
  const orderId = order_id ?? '';
  const listPickKey = listPickKeyOf(tabKey, grouped);

  // Whatever isn't grouping by order gets the dish layout. The component calls no hooks, so it may
  // return early; a hook added later must go above this line.
  if (groupBy.id !== PROCESS_PRODUCT_GROUPBY.byOrder.id)
    return (
      <View style={[styles.order, styles.dish]}>
        <CText type="bold" size={22} accessibilityRole="header" style={styles.dishHeader}>
          <CText type="bold" size={22} color={colors.primaryStrong}>
            <NumberFormat value={roundDecimals(grouped.quantity ?? 0, 3)} /> {grouped.unitName}{' '}
          </CText>
          {key}
        </CText>
        {products.map((item) => (
          <ProcessProductItem key={`${key}_${item.id}`} groupBy={groupBy} item={item} orderId={orderId} />
        ))}
      </View>
    );

  const canPick = canPickLines(grouped);
  return (
    <View style={styles.order}>
      <OrderGroupHeader grouped={grouped} groupBy={groupBy} listPickKey={listPickKey} canPick={canPick} />
      <FlatList
        data={products}
        keyExtractor={({ id }) => `${key}_${id}`}
        initialNumToRender={10}
        removeClippedSubviews
        nestedScrollEnabled
        style={styles.lines}
        renderItem={({ item }) => (
          <ProcessProductBillItem
            groupBy={groupBy}
            item={item}
            listPickKey={listPickKey}
            canPick={canPick}
            orderId={orderId}
          />
        )}
      />
    </View>
  );
});
// An arrow function handed straight to `memo` has no name of its own to show in warnings and
// developer tools.
GroupedProcessProductList.displayName = 'GroupedProcessProductList';

/**
 * With `flexGrow: 0` a short order is only as tall as its lines. With `flexShrink: 1` on both card
 * and list, a long one shrinks to the height its column allows and scrolls inside.
 */
const styles = StyleSheet.create({
  order: {
    flexShrink: 1,
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: colors.slate300,
    borderRadius: 12,
    backgroundColor: colors.white(),
  },
  lines: { flexGrow: 0, flexShrink: 1 },
  dish: { marginRight: GAP, marginBottom: GAP },
  dishHeader: { lineHeight: 26, paddingHorizontal: 8, paddingVertical: 6, backgroundColor: colors.slate100 },
});
