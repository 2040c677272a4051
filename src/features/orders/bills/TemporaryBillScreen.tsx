/*
 * Shows the bill before payment and can send it to the printer. BillOrder supplies the order,
 * billLines turns it into rows, and TransferQr adds the way to pay by bank. The choice whether the
 * QR code contains the amount is kept here, because both the code on screen and the print request
 * depend on it.
 */
import { useState } from 'react';
import { Alert } from 'react-native';
import FooterButton from '@/components/widgets/FooterButton';
import { isRefused } from '@/services/apis/fnbEnvelope';
import { printBill } from '@/services/apis/orderApi';
import { R } from '@/theme/R';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { useBusy } from '@/hooks/useBusy';
import { useRouteParam } from '@/hooks/useRouteParam';
import { BillFrame } from './BillFrame';
import { billLines, billOrderTypeLabel, billTotal, depositLines, hasDiscount, transferLines } from './billLines';
import { BillOrder } from './BillOrder';
import { BillProductTable } from './BillProductTable';
import { BillRow, BillRule, BillText, BillTexts } from './BillRow';
import { formatBillDateTime } from './formatBillDateTime';
import { tellPrintFailure } from './tellPrintFailure';
import { TransferQr } from './TransferQr';

/** The bill that guests get on paper before they pay. */
export function TemporaryBillScreen() {
  const orderId = useRouteParam('orderId');
  return (
    <BillOrder orderId={orderId}>
      {(order, state) => <TemporaryBill orderId={orderId} order={order} {...state} />}
    </BillOrder>
  );
}

type Props = { orderId: string; order: OrderDetail; isOutdated: boolean; refetch: () => Promise<unknown> };

function TemporaryBill({ orderId, order, isOutdated, refetch }: Props) {
  // An order without a restaurant or configuration gets an empty object, so that each setting
  // below reads as undefined, which means switched off.
  const configuration = order.restaurant?.configuration ?? {};
  // The restaurant's setting is only the initial value. It also counts where the switch isn't shown.
  const [withAmount, setWithAmount] = useState(configuration.include_amount_in_sepay_payment_qr_code === 1);
  const { isBusy, run } = useBusy();

  // Handles its own failures, so run gets a promise that doesn't reject because of a refused or
  // failed request.
  const print = async () => {
    try {
      // Sends the switch's current state, so that the paper follows what is chosen on screen.
      const { data } = await printBill({ order_id: orderId, qr_include_amount: withAmount ? 1 : 0 });
      // A response can arrive and still carry a refusal. Throwing it leads to the same message as
      // a failed request, and skips the announcement of success.
      if (isRefused(data)) throw data;
      Alert.alert('Thành công', data?.message || 'Đã gửi lệnh in phiếu tạm tính');
    } catch (failure) {
      tellPrintFailure(failure, 'Không thể in phiếu tạm tính');
    }
  };

  // billLines puts the goods first, and they stand alone above the rule. Shipping, service fee and
  // discounts follow below it.
  const [goods, ...fees] = billLines(order);
  // The final sum starts from the order's total price, not from the rows above: 500,000 with
  // deposits of 100,000 and 50,000 leaves 350,000. The rows for deposits and transfers use their
  // index as key, since from the second on their labels are empty.
  return (
    <BillFrame
      isOutdated={isOutdated}
      onRetry={() => void refetch()}
      footer={
        configuration.enable_auto_print_bill === 1 && (
          <FooterButton title="In phiếu tạm tính" isRequesting={isBusy} onPress={() => run(print)} />
        )
      }
    >
      <BillText type="bold" size="medium">
        {configuration.name || 'VELM'}
      </BillText>
      <BillText>{configuration.address}</BillText>
      <BillText type="bold" size="large">
        PHIẾU TẠM TÍNH
      </BillText>
      <BillText>{`MÃ ${order.code}`}</BillText>
      <BillTexts left={billOrderTypeLabel(order.orderType)} right={`Đơn: ${order.id}`} />
      <BillTexts left={`Ngày: ${formatBillDateTime(order.createdAt)}`} right="Đơn vị: VNĐ" />
      <BillProductTable lines={order.orderProducts} showsGifts />
      <BillRow {...goods} />
      <BillRule />
      {fees.map((line) => (
        <BillRow key={line.label} {...line} />
      ))}
      {hasDiscount(order) && (
        <BillText size="tiny" color={R.colors.slate600}>
          Ưu đãi được chốt khi thu tiền — số tiền có thể thay đổi.
        </BillText>
      )}
      {[...depositLines(order), ...transferLines(order)].map((line, i) => (
        <BillRow key={i} {...line} />
      ))}
      <BillRule />
      <BillRow isTotal label="TỔNG CỘNG" amount={billTotal(order)} />
      <TransferQr
        order={order}
        configuration={configuration}
        withAmount={withAmount}
        onChangeWithAmount={setWithAmount}
      />
      <BillText type="contentBoldItalic" size="medium">
        Cảm ơn quý khách!
      </BillText>
      <BillText size="tiny">Sản phẩm của Dovrel</BillText>
    </BillFrame>
  );
}
