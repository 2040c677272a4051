import { Alert } from 'react-native';
import { showToast } from '@/platform/toast';
import { getToastMessage } from '@/services/query/getToastMessage';
import { useSureWrite } from '@/services/query/useSureWrite';
import { whileLoading } from '@/services/query/whileLoading';
import { type EditOrderSession, useOrderEditStore } from '@/stores/useOrderEditStore';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { dishesLeftAlone } from '../data/dishesLeftAlone';
import { fetchOrderDetail } from '../data/fetchOrderDetail';
import { useUpdateOrderInfoMutation, useUpdateOrderMutation } from '../data/useOrderQueries';
import { aboutToSave, buildOrderUpdate, type LostSave, type OrderSave, unsavedRest } from './orderEdits';

type Request = OrderSave & { before: LostSave };

const warn = (message: string, description: string) =>
  showToast({ type: 'warning', icon: 'warning', message, description, duration: 5000 });

function tellLeftAlone(names: string[]): void {
  if (!names.length) return;
  const dishes = names.map((name) => `• ${name}`).join('\n');
  Alert.alert(
    'Có món chưa được lưu',
    `Bếp hoặc máy khác vừa thay đổi món, nên thay đổi của bạn không được lưu:\n\n${dishes}\n\nVui lòng xem lại đơn và sửa lại nếu cần.`,
    [{ text: 'Đã hiểu' }],
  );
}

/**
 * Saves the unsaved changes of an order. A save whose answer gets lost may have worked: nothing is sent again until the
 * order has been fetched, and what it holds by then is no longer among the changes.
 */
export function useOrderSave(orderId: string) {
  const { mutateAsync: updateInfo } = useUpdateOrderInfoMutation();
  const { mutateAsync: updateOrder } = useUpdateOrderMutation();
  const { isBusy, press } = useSureWrite({
    // The note goes first: the order's own save answers with the order as it is after both.
    prepare: async ({ note }: Request) => {
      if (note !== undefined) await updateInfo({ order_id: orderId, note });
    },
    send: async ({ update }: Request) => update && updateOrder(update),
    lookUp: () => whileLoading('Đang kiểm tra đơn...', () => fetchOrderDetail(orderId)),
  });

  /** The session, unless the person has left the order meanwhile. */
  const currentSession = (): EditOrderSession | null => {
    const { editOrderSession } = useOrderEditStore.getState();
    return String(editOrderSession?.id) === orderId ? editOrderSession : null;
  };
  const startAnew = () => {
    if (currentSession()) useOrderEditStore.getState().createEditOrderSession({ id: orderId });
  };

  /** What is left of the changes, now that the order is known. */
  function keepRest(before: LostSave, order: OrderDetail): EditOrderSession | null {
    const session = currentSession();
    const rest = session && unsavedRest(session, before, order);
    if (rest) useOrderEditStore.setState({ editOrderSession: rest });
    else startAnew();
    return rest;
  }

  async function save(order: OrderDetail, session: EditOrderSession): Promise<void> {
    const request: Request = { ...buildOrderUpdate(orderId, order, session), before: aboutToSave(order, session) };
    if (request.note === undefined && !request.update) return startAnew();

    const outcome = await press(request);
    if (!outcome) return;
    if (outcome.kind === 'done') {
      startAnew();
      const lines = Object.values(session.orderProducts ?? {});
      return tellLeftAlone(dishesLeftAlone(outcome.answer?.data?.data, lines));
    }
    if (outcome.kind === 'found') {
      const rest = keepRest(outcome.request.before, outcome.found);
      if (!rest) return showToast({ type: 'success', icon: 'success', message: 'Thay đổi đã được lưu' });
      // An earlier save has been looked up in place of this one: what it left goes out now.
      if (outcome.request !== request) return save(outcome.found, rest);
      return warn('Mất kết nối, thay đổi chưa được lưu', 'Vui lòng lưu lại.');
    }
    if (outcome.kind === 'unknown')
      return warn('Mất kết nối, chưa rõ đã lưu hay chưa', 'Khi bạn lưu lại, đơn sẽ được kiểm tra trước.');
    if (outcome.kind === 'refused')
      showToast({ type: 'danger', icon: 'danger', message: getToastMessage(outcome.error) });
    // Otherwise the note has failed, and its own request has told so.
  }

  return { save, isSaving: isBusy };
}
