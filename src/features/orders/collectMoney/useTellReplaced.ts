import { useEffect, useEffectEvent, useRef } from 'react';
import { Alert } from 'react-native';
import { formatAmount } from '@/utils/money';

type Options = {
  /** Due when the person entered what has been replaced since. */
  replaced?: { totalAmount: number };
  totalAmount: number;
  canCollect: boolean;
  /** A press looks at the order itself, and tells what it finds. */
  isBusy: boolean;
};

/** Its answer and the order that it has fetched may be drawn at once, or one soon after the other. */
const TOLD_BY_PRESS = 1000;

/** A colleague changes the order while its money is counted: a chosen card must not turn into cash unseen. */
export function useTellReplaced({ replaced, totalAmount, canCollect, isBusy }: Options): void {
  const pressEndedAt = useRef(-Infinity);
  useEffect(() => (isBusy ? () => void (pressEndedAt.current = performance.now()) : undefined), [isBusy]);

  const tell = useEffectEvent((before: number) => {
    if (!canCollect || isBusy || performance.now() - pressEndedAt.current < TOLD_BY_PRESS) return;
    const change = `từ ${formatAmount(before)} đ thành ${formatAmount(totalAmount)} đ`;
    Alert.alert('Thông báo', `Số tiền cần thu vừa đổi ${change}. Nhập lại số tiền và hình thức thanh toán.`);
  });
  useEffect(() => {
    if (replaced) tell(replaced.totalAmount);
  }, [replaced]);
}
