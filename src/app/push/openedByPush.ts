/*
 * Turns the data of a tapped push into cache keys to invalidate and routes to open, leaving both
 * actions to the caller. `openedByPush` tests the push for one kind after another and appends to a
 * single result, so a push with several references can open several screens. Ids and dates used
 * here pass through `text` first, because push data can hold values of any type.
 */
import type { QueryKey } from '@tanstack/react-query';
import { routeForPushData } from '@/features/hrm/notifications/notificationRoutes';
import { orderQueryKeys } from '@/features/orders/data/orderQueryKeys';
import { congViecCuaCaKeys, cuoiCaKhepVaBanGiaoKeys, vaskTaskDetailKeys } from '@/features/vask/vaskKeys';
import type { PushNotification } from '@/services/push/pushNotification';
import { PATH, receiptPath, vaskChiTietCongViecHref } from '@/utils/routePaths';
import { keysForHrmPush } from './keysForHrmPush';

/** The cached data that a tap on a push invalidates, and the screens it opens, the last one on top. */
export type PushOpening = { invalidate: QueryKey[]; routes: string[] };

/** An id or a date as text; undefined if it is empty or of any other type. */
const text = (value: unknown): string | undefined =>
  (typeof value === 'string' || typeof value === 'number') && value ? String(value) : undefined;

/**
 * Leaves out values that `text` rejects, such as a `shiftSessionId` of 0, and encodes the others:
 * '2024-05-01&x=1' becomes 2024-05-01%26x%3D1 and can't add a parameter. Names are not encoded,
 * and `path` must not have a query yet.
 */
function withQuery(path: string, values: Record<string, unknown>): string {
  const query = Object.entries(values)
    .filter(([, value]) => text(value))
    .map(([name, value]) => `${name}=${encodeURIComponent(text(value)!)}`);
  return query.length ? `${path}?${query.join('&')}` : path;
}

/** If the push is about a transfer whose proof doesn't match: how to open its receipt. Otherwise null. */
export function transferMismatch({ additionalData }: PushNotification): PushOpening | null {
  const { type, order_id, payment_id } = additionalData ?? {};
  const orderId = text(order_id);
  // The payment id only has to be present; neither the route nor the keys contain it.
  if (type !== 'transfer_proof_mismatch' || !orderId || !text(payment_id)) return null;
  let receipt;
  try {
    receipt = receiptPath(orderId);
  } catch {
    // `receiptPath` throws for an id like '..'. Such a push then counts as no mismatch, and the
    // tap can still open what its other fields refer to.
    return null;
  }
  return {
    invalidate: [
      orderQueryKeys.orderDetail(orderId),
      orderQueryKeys.all('receiptDetail'),
      orderQueryKeys.all('pendingTransfers'),
    ],
    routes: [receipt],
  };
}

export function openedByPush(push: PushNotification, isSignedIn: boolean): PushOpening {
  const opening: PushOpening = { invalidate: [], routes: [] };
  // The order of these calls is the order of the screens.
  const add = (invalidate: QueryKey[], ...routes: string[]) => {
    opening.invalidate.push(...invalidate);
    opening.routes.push(...routes);
  };
  const { target_type, type, locationId, operatingDate, shiftSessionId, taskId, velm } = push.additionalData ?? {};

  if (target_type === 'HANDOVER_CONFIRMED') add([orderQueryKeys.all('handoverInfo'), orderQueryKeys.all('myReports')]);
  // The handover above only refreshes data; what follows opens screens that need a session.
  if (!isSignedIn) return opening;

  const mismatch = transferMismatch(push);
  if (mismatch) add(mismatch.invalidate, ...mismatch.routes);
  if (type === 'vask_shift_closing')
    add(
      [cuoiCaKhepVaBanGiaoKeys.root],
      withQuery(PATH.VASK.SHIFT_CLOSING_LEDGER, { locationId, operatingDate, shiftSessionId }),
    );
  if (type === 'vask_escalation') add([congViecCuaCaKeys.escalationsToMeRoot], PATH.VASK.ESCALATIONS_TO_ME);
  // A reminder without a usable task id adds nothing, whereas a shift closing without details
  // still opens the ledger.
  const task = text(taskId);
  if (type === 'vask_finish_reminder' && task)
    add([vaskTaskDetailKeys.detail(task), congViecCuaCaKeys.shiftTaskRoot], vaskChiTietCongViecHref(task));
  // Comes last so that the HRM screen lies on top. Without a route, its data isn't invalidated
  // either.
  const hrmRoute = routeForPushData(velm);
  if (hrmRoute) add(keysForHrmPush(velm), hrmRoute);
  return opening;
}
