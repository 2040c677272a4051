/*
 * Bundles the requests that carry an order from confirmation to completion. Each one is handed to
 * `take` with a name, the request to send and `isTaken`, which tells from an order's state whether
 * the step has taken effect. Only `moveOn` brings its own way of reporting a refusal.
 */
import { Alert } from 'react-native';
import { isAtStage } from '@/utils/orders/dishStage';
import { NOW_STATUS, PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';
import {
  useConfirmOrderInfoMutation,
  useMaskOrderProductServedMutation,
  useRequestProcessOrderMutation,
  useUpdateOrderStatusMutation,
} from '../../data/useOrderQueries';
import { engineErrorMessage, isReQuoteError, toEngineError } from '../../promotions/engineErrors';
import { useReQuoteGuard } from '../../promotions/useReQuoteGuard';
import { useSureStep } from './useSureStep';

const { served } = PROCESS_PRODUCT_STATUS;

/** The steps from a new order to a completed one. */
export function useOrderSteps(orderId: string) {
  const { mutateAsync: updateStatus } = useUpdateOrderStatusMutation();
  const { mutateAsync: confirm } = useConfirmOrderInfoMutation();
  const { mutateAsync: requestProcess } = useRequestProcessOrderMutation();
  const { mutateAsync: markServed } = useMaskOrderProductServedMutation();
  const guardReQuote = useReQuoteGuard();
  const take = useSureStep(orderId);

  // A re-quote error goes to the guard together with the order's id; any other refusal is shown as
  // an alert.
  function tellStatusRefusal(error: unknown): void {
    const { status, body } = toEngineError(error);
    if (isReQuoteError(status, body)) guardReQuote(orderId);
    else Alert.alert('Lỗi', engineErrorMessage(status, body));
  }

  const order = { order_id: orderId };
  return {
    moveOn: (statusId: number) =>
      take({
        name: `status ${statusId}`,
        send: () => updateStatus({ ...order, status_id: statusId, type: 2 }),
        isTaken: (now) => now.statusId === statusId,
        tellRefusal: tellStatusRefusal,
      }),
    confirmInfo: () =>
      take({
        name: 'confirmInfo',
        send: () => confirm(order),
        // Confirming leads to different statuses, a deposit for takeaways and confirmed for table
        // orders, so having left the waiting status is what counts. A cancelled order has left it
        // too, but not by being confirmed.
        isTaken: (now) => now.statusId !== NOW_STATUS.waitingForConfirm.id && now.statusId !== NOW_STATUS.cancel.id,
      }),
    sendToKitchen: () =>
      take({
        name: 'sendToKitchen',
        send: () => requestProcess(order),
        // `every` is true for an empty list, so an order without dishes counts as sent.
        isTaken: ({ orderProducts }) => orderProducts.every(({ statusId }) => !isAtStage(statusId, 'unsent')),
      }),
    serve: (lineId: number | string) =>
      take({
        name: `serve ${lineId}`,
        send: () => markServed({ order_detail_id: lineId, status: served.id }),
        // Ids are compared strictly: 5 and "5" are different lines, so `lineId` must have the type
        // used in the order.
        isTaken: ({ orderProducts }) =>
          orderProducts.some(({ id, statusId }) => id === lineId && statusId === served.id),
      }),
  };
}
