/*
 * Draws one tile of the table grid and reports a tap with the whole table object. The name and a
 * colored chip from tableLook are at the top; below them is either the order on the table or,
 * without one, its utilities and seats. The tile keeps no state: whether it is selected and
 * whether it is in the picker come from the parent.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import NumberFormat from '@/components/widgets/NumberFormat';
import { R } from '@/theme/R';
import { TABLE_STATUS } from '@/utils/orders/orderConstants';
import { whole } from '@/utils/transform/readers';
import type { PickedTable, TableOrderSummary } from '@/utils/transform/transformTable';
import { tableLook } from './tableLook';

const { colors, values } = R;

/** A font size with which three tables fit side by side on the smallest phone. */
const SMALL = 11;

type Props = {
  item: PickedTable;
  selected?: boolean;
  /** In the picker a table that is out of use can be tapped, too. */
  isPicker?: boolean;
  /**
   * Gets the table itself, so that a list can pass one function to all its tiles.
   */
  onPress: (table: PickedTable) => void;
};

/** One table or room of the map, with the order on it or what it offers. */
export const TableItem = memo(function TableItem({ item, selected = false, isPicker = false, onPress }: Props) {
  // A table status without a look has no border color. The border is then transparent rather than
  // left out, so the content keeps its place.
  const { label, color, border = 'transparent' } = tableLook(item);
  // Decides the lower half of the tile: an order shows its guest, time and price, while null or
  // undefined shows what the table offers.
  const order = item.order_table;
  return (
    <View style={styles.cell}>
      <CTouchable
        accessibilityRole="button"
        accessibilityState={{ selected }}
        disabled={!isPicker && item.status === TABLE_STATUS.inactive}
        onPress={() => onPress(item)}
        style={[
          styles.tile,
          { borderColor: border },
          selected && { borderRightWidth: 4, borderRightColor: colors.green },
        ]}
      >
        <View style={styles.head}>
          <CText type="medium" numberOfLines={1}>
            {item.name}
          </CText>
          <View style={[styles.chip, { backgroundColor: color }]}>
            <CText type="medium" size={SMALL} lineHeight="medium" color={colors.white()} numberOfLines={2}>
              {label}
            </CText>
          </View>
        </View>
        {order ? <OrderOnTable {...order} /> : <Offer {...item} />}
      </CTouchable>
    </View>
  );
});

/**
 * A missing `slot` reads as "0 khách", so the line keeps its form. Each text is held to one line
 * because the tile can't grow.
 */
const OrderOnTable = ({ customer, time, slot, total_price }: TableOrderSummary) => (
  <View>
    <CText size="tiny" numberOfLines={1}>
      {customer}
    </CText>
    <CText size={SMALL} lineHeight="medium" numberOfLines={1}>
      {time} <CText type="bold">·</CText> {slot ?? 0} khách
    </CText>
    <CText type="medium" size="tiny" color={colors.primary} numberOfLines={1}>
      <NumberFormat isMoney value={whole(total_price)} />
    </CText>
  </View>
);

/**
 * Utilities may be missing, and then just the seats are shown, with 0 for an unknown number. Each
 * utility takes a line of its own, and lines that don't fit into the tile are cut off by its
 * `overflow`.
 */
const Offer = ({ table_utilities, num_of_seat }: PickedTable) => (
  <View>
    {table_utilities?.map(({ id, name }) => (
      <CText key={id} size="tiny" color={colors.darkBlue64} numberOfLines={1}>
        · {name}
      </CText>
    ))}
    <CText size="tiny" color={colors.darkBlue64}>
      {num_of_seat ?? 0} chỗ
    </CText>
  </View>
);

/**
 * The fixed height of 120 keeps the rows even whatever a tile contains. TableItemSkeleton repeats
 * the height, paddings and border width, so a change here belongs there, too.
 */
const styles = StyleSheet.create({
  cell: { height: 120, padding: 2 },
  tile: {
    flex: 1,
    justifyContent: 'space-between',
    padding: 5,
    borderWidth: 1,
    borderRadius: values.borderRadiusLarge,
    backgroundColor: colors.white(),
    overflow: 'hidden',
  },
  head: { alignItems: 'flex-start', gap: 2 },
  chip: { maxWidth: '100%', paddingHorizontal: 3, borderRadius: values.borderRadius },
});
