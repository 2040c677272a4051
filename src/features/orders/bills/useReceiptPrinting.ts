/*
 * Prints a receipt through `useSureWrite` and tells the person how it ended. The printed count
 * serves as evidence: `prepare` refuses if a fresh count exceeds the one on the screen, and
 * `lookUp` takes a count above the known one as proof that the print went through. `print` then
 * turns the outcome into an alert.
 */
import { Alert } from 'react-native';
import { printReceipt, type ReceiptDetail } from '@/services/apis/orderApi';
import { useSureWrite } from '@/services/query/useSureWrite';
import { tellPrintFailure } from './tellPrintFailure';

const UNKNOWN = 'Mất kết nối nên chưa rõ hóa đơn đã được in hay chưa. Xem máy in, khi có mạng hãy bấm lại để kiểm tra.';
const ELSEWHERE = 'Hóa đơn vừa được in từ máy khác nên không in lần nữa.';
const printed = (count: number) => `Đã gửi lệnh in hóa đơn (lần thứ ${count})`;

type Printing = {
  orderId: string;
  /** How often the receipt was printed, as far as the screen knows. */
  count: number;
  /** Fetches order and receipt again. */
  look: () => Promise<ReceiptDetail | undefined>;
};

/** Prints a receipt only once, even if an answer gets lost: guests must not get two receipts. */
export function useReceiptPrinting({ orderId, count, look }: Printing) {
  const countNow = async () => Number((await look())?.printed_receipt_count) || 0;
  const { isBusy, pressThrough } = useSureWrite({
    prepare: async () => {
      // The thrown object has the shape that `tellPrintFailure` reads. With a `count` of 1, a
      // fresh count of 2 stops here.
      if ((await countNow()) > count) throw { error: { message: ELSEWHERE } };
    },
    known: () => count,
    send: () => printReceipt({ order_id: orderId }),
    lookUp: async (_: void, known) => {
      const now = await countNow();
      // With 1 known, a fresh 2 is returned, but a fresh 1 gives undefined: an unchanged count is
      // no sign of a print.
      return now > known ? now : undefined;
    },
  });

  async function print(): Promise<void> {
    const outcome = await pressThrough();
    switch (outcome?.kind) {
      case 'done': {
        // Not awaited, and its error is dropped: a failed refresh must not hide that the print
        // succeeded.
        void look().catch(() => {});
        const { data, message } = outcome.answer.data ?? {};
        return Alert.alert('Thành công', message || printed(Number(data?.receipt?.printed_receipt_count) || 0));
      }
      case 'found':
        return Alert.alert('Thành công', printed(outcome.found));
      case 'unknown':
        return Alert.alert('Lỗi', UNKNOWN);
      case 'refused':
      case 'notDone':
        tellPrintFailure(outcome.error, 'Không thể in hóa đơn');
    }
  }
  return { isPrinting: isBusy, print: () => void print() };
}
