import { router } from 'expo-router';
import { useState } from 'react';
import { Alert } from 'react-native';
import { askInAlert } from '@/platform/askInAlert';
import { showToast } from '@/platform/toast';
import type { CreateOrderRequest } from '@/services/apis/orderApi';
import { queryClient } from '@/services/query/queryClient';
import { useSureWrite } from '@/services/query/useSureWrite';
import { useCreateOrderStore } from '@/stores/useCreateOrderStore';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { ORDER_TYPE } from '@/utils/orders/orderConstants';
import { orderPath, PATH } from '@/utils/routePaths';
import { orderQueryKeys } from '../data/orderQueryKeys';
import { useCreateOrderMutation } from '../data/useOrderQueries';
import { engineErrorMessage, isReQuoteError, toEngineError } from '../promotions/engineErrors';
import { buildCreateOrderRequest, checkNewOrder } from './createOrderRequest';
import { findCreatedOrder } from './findCreatedOrder';
import { unansweredOrders } from './unansweredOrders';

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

/** Orders whose page this phone has shown. */
const openedIds = () =>
  new Set(
    queryClient
      .getQueriesData<OrderDetail>({ queryKey: orderQueryKeys.all('orderDetail') })
      .map(([, order]) => String(order?.id)),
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
  const [last, setLast] = useState<string>();
  const [{ memory, isOwn, notePress }] = useState(unansweredOrders);
  /** Earlier orders that were offered but not opened: the next look-up must not take them for the new order. */
  const [toldIds] = useState(() => new Set<string>());
  const { isBusy, press } = useSureWrite({
    memory,
    known: () => ({ sentAt: Date.now(), openedIds: new Set([...openedIds(), ...toldIds]) }),
    send: (request: CreateOrderRequest) => mutateAsync(request),
    lookUp: (request, known) =>
      // For a request from an earlier screen, leave out orders that the person has opened since: if one of them is its
      // order, that is no longer missing.
      findCreatedOrder({ request, ...known, ...(!isOwn(request) && { openedIds: openedIds() }) }),
    // The same order from an earlier screen may have been another guest's: it counts as different, so the person is
    // asked.
    isSame: (earlier, now) => isOwn(earlier) && contentOf(earlier) === contentOf(now),
  });

  async function create(): Promise<void> {
    const order = useCreateOrderStore.getState();
    const problem = checkNewOrder(order);
    if (problem) return complain(problem);
    const request = buildCreateOrderRequest(order);
    notePress(request);
    const outcome = await press(request);
    if (!outcome) return;
    // If an earlier request couldn't be looked up, nothing new is known: `last` stays.
    if (outcome.kind !== 'unknown' || outcome.request === request) setLast(outcome.kind);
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
      case 'found':
        // If the order wasn't there after the last press, it may be a colleague's with the same dishes: the person is
        // asked. But a table has only one order.
        if (outcome.request === request || last !== 'notDone' || request.type === ORDER_TYPE.now) break;
      // falls through
      case 'earlierInstead':
        toldIds.add(String(outcome.found.id));
        if (!(await askToOpenEarlier(outcome.kind === 'earlierInstead' && isOwn(outcome.request)))) return;
    }
    const id = outcome.kind === 'done' ? outcome.answer.data.data! : outcome.found.id!;
    onCreated();
    useCreateOrderStore.getState().reset();
    openCreatedOrder(id, isScanned);
  }
  return {
    isCreating: isBusy,
    /** It isn't known whether the last press has created the order. */
    isUnsettled: last === 'unknown',
    create: () => void create(),
  };
}
