import { useRef, useState } from 'react';
import { Alert } from 'react-native';
import { useBackOnce } from '@/hooks/useBackOnce';
import type { CollectMoneyRequest, ProofPhoto } from '@/services/apis/paymentApi';
import { useSureWrite } from '@/services/query/useSureWrite';
import { useAuthStore } from '@/stores/useAuthStore';
import { isRefusal } from '@/utils/isRefusal';
import { formatMoney, toMoneyNumber } from '@/utils/money';
import type { PaymentMethod } from '@/utils/orders/paymentRecords';
import { useBusy } from '@/hooks/useBusy';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import type { PayableOrderState } from '../data/usePayableOrder';
import { invalidateAfterPayment, useCollectMoneyMutation } from '../data/usePaymentQueries';
import {
  hasNewOwnPayment,
  type KnownPayment,
  needsPaymentProof,
  paymentsOfKind,
  remainingOrderAmount,
  type TakenMoney,
} from '../payment/paymentRules';
import { unansweredPayments } from '../payment/unansweredPayments';
import { engineErrorMessage, isReQuoteError, toEngineError } from '../promotions/engineErrors';
import { useReQuoteGuard } from '../promotions/useReQuoteGuard';
import { collectSuccessMessage } from './collectTexts';
import { type PaymentLine, sumPayments } from './paymentLines';

type Options = Pick<PayableOrderState, 'order' | 'look' | 'lookUnlessFresh'> & {
  orderId: string;
  recordsTransfer: boolean;
  /** Checks what has been entered. Returns false after telling the person what is wrong. */
  validate: () => boolean;
  /** Called with photos that the service may have stored already: they must not be sent again. */
  onPhotosSpent: (photos: ProofPhoto[]) => void;
};

type Collection = { payments: readonly PaymentLine[]; request: CollectMoneyRequest };

const TAP_GUARD = 1000;

const UNKNOWN =
  'Mất kết nối trước khi có trả lời nên chưa rõ khoản này đã được ghi hay chưa. Khi có mạng hãy bấm lại: ứng dụng xem lại đơn trước, không gửi hai lần.';
const CHANGED_UNANSWERED =
  'Không nhận được trả lời, và số tiền cần thu của đơn đã thay đổi. Có thể khoản vừa gửi đã được ghi: kiểm tra lại trước khi thu tiếp.';
const NOT_SENT = 'Khoản vừa nhập chưa được gửi: kiểm tra số tiền còn lại trước khi thu tiếp.';
const CHANGED = 'Số tiền cần thu vừa thay đổi. Kiểm tra lại trước khi thu.';
const PAID = 'Đơn vừa có hóa đơn. Khoản bạn vừa nhập không được ghi.';

const NOT_VALID = new Error('The person has been told what is missing');
const NOT_DUE = new Error(CHANGED);

const hasReceipt = (order?: OrderDetail) => !!order?.receipt;

const isStillDue = ({ payments }: CollectMoneyRequest, order: OrderDetail) =>
  !hasReceipt(order) && remainingOrderAmount(order) === payments[0]?.total_amount;

const moneyOf = (payments: readonly PaymentLine[]): TakenMoney[] =>
  payments.map(({ paymentMethod, amount }) => ({ method: paymentMethod.name, amount }));

