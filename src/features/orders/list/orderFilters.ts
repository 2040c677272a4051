/*
 * Holds the tables that divide orders into tabs and, within a tab, into status chips.
 * ORDER_CATEGORIES gives a tab its label and order types, and ORDER_FILTERS gives it chips with
 * the status ids they stand for. The category is the key in both, so a tab finds its chips by it.
 * Both tables are built once, when the module loads, and the chip names are translated then.
 */
import {
  DELIVERY_STATUS,
  ORDER_CATEGORY,
  ORDER_TYPE,
  type OrderCategory,
  type OrderStatusEntry,
  type OrderTypeId,
  RESERVATION_STATUS,
} from '@/utils/orders/orderConstants';
import { createTranslator } from '@/utils/translations';

/** One status chip over a list of orders. */
export type OrderFilter = { id: string; name: string; statusList: readonly number[] };

const t = createTranslator('order');

/**
 * An id is unique only within its category: '3' means cancelled under `now` but confirmed under
 * `reservation`.
 */
const createOrderFilter = (id: string, label: string, ...statuses: OrderStatusEntry[]): OrderFilter => ({
  id,
  name: t(label),
  statusList: statuses.map((status) => status.id),
});

const reservation = RESERVATION_STATUS;
const delivery = DELIVERY_STATUS;
/**
 * Part of the processing filter in all three categories. The delivery filters use these
 * reservation statuses too, next to their own.
 */
const deposits = [reservation.waitingForDeposit, reservation.waitingForDepositConfirming, reservation.deposited];

/**
 * The tuple type demands at least one filter for each category, so the first one can be read
 * without a check.
 */
export const ORDER_FILTERS: Readonly<Record<OrderCategory, readonly [OrderFilter, ...OrderFilter[]]>> = {
  now: [
    createOrderFilter(
      '2',
      'filter_processing',
      reservation.customerArrived,
      reservation.requestingBill,
      reservation.billing,
      reservation.billConfirmed,
      ...deposits,
    ),
    createOrderFilter('3', 'filter_cancelled', reservation.cancel),
    createOrderFilter('4', 'filter_completed', reservation.completed),
  ],
  reservation: [
    createOrderFilter('1', 'filter_waiting_confirm', reservation.waitingForConfirm),
    createOrderFilter('2', 'filter_processing', ...deposits),
    createOrderFilter('3', 'filter_confirmed', reservation.confirmed),
    createOrderFilter('4', 'filter_cancelled', reservation.cancel),
  ],
  order: [
    createOrderFilter('1', 'filter_waiting_confirm', delivery.waitingForConfirm),
    createOrderFilter(
      '2',
      'filter_processing',
      delivery.processing,
      delivery.processed,
      delivery.delivering,
      ...deposits,
    ),
    createOrderFilter('3', 'filter_cancelled', delivery.cancel),
    createOrderFilter('4', 'filter_completed', delivery.completed),
  ],
};

type OrderCategoryTab = { key: OrderCategory; label: string; types: readonly OrderTypeId[] };

/** Keep the types in this order: the service and the cache know the lists as "3,2" and "0,1". */
export const ORDER_CATEGORIES: readonly OrderCategoryTab[] = [
  { key: ORDER_CATEGORY.now, label: 'Tại bàn', types: [ORDER_TYPE.now, ORDER_TYPE.reservation] },
  { key: ORDER_CATEGORY.reservation, label: 'Đặt bàn', types: [ORDER_TYPE.reservation] },
  { key: ORDER_CATEGORY.order, label: 'Đặt hàng', types: [ORDER_TYPE.takeaway, ORDER_TYPE.delivery] },
];
