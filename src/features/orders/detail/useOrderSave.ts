import { useEffect, useEffectEvent } from 'react';
import { Alert } from 'react-native';
import { askMineOrTheirs } from '@/platform/askMineOrTheirs';
import { showToast } from '@/platform/toast';
import { getToastMessage } from '@/services/query/getToastMessage';
import { queryClient } from '@/services/query/queryClient';
import { useSureWrite } from '@/services/query/useSureWrite';
import { whileLookingUp } from '@/services/query/whileLoading';
import { currentSession } from '@/stores/useAuthStore';
import { type EditOrderSession, useOrderEditStore } from '@/stores/useOrderEditStore';
import { compareFacts } from '@/utils/compareFacts';
import { isRefusal } from '@/utils/isRefusal';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { useBusy } from '@/hooks/useBusy';
import { useInFront } from '@/hooks/useInFront';
import { namesOfUnchangedDishes } from '../data/namesOfUnchangedDishes';
import { fetchOrderDetail } from '../data/fetchOrderDetail';
import { orderQueryKeys } from '../data/orderQueryKeys';
import { useUpdateOrderInfoMutation, useUpdateOrderMutation } from '../data/useOrderQueries';
import { askWhoseToKeep } from './askWhoseToKeep';
import { forgetLostSave, lateDishes, lostSince, noteLostSave, sessionOf, settleLostSave } from './lostSaves';
import { aboutToSave, buildOrderUpdate, hasEdits, type OrderSave } from './orderEdits';
import { editedFacts, factsOf, withoutFacts } from './orderFacts';
import { useSeenFacts } from './useSeenFacts';

const warn = (message: string, description: string) =>
  showToast({ type: 'warning', icon: 'warning', message, description, duration: 5000 });
const tellUnknown = () => warn('Mất kết nối, chưa rõ đã lưu hay chưa', 'Khi bạn lưu lại, đơn sẽ được kiểm tra trước.');
const tellRefusal = (error: unknown) => showToast({ type: 'danger', icon: 'danger', message: getToastMessage(error) });
const tellSaved = () => showToast({ type: 'success', icon: 'success', message: 'Thay đổi đã được lưu' });

const listed = (names: readonly string[]) => names.map((name) => `• ${name}`).join('\n');

function tellLeftAlone(names: string[]): void {
  if (!names.length) return;
  Alert.alert(
    'Có món chưa được lưu',
    `Bếp hoặc máy khác vừa thay đổi món, nên thay đổi của bạn không được lưu:\n\n${listed(names)}\n\nVui lòng xem lại đơn và sửa lại nếu cần.`,
    [{ text: 'Đã hiểu' }],
  );
}

const askIfArrived = (names: string[]) =>
  askMineOrTheirs({
    title: 'Món này đã có trên đơn',
    message: `Từ lần lưu trước, trên đơn có thêm:\n\n${listed(names)}\n\nĐó là món của lần lưu ấy, hay bạn cần gọi thêm?`,
    later: 'Quay lại',
    theirs: 'Là món đó',
    mine: 'Gọi thêm',
  });

const look = (orderId: string) => whileLookingUp('Đang kiểm tra đơn...', () => fetchOrderDetail(orderId));

/**
 * Saves the unsaved changes of an order. If the answer gets lost, the save may still have worked: nothing is sent again
 * until the order has been fetched, and changes that it contains by then count as saved. A dish that appears only later
 * may be a colleague's, so the person is asked.
 */
