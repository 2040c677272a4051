/*
 * Draws the list row of an order at a table, whether the guests walked in or had booked. The
 * shared frame gets the picture and a chip with the tables' names, and the number of guests stands
 * below. The two cases differ only in the picture.
 */
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { R } from '@/theme/R';
import type { Table } from '@/utils/transform/transformTable';
import { OrderRowFrame, type OrderRowProps } from './OrderRowFrame';

const { colors, images, values } = R;

/** An order of guests at a table; `isReservation` if they had booked it. */
export const OrderNowItem = ({ isReservation = false, ...row }: OrderRowProps & { isReservation?: boolean }) => {
  const { tables, numbOfGuest } = row.item;
  // With no tables, or an empty list, there is no chip. The first table alone decides between
  // table and room for the whole chip.
  return (
    <OrderRowFrame
      {...row}
      picture={isReservation ? images.icOrderTypeReservation : images.icOrderTypeNow}
      heading={tables?.[0] && <TableChip tables={tables} isTable={tables[0].type === 1} />}
    >
      <CText size="small" numberOfLines={1}>{`${numbOfGuest ?? 0} khách`}</CText>
    </OrderRowFrame>
  );
};

/**
 * The names are joined by commas without spaces: tables A1 and A2 give "Bàn A1,A2". A long list is
 * cut to one line, since the chip is at most as wide as its parent.
 */
const TableChip = ({ tables, isTable }: { tables: Table[]; isTable: boolean }) => (
  <View style={[styles.chip, { backgroundColor: isTable ? colors.secondary : colors.red }]}>
    <CText type="medium" color={colors.white()} numberOfLines={1}>
      {`${isTable ? 'Bàn' : 'Phòng'} ${tables.map(({ name }) => name).join()}`}
    </CText>
  </View>
);

const styles = StyleSheet.create({
  chip: {
    maxWidth: '100%',
    height: 30,
    justifyContent: 'center',
    paddingHorizontal: values.paddingSmall,
    borderRadius: values.borderRadius,
  },
});
