import { Alert } from 'react-native';
import { queryClient } from '@/services/query/queryClient';
import { orderQueryKeys } from '../data/orderQueryKeys';

const MESSAGE =
  'Ưu đãi trên đơn vừa hết suất ngay trước lúc thu tiền, nên hệ thống CHƯA thu gì cả — đơn vẫn còn nguyên.\n\n' +
  'Số tiền đã được tải lại. Vui lòng báo khách và kiểm tra lại số tiền mới trước khi thu.';

function askToCheck(orderId: number | string, onCheck?: () => void): void {
  void queryClient.invalidateQueries({ queryKey: orderQueryKeys.orderDetail(String(orderId)) });
  void queryClient.invalidateQueries({ queryKey: orderQueryKeys.enginePromotions(orderId) });
  Alert.alert('Ưu đãi đã hết suất', MESSAGE, [{ text: 'Kiểm tra lại số tiền', onPress: onCheck }], {
    cancelable: false,
  });
}

/** For a charge that failed with `isReQuoteError`: refetches the amounts and asks the person to check them. */
export const useReQuoteGuard = () => askToCheck;
