/*
 * Puts every conflicting fact of an order into one question, with the order's value above the
 * person's own, so a single answer decides for all of them.
 */
import { askMineOrTheirs } from '@/platform/askMineOrTheirs';
import type { Conflict } from '@/utils/compareFacts';

const LABELS = {
  note: 'Ghi chú',
  guests: 'Số lượng khách',
  time: 'Thời gian',
  tables: 'Bàn/phòng',
  customer: 'Khách hàng',
  address: 'Địa chỉ giao hàng',
};
export type Replaceable = keyof typeof LABELS;

/**
 * An empty value gets words of its own, because a pair of empty quotes would be easy to overlook.
 */
const quoted = (text: string) => (text ? `“${text}”` : 'để trống');

export const askWhoseToKeep = (conflicts: readonly Conflict<Replaceable>[]) => {
  const facts = conflicts.map(
    ({ fact, theirs, mine }) => `${LABELS[fact]}\n• Trên đơn: ${quoted(theirs)}\n• Của bạn: ${quoted(mine)}`,
  );
  return askMineOrTheirs({
    title: 'Máy khác vừa đổi đơn này',
    message: [...facts, 'Bạn muốn lưu theo bên nào?'].join('\n\n'),
    later: 'Quay lại',
    theirs: 'Giữ trên đơn',
    mine: 'Lấy của tôi',
  });
};
