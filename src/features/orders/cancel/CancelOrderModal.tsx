/*
 * Cancels a whole order after listing what that entails. The order from `useOrderDetailQuery`
 * feeds the warnings and is also what `prepare` compares with a freshly fetched one; a relevant
 * difference throws `OrderHasChanged`. `confirm` closes the sheet on success and otherwise leaves
 * it open with a toast that fits the outcome. `Consequences` and `MoneyTaken` only render what
 * `getCancelOrderWarnings` has worked out.
 */
import { useRef } from 'react';
import { View } from 'react-native';
import type { CommonBottomSheetRef } from '@/components/CommonBottomSheet';
import { CText } from '@/components/CText';
import NumberFormat from '@/components/widgets/NumberFormat';
import { RetryRow } from '@/components/widgets/RetryRow';
import { showToast } from '@/platform/toast';
import { useSureWrite } from '@/services/query/useSureWrite';
import { R } from '@/theme/R';
import { useRouteParam } from '@/hooks/useRouteParam';
import { findCancelledOrder } from '../data/cancelLookUps';
import { fetchOrderDetail } from '../data/fetchOrderDetail';
import { useCancelOrderMutation, useOrderDetailQuery } from '../data/useOrderQueries';
import { engineErrorMessage, toEngineError } from '../promotions/engineErrors';
import { type CancelOrderWarnings, getCancelOrderWarnings, orderChange } from './cancelGates';
import { CancelSheet, CancelWarning } from './CancelSheet';
import { useCancelReason } from './useCancelReason';

/** The order has changed since the sheet listed the consequences: a colleague may have taken a payment or deposit. */
class OrderHasChanged extends Error {}

/** Cancels a whole order. The reason is optional. */
export function CancelOrderModal() {
  const orderId = useRouteParam('orderId');
  const sheet = useRef<CommonBottomSheetRef>(null);
  const choice = useCancelReason();
  // `order` is also the baseline for `prepare`: it stands for the consequences that the person has
  // read.
  const { data: order, isError, isFetching, refetch } = useOrderDetailQuery({ id: orderId, refetchOnFocus: false });
  const { mutateAsync: send } = useCancelOrderMutation();
  const { isBusy, pressThrough } = useSureWrite({
    prepare: async ({ order_id }: { order_id: string; reason?: string }) => {
      // If the order hasn't loaded, `order` is undefined and its warnings are all zero or empty. A
      // fresh order with a deposit of 100000 then counts as changed, so it isn't cancelled before
      // anybody has seen that deposit.
      const change = orderChange(order, await fetchOrderDetail(order_id));
      if (change) throw new OrderHasChanged(change);
    },
    send: (request) => send(request),
    lookUp: findCancelledOrder,
    // The reason is left out of the comparison, so editing it doesn't turn a repeated press into a
    // different request.
    isSame: (earlier, now) => earlier.order_id === now.order_id,
  });
  const close = () => sheet.current?.close();

  async function confirm(): Promise<void> {
    if (!orderId) return showToast({ type: 'danger', message: 'Không tìm thấy đơn hàng' });
    // A blank reason is no error here: "  " is trimmed to "" and sent as undefined.
    const outcome = await pressThrough({ order_id: orderId, reason: choice.reason?.trim() || undefined });
    if (!outcome) return;
    // A cancellation found by the look-up counts as much as an answered one.
    if (outcome.kind === 'done' || outcome.kind === 'found') {
      showToast({ type: 'success', message: 'Đã huỷ đơn hàng' });
      return close();
    }
    if (outcome.kind === 'unknown')
      return showToast({
        type: 'warning',
        message: 'Mất kết nối, chưa rõ đơn đã huỷ hay chưa',
        description: 'Kiểm tra mạng rồi bấm lại.',
      });
    // Unlike the sheet for a dish, this one stays open, because the message may ask the person to
    // look again and press once more.
    if (outcome.error instanceof OrderHasChanged)
      return showToast({ type: 'warning', message: outcome.error.message, duration: 5000 });
    const { status, body } = toEngineError(outcome.error);
    showToast({ type: 'danger', message: engineErrorMessage(status, body) });
  }

  return (
    <CancelSheet
      ref={sheet}
      title="⚠️ Xác nhận huỷ đơn hàng"
      height={92}
      label="Lý do huỷ (không bắt buộc):"
      choice={choice}
      confirmLabel="Xác nhận huỷ đơn"
      isBusy={isBusy}
      onKeep={close}
      onConfirm={() => void confirm()}
    >
      <View>
        <CText type="medium" size="large">
          {order?.code ? `Đơn ${order.code}` : 'Đơn hàng'}
        </CText>
        {(order || !orderId) && (
          <CText color={R.colors.darkBlue64}>
            Tổng tiền: <NumberFormat isMoney value={order?.totalPrice ?? 0} />
          </CText>
        )}
      </View>
      {isError && !order && !isFetching && (
        <RetryRow text="Chưa tải được đơn, chưa rõ huỷ đơn sẽ kéo theo gì." onRetry={() => void refetch()} />
      )}
      <Consequences {...getCancelOrderWarnings(order)} />
    </CancelSheet>
  );
}

/**
 * Lists only the consequences that apply and renders nothing if there are none, which is also the
 * case while the order is still loading.
 */
function Consequences({
  sentToKitchenCount,
  depositAmount,
  transferAmount,
  promotionCount,
  tableCount,
  tableNames,
}: CancelOrderWarnings) {
  // `tableCount` decides, not `tableNames`, since tables without a name count too: two tables of
  // which one is named "A1" show as "2 bàn (A1)".
  if (!(sentToKitchenCount || depositAmount > 0 || transferAmount > 0 || promotionCount || tableCount)) return null;
  return (
    <CancelWarning title="⚠️ HUỶ ĐƠN SẼ KÉO THEO">
      {sentToKitchenCount > 0 && (
        <CText>• {sentToKitchenCount} món đã gửi bếp/bar. Huỷ đơn KHÔNG tự huỷ món — báo bếp trực tiếp.</CText>
      )}
      {depositAmount > 0 && <MoneyTaken what="Đã thu cọc" amount={depositAmount} />}
      {transferAmount > 0 && <MoneyTaken what="Khách đã chuyển khoản" amount={transferAmount} />}
      {promotionCount > 0 && (
        <CText>• {promotionCount} ưu đãi đang áp sẽ được gỡ; voucher đã phát cho khách từ đơn này bị thu hồi.</CText>
      )}
      {tableCount > 0 && (
        <CText>
          • {tableCount} bàn ({tableNames.join(', ')}) sẽ được trả về trạng thái trống.
        </CText>
      )}
    </CancelWarning>
  );
}

/**
 * A line for money already received. Cancelling doesn't refund it, so the text tells the staff to
 * return it by hand.
 */
const MoneyTaken = ({ what, amount }: { what: string; amount: number }) => (
  <CText>
    • {what}{' '}
    <CText type="medium">
      <NumberFormat isMoney value={amount} />
    </CText>{' '}
    — hệ thống KHÔNG tự hoàn, phải hoàn tay cho khách.
  </CText>
);
