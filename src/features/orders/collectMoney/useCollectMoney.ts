import { useRef, useState } from 'react';
import { Alert } from 'react-native';
import { useBackOnce } from '@/components/useBackOnce';
import type { CollectMoneyRequest, ProofPhoto } from '@/services/apis/paymentApi';
import { useSureWrite } from '@/services/query/useSureWrite';
import { useAuthStore } from '@/stores/useAuthStore';
import { toMoneyNumber } from '@/utils/money';
import type { PaymentMethod } from '@/utils/orders/paymentRecords';
import { useBusy } from '@/utils/useBusy';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import type { PayableOrder } from '../data/usePayableOrder';
import { renewAfterPayment, useCollectMoneyMutation } from '../data/usePaymentQueries';
import { hasNewOwnPayment, needsPaymentProof, remainingOrderAmount } from '../payment/paymentRules';
import { engineErrorMessage, isReQuoteError, toEngineError } from '../promotions/engineErrors';
import { useReQuoteGuard } from '../promotions/useReQuoteGuard';
import { collectSuccessMessage } from './collectTexts';
import type { PaymentLine } from './paymentLines';

type Options = Pick<PayableOrder, 'order' | 'look' | 'lookUnlessFresh'> & {
  recordsTransfer: boolean;
  /** These photos may have been booked already. */
  onPhotosSpent: (photos: ProofPhoto[]) => void;
};

type Collection = {
  payments: readonly PaymentLine[];
  request: CollectMoneyRequest;
  /** The order as it was before. */
  before?: OrderDetail;
};

const TAP_GUARD = 1000;

const UNKNOWN =
  'Mất kết nối trước khi có trả lời nên chưa rõ khoản này đã được ghi hay chưa. Khi có mạng hãy bấm lại: ứng dụng xem lại đơn trước, không gửi hai lần.';
const CHANGED_UNANSWERED =
  'Không nhận được trả lời, và số tiền cần thu của đơn đã thay đổi. Có thể khoản vừa gửi đã được ghi: kiểm tra lại trước khi thu tiếp.';
const CHANGED = 'Số tiền cần thu vừa thay đổi. Kiểm tra lại trước khi thu.';

const isStillDue = ({ payments }: CollectMoneyRequest, order: OrderDetail) =>
  !order.receipt && remainingOrderAmount(order) === payments[0]?.total_amount;

/** Books the money of one order, once, and tells the person what has become of it. */
export function useCollectMoney({ order, look, lookUnlessFresh, recordsTransfer, onPhotosSpent }: Options) {
  const userId = useAuthStore(({ user }) => user?.id);
  const { mutateAsync } = useCollectMoneyMutation();
  const askToCheckAmount = useReQuoteGuard();
  const goBack = useBackOnce();
  const { isBusy, run } = useBusy();
  const [hasCollected, setHasCollected] = useState(false);
  const [isUnsettled, setIsUnsettled] = useState(false);
  /** Never again after a success. */
  const pressedAt = useRef(-Infinity);

  const seen = useRef<OrderDetail>(undefined);
  const { press } = useSureWrite({
    send: ({ request }: Collection) => mutateAsync(request),
    lookUp: async ({ before }) => {
      const now = (seen.current = await look());
      return hasNewOwnPayment(now.payments, before?.payments, userId) ? now : undefined;
    },
  });

  function succeed(payments: readonly PaymentLine[], partialRemaining?: number, serverMessage?: string): void {
    pressedAt.current = Infinity;
    setHasCollected(true);
    const configuration = order?.restaurant?.configuration;
    const isProofMethod = (method: PaymentMethod) => needsPaymentProof(configuration, method);
    const text = collectSuccessMessage({ payments, partialRemaining, isProofMethod, serverMessage, recordsTransfer });
    Alert.alert('Thành công', text, [{ text: 'OK', onPress: goBack }]);
  }

  function fail(text: string, title = 'Lỗi'): void {
    pressedAt.current = -Infinity;
    Alert.alert(title, text);
  }

  function failWith(error: unknown, orderId: number | string): void {
    const { status, body } = toEngineError(error);
    if (!isReQuoteError(status, body)) return fail(engineErrorMessage(status, body));
    pressedAt.current = -Infinity;
    askToCheckAmount(orderId);
  }

  async function work(payments: readonly PaymentLine[], request: CollectMoneyRequest): Promise<void> {
    let before = order;
    if (!isUnsettled) {
      try {
        before = await lookUnlessFresh();
      } catch (error) {
        return failWith(error, request.order_id);
      }
      if (!isStillDue(request, before)) return fail(CHANGED, 'Thông báo');
    }

    const outcome = await press({ payments, request, before });
    if (!outcome) return;
    setIsUnsettled(outcome.kind === 'unknown');
    const sent = outcome.request;
    switch (outcome.kind) {
      case 'done': {
        const { data, message } = outcome.answer.data ?? {};
        return succeed(sent.payments, data?.partial ? toMoneyNumber(data.remaining_amount) : undefined, message);
      }
      case 'found': {
        renewAfterPayment(request.order_id);
        const remaining = outcome.found.receipt ? 0 : remainingOrderAmount(outcome.found);
        return succeed(sent.payments, remaining || undefined);
      }
      case 'unknown':
        return fail(UNKNOWN, 'Chưa rõ kết quả');
      case 'notDone':
        if (seen.current && !isStillDue(sent.request, seen.current)) {
          onPhotosSpent(sent.request.proofs.flat());
          return fail(CHANGED_UNANSWERED, 'Chưa rõ kết quả');
        }
    }
    failWith(outcome.error, request.order_id);
  }

  return {
    isBusy,
    hasCollected,
    /** The last press got no answer: the next one only asks what has become of it. */
    isUnsettled,
    collect: (payments: readonly PaymentLine[], request: CollectMoneyRequest): void => {
      const now = performance.now();
      if (now - pressedAt.current < TAP_GUARD) return;
      pressedAt.current = now;
      run(() => work(payments, request));
    },
  };
}
