/*
 * Decides what happens when a person cancels a dish line. A line without a numeric id goes
 * straight to `onDelete`. A saved one is refused while the edit session has unsaved changes, and
 * otherwise opens a sheet: the plain reason sheet, or the warning sheet if the kitchen has begun.
 * Nothing is cancelled here for a saved line; the hook only passes its data on as route params.
 */
import { router } from 'expo-router';
import { Alert, type GestureResponderEvent } from 'react-native';
import { useOrderEditStore } from '@/stores/useOrderEditStore';
import { PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';
import { toRouteParam } from '@/utils/routeParams';
import type { OrderProduct } from '@/utils/transform/transformOrderProduct';
import { isSavedLine } from './lineGates';
import { useCanCancelOrderProduct } from './useCanCancelOrderDetail';

/** Deletes a line that isn't saved yet. Saved lines are cancelled at the service instead. */
export type DeleteLine = (line: { orderProductId: OrderProduct['id'] }, event: GestureResponderEvent) => void;

/**
 * Looks at all lines of the session, not just the one being cancelled. It reads the store at the
 * moment of the tap, so the component doesn't rerender with each edit. Without a session there is
 * nothing unsaved.
 */
const hasUnsavedLines = () =>
  Object.values(useOrderEditStore.getState().editOrderSession?.orderProducts ?? {}).some(({ edited }) => edited);

/** Whether the line may be cancelled, and how: a new line is deleted at once, a saved one needs a reason. */
export function useCancelLine(line: OrderProduct, onDelete: DeleteLine) {
  const { canCancel, showWarning, statusName } = useCanCancelOrderProduct(line);

  const cancelLine = (event: GestureResponderEvent) => {
    // This must come before the check for unsaved changes, or an edited line elsewhere would block
    // the deletion of a new one.
    if (!isSavedLine(line)) return onDelete({ orderProductId: line.id }, event);
    if (hasUnsavedLines())
      return Alert.alert('Cần lưu thay đổi', 'Bạn có thay đổi chưa lưu. Vui lòng lưu thay đổi trước khi hủy món.', [
        { text: 'Đã hiểu' },
      ]);
    const orderId = String(useOrderEditStore.getState().editOrderSession?.id ?? '');
    // Route params travel as texts, so numbers are converted here and below.
    const orderProductId = String(line.id);
    // A line with no status, or status 0, is passed on as a new order's dish.
    const statusId = String(line.statusId || PROCESS_PRODUCT_STATUS.newOrder.id);
    if (!showWarning)
      return router.push({
        pathname: '/(modals)/cancel-product-reason-modal',
        params: { orderId, orderProductId, statusId },
      });
    // The warning sheet also gets the dish's name, quantity and price, so they needn't be looked
    // up there.
    router.push({
      pathname: '/(modals)/cancel-order-detail-warning-modal',
      params: {
        orderId,
        orderProductId,
        statusId,
        statusName,
        productName: toRouteParam(line.name || ''),
        quantity: String(line.quantity || 0),
        price: String(line.product?.price || 0),
      },
    });
  };
  return { canCancel, cancelLine };
}
