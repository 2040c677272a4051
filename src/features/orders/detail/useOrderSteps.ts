/*
 * Turns the actions on an order into requests that can be repeated after a lost answer. Each
 * action describes itself as a `Step`, and `take` hands it to `press` from `useSureWrite`,
 * together with a lookup that fetches the order and asks `isTaken` about it. `take` then turns the
 * outcome into a toast, a refusal message or another press. A step's `send` and `isTaken` must
 * describe the same change, or the lookup would report the wrong result.
 */
import { Alert } from 'react-native';
import { showToast } from '@/platform/toast';
import { getToastMessage } from '@/services/query/getToastMessage';
import { queryClient } from '@/services/query/queryClient';
import { useSureWrite } from '@/services/query/useSureWrite';
import { whileLoading } from '@/services/query/whileLoading';
import { PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { fetchOrderDetail } from '../data/fetchOrderDetail';
import { renewOrderLists } from '../data/orderInvalidation';
import {
  useConfirmOrderInfoMutation,
  useMaskOrderProductServedMutation,
  useRequestProcessOrderMutation,
  useUpdateOrderStatusMutation,
} from '../data/useOrderQueries';
import { engineErrorMessage, isReQuoteError, toEngineError } from '../promotions/engineErrors';
import { useReQuoteGuard } from '../promotions/useReQuoteGuard';

const { newOrder, served } = PROCESS_PRODUCT_STATUS;

type Step = {
  /** Tells this step from others: the same one is never taken twice for one lost answer. */
  name: string;
  send: () => Promise<unknown>;
  /** The order is as the step would make it. */
  isTaken: (order: OrderDetail) => boolean;
  /**
   * Without it, `take` falls back to `tellError`, a toast.
   */
  tellRefusal?: (error: unknown) => void;
};

const tellError = (error: unknown) => showToast({ type: 'danger', icon: 'danger', message: getToastMessage(error) });

/**
 * The steps that an order takes on the service at once. After a lost answer the order tells whether the step was taken.
 */
export function useOrderSteps(orderId: string) {
  const { mutateAsync: updateStatus } = useUpdateOrderStatusMutation();
  const { mutateAsync: confirm } = useConfirmOrderInfoMutation();
  const { mutateAsync: requestProcess } = useRequestProcessOrderMutation();
  const { mutateAsync: markServed } = useMaskOrderProductServedMutation();
  const guardReQuote = useReQuoteGuard();
  const { press } = useSureWrite({
    send: ({ send }: Step) => send(),
    lookUp: async ({ isTaken }) => {
      const order = await whileLoading('Đang kiểm tra đơn...', () => fetchOrderDetail(orderId));
      // The lists are renewed before the verdict, because the order may have changed on the
      // service even if this step was not taken.
      renewOrderLists(queryClient, orderId);
      return isTaken(order) ? order : null;
    },
  });

  async function take(step: Step): Promise<void> {
    const outcome = await press(step);
    if (!outcome || outcome.kind === 'done') return;
    // Each action call builds a new `Step`, so identity tells two presses apart, while `name`
    // tells whether they ask for the same thing. Suppose `status 3` is pressed and the outcome
    // belongs to an earlier press. If that was also `status 3` and was found, success is shown and
    // nothing is pressed again. If it was `serve 7`, or a `status 3` that was not done, this step
    // is still due and is pressed anew.
    const isOlder = outcome.request !== step;
    if (outcome.kind === 'unknown')
      return showToast({
        type: 'warning',
        icon: 'warning',
        message: 'Mất kết nối, chưa rõ thao tác đã được thực hiện chưa',
        description: 'Kiểm tra mạng rồi bấm lại, đơn sẽ được kiểm tra trước.',
        duration: 5000,
      });
    // An earlier step has been looked up in place of this one.
    if (isOlder && (outcome.kind === 'notDone' || outcome.request.name !== step.name)) return take(step);
    if (outcome.kind === 'found')
      return showToast({ type: 'success', icon: 'success', message: 'Thao tác thành công' });
    (step.tellRefusal ?? tellError)(outcome.error);
  }

  function tellStatusRefusal(error: unknown): void {
    const { status, body } = toEngineError(error);
    // A re-quote refusal goes to the guard in place of the alert, so the person gets one answer to
    // it.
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
        // Each status other than 1 counts, so an order that has moved further on is still
        // recognised as confirmed.
        isTaken: (now) => now.statusId !== 1,
      }),
    sendToKitchen: () =>
      take({
        name: 'sendToKitchen',
        send: () => requestProcess(order),
        // A single line still at `newOrder` means that the step was not taken. An order without
        // lines counts as taken, because `every` holds for an empty list.
        isTaken: ({ orderProducts }) => orderProducts.every(({ statusId }) => statusId !== newOrder.id),
      }),
    serve: (lineId: number | string) =>
      take({
        name: `serve ${lineId}`,
        send: () => markServed({ order_detail_id: lineId, status: served.id }),
        // The ids are compared strictly: a `lineId` of 12 finds the line with id 12, but the text
        // '12' does not.
        isTaken: ({ orderProducts }) =>
          orderProducts.some(({ id, statusId }) => id === lineId && statusId === served.id),
      }),
  };
}
