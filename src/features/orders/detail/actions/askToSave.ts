import { Alert, type AlertButton } from 'react-native';
import type { EditOrderSession } from '@/stores/useOrderEditStore';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { heldDate } from '../orderEdits';

const back: AlertButton = { text: 'Quay lại', style: 'cancel' };

/** True if the new date costs the order its flash sale, which only counts for orders served today. */
function losesFlashSale(
  { orderType, orderProducts }: OrderDetail,
  session: EditOrderSession,
  now = new Date(),
): boolean {
  const date = heldDate(orderType, session);
  const endOfToday = new Date(now).setHours(23, 59, 59, 999);
  return !!date && Date.parse(date) > endOfToday && orderProducts.some(({ flashSaleId }) => !!flashSaleId);
}

/** Asks whether to save the changes, and once more if the order would lose its flash sale. */
export function askToSave(order: OrderDetail, session: EditOrderSession | null, save: () => void): void {
  const warnOfFlashSale = () =>
    Alert.alert(
      'Cảnh báo',
      'Chương trình Flash Sale chỉ áp dụng cho đơn hàng được phục vụ trong ngày, việc thay đổi thời gian phục vụ vào ngày khác sẽ khiến chương trìu Flash Sale không được áp dụng. Bạn xác nhận muốn thay đổi thời gian phục vụ của đơn hàng?',
      [back, { text: 'Xác nhận', isPreferred: true, onPress: save }],
      { cancelable: false },
    );
  Alert.alert(
    'Lưu thay đổi',
    'Bạn có chắc chắn lưu các thay đổi trên đơn hàng này?',
    [back, { text: 'Lưu', onPress: session && losesFlashSale(order, session) ? warnOfFlashSale : save }],
    { cancelable: true },
  );
}
