import dayjs from 'dayjs';
import { useFocusEffect } from 'expo-router';
import { useCallback, useMemo, useState } from 'react';
import { RetryRow } from '@/components/widgets/RetryRow';
import { formatAmount } from '@/utils/money';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { hasNewOwnPayment, isKnown, paymentsOfKind } from './paymentRules';
import {
  currentPerson,
  forgetUnanswered,
  settleUnanswered,
  type UnansweredPayment,
  useUnansweredPaymentsStore,
} from './unansweredPayments';

type Props = {
  orderId: string;
  order?: OrderDetail;
  /** When the order was last told by the service. */
  fetchedAt: number;
  onCheck: () => unknown;
  /** For a screen that sends money: its own presses settle what it has sent itself. */
  sentBefore?: number;
};

const clock = (at: number) => dayjs(at).format(dayjs().isSame(at, 'day') ? 'HH:mm' : 'HH:mm DD/MM');
const amountOf = ({ taken }: UnansweredPayment) => taken.reduce((sum, { amount }) => sum + amount, 0);

/** Says of money whose sending got no answer whether the order holds it by now. */
export function UnansweredPayments({ orderId, order, fetchedAt, onCheck, sentBefore = Infinity }: Props) {
  const all = useUnansweredPaymentsStore((state) => state.all);
  const [arrived, setArrived] = useState<readonly UnansweredPayment[]>([]);
  const open = useMemo(() => {
    const by = currentPerson();
    return all.filter(
      (each) => each.orderId === orderId && each.by === by && each.at < sentBefore && amountOf(each) > 0,
    );
  }, [all, orderId, sentBefore]);

  useFocusEffect(
    useCallback(() => {
      // One at a time: the next look tells whether there is money for another.
      const held = open.find(
        ({ kind, known, by, taken }) =>
          order && hasNewOwnPayment(paymentsOfKind(kind, order.payments), known, by, taken),
      );
      if (!held) return;
      settleUnanswered(held);
      setArrived((now) => [...now, held]);
    }, [open, order]),
  );

  const nameOf = (each: UnansweredPayment) => `${formatAmount(amountOf(each))} đ gửi lúc ${clock(each.at)}`;
  function doubtOf(each: UnansweredPayment) {
    const check = { label: 'Kiểm tra', onRetry: onCheck };
    if (fetchedAt <= each.at) return { ...check, text: `Chưa rõ khoản ${nameOf(each)} đã được ghi hay chưa.` };
    const unanswered = `Khoản ${nameOf(each)} không có trả lời`;
    // Perhaps this very one: not every answer says who has taken a payment.
    if (order?.payments.some((payment) => !isKnown(payment, each.known)))
      return {
        text: `${unanswered}, và đơn vừa có khoản khác được ghi. Xem có trùng không.`,
        label: 'Đã rõ',
        onRetry: () => forgetUnanswered(each),
      };
    return { ...check, text: `${unanswered}, đến ${clock(fetchedAt)} vẫn chưa thấy trong đơn.` };
  }
  return (
    <>
      {arrived.map((each) => (
        <RetryRow
          key={each.at}
          text={`Khoản ${nameOf(each)} đã được ghi.`}
          label="Đã rõ"
          onRetry={() => setArrived((now) => now.filter((other) => other !== each))}
        />
      ))}
      {open.map((each) => (
        <RetryRow key={each.at} {...doubtOf(each)} />
      ))}
    </>
  );
}