/** Records the money taken for one order, only once, and tells the person the result. */
export function useCollectMoney({
  orderId,
  order,
  look,
  lookUnlessFresh,
  recordsTransfer,
  validate,
  onPhotosSpent,
}: Options) {
  const userId = useAuthStore(({ user }) => user?.id);
  const { mutateAsync } = useCollectMoneyMutation();
  const askToCheckAmount = useReQuoteGuard();
  const goBack = useBackOnce();
  const { isBusy, run } = useBusy();
  const [hasCollected, setHasCollected] = useState(false);
  const [isUnsettled, setIsUnsettled] = useState(false);
  /** When the button was last pressed. Infinity after a success: all further presses are ignored. */
  const pressedAt = useRef(-Infinity);
  /** The order as the current press last saw it. */
  const seen = useRef<OrderDetail>(undefined);
  /** The last request that got no answer. */
  const unanswered = useRef<CollectMoneyRequest>(undefined);

  const memory = unansweredPayments('payment', orderId, ({ payments }: Collection) => moneyOf(payments));
  const { press } = useSureWrite({
    memory,
    prepare: async ({ request }: Collection) => {
      if (!validate()) throw NOT_VALID;
      seen.current = await lookUnlessFresh();
      if (!isStillDue(request, seen.current)) throw NOT_DUE;
      return seen.current;
    },
    known: (_, before): KnownPayment[] => before.payments.map(({ id }) => ({ id })),
    // Transfers add up: guests pay their shares one by one. A person who collects all that is due sends the whole
    // amount each time, so a success replaces earlier attempts.
    addUp: recordsTransfer ? (before, { payments }) => [...before, ...moneyOf(payments)] : undefined,
    send: async ({ request }) => {
      try {
        return await mutateAsync(request);
      } catch (error) {
        if (!isRefusal(error)) unanswered.current = request;
        throw error;
      }
    },
    lookUp: async ({ payments }, before) => {
      const now = (seen.current = await look());
      const candidates = paymentsOfKind('payment', now.payments);
      return hasNewOwnPayment(candidates, before, userId, moneyOf(payments)) ? now : undefined;
    },
    renew: () => invalidateAfterPayment(orderId),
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

  /** The money in doubt may be an earlier guest's transfer. Then the text adds that the new amount hasn't been sent. */
  function failInDoubt(text: string, entered: Collection): void {
    const wasSent = memory.get().some(({ request }) => JSON.stringify(request) === JSON.stringify(entered));
    fail(wasSent ? text : `${text} Khoản vừa nhập chưa được gửi.`, 'Chưa rõ kết quả');
  }

  function failWith(error: unknown, orderId: number | string): void {
    const { status, body } = toEngineError(error);
    if (!isReQuoteError(status, body)) return fail(engineErrorMessage(status, body));
    pressedAt.current = -Infinity;
    askToCheckAmount(orderId);
  }

  async function work(payments: readonly PaymentLine[], request: CollectMoneyRequest): Promise<void> {
    seen.current = undefined;
    const outcome = await press({ payments, request });
    if (!outcome) return;
    setIsUnsettled(outcome.kind === 'unknown');
    const sent = outcome.request;
    switch (outcome.kind) {
      case 'done': {
        const { data, message } = outcome.answer.data ?? {};
        return succeed(sent.payments, data?.partial ? toMoneyNumber(data.remaining_amount) : undefined, message);
      }
      case 'found': {
        const remaining = outcome.found.receipt ? 0 : remainingOrderAmount(outcome.found);
        return succeed(sent.payments, remaining || undefined);
      }
      case 'earlierInstead': {
        onPhotosSpent(sent.request.proofs.flat());
        // That request is settled now: if the amount due changes later, a colleague has changed it.
        if (unanswered.current === sent.request) unanswered.current = undefined;
        const amount = formatMoney({ num: sumPayments(sent.payments), currency: 'đ' });
        return fail(`Khoản ${amount} gửi lần trước đã được ghi. ${NOT_SENT}`, 'Thông báo');
      }
      case 'unknown':
        return failInDoubt(UNKNOWN, { payments, request });
    }
    if (outcome.error === NOT_VALID) return void (pressedAt.current = -Infinity);
    if (unanswered.current && seen.current && !isStillDue(sent.request, seen.current)) {
      onPhotosSpent(unanswered.current.proofs.flat());
      unanswered.current = undefined;
      return failInDoubt(CHANGED_UNANSWERED, { payments, request });
    }
    if (hasReceipt(seen.current)) return fail(PAID, 'Thông báo');
    if (outcome.error === NOT_DUE) return fail(CHANGED, 'Thông báo');
    failWith(outcome.error, request.order_id);
  }

  return {
    isBusy,
    hasCollected,
    /** The last press got no answer. The next one first looks that up, whatever is entered or missing now. */
    isUnsettled,
    collect: (payments: readonly PaymentLine[], request: CollectMoneyRequest): void => {
      const now = performance.now();
      if (now - pressedAt.current < TAP_GUARD) return;
      pressedAt.current = now;
      run(() => work(payments, request));
    },
  };
}