export function useOrderSave(orderId: string, shown: OrderDetail | undefined, edits: EditOrderSession | null) {
  const seen = useSeenFacts(shown, edits);
  const { isBusy, run } = useBusy();
  const { isInFront, whenInFront } = useInFront();
  // The product picker works on a copy of the changes and writes it back right after it has closed.
  const afterPicker = useEffectEvent((work: () => void) =>
    isInFront() ? work() : whenInFront(() => setTimeout(work, 0)),
  );
  const { mutateAsync: updateInfo } = useUpdateOrderInfoMutation();
  const { mutateAsync: updateOrder } = useUpdateOrderMutation();
  const { pressThrough } = useSureWrite({
    // The note is sent first, so that the answer to the order's own save contains it.
    send: async ({ note, update }: OrderSave) => {
      const { throwIfEnded } = currentSession();
      if (note !== undefined) await updateInfo({ order_id: orderId, note });
      throwIfEnded();
      return update && updateOrder(update);
    },
    lookUp: () => look(orderId),
    // No save counts as a repetition of an earlier one: `lostSaves` works out what is left of a lost save.
    isSame: () => false,
  });

  // Any fetch of the order shows what has become of a lost save.
  useEffect(() => {
    const since = lostSince(orderId);
    const fetchedAt = queryClient.getQueryState(orderQueryKeys.orderDetail(orderId))?.dataUpdatedAt ?? 0;
    if (isBusy || !shown || since === undefined || fetchedAt <= since) return;
    return afterPicker(() => {
      const hadEdits = hasEdits(sessionOf(orderId));
      if (!settleLostSave(orderId, shown) && hadEdits) tellSaved();
    });
  }, [orderId, shown, isBusy]);

  // Nobody needs a new session for an order that they have left.
  const startAnew = () => {
    if (sessionOf(orderId)) useOrderEditStore.getState().createEditOrderSession({ id: orderId });
  };

  async function send(order: OrderDetail, session: EditOrderSession): Promise<void> {
    const request = buildOrderUpdate(orderId, order, session);
    if (request.note === undefined && !request.update) return startAnew();

    // Noted before it is sent: if the person has to sign in again, they come back to these changes.
    const takeBack = noteLostSave(orderId, aboutToSave(order, session));
    const outcome = await pressThrough(request);
    switch (outcome?.kind) {
      case 'done':
        forgetLostSave(orderId);
        startAnew();
        return tellLeftAlone(
          namesOfUnchangedDishes(outcome.answer?.data?.data, Object.values(session.orderProducts ?? {})),
        );
      case 'found':
        return settleLostSave(orderId, outcome.found)
          ? warn('Mất kết nối, thay đổi chưa được lưu', 'Vui lòng lưu lại.')
          : tellSaved();
      case 'unknown':
        return tellUnknown();
      case 'refused':
        takeBack();
        return tellRefusal(outcome.error);
    }
  }

  /** Asks about facts that a colleague has changed, too. Resolves to the changes to save; undefined to go back. */
  async function agree(now: OrderDetail, session: EditOrderSession): Promise<EditOrderSession | undefined> {
    const { unchanged, conflicts } = compareFacts(seen, editedFacts(now, session), factsOf(now), ['note']);
    const choice = conflicts.length ? await askWhoseToKeep(conflicts) : 'mine';
    if (!choice) return undefined;
    const dropped = choice === 'theirs' ? conflicts.map(({ fact }) => fact) : [];
    return withoutFacts(session, [...unchanged, ...dropped]);
  }

  /** The order is fetched first: a save also sends its tables, guests and time, which others may have changed. */
  async function save(session: EditOrderSession): Promise<void> {
    const { hasEnded } = currentSession();
    const isLost = lostSince(orderId) !== undefined;
    let now: OrderDetail;
    try {
      now = await look(orderId);
    } catch (error) {
      if (hasEnded()) return;
      if (isLost) return tellUnknown();
      if (isRefusal(error)) return tellRefusal(error);
      return warn('Mất kết nối, thay đổi chưa được lưu', 'Kiểm tra mạng rồi lưu lại.');
    }
    if (hasEnded()) return;
    let rest = isLost ? settleLostSave(orderId, now) : session;
    const late = rest ? lateDishes(orderId, rest, now) : [];
    if (late.length) {
      const choice = await askIfArrived(late);
      if (!choice) return;
      if (choice === 'theirs') rest = settleLostSave(orderId, now);
      else forgetLostSave(orderId);
    }
    if (!rest) return tellSaved();
    const agreed = await agree(now, rest);
    if (agreed) await send(now, agreed);
  }

  return { save: (session: EditOrderSession) => run(() => save(session)), isSaving: isBusy };
}
