import { router } from 'expo-router';
import { useRef } from 'react';
import { Alert } from 'react-native';
import { showToast } from '@/platform/toast';
import type { CreateOrderRequest } from '@/services/apis/orderApi';
import { useSureWrite } from '@/services/query/useSureWrite';
import { useCreateOrderStore } from '@/stores/useCreateOrderStore';
import { orderPath, PATH } from '@/utils/routePaths';
import { useCreateOrderMutation } from '../data/useOrderQueries';
import { engineErrorMessage, isReQuoteError, toEngineError } from '../promotions/engineErrors';
import type { SentOrder } from './createdOrder';
import { buildCreateOrderRequest, checkNewOrder } from './createOrderRequest';
import { findCreatedOrder } from './findCreatedOrder';

const complain = (message: string, description?: string) => showToast({ type: 'danger', message, description });

/** Without the random end of a table's code. */
const contentOf = ({ qr_code_data: _, ...request }: CreateOrderRequest) => JSON.stringify(request);

/** Shows the new order. The timers go on when this screen has gone. */
function openCreatedOrder(id: number, isScanned: boolean) {
  const detail = orderPath(id);
  const tell = () => setTimeout(() => showToast({ type: 'success', message: 'Tạo đơn hàng thành công' }), 500);
  if (!isScanned) {
    router.replace(detail);
    return tell();
  }
  // The scanner goes too.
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

/** "Tạo đơn hàng": one order, however often it is pressed and whatever the network does. */
export function useCreateOrder(onCreated: () => void) {
  const { mutateAsync } = useCreateOrderMutation();
  /** Has had no answer. The service may have been late when it was asked, so it is asked once more before the next. */
  const unanswered = useRef<SentOrder>(undefined);

  const { isBusy, press } = useSureWrite({
    known: () => Date.now(),
    send: async (request: CreateOrderRequest) => {
      const earlier = unanswered.current;
      const late = earlier && (await findCreatedOrder(earlier));
      if (late) return { data: { data: late.id }, request: earlier.request };
      unanswered.current = { request, sentAt: Date.now() };
      return { data: (await mutateAsync(request)).data, request };
    },
    lookUp: (request, sentAt) => findCreatedOrder({ request, sentAt }),
  });

  async function create(): Promise<void> {
    const order = useCreateOrderStore.getState();
    const problem = checkNewOrder(order);
    if (problem) return complain(problem);
    const request = buildCreateOrderRequest(order);
    const outcome = await press(request);
    if (!outcome) return;

    if (outcome.kind === 'unknown')
      return complain(
        'Mất kết nối, đơn có thể đã được tạo',
        'Kiểm tra mạng rồi bấm "Tạo đơn hàng": ứng dụng tìm đơn trước khi gửi lại.',
      );
    if (outcome.kind === 'notDone')
      return complain('Đơn chưa được tạo', 'Kiểm tra mạng rồi bấm "Tạo đơn hàng" lần nữa.');
    unanswered.current = undefined;
    if (outcome.kind === 'refused') return tellRefusal(outcome.error);

    const [id, sent] =
      outcome.kind === 'done'
        ? [outcome.answer.data.data, outcome.answer.request]
        : [outcome.found.id, outcome.request];
    onCreated();
    useCreateOrderStore.getState().reset();
    openCreatedOrder(id!, !!order.qrCodeData);
    if (contentOf(sent) !== contentOf(request))
      Alert.alert(
        'Đơn đã được tạo từ lần bấm trước',
        'Những gì bạn đổi sau đó chưa có trong đơn. Vui lòng kiểm tra lại.',
        [{ text: 'Đã hiểu' }],
      );
  }
  return { isCreating: isBusy, create: () => void create() };
}
