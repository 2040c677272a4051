import { Alert } from 'react-native';
import { showToast } from '@/platform/toast';
import type { FormField, LocalFile } from '@/services/apis/formFields';
import { MAY_HAVE_ARRIVED } from '@/services/query/lostAnswer';
import { queryClient } from '@/services/query/queryClient';
import { useSureWrite } from '@/services/query/useSureWrite';
import { invalidateAfterOrderStatusChange } from '../data/orderInvalidation';
import { useCompleteOrderMutation, useConfirmPaymentMutation } from '../data/useOrderQueries';
import { usePayableOrder } from '../data/usePayableOrder';
import { engineErrorMessage, isReQuoteError, toEngineError } from '../promotions/engineErrors';
import { useReQuoteGuard } from '../promotions/useReQuoteGuard';

type Options = {
  orderId: string;
  /** If false, the photo completes the order. */
  isConfirmPayment: boolean;
  onClose: () => void;
};

/** Sends the photo of the paid bill, which confirms a payment or completes an order. */
export function useBillConfirmation({ orderId, isConfirmPayment, onClose }: Options) {
  const { order, look } = usePayableOrder(orderId);
  const confirmPayment = useConfirmPaymentMutation();
  const completeOrder = useCompleteOrderMutation();
  const askToCheckAmount = useReQuoteGuard();
  const { mutateAsync } = isConfirmPayment ? confirmPayment : completeOrder;
  const { isBusy, press } = useSureWrite({
    known: () => order?.payment_photo,
    send: (fields: FormField[]) => mutateAsync(fields),
    // The service stores one such photo for an order: if it has changed, this one has arrived.
    lookUp: async (_, known) => {
      const { payment_photo } = await look();
      return payment_photo !== known ? payment_photo : undefined;
    },
    renew: () => invalidateAfterOrderStatusChange(queryClient, orderId),
  });

  function handlePaymentError(failure: unknown): void {
    const { status, body } = toEngineError(failure);
    if (isReQuoteError(status, body)) askToCheckAmount(orderId, onClose);
    else showToast({ type: 'danger', icon: 'danger', message: engineErrorMessage(status, body) });
  }

  async function handleValidate(photo?: LocalFile): Promise<void> {
    if (!photo)
      return Alert.alert('Thông báo', 'Vui lòng chụp hình thông tin bill.', [{ text: 'Quay lại' }], {
        cancelable: true,
      });
    const outcome = await press([
      ['payment_photo', photo],
      ['order_id', orderId],
    ]);
    if (!outcome) return;
    if (outcome.kind === 'unknown') return Alert.alert('Chưa rõ kết quả', MAY_HAVE_ARRIVED);
    if ('error' in outcome) return handlePaymentError(outcome.error);
    const message = isConfirmPayment ? 'Xác nhận thanh toán thành công' : 'Hoàn thành đơn hàng thành công';
    // The photo sent earlier has changed the order's status, so that the order accepts no other photo.
    const description = outcome.kind === 'earlierInstead' ? 'Đơn giữ ảnh bill đã gửi lần trước.' : undefined;
    showToast({ type: 'success', icon: 'success', message, description });
    onClose();
  }

  return { isBusy, handleValidate };
}
