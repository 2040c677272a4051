import { showToast } from '@/platform/toast';
import { getToastMessage } from '@/services/query/getToastMessage';
import { queryClient } from '@/services/query/queryClient';
import { useSureWrite } from '@/services/query/useSureWrite';
import { whileLookingUp } from '@/services/query/whileLoading';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { fetchOrderDetail } from '../../data/fetchOrderDetail';
import { invalidateOrderLists } from '../../data/orderInvalidation';

type Step = {
  /** Identifies the step, so that it isn't taken twice after a lost answer. */
  name: string;
  send: () => Promise<unknown>;
  /** Whether the order is as it would be after the step. */
  isTaken: (order: OrderDetail) => boolean;
  tellRefusal?: (error: unknown) => void;
};

const tellError = (error: unknown) => showToast({ type: 'danger', icon: 'danger', message: getToastMessage(error) });

/**
 * Returns a function that takes steps which change the order at once, without saving. If an answer gets lost, the order
 * is fetched to find out whether the step was taken.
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
