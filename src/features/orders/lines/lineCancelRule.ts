import { PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';

const { newOrder, waitingForProcessing, processing, processed, served, tinged } = PROCESS_PRODUCT_STATUS;

/** Whether and how the signed-in person may cancel a dish of a kitchen status. */
export type OrderDetailCancelRule = {
  canCancel: boolean;
  needReason: boolean;
  /** The kitchen has begun: the person is warned that the cost of the dish will be reported. */
  showWarning: boolean;
  requiredPermission: string | null;
  /** The status as the cancel sheets name it. The kitchen's screens use other names. */
  statusName: string;
};

const OF_COOKED = 'staff.order.common.cancel_processed_order_detail';

const LINE_CANCEL_PERMISSION: ReadonlyMap<number, string> = new Map([
  [newOrder.id, 'staff.order.common.cancel_new_order_detail'],
  [waitingForProcessing.id, 'staff.order.common.cancel_waiting_order_detail'],
  [processing.id, OF_COOKED],
  [processed.id, OF_COOKED],
  [served.id, OF_COOKED],
  [tinged.id, OF_COOKED],
]);

const LINE_CANCEL_STATUS_NAME: ReadonlyMap<number, string> = new Map([
  [newOrder.id, 'Món mới'],
  [waitingForProcessing.id, 'Chờ chế biến'],
  [processing.id, 'Đang chế biến'],
  [processed.id, 'Đã chế biến'],
  [served.id, 'Đã phục vụ'],
  [tinged.id, 'Chờ ráp & kiểm'],
]);

const withoutPermission = (canCancel: boolean, statusName: string): OrderDetailCancelRule => ({
  canCancel,
  needReason: false,
  showWarning: false,
  requiredPermission: null,
  statusName,
});

export function orderDetailCancelRule(
  statusId: number | null | undefined,
  permissions: readonly string[] | null | undefined,
): OrderDetailCancelRule {
  if (!statusId) return withoutPermission(true, 'Mới');
  const requiredPermission = LINE_CANCEL_PERMISSION.get(statusId);
  if (!requiredPermission) return withoutPermission(false, 'Đã hủy');
  return {
    canCancel: permissions?.includes(requiredPermission) ?? false,
    needReason: statusId >= waitingForProcessing.id,
    showWarning: statusId >= processing.id,
    requiredPermission,
    statusName: LINE_CANCEL_STATUS_NAME.get(statusId)!,
  };
}
