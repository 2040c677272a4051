import { router } from 'expo-router';
import { useState } from 'react';
import { Alert } from 'react-native';
import { askInAlert } from '@/platform/askInAlert';
import { showToast } from '@/platform/toast';
import type { CreateOrderRequest } from '@/services/apis/orderApi';
import { queryClient } from '@/services/query/queryClient';
import { unansweredWrites } from '@/services/query/unansweredStore';
import { useSureWrite } from '@/services/query/useSureWrite';
import { useCreateOrderStore } from '@/stores/useCreateOrderStore';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { orderPath, PATH } from '@/utils/routePaths';
import { orderQueryKeys } from '../data/orderQueryKeys';
import { useCreateOrderMutation } from '../data/useOrderQueries';
import { engineErrorMessage, isReQuoteError, toEngineError } from '../promotions/engineErrors';
import { buildCreateOrderRequest, checkNewOrder } from './createOrderRequest';
import { hasNoteOf, isSameOrder, type SentOrder, traceOfOrder } from './createdOrder';
import { findCreatedOrder } from './findCreatedOrder';

const complain = (message: string, description?: string) => showToast({ type: 'danger', message, description });

/** Without the table's code, which may end in random characters. */
const contentOf = ({ qr_code_data: _, ...request }: CreateOrderRequest) => JSON.stringify(request);

/** Opens the new order. The timers still run after this screen has closed. */
function openCreatedOrder(id: number, isScanned: boolean) {
  const detail = orderPath(id);
  const tell = () => setTimeout(() => showToast({ type: 'success', message: 'Tạo đơn hàng thành công' }), 500);
  if (!isScanned) {
    router.replace(detail);
    return tell();
  }
  // Also closes the scanner below this screen.
  router.dismissTo(`/(tabs)${PATH.ORDERS.SCREEN}`);
  setTimeout(() => {
    router.push(detail);
    tell();
  }, 200);
}

function tellRefusal(error: unknown) {
  const { status, body } = toEngineError(error);
  if (!isReQuoteError(status, body)) return complain(engineErrorMessage(status, body));
  Alert.alert(
    'Ưu đãi đã hết suất',
    'Ưu đãi vừa hết suất nên ĐƠN CHƯA ĐƯỢC TẠO — chưa có gì được ghi nhận.\n\nVui lòng kiểm tra lại ưu đãi trong giỏ, báo khách số tiền mới rồi tạo đơn lại.',
    [{ text: 'Đã hiểu' }],
    { cancelable: false },
  );
}

/** Orders recently opened on this phone. */
const openedIds = () =>
  queryClient
    .getQueriesData<OrderDetail>({ queryKey: orderQueryKeys.all('orderDetail') })
    .map(([, order]) => String(order?.id));

/** After this time, an order with the same dishes is probably another guest's. */
const KEPT_FOR = 30 * 60_000;

/**
 * If a person leaves the form and enters the order again, even after a restart, the first one is looked up before another
 * is created.
 */
const unansweredOrders = () =>
  unansweredWrites<CreateOrderRequest, Omit<SentOrder, 'request'>>(
    { kind: 'order', keptFor: KEPT_FOR },
    { isSame: isSameOrder, fieldsOf: (request) => ({ trace: traceOfOrder(request) }) },
  );

const askToOpenEarlier = (hasChanged: boolean) =>
  askInAlert({
    title: hasChanged ? 'Đơn đã được tạo từ lần bấm trước' : 'Đã có đơn với đúng các món này',
    message: hasChanged
      ? 'Những gì bạn đổi sau đó chưa có trong đơn. Mở đơn để sửa tiếp, hay ở lại để tạo thêm một đơn nữa?'
      : 'Lần tạo trước không có trả lời, nên có thể đó là đơn của bạn. Mở đơn đó, hay ở lại để tạo thêm một đơn nữa?',
    yes: 'Mở đơn',
    no: 'Ở lại',
  });

/**
 * The button "Tạo đơn hàng" creates one order, however often it is pressed and even if an answer gets lost.
 * `isScanned`: the form was opened by the scanner, which is still open below it, even if other tables have been chosen
 * since.
 */
export function useCreateOrder(isScanned: boolean, onCreated: () => void) {
  const { mutateAsync } = useCreateOrderMutation();
  const [isUnsettled, setIsUnsettled] = useState(false);
  const [memory] = useState(unansweredOrders);
  const { isOwn } = memory;
  /** Orders that were offered but not opened. */
  const [declinedIds] = useState<string[]>([]);
  // The same order from an earlier screen may have been another guest's.
  const isSame = (earlier: CreateOrderRequest, now: CreateOrderRequest) =>
    isOwn(earlier) && contentOf(earlier) === contentOf(now);
  const { isBusy, press } = useSureWrite({
    memory,
    known: () => ({ sentAt: Date.now(), openedIds: openedIds() }),
    send: (request: CreateOrderRequest) => mutateAsync(request),
    lookUp: (request, { sentAt, openedIds: openedBefore }) => {
      // For a request from an earlier screen, leave out orders that the person has opened since: if one of them is its
      // order, that is no longer missing.
      const openedSince = isOwn(request) ? [] : openedIds();
      return findCreatedOrder({ request, sentAt, openedIds: [...openedBefore, ...openedSince, ...declinedIds] });
    },
    isSame,
    isTheirs: async (found, sent, now) => {
      const hasChanged = isOwn(sent) && !isSame(sent, now);
      const isSamePlan = sent.slot === now.slot && sent.date === now.date && sent.time === now.time;
      // An earlier request without the note may have created the order.
      const isAsEntered = !hasChanged && isSamePlan && hasNoteOf(now, found);
      // A table has only one order. Without a table it may be a colleague's with the same dishes.
      if (found.tables?.length && isAsEntered) return true;
      const isOpened = await askToOpenEarlier(hasChanged);
      if (!isOpened) declinedIds.push(String(found.id));
      return isOpened;
    },
  });

  async function create(): Promise<void> {
    const order = useCreateOrderStore.getState();
    const problem = checkNewOrder(order);
    if (problem) return complain(problem);
    const request = buildCreateOrderRequest(order);
    const outcome = await press(request);
    if (!outcome) return;
    setIsUnsettled(outcome.kind === 'unknown');
    switch (outcome.kind) {
      case 'unknown':
        return complain(
          'Mất kết nối, đơn có thể đã được tạo',
          'Kiểm tra mạng rồi bấm "Tạo đơn hàng": ứng dụng tìm đơn trước khi gửi lại.',
        );
      case 'notDone':
        return complain('Đơn chưa được tạo', 'Kiểm tra mạng rồi bấm "Tạo đơn hàng" lần nữa.');
      case 'refused':
        return tellRefusal(outcome.error);
    }
    const id = outcome.kind === 'done' ? outcome.answer.data.data! : outcome.found.id!;
    onCreated();
    useCreateOrderStore.getState().reset();
    openCreatedOrder(id, isScanned);
  }
  return {
    isCreating: isBusy,
    /** It isn't known whether the last press has created the order. */
    isUnsettled,
    create: () => void create(),
  };
}
