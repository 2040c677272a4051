import type { FoundKitchenLine } from '@/features/orders/data/kitchenGroups';
import { wholeNumber, type NotificationData, type PushNotification } from '@/services/push/pushNotification';
import { NOTI_TARGET_TYPE, PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';

type Id = string | number;

/** What the device knows about the kitchen when a push arrives. */
type KitchenState = {
  isKitchenMode: boolean;
  /** Whether this device has just made that change itself. Each of its own changes explains only one push. */
  takeOwnChange: (orderId: Id | undefined, status: number, lineId?: Id) => boolean;
  /** The line in the list of this status; for a set, its dishes. */
  findLines: (lineId: Id | undefined, status: number) => FoundKitchenLine[];
  /** Like `findLines`, but for dishes being cooked that a newer list has removed before this push arrived. */
  takeVanishedLines: (lineId: Id | undefined) => FoundKitchenLine[];
};

type ForegroundReaction = {
  /** A handover of cash was confirmed. */
  handoverConfirmed: boolean;
  /** The order that has changed: it is fetched again if a screen shows it. */
  orderId?: Id;
  /** The statuses whose kitchen lists are outdated. */
  refetch: number[];
  /** Lines to remove from their lists at once, without waiting for the new lists. */
  cancelled?: { status: number; found: FoundKitchenLine; isSpoken: boolean }[];
  message: string;
  description: string;
  sound?: string;
};

const waiting = PROCESS_PRODUCT_STATUS.waitingForProcessing.id;
const processing = PROCESS_PRODUCT_STATUS.processing.id;
const processed = PROCESS_PRODUCT_STATUS.processed.id;
const canceled = PROCESS_PRODUCT_STATUS.canceled.id;
const tinged = PROCESS_PRODUCT_STATUS.tinged.id;

const outdatedLists: Readonly<Record<number, number[]>> = {
  [NOTI_TARGET_TYPE.newRequestProcessProduct]: [waiting],
  // Cancelling an order also cancels its dishes.
  [NOTI_TARGET_TYPE.orderStatusChanged]: [waiting, processing, tinged],
};

const ABOUT_ORDERS: readonly number[] = Object.values(NOTI_TARGET_TYPE);

const toId = (value: unknown): Id | undefined =>
  typeof value === 'string' || typeof value === 'number' ? value : undefined;

const cancelledLines = (lineId: Id | undefined, { isKitchenMode, findLines }: KitchenState) =>
  (isKitchenMode ? [processing, waiting, tinged] : [processing, waiting]).flatMap((status) =>
    // Nobody has begun to cook a waiting dish, so its cancellation isn't announced.
    findLines(lineId, status).map((found) => ({ status, found, isSpoken: status !== waiting })),
  );

/** What a change of a dish's kitchen status means on this device; null if this device has made the change itself. */
function statusReaction(
  push: PushNotification,
  kitchen: KitchenState,
): Pick<ForegroundReaction, 'refetch' | 'cancelled'> | null {
  const { isKitchenMode, takeOwnChange } = kitchen;
  const { order_detail_status, order_detail_id, target_id } = push.additionalData ?? {};
  const status = wholeNumber(order_detail_status);
  if (status === canceled) {
    const lineId = toId(order_detail_id) ?? toId(target_id);
    const cancelled = cancelledLines(lineId, kitchen);
    if (cancelled.length) return { cancelled, refetch: [...new Set(cancelled.map((each) => each.status))] };
    return {
      cancelled: kitchen.takeVanishedLines(lineId).map((found) => ({ status: processing, found, isSpoken: true })),
      refetch: isKitchenMode ? [waiting, tinged, processing] : [waiting, processing],
    };
  }
  if (status === tinged) return { refetch: [processing, tinged] };
  if (status !== processing && status !== processed) return { refetch: [] };
  const lineId = toId(order_detail_id);
  if (takeOwnChange(toId(target_id), status, lineId)) return null;
  if (status === processed) return { refetch: [processing, tinged] };
  // A dish sent back to the kitchen must leave the list of cooked dishes here, or the next tap would finish it.
  const isReturned = kitchen.findLines(lineId, tinged).length > 0;
  return { refetch: isReturned ? [waiting, processing, tinged] : [waiting, processing] };
}

/** What to change and show for a push that arrives while the app is open; null if the app ignores it. */
export function foregroundReaction(
  push: PushNotification,
  { title, subTitle, targetType }: NotificationData,
  kitchen: KitchenState,
): ForegroundReaction | null {
  const type = wholeNumber(targetType);
  const lists =
    type === NOTI_TARGET_TYPE.orderDetailStatusChanged
      ? statusReaction(push, kitchen)
      : { refetch: (type !== undefined && outdatedLists[type]) || [] };
  if (!lists) return null;
  return {
    ...lists,
    orderId: type !== undefined && ABOUT_ORDERS.includes(type) ? toId(push.additionalData?.target_id) : undefined,
    handoverConfirmed: targetType === 'HANDOVER_CONFIRMED',
    message: title || 'Thông báo',
    description: subTitle || '',
    sound: push.sound || undefined,
  };
}
