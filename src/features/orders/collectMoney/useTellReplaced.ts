import { useEffect, useRef } from 'react';
import { Alert } from 'react-native';
import { formatAmount } from '@/utils/money';

type Options = {
  /** The old amount due, if its change has replaced something that the person had entered. */
  replaced?: { totalAmount: number };
  totalAmount: number;
  /** False while a press is in progress: its own result is shown first. */
  canTell: boolean;
};

/**
 * If a colleague changes the order while its money is counted, the app replaces the entered amount and method. This
 * tells the person, so that the next press doesn't record the new ones unseen. After a press that has found the change,
 * they are told, too: its own message names neither amount nor method.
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
