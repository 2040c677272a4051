import type { FoundKitchenLine } from '@/features/orders/data/kitchenGroups';
import { wholeNumber, type NotificationData, type PushNotification } from '@/services/push/pushNotification';
import { NOTI_TARGET_TYPE, PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';

type Id = string | number;

/** What the device knows when a push arrives. */
type KitchenState = {
  isKitchenMode: boolean;
  /** This device itself has just moved the order to the status. Each of its changes answers for one push. */
  takeOwnChange: (orderId: Id | undefined, status: number, lineId?: Id) => boolean;
  /** The line in the list of this status, or the dishes of a set. */
  findLines: (lineId: Id | undefined, status: number) => FoundKitchenLine[];
  /** The same of dishes that were being cooked until a newer list came before this push. */
  takeVanishedLines: (lineId: Id | undefined) => FoundKitchenLine[];
};

type ForegroundReaction = {
  /** A handover of cash was confirmed. */
  handoverConfirmed: boolean;
  /** The order that has changed; a screen may show it. */
  orderId?: Id;
  /** The statuses whose kitchen lists are outdated. */
  refetch: number[];
  /** Lines that leave their lists before any answer. */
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
  // A cancelled order takes its dishes along.
  [NOTI_TARGET_TYPE.orderStatusChanged]: [waiting, processing, tinged],
};

const ABOUT_ORDERS: readonly number[] = Object.values(NOTI_TARGET_TYPE);

const toId = (value: unknown): Id | undefined =>
  typeof value === 'string' || typeof value === 'number' ? value : undefined;

const cancelledLines = (lineId: Id | undefined, { isKitchenMode, findLines }: KitchenState) =>
  (isKitchenMode ? [processing, waiting, tinged] : [processing, waiting]).flatMap((status) =>
    // Nobody has begun with a waiting dish, so nobody has to be stopped.
    findLines(lineId, status).map((found) => ({ status, found, isSpoken: status !== waiting })),
  );

/** What a change of a dish's kitchen status means here; null when it is this device's own change. */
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
  // Sent back to the kitchen, it would go on looking ready here, and be finished by the next tap.
  const isReturned = kitchen.findLines(lineId, tinged).length > 0;
  return { refetch: isReturned ? [waiting, processing, tinged] : [waiting, processing] };
}

/** What a push that arrives while the app is open changes and shows; null when the app ignores it. */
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
