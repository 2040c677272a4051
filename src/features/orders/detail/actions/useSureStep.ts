import { showToast } from '@/platform/toast';
import { getToastMessage } from '@/services/query/getToastMessage';
import { queryClient } from '@/services/query/queryClient';
import { useSureWrite } from '@/services/query/useSureWrite';
import { whileLoading } from '@/services/query/whileLoading';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { fetchOrderDetail } from '../../data/fetchOrderDetail';
import { renewOrderLists } from '../../data/orderInvalidation';

type Step = {
  /** Tells this step from others: the same one is never taken twice for one lost answer. */
  name: string;
  send: () => Promise<unknown>;
  /** The order is as the step would make it. */
  isTaken: (order: OrderDetail) => boolean;
  tellRefusal?: (error: unknown) => void;
};

const tellError = (error: unknown) => showToast({ type: 'danger', icon: 'danger', message: getToastMessage(error) });

/**
 * Takes one step after another of an order that the service changes at once. After a lost answer the order tells whether
 * the step was taken.
 */
export function useSureStep(orderId: string) {
  const { press } = useSureWrite({
    send: ({ send }: Step) => send(),
    lookUp: async ({ isTaken }) => {
      const order = await whileLoading('Đang kiểm tra đơn...', () => fetchOrderDetail(orderId));
      renewOrderLists(queryClient, orderId);
      return isTaken(order) ? order : null;
    },
  });

  async function take(step: Step): Promise<void> {
    const outcome = await press(step);
    if (!outcome || outcome.kind === 'done') return;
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

  return take;
}
