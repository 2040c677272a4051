import { useRef, useState } from 'react';
import { showToast } from '@/platform/toast';
import { errorMessage } from '@/services/apis/errorMessage';
import type { DepositRequest } from '@/services/apis/orderApi';
import { queryClient } from '@/services/query/queryClient';
import { useSureWrite } from '@/services/query/useSureWrite';
import { useAuthStore } from '@/stores/useAuthStore';
import { useBusy } from '@/utils/useBusy';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { invalidateAfterOrderStatusChange } from '../data/orderInvalidation';
import type { PayableOrder } from '../data/usePayableOrder';
import { useConfirmOrderDepositMutation } from '../data/useOrderQueries';
import { hasNewOwnPayment } from '../payment/paymentRules';
import type { DepositOption } from './depositRules';

type Deposit = { option: DepositOption; request: DepositRequest; before?: OrderDetail };

const warn = (message: string, duration?: number) => showToast({ type: 'danger', icon: 'danger', message, duration });

/** What a deposit changes of an order. */
const stateOf = (order?: OrderDetail) => [order?.statusId, order?.deposits.length, !!order?.receipt].join();

/** Records the deposit of an order once, and tells what has become of it. */
export function useDeposit({ order, look, lookUnlessFresh }: PayableOrder, onDone: (option: DepositOption) => void) {
  const userId = useAuthStore(({ user }) => user?.id);
  const { mutateAsync } = useConfirmOrderDepositMutation();
  const { isBusy, run } = useBusy();
  const [isUnsettled, setIsUnsettled] = useState(false);
  const [isOutdated, setIsOutdated] = useState(false);
  const seen = useRef<OrderDetail>(undefined);
  const { press } = useSureWrite({
    send: ({ request }: Deposit) => mutateAsync(request),
    lookUp: async ({ before }) => {
      const now = (seen.current = await look());
      return hasNewOwnPayment(now.payments, before?.payments, userId) ? now : undefined;
    },
  });

  async function work(option: DepositOption, request: DepositRequest): Promise<void> {
    let before = order;
    if (!isUnsettled) {
      try {
        before = await lookUnlessFresh();
      } catch (error) {
        return warn(errorMessage(error, 'Có lỗi xảy ra'));
      }
      if (stateOf(before) !== stateOf(order)) return setIsOutdated(true);
    }
    const outcome = await press({ option, request, before });
    if (!outcome) return;
    setIsUnsettled(outcome.kind === 'unknown');
    if (outcome.kind === 'found') invalidateAfterOrderStatusChange(queryClient, request.order_id);
    if (outcome.kind === 'done' || outcome.kind === 'found') return onDone(outcome.request.option);
    if (outcome.kind === 'unknown')
      return warn('Chưa rõ tiền cọc đã được ghi hay chưa. Khi có mạng hãy bấm lại để kiểm tra.', 6000);
    // Perhaps by this very request: whoever sends again may take the money twice.
    if (outcome.kind === 'notDone' && seen.current && stateOf(seen.current) !== stateOf(outcome.request.before))
      return setIsOutdated(true);
    warn(errorMessage(outcome.error, 'Có lỗi xảy ra'));
  }

  return {
    isBusy,
    /** The last press got no answer: the next one only asks what has become of it. */
    isUnsettled,
    /** The order has moved on meanwhile; nothing more is sent. */
    isOutdated,
    confirm: (option: DepositOption, request: DepositRequest) => run(() => work(option, request)),
  };
}
