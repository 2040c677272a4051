/*
 * Shows the receipt of an order, offers to print it and opens a sheet for verifying bank
 * transfers. BillOrder supplies the order, and a second query adds the receipt's details. Until
 * these arrive, the order's own receipt and payments fill in where they can. The print button
 * needs a receipt and a printed count of exactly 0.
 */
import { useState } from 'react';
import FooterButton from '@/components/widgets/FooterButton';
import { useAuthStore } from '@/stores/useAuthStore';
import { R } from '@/theme/R';
import { toMoneyNumber } from '@/utils/money';
import type { OrderPayment } from '@/utils/orders/paymentRecords';
import { PAYMENT_PERMISSIONS } from '@/utils/permissions';
import { htmlToText } from '@/utils/text';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { useRouteParam } from '@/hooks/useRouteParam';
import { useTransferExtractionRefresh } from '../data/usePaymentQueries';
import { reconciliationEnabled } from '../payment/paymentRules';
import { ReceiptPaymentDetails } from '../transfers/ReceiptPaymentDetails';
import { VerifyTransferSheet } from '../transfers/VerifyTransferSheet';
import { BillFrame } from './BillFrame';
import { billLines, billOrderTypeLabel, methodName, receiptMoney } from './billLines';
import { BillOrder } from './BillOrder';
import { BillProductTable } from './BillProductTable';
import { BillRow, BillRule, BillText, BillTexts } from './BillRow';
import { formatBillDateTime } from './formatBillDateTime';
import { printedCount, useReceiptQuery } from './useReceipt';
import { useReceiptPrinting } from './useReceiptPrinting';

/** What the guests have paid, with the proof of each bank transfer and its verification. */
export function ReceiptScreen() {
  const orderId = useRouteParam('orderId');
  return (
    <BillOrder orderId={orderId}>{(order, state) => <Receipt orderId={orderId} order={order} {...state} />}</BillOrder>
  );
}

type Props = { orderId: string; order: OrderDetail; isOutdated: boolean; refetch: () => Promise<unknown> };
/**
 * One constant array, so that the refresh hook gets the same reference on each render when
 * reconciliation is off.
 */
const none: OrderPayment[] = [];
/**
 * With this receipt status the last sum is labelled as a debt instead of as change for the guests.
 * The status goes through Number() first, so the text '2' matches as well.
 */
const OWES = 2;

