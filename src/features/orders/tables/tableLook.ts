/*
 * Turns the status of a table and of its order into the label, chip color and border of a tile.
 * The table's look is the base, and an order status replaces the label and color but leaves the
 * border.
 */
import { R } from '@/theme/R';
import { NOW_STATUS, NOW_STATUSES, TABLE_STATUS } from '@/utils/orders/orderConstants';
import type { PickedTable } from '@/utils/transform/transformTable';

const { colors } = R;

type TableLook = { label?: string; color?: string; border?: string };

const byStatus: Readonly<Record<number, TableLook>> = {
  [TABLE_STATUS.available]: { label: 'Bàn trống', color: colors.green, border: colors.darkBlue16 },
  [TABLE_STATUS.inactive]: { label: 'Không khả dụng', color: colors.darkBlue32, border: colors.darkBlue32 },
  [TABLE_STATUS.beingServed]: { label: 'Đang phục vụ', color: colors.blue, border: colors.blue },
};

const byOrderStatus: Readonly<Record<number, string>> = {
  [NOW_STATUS.requestingBill.id]: colors.primary,
  [NOW_STATUS.billConfirmed.id]: colors.red,
};

/** The state that a tile shows: the order's status if the map has a name for it, otherwise the table's. */
export function tableLook({ status, order_table }: Pick<PickedTable, 'status' | 'order_table'>): TableLook {
  // A missing or unknown status gives an empty look, so each field can be undefined and the tile
  // has to cope.
  const own = byStatus[Number(status)] ?? {};
  // Missing becomes NaN and null becomes 0; both are falsy and leave the table's own look.
  const orderStatus = Number(order_table?.status_id);
  if (!orderStatus) return own;
  return {
    label: NOW_STATUSES.find(({ id }) => id === orderStatus)?.title ?? own.label,
    color: byOrderStatus[orderStatus] ?? colors.blue,
    border: own.border,
  };
}
