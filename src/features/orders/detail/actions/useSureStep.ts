import { showToast } from '@/platform/toast';
import { getToastMessage } from '@/services/query/getToastMessage';
import { queryClient } from '@/services/query/queryClient';
import { useSureWrite } from '@/services/query/useSureWrite';
import { whileLookingUp } from '@/services/query/whileLoading';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { fetchOrderDetail } from '../../data/fetchOrderDetail';
import { invalidateOrderLists } from '../../data/orderInvalidation';

type Step = {
  /** Tells this step from others: the same one is never taken twice. */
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
  const { pressThrough } = useSureWrite({
    send: ({ send }: Step) => send(),
    lookUp: async ({ isTaken }) => {
      const order = await whileLookingUp('Đang kiểm tra đơn...', () => fetchOrderDetail(orderId));
      invalidateOrderLists(queryClient, orderId);
      return isTaken(order) ? order : null;
    },
    isSame: (earlier, step) => earlier.name === step.name,
  });

  async function take(step: Step): Promise<void> {
    const outcome = await pressThrough(step);
    if (!outcome || outcome.kind === 'done') return;
    if (outcome.kind === 'unknown')
      return showToast({
        type: 'warning',
        icon: 'warning',
        message: 'Mất kết nối, chưa rõ thao tác đã được thực hiện chưa',
        description: 'Kiểm tra mạng rồi bấm lại, đơn sẽ được kiểm tra trước.',
        duration: 5000,
      });
    if (outcome.kind === 'found')
      return showToast({ type: 'success', icon: 'success', message: 'Thao tác thành công' });
    (step.tellRefusal ?? tellError)(outcome.error);
  }

  return take;
}
