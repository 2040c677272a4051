/*
 * Holds the workflow of each order type: which statuses follow one another, under which labels,
 * and what is asked before each move. Small builders turn steps into entries, the entries are
 * keyed by status id in one map per workflow, and `statusMappingOf` picks the map by order type.
 * The maps are built once on loading and only read afterwards.
 */
import {
  DELIVERY_STATUS,
  ORDER_TYPE,
  type OrderStatusEntry,
  type OrderTypeId,
  RESERVATION_STATUS,
  TAKEAWAY_STATUS,
} from '@/utils/orders/orderConstants';

type StatusQuestion = { title: string; message?: string };

/** What staff may do with an order in one status. */
export type StatusMappingEntry = Readonly<{
  current: OrderStatusEntry;
  /** Action i leads to the status at position i. A status after the last action isn't offered. */
  nexts: readonly OrderStatusEntry[];
  actions: readonly string[];
  /** What each action asks first. */
  alerts: readonly StatusQuestion[];
}>;

/**
 * Keyed by the id of the entry's current status.
 */
type Mapping = ReadonlyMap<number, StatusMappingEntry>;
/**
 * Keeps an action, its target and its question together, so that `entry` can split them into lists
 * with matching positions.
 */
type Step = { action: string; next: OrderStatusEntry; question?: StatusQuestion };

const step = (action: string, next: OrderStatusEntry): Step => ({ action, next });

const confirmInfo = (next: OrderStatusEntry): Step => ({
  action: 'Xác nhận thông tin',
  next,
  question: {
    title: 'Xác nhận thông tin',
    message: 'Bạn chắc chắn đã liên hệ với khách hàng và xác nhận lại các thông tin của đơn hàng này.',
  },
});
/**
 * Shared by all three workflows, so the cancel status must have the same id in each of their
 * status lists.
 */
const cancel: Step = { action: 'Huỷ', next: RESERVATION_STATUS.cancel, question: { title: 'Huỷ đơn hàng' } };

/**
 * For a confirmed reservation, the steps `guestsArrived` and `cancel` give two actions, two next
 * statuses and two questions, with cancelling at position 1 in each. A step without its own
 * question asks with its label as the title. Without steps the lists are empty.
 */
const entry = (current: OrderStatusEntry, ...steps: Step[]): StatusMappingEntry => ({
  current,
  nexts: steps.map(({ next }) => next),
  actions: steps.map(({ action }) => action),
  alerts: steps.map(({ action, question }) => question ?? { title: action }),
});

/**
 * If two entries had the same current id, the later one would replace the earlier without an
 * error.
 */
const mapping = (...entries: StatusMappingEntry[]): Mapping => new Map(entries.map((each) => [each.current.id, each]));

const delivery = DELIVERY_STATUS;
const deliveries = mapping(
  entry(delivery.waitingForConfirm, confirmInfo(delivery.waitingForDeposit), cancel),
  entry(delivery.waitingForDeposit, step('Thu đặt cọc', delivery.waitingForDepositConfirming)),
  entry(delivery.waitingForDepositConfirming, step('Xác nhận đặt cọc', delivery.deposited)),
  entry(delivery.deposited, step('Bắt đầu chế biến', delivery.processing)),
  entry(delivery.processing, step('Xác nhận đã chế biến', delivery.processed)),
  entry(delivery.processed, step('Xác nhận đang giao hàng', delivery.delivering)),
  entry(delivery.delivering, step('Xác nhận hoàn thành', delivery.completed)),
  entry(delivery.completed),
  entry(delivery.cancel),
);

const takeaway = TAKEAWAY_STATUS;
/**
 * Goes from processed straight to completed, without the delivering status that deliveries pass
 * through.
 */
const takeaways = mapping(
  entry(takeaway.waitingForConfirm, confirmInfo(takeaway.waitingForDeposit), cancel),
  entry(takeaway.waitingForDeposit, step('Thu cọc', takeaway.waitingForDepositConfirming)),
  entry(takeaway.waitingForDepositConfirming, step('Xác nhận đặt cọc', takeaway.deposited)),
  entry(takeaway.deposited, step('Bắt đầu chế biến', takeaway.processing)),
  entry(takeaway.processing, step('Xác nhận đã chế biến', takeaway.processed)),
  entry(takeaway.processed, step('Xác nhận hoàn thành', takeaway.completed)),
  entry(takeaway.completed),
  entry(takeaway.cancel),
);

const atTable = RESERVATION_STATUS;
const guestsArrived = step('Xác nhận khách hàng đã đến', atTable.customerArrived);
/**
 * Kept apart because its entry below gets cancelling as a second next status without a label.
 * `actions[1]` is then undefined, so the bar shows no early cancel row while guests are being
 * served.
 */
const serving = entry(atTable.customerArrived, step(atTable.requestingBill.title, atTable.requestingBill));
/**
 * Serves both reservations and immediate table orders. Positions don't match everywhere: billing
 * has an action but no next status, so `nexts[0]` is undefined there.
 */
const tables = mapping(
  entry(atTable.waitingForConfirm, confirmInfo(atTable.confirmed), cancel),
  entry(atTable.waitingForDeposit, step('Thu cọc', atTable.waitingForDepositConfirming)),
  entry(atTable.waitingForDepositConfirming, step('Xác nhận đặt cọc', atTable.deposited)),
  entry(atTable.deposited, guestsArrived),
  entry(atTable.confirmed, guestsArrived, cancel),
  { ...serving, nexts: [...serving.nexts, atTable.cancel] },
  entry(atTable.requestingBill),
  // Returned dishes are updated without a change of status.
  { ...entry(atTable.billing), actions: ['Cập nhật trả hàng'] },
  entry(atTable.billConfirmed),
  entry(atTable.completed),
  entry(atTable.cancel),
);

type Asked = { statusId?: number };
/**
 * An undefined id matches no key and gives null, as does a status that the workflow doesn't have,
 * such as 10 for a takeaway.
 */
const lookUp =
  (entries: Mapping) =>
  ({ statusId }: Asked): StatusMappingEntry | null =>
    entries.get(statusId!) ?? null;

export const deliveryStatusMapping = lookUp(deliveries);
export const takeawayStatusMapping = lookUp(takeaways);
export const nowAndResStatusMapping = lookUp(tables);

/**
 * Types other than delivery and takeaway, including undefined, use the table workflow.
 */
export function statusMappingOf(orderType: OrderTypeId | undefined, statusId: number | undefined) {
  if (orderType === ORDER_TYPE.delivery) return deliveryStatusMapping({ statusId });
  if (orderType === ORDER_TYPE.takeaway) return takeawayStatusMapping({ statusId });
  return nowAndResStatusMapping({ statusId });
}
