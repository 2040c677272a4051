import { useRef, useState } from 'react';
import { showToast } from '@/platform/toast';
import { errorMessage } from '@/services/apis/errorMessage';
import type { DepositRequest } from '@/services/apis/orderApi';
import { queryClient } from '@/services/query/queryClient';
import { useSureWrite } from '@/services/query/useSureWrite';
import { useAuthStore } from '@/stores/useAuthStore';
import { RESERVATION_STATUS } from '@/utils/orders/orderConstants';
import { useBusy } from '@/hooks/useBusy';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { invalidateAfterOrderStatusChange } from '../data/orderInvalidation';
import type { PayableOrderState } from '../data/usePayableOrder';
import { useConfirmOrderDepositMutation } from '../data/useOrderQueries';
import { hasNewOwnPayment, isKnown, paymentsOfKind, type TakenMoney } from '../payment/paymentRules';
import { unansweredPayments } from '../payment/unansweredPayments';
import { type DepositOption, isShare } from './depositRules';

type Deposit = {
  option: DepositOption;
  /** The order's total, as it was when the option was chosen. */
  total: number;
  request: DepositRequest;
  /** The name of the payment method. */
  method?: string;
  /** Why the deposit can't be sent. A press then only looks up what has become of the last one. */
  problem?: string;
};

const warn = (message: string, duration?: number) => showToast({ type: 'danger', icon: 'danger', message, duration });

/** The facts of an order that a deposit changes. */
const stateOf = (order?: OrderDetail) => [order?.statusId, order?.deposits.length, !!order?.receipt].join();

const moneyOf = ({ request: { amount }, method }: Deposit): TakenMoney[] => (amount ? [{ method, amount }] : []);

const OUTDATED = new Error('The order has moved on');
const OTHER_TOTAL = 'Tổng tiền của đơn vừa đổi. Chọn lại số tiền cọc.';

/** Records the deposit of an order only once, and tells the person the result. */
export function useDeposit(
  orderId: string,
  { order, look, lookUnlessFresh }: PayableOrderState,
  onDone: (amount: number) => void,
) {
  const userId = useAuthStore(({ user }) => user?.id);
  const { mutateAsync } = useConfirmOrderDepositMutation();
  const { isBusy, run } = useBusy();
  const [isUnsettled, setIsUnsettled] = useState(false);
  const [isOutdated, setIsOutdated] = useState(false);
  const seen = useRef<OrderDetail>(undefined);
  const { press } = useSureWrite({
    memory: unansweredPayments('deposit', orderId, moneyOf),
    prepare: async ({ option, total, problem }: Deposit) => {
      if (problem) throw new Error(problem);
      const before = await lookUnlessFresh();
      if (stateOf(before) !== stateOf(order)) throw OUTDATED;
      if (isShare(option) && before.totalPrice !== total) throw new Error(OTHER_TOTAL);
      return before;
    },
    known: (_, before) => [...before.payments, ...before.deposits].map(({ id }) => ({ id })),
    send: ({ request }) => mutateAsync(request),
    lookUp: async (deposit, before) => {
      const now = (seen.current = await look());
      // Without money there is no payment to look for, only the order's new status.
      const isHeld = deposit.request.amount
        ? hasNewOwnPayment(paymentsOfKind('deposit', now.payments), before, userId, moneyOf(deposit))
        : now.statusId === RESERVATION_STATUS.deposited.id && now.deposits.every((deposit) => isKnown(deposit, before));
      return isHeld ? now : undefined;
    },
    renew: () => invalidateAfterOrderStatusChange(queryClient, orderId),
  });

  async function work(deposit: Deposit): Promise<void> {
    seen.current = undefined;
    const outcome = await press(deposit);
    if (!outcome) return;
    setIsUnsettled(outcome.kind === 'unknown');
    switch (outcome.kind) {
      case 'done':
      case 'found':
        return onDone(outcome.request.request.amount);
      case 'earlierInstead':
        warn('Tiền cọc gửi lần trước đã được ghi. Lựa chọn vừa rồi chưa được gửi.', 6000);
        return setIsOutdated(true);
      case 'unknown':
        return warn('Chưa rõ tiền cọc đã được ghi hay chưa. Khi có mạng hãy bấm lại để kiểm tra.', 6000);
      case 'notDone':
        // The order has changed, perhaps by this very request: sending it again could take the money twice.
        if (outcome.error === OUTDATED || (seen.current && stateOf(seen.current) !== stateOf(order)))
          return setIsOutdated(true);
    }
    warn(errorMessage(outcome.error, 'Có lỗi xảy ra'));
  }

  return {
    isBusy,
    /** The last press got no answer. The next one first looks that up, whatever is chosen or missing now. */
    isUnsettled,
    /** The order has changed since it was shown; nothing more is sent. */
    isOutdated,
    confirm: (deposit: Deposit) => run(() => work(deposit)),
  };
}
