import { Alert } from 'react-native';
import type { OrderConflict, OrderFact } from './orderFacts';

const LABELS: Record<OrderFact, string> = {
  note: 'Ghi chú',
  guests: 'Số lượng khách',
  time: 'Thời gian',
  tables: 'Bàn/phòng',
};

const quoted = (text: string) => (text ? `“${text}”` : 'để trống');

/** Undefined when the person wants to look again before anything is saved. */
export const askWhoseToKeep = (conflicts: readonly OrderConflict[]): Promise<'theirs' | 'mine' | undefined> =>
  new Promise((answer) => {
    const facts = conflicts.map(
      ({ fact, theirs, mine }) => `${LABELS[fact]}\n• Trên đơn: ${quoted(theirs)}\n• Của bạn: ${quoted(mine)}`,
    );
    Alert.alert('Máy khác vừa đổi đơn này', [...facts, 'Bạn muốn lưu theo bên nào?'].join('\n\n'), [
      { text: 'Quay lại', style: 'cancel', onPress: () => answer(undefined) },
      { text: 'Giữ trên đơn', onPress: () => answer('theirs') },
      { text: 'Lấy của tôi', onPress: () => answer('mine') },
    ]);
  });
