/*
 * Cancels one dish of a saved order once a reason has been given. `confirm` checks the reason and
 * the dish's id, then hands the request to `pressThrough`; the `prepare` step fetches the order
 * and throws `DishHasChanged` if `dishChange` finds that the dish can't be cancelled as asked. The
 * sheet closes after a cancellation or a changed dish, and stays open when the result is unknown
 * or the request was refused for another reason.
 */
import { type ReactNode, useRef } from 'react';
import type { CommonBottomSheetRef } from '@/components/CommonBottomSheet';
import { showToast } from '@/platform/toast';
import type { CancelOrderDetailRequest } from '@/services/apis/orderApi';
import { getToastMessage } from '@/services/query/getToastMessage';
import { useSureWrite } from '@/services/query/useSureWrite';
import { useOrderEditStore } from '@/stores/useOrderEditStore';
import { fetchOrderOfDish, findCancelledDish } from '../data/cancelLookUps';
import { useCancelOrderDetailMutation } from '../data/useOrderQueries';
import { dishChange } from './cancelGates';
import { CancelSheet } from './CancelSheet';
import { useCancelReason } from './useCancelReason';

type Props = {
  orderId?: string;
  orderProductId?: string;
  /** The line's kitchen status. */
  statusId: number;
  title: string;
  height: number;
  label: string;
  confirmLabel: string;
  children?: ReactNode;
};

/** The kitchen or another phone has changed the dish while the reason was being chosen. */
class DishHasChanged extends Error {}

const complain = (message: string) => showToast({ type: 'danger', message });

/** Cancels one dish of a saved order. A reason is required. */
export function CancelDishSheet({ orderId, orderProductId, statusId, ...looks }: Props) {
  const sheet = useRef<CommonBottomSheetRef>(null);
  const choice = useCancelReason();
  const { mutateAsync: send } = useCancelOrderDetailMutation({ showToastError: false });
  const { isBusy, pressThrough } = useSureWrite({
    prepare: async (dish: CancelOrderDetailRequest) => {
      const order = await fetchOrderOfDish(dish);
      // Without an order there is nothing to compare, and no change is reported.
      const change = order && dishChange(order, dish.order_detail_id, statusId);
      if (change) throw new DishHasChanged(change);
    },
    send: (dish) => send(dish),
    lookUp: findCancelledDish,
    // The dish alone identifies the request: another reason for the same dish doesn't make it a
    // different one.
    isSame: (earlier, now) => earlier.order_detail_id === now.order_detail_id,
  });
  const close = () => sheet.current?.close();

  async function confirm(): Promise<void> {
    const reason = choice.reason?.trim();
    // `undefined` means that nothing is chosen, an empty text that the typed reason is blank: "  "
    // is trimmed to "" and gets the second message.
    if (reason === undefined) return complain('Vui lòng chọn lý do hủy món');
    if (!reason) return complain('Vui lòng nhập lý do hủy món');
    if (!orderProductId) return complain('Không tìm thấy thông tin món');
    const outcome = await pressThrough({
      order_detail_id: orderProductId,
      reason_cancel: reason,
      order_id: orderId,
      current_status_id: statusId,
    });
    if (!outcome) return;
    if (outcome.kind === 'done') return close(); // the mutation has shown the result
    if (outcome.kind === 'found') {
      // The cancellation was found by looking it up, so this branch drops the line from the edit
      // store and shows the toast itself.
      useOrderEditStore.getState().dropCancelledLine(orderProductId);
      showToast({ type: 'success', message: 'Đã hủy món' });
      return close();
    }
    if (outcome.kind === 'unknown')
      return showToast({
        type: 'warning',
        message: 'Mất kết nối, chưa rõ món đã hủy hay chưa',
        description: 'Kiểm tra mạng rồi bấm lại.',
      });
    // Only a changed dish closes the sheet: `statusId` is still the one it was opened with, so
    // another press would meet the same difference.
    if (!(outcome.error instanceof DishHasChanged)) return complain(getToastMessage(outcome.error));
    showToast({ type: 'warning', message: outcome.error.message, duration: 5000 });
    close();
  }

  return (
    <CancelSheet
      {...looks}
      ref={sheet}
      choice={choice}
      isBusy={isBusy}
      onKeep={close}
      onConfirm={() => void confirm()}
    />
  );
}
