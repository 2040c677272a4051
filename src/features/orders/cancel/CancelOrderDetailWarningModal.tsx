/*
 * Reads a dish from the route's params and hands it to `CancelDishSheet`, with the dish, its
 * quantity, its cost and a warning as the content. Params arrive as text, so quantity, price and
 * status id go through `numberOf` first.
 */
import { useLocalSearchParams } from 'expo-router';
import { View } from 'react-native';
import { CText } from '@/components/CText';
import NumberFormat from '@/components/widgets/NumberFormat';
import { R } from '@/theme/R';
import { fromRouteParam } from '@/utils/routeParams';
import { CancelDishSheet } from './CancelDishSheet';
import { CancelWarning } from './CancelSheet';

type Params = {
  orderId?: string;
  orderProductId?: string;
  productName?: string;
  quantity?: string;
  price?: string;
  statusName?: string;
  statusId?: string;
};

/**
 * Missing or unreadable text becomes 0. For the status id, 0 makes `dishChange` skip its
 * comparison of statuses.
 */
const numberOf = (text = '') => Number(text) || 0;

/** Cancels a dish that the kitchen has begun. Warns first that its cost will be in the report of cancelled dishes. */
export function CancelOrderDetailWarningModal() {
  const params = useLocalSearchParams<Params>();
  const { orderId, orderProductId, productName, quantity, price, statusName = '', statusId } = params;
  const count = numberOf(quantity);
  // Quantity times price: "2" and "45000" give 90000. The same element is used beside the dish and
  // in the warning, so the two amounts can't differ.
  const cost = <NumberFormat isMoney value={count * numberOf(price)} />;
  return (
    <CancelDishSheet
      orderId={orderId}
      orderProductId={orderProductId}
      statusId={numberOf(statusId)}
      title="⚠️ Xác nhận hủy món"
      height={80}
      label="Chọn lý do hủy:"
      confirmLabel="Xác nhận hủy"
    >
      <View>
        <CText type="medium" size="large">
          {fromRouteParam<string>(productName)}
        </CText>
        <CText color={R.colors.darkBlue64}>
          Số lượng: {count} | Giá: {cost}
        </CText>
      </View>
      <CancelWarning title="⚠️ CẢNH BÁO">
        <CText>
          Món này đang ở trạng thái: <CText type="medium">&quot;{statusName}&quot;</CText>
        </CText>
        <CText>
          Chi phí <CText type="medium">{cost}</CText> sẽ được ghi nhận vào báo cáo hủy món.
        </CText>
      </CancelWarning>
    </CancelDishSheet>
  );
}
