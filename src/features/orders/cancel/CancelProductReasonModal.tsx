import { useLocalSearchParams } from 'expo-router';
import { PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';
import { CancelDishSheet } from './CancelDishSheet';

/** For a dish that the kitchen hasn't begun. */
export function CancelProductReasonModal() {
  const { orderProductId, statusId } = useLocalSearchParams<{ orderProductId?: string; statusId?: string }>();
  return (
    <CancelDishSheet
      orderProductId={orderProductId}
      statusId={Number(statusId) || PROCESS_PRODUCT_STATUS.waitingForProcessing.id}
      title="Huỷ món"
      height={70}
      label="Chọn lý do hủy món"
      confirmLabel="Huỷ món"
    />
  );
}
