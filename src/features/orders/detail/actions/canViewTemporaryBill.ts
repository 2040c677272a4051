/*
 * Decides from an order's loosely typed facts whether its temporary bill can be opened.
 * Permission, payment and missing values are settled first, and only then are type and status
 * compared as numbers.
 */
import { NOW_STATUS, ORDER_TYPE } from '@/utils/orders/orderConstants';
import { ORDER_PERMISSIONS } from '@/utils/permissions';
import type { RestaurantConfiguration } from '@/utils/transform/transformRestaurant';

type Asked = {
  orderType?: unknown;
  statusId?: unknown;
  receipt?: { id?: unknown } | null;
  restaurantConfig?: RestaurantConfiguration | null;
  permissions?: unknown;
};

/** Unlike in `canReceiveOrderPayment`, the text "1" doesn't count as on. */
const billsBeforeServing = (configuration: Asked['restaurantConfig']) =>
  configuration?.prepaid_mode_enabled === 1 || configuration?.prepaid_mode_enabled === true;

/**
 * `Number(null)` and `Number('')` are both 0, and 0 is a real order type, so absence has to be
 * tested before the conversion.
 */
const isMissing = (value: unknown) => value == null || value === '';

/** Whether the guests' bill may be opened before they have paid. */
export function canViewTemporaryBill({ orderType, statusId, receipt, restaurantConfig, permissions }: Asked): boolean {
  const { VIEW_TEMPORARY_BILL, COLLECT_MONEY_STAFF } = ORDER_PERMISSIONS;
  const isAllowed =
    Array.isArray(permissions) && [VIEW_TEMPORARY_BILL, COLLECT_MONEY_STAFF].some((code) => permissions.includes(code));
  if (!isAllowed || receipt?.id || isMissing(statusId) || isMissing(orderType)) return false;

  const [type, status] = [Number(orderType), Number(statusId)];
  const isOpen = status !== NOW_STATUS.waitingForConfirm.id && status !== NOW_STATUS.cancel.id;
  // Without prepaid mode a table order in status 9 (billing) passes and one in status 7 doesn't;
  // with prepaid mode both do.
  if (type === ORDER_TYPE.reservation || type === ORDER_TYPE.now)
    return billsBeforeServing(restaurantConfig) ? isOpen : status === NOW_STATUS.billing.id;
  return (type === ORDER_TYPE.takeaway || type === ORDER_TYPE.delivery) && isOpen;
}
