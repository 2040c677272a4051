import { dishStage } from '@/utils/orders/dishStage';
import { type DishStage, PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';

const { tinged } = PROCESS_PRODUCT_STATUS;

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

const ofCooked = {
  requiredPermission: 'staff.order.common.cancel_processed_order_detail',
  needReason: true,
  showWarning: true,
};
const atOnce = { needReason: false, showWarning: false };

const stageRules: Readonly<Record<DishStage, Omit<OrderDetailCancelRule, 'canCancel'>>> = {
  unsent: { ...atOnce, requiredPermission: 'staff.order.common.cancel_new_order_detail', statusName: 'Món mới' },
  queued: {
    requiredPermission: 'staff.order.common.cancel_waiting_order_detail',
    needReason: true,
    showWarning: false,
    statusName: 'Chờ chế biến',
  },
  inKitchen: { ...ofCooked, statusName: 'Đang chế biến' },
  ready: { ...ofCooked, statusName: 'Đã chế biến' },
  served: { ...ofCooked, statusName: 'Đã phục vụ' },
  cancelled: { ...atOnce, requiredPermission: null, statusName: 'Đã hủy' },
};

export function orderDetailCancelRule(
  statusId: number | null | undefined,
  permissions: readonly string[] | null | undefined,
): OrderDetailCancelRule {
  if (!statusId) return { ...atOnce, canCancel: true, requiredPermission: null, statusName: 'Mới' };
  const rule = stageRules[dishStage(statusId) ?? 'cancelled'];
  return {
    ...rule,
    canCancel: !!rule.requiredPermission && !!permissions?.includes(rule.requiredPermission),
    // Already cooked: "Đang chế biến" would be wrong.
    ...(statusId === tinged.id && { statusName: tinged.title }),
  };
}
