import { ORDER_TYPE } from '@/utils/orders/orderConstants';
import type { PaymentMethod } from '@/utils/orders/paymentRecords';
import { ORDER_PERMISSIONS } from '@/utils/permissions';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import type { RestaurantConfiguration } from '@/utils/transform/transformRestaurant';
import { canReceiveOrderPayment, canRecordTransfer, needsPaymentProof } from '../payment/paymentRules';

type Permissions = readonly string[] | null | undefined;

/** Whether a person collects all that is due, may only record what a guest has transferred, or neither. */
export function collectMode(order: OrderDetail | undefined, permissions: Permissions) {
  const mayStaffCollect = Number(order?.restaurant?.configuration?.enable_staff_collect_money) === 1;
  const collects = mayStaffCollect && !!permissions?.includes(ORDER_PERMISSIONS.COLLECT_MONEY_STAFF);
  /** Part of the amount will do: the cashier takes the rest. */
  const allowPartial = !collects && canRecordTransfer(order, permissions);
  return {
    allowPartial,
    recordsTransfer: !collects && !!permissions?.includes(ORDER_PERMISSIONS.RECORD_TRANSFER),
    canCollect: canReceiveOrderPayment(order) && (collects || allowPartial),
  };
}

/** Why no money can be taken for the order. */
export function refusalText({ receipt }: OrderDetail, recordsTransfer: boolean): string {
  if (recordsTransfer)
    return receipt ? 'Đơn hàng đã có hóa đơn.' : 'Đơn hàng chưa ở trạng thái có thể ghi nhận chuyển khoản';
  return receipt ? 'Đơn hàng đã có hóa đơn. Không thể thu tiền lại.' : 'Đơn hàng chưa ở trạng thái có thể thu tiền';
}

/** A recorded transfer needs a photo: only methods that ask for one are offered. */
export const offeredMethods = (
  methods: PaymentMethod[],
  configuration: RestaurantConfiguration | null | undefined,
  allowPartial: boolean,
): PaymentMethod[] => (allowPartial ? methods.filter((method) => needsPaymentProof(configuration, method)) : methods);

/** What the staff call the order: its tables, or else its code. */
export function orderLabel({ orderType, tables, code }: Pick<OrderDetail, 'orderType' | 'tables' | 'code'>): string {
  const isAtTable = orderType === ORDER_TYPE.now || orderType === ORDER_TYPE.reservation;
  if (isAtTable && tables?.length)
    return `${tables[0]!.type === 1 ? 'Bàn' : 'Phòng'} ${tables.map(({ name }) => name).join(', ')}`;
  if (orderType === ORDER_TYPE.takeaway) return `Mang đi ${code}`;
  return orderType === ORDER_TYPE.delivery ? `Giao hàng ${code}` : code;
}
