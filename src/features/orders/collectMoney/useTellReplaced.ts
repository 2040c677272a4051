import { useEffect, useRef } from 'react';
import { Alert } from 'react-native';
import { formatAmount } from '@/utils/money';

type Options = {
  /** Due when the person entered what has been replaced since. */
  replaced?: { totalAmount: number };
  totalAmount: number;
  /** False while a press is in progress: its own result is shown first. */
  canTell: boolean;
};

/**
 * A colleague changes the order while its money is counted: the next press must not book an amount or a method that the
 * app has put in place of the entered one unseen. A press that finds the change names neither.
 */
export function useTellReplaced({ replaced, totalAmount, canTell }: Options): void {
  const told = useRef(replaced);
  useEffect(() => {
    if (!replaced || !canTell || told.current === replaced) return;
    told.current = replaced;
    const change = `từ ${formatAmount(replaced.totalAmount)} đ thành ${formatAmount(totalAmount)} đ`;
    Alert.alert('Thông báo', `Số tiền cần thu vừa đổi ${change}. Nhập lại số tiền và hình thức thanh toán.`);
  }, [replaced, totalAmount, canTell]);
}
