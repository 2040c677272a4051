/*
 * Opens `CancelDishSheet` for the dish in the route's params, without a warning. A missing,
 * unreadable or zero status id falls back to the waiting status, so that `dishChange` still has a
 * status to compare with.
 */
import { useLocalSearchParams } from 'expo-router';
import { PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';
import { CancelDishSheet } from './CancelDishSheet';

type Params = { orderId?: string; orderProductId?: string; statusId?: string };

/** For a dish that the kitchen hasn't begun. */
export function CancelProductReasonModal() {
  const { orderId, orderProductId, statusId } = useLocalSearchParams<Params>();
  return (
    <CancelDishSheet
      orderId={orderId}
      orderProductId={orderProductId}
      statusId={Number(statusId) || PROCESS_PRODUCT_STATUS.waitingForProcessing.id}
      title="Huỷ món"
      height={70}
      label="Chọn lý do hủy món"
      confirmLabel="Huỷ món"
    />
  );
}