function Receipt({ orderId, order, isOutdated, refetch }: Props) {
  const query = useReceiptQuery(orderId, order);
  const detail = query.data;
  // Without the query's data the order's own receipt is used. If that is absent too, the bill has
  // no receipt code and no print button, and ends with a notice that there is no official receipt
  // yet.
  const receipt = detail ?? order.receipt;
  const configuration = order.restaurant?.configuration ?? {};

  const payments = detail?.payments ?? order.payments;
  // Takes only the payments of the loaded receipt, unlike the line above. Until they are there,
  // paid is empty, and the rows for payments, tip and change are left out. A payment of 300 with a
  // tip of 20 and 30 returned gives a row of 300, a tip of 20 and change of 30.
  const { paid, tip, change } = receiptMoney(detail?.payments);
  // Also decides whether the details of transfers are listed below. There a payment needs a
  // verification status: null and undefined are filtered out, but 0 stays.
  const isReconciled = reconciliationEnabled(configuration);
  useTransferExtractionRefresh(isReconciled ? payments : none);

  // Missing permissions count as no permission. The payment details then get no onVerify, so the
  // sheet can't be opened from them.
  const isVerifier = useAuthStore(({ permissions }) => !!permissions?.includes(PAYMENT_PERMISSIONS.VERIFY_TRANSFER));
  // The payment whose sheet is open. The sheet looks it up by id in the current payments, so that
  // it follows a refresh, and falls back to this copy if the payment is no longer listed.
  const [chosen, setChosen] = useState<OrderPayment | null>(null);

  const count = printedCount(detail, order);
  const { isPrinting, print } = useReceiptPrinting({
    orderId,
    count,
    // Fetches the receipt and the order together, and returns the new receipt to the printing
    // hook. With throwOnError a failed request rejects; otherwise it would resolve with the older
    // data, and printing could rely on an outdated count.
    look: async () => {
      const [{ data }] = await Promise.all([query.refetch({ throwOnError: true }), refetch()]);
      return data;
    },
  });

  // The bill counts as outdated if either query has failed, but a receipt that is being fetched
  // again doesn't count. The total is the receipt's amount, or the order's price if that amount is
  // missing or 0. A deposit shows what was received, and its total amount only if nothing is
  // recorded as received.
  return (
    <BillFrame
      isOutdated={isOutdated || (query.isError && !query.isFetching)}
      onRetry={() => {
        void refetch();
        // An order without a receipt has no details to fetch, so the retry then loads the order
        // alone.
        if (order.receipt) void query.refetch();
      }}
      footer={!!receipt && count === 0 && <FooterButton title="In hóa đơn" isRequesting={isPrinting} onPress={print} />}
      sheet={
        chosen && (
          <VerifyTransferSheet
            key={chosen.id}
            payment={payments.find(({ id }) => id === chosen.id) ?? chosen}
            orderCode={order.code}
            tableName={order.tables?.map(({ name }) => name).join(', ')}
            onClose={() => setChosen(null)}
          />
        )
      }
    >
      <BillText type="bold" size="medium">{`CN: ${configuration.name || order.restaurant?.name || ''}`}</BillText>
      <BillText style={{ textAlign: 'left' }}>{configuration.address}</BillText>
      <BillText type="bold" size="large">
        HÓA ĐƠN THANH TOÁN
      </BillText>
      {receipt && <BillText>{`MÃ ${detail?.code || receipt.id || order.code}`.toUpperCase()}</BillText>}
      <BillTexts type="bold" left={billOrderTypeLabel(order.orderType)} right={`Đơn hàng: ${order.code || order.id}`} />
      {!!detail?.cashier?.name && <BillTexts left={`Thu ngân: ${detail.cashier.name}`} right="" />}
      <BillTexts left={`Ngày tạo đơn: ${formatBillDateTime(order.createdAt)}`} right="" />
      {!!detail?.paid_at && <BillTexts left={`Ngày thanh toán: ${formatBillDateTime(detail.paid_at)}`} right="" />}
      <BillTexts left="Đơn vị: VNĐ" right="" />
      <BillProductTable lines={order.orderProducts} />
      {billLines(order).map((line) => (
        <BillRow key={line.label} bullet="- " {...line} />
      ))}
      <BillRow isTotal label="Tổng thanh toán" amount={toMoneyNumber(detail?.total_amount) || order.totalPrice} />
      <BillRule isDashed />

      {order.deposits.length > 0 && <BillRule />}
      {order.deposits.map((deposit) => (
        <BillRow
          key={deposit.id}
          label={`${methodName(deposit)} đặt cọc`}
          amount={toMoneyNumber(deposit.received_amount ?? deposit.total_amount)}
        />
      ))}
      {paid.length > 0 && order.deposits.length > 0 && <BillRule />}
      {paid.map(({ id, label, amount }) => (
        <BillRow key={id} label={label} amount={amount} />
      ))}
      {isReconciled &&
        payments
          .filter(({ verification_status }) => (verification_status ?? null) !== null)
          .map((payment) => (
            <ReceiptPaymentDetails
              key={payment.id}
              payment={payment}
              orderId={orderId}
              onVerify={isVerifier ? () => setChosen(payment) : undefined}
            />
          ))}
      {paid.length > 0 && tip > 0 && (
        <>
          <BillRule />
          <BillRow label="Tiền tip" amount={tip} />
        </>
      )}
      {paid.length > 0 && (
        <>
          <BillRule />
          <BillRow isTotal label={Number(detail?.status) === OWES ? 'Còn nợ' : 'Trả lại khách'} amount={change} />
        </>
      )}

      {!!configuration.receipt_note && (
        <BillText size="tiny" color={R.colors.slate600}>
          {htmlToText(configuration.receipt_note)}
        </BillText>
      )}
      <BillText type="contentBoldItalic" size="medium">
        VELM XIN CẢM ƠN VÀ HẸN GẶP LẠI
      </BillText>
      <BillText size="tiny">A Product Of Dovrel</BillText>
      {!receipt && (
        <BillText color={R.colors.slate950} style={{ padding: 10, backgroundColor: R.colors.primary100 }}>
          {'\u26A0\uFE0F Đơn hàng chưa có hóa đơn chính thức'}
        </BillText>
      )}
    </BillFrame>
  );
}
