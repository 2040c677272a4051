import dayjs from 'dayjs';
import { useFocusEffect } from 'expo-router';
import { useCallback, useMemo, useState } from 'react';
import { RetryRow } from '@/components/widgets/RetryRow';
import { currentPerson, useUnansweredStore } from '@/services/query/unansweredStore';
import { formatAmount } from '@/utils/money';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { hasNewOwnPayment, isKnown, paymentsOfKind } from './paymentRules';
import { forgetUnanswered, settleUnanswered, type UnansweredPayment } from './unansweredPayments';

type Props = {
  orderId: string;
  order?: OrderDetail;
  /** When the order was last fetched. */
  fetchedAt: number;
  onCheck: () => unknown;
  /** Leaves out payments sent later: a screen that sends money looks those up itself. */
  sentBefore?: number;
};

const clock = (at: number) => dayjs(at).format(dayjs().isSame(at, 'day') ? 'HH:mm' : 'HH:mm DD/MM');
const amountOf = ({ taken }: UnansweredPayment) => taken.reduce((sum, { amount }) => sum + amount, 0);

/** Lists payments that got no answer, and says whether the order contains them by now. */
export function UnansweredPayments({ orderId, order, fetchedAt, onCheck, sentBefore = Infinity }: Props) {
  const all = useUnansweredStore((state) => state.all) as readonly UnansweredPayment[];
  const [arrived, setArrived] = useState<readonly UnansweredPayment[]>([]);
  const open = useMemo(() => {
    const by = currentPerson();
    return all.filter(
      (each) => each.taken && each.orderId === orderId && each.by === by && each.at < sentBefore && amountOf(each) > 0,
    );
  }, [all, orderId, sentBefore]);

  useFocusEffect(
    useCallback(() => {
      // Settles one payment at a time: the others then know its money, so it isn't taken for theirs.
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
    // The order has another new payment. It may be this one: not every answer says who took a payment.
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
