/*
 * Puts a bottom sheet on screen in which the amount, the payment method and the proof photos of a
 * deposit are chosen and sent together. State holds just what the person entered; the usable
 * methods, the need for a photo and the button's condition are worked out at each render from the
 * loaded order, the payment methods and the person's permissions. A press hands all of it to
 * `useDeposit`, which checks the order again, sends the request and judges the outcome. The sheet
 * closes itself once the deposit is known to be recorded; after other outcomes it stays open with
 * the choices kept.
 */
import { useRef, useState } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CButton } from '@/components/CButton';
import { CommonBottomSheet, type CommonBottomSheetRef } from '@/components/CommonBottomSheet';
import { CText } from '@/components/CText';
import { dismissKeyboard } from '@/platform/keyboard';
import { showToast } from '@/platform/toast';
import type { ProofPhoto } from '@/services/apis/paymentApi';
import { useAuthStore } from '@/stores/useAuthStore';
import { R } from '@/theme/R';
import { formatAmount } from '@/utils/money';
import { useRouteParam } from '@/hooks/useRouteParam';
import { usePaymentMethodsQuery } from '../data/useOrderQueries';
import { usePayableOrder } from '../data/usePayableOrder';
import { needsPaymentProof, reconciliationEnabled } from '../payment/paymentRules';
import { RetryButton } from '../payment/RetryButton';
import { UnansweredPayments } from '../payment/UnansweredPayments';
import { PaymentProofCapture } from '../proofs/PaymentProofCapture';
import { usePhotosUnderWay } from '../proofs/usePhotosUnderWay';
import { DepositMethods } from './DepositMethods';
import { DepositOptions } from './DepositOptions';
import { DEPOSIT_OPTION, depositAmount, type DepositOption, isShare, usableDepositMethods } from './depositRules';
import { useDeposit } from './useDeposit';

const { NONE, OTHER } = DEPOSIT_OPTION;

/**
 * Route parameters are text: a missing or unreadable price becomes NaN and then 0. The price
 * stands in for the total until the order is loaded.
 */
export function DepositModal() {
  return <DepositModalContent orderId={useRouteParam('orderId')} price={Number(useRouteParam('price')) || 0} />;
}

/** Records what the guest pays in advance; `price` is the order's total as it was when the sheet was opened. */
export function DepositModalContent({ orderId, price }: { orderId: string; price: number }) {
  const sheet = useRef<CommonBottomSheetRef>(null);
  const amountInput = useRef<TextInput>(null);
  const { bottom } = useSafeAreaInsets();
  const permissions = useAuthStore((state) => state.permissions);
  const payable = usePayableOrder(orderId);
  const methodsQuery = usePaymentMethodsQuery();

  // The loaded order wins over the route's price; `??` lets a real total of 0 stand.
  const total = payable.order?.totalPrice ?? price;
  // The option is kept together with the total that was shown when it was tapped. If half is
  // chosen at 250,000 and the order then grows to 300,000, `choice.total` stays 250,000, and this
  // difference is what reveals that the share is out of date. Updating it along with `total` would
  // hide the change.
  const [choice, setChoice] = useState<{ option: DepositOption; total: number }>({ option: NONE, total });
  const { option } = choice;
  // Only a preference: if no usable method has this id, `method` below falls back to the first
  // usable one.
  const [methodId, setMethodId] = useState(1);
  const [typed, setTyped] = useState('');
  // Photos survive a switch to a method or option that needs none; `press` then leaves them out of
  // the request.
  const [photos, setPhotos] = useState<ProofPhoto[]>([]);
  const { isAddingPhoto, onAdding } = usePhotosUnderWay();

  const { order, query } = payable;
  const configuration = order?.restaurant?.configuration;
  const isReconciled = reconciliationEnabled(configuration);
  const methods = methodsQuery.data ?? [];
  const usable = usableDepositMethods(methods, isReconciled, permissions);
  const method = usable.find(({ id }) => id === methodId) ?? usable[0];
  // Under reconciliation the usable list is empty for a person without the rights, and also until
  // the methods have arrived, so no money can be taken. Without reconciliation the form isn't
  // blocked, because `press` can fall back to `methodId`.
  const hasNoMethod = option !== NONE && isReconciled && !method;
  const needsPhoto = option !== NONE && needsPaymentProof(configuration, method);
  const isPhotoMissing = needsPhoto && !photos.length;

  // Runs for a deposit that was just recorded and for one found by a lookup. The amount comes from
  // the outcome's request, so the message doesn't depend on what the form shows by then.
  const { confirm, isBusy, isUnsettled, isOutdated } = useDeposit(orderId, payable, (amount) => {
    // The amount is also 0 for half of an order without dishes.
    const message = amount ? 'Đặt cọc thành công' : 'Đã xác nhận đơn, khách không đặt cọc.';
    showToast({ type: 'success', icon: 'success', message });
    sheet.current?.close();
  });

  // `amount` is null only for a typed text that can't be read, such as "1,5". The request then
  // carries 0, but `problem` is set too and makes `prepare` throw, so the 0 isn't sent as if it
  // had been chosen. A missing photo is reported before a missing amount.
  const press = () => {
    const amount = depositAmount(option, choice.total, typed);
    const missing = amount === null ? 'Vui lòng nhập tiền cọc' : undefined;
    // Called even if there is a problem: after a deposit without an answer, the press still has to
    // look up what became of that one.
    confirm({
      ...choice,
      request: {
        order_id: orderId,
        amount: amount ?? 0,
        // The service requires a method even if no money is taken.
        payment_method: method?.id ?? (option === NONE ? methods[0]?.id : undefined) ?? methodId,
        proofs: needsPhoto ? photos : [],
      },
      method: method?.name,
      problem: isPhotoMissing ? 'Chụp ảnh minh chứng cho khoản này' : missing,
    });
  };

  const putKeyboardAway = () => {
    amountInput.current?.blur();
    dismissKeyboard();
  };
  // Tapping the same option again is useful too: it stores the present total, which makes an
  // outdated share valid again. Choosing the typed amount moves the focus to its field; the other
  // options take the focus away, since a focused field stands for OTHER.
  const chooseOption = (next: DepositOption) => {
    setChoice({ option: next, total });
    if (next === OTHER) amountInput.current?.focus();
    else putKeyboardAway();
  };
  const chooseMethod = (id: number) => {
    setMethodId(id);
    putKeyboardAway();
  };

  // The bottom padding is the larger of the inset and 16: an inset of 34 gives 34, one of 0 gives
  // 16. The notice about a new total gives way to the stronger one that the order is outdated. The
  // button stays usable without a method while a deposit is unsettled, because that press is
  // needed to look the deposit up.
  const footer = (
    <View style={[styles.footer, { paddingBottom: Math.max(bottom, 16) }]}>
      {isOutdated && (
        <CText size="small" color={R.colors.red}>
          Đơn vừa thay đổi, có thể tiền cọc đã được ghi. Hãy đóng và xem lại đơn.
        </CText>
      )}
      {total !== price && !isOutdated && (
        <CText size="small" color={R.colors.red}>
          {`Tổng tiền của đơn vừa đổi từ ${formatAmount(price)} đ thành ${formatAmount(total)} đ.`}
        </CText>
      )}
      <CButton
        title="Xác nhận"
        fullWidth
        loading={isBusy}
        disabled={!order || isOutdated || isAddingPhoto || (hasNoMethod && !isUnsettled)}
        // Only looks disabled: a tap tells what is missing.
        style={isPhotoMissing && !isUnsettled && styles.dimmed}
        onPress={press}
      />
    </View>
  );
  // Without an order the form is still drawn, with a retry row and amounts based on the route's
  // price, but the button is disabled. For an outdated share only the card loses its mark:
  // `option` itself is unchanged, so the method and photo sections stay open while the person
  // chooses again.
  return (
    <CommonBottomSheet
      ref={sheet}
      title="Thu đặt cọc"
      snapPoint={80}
      showHandle={false}
      enableScroll
      // Can't be closed while a deposit is being sent: if its answer gets lost, the person must be told.
      busy={isBusy}
      renderFooter={() => footer}
    >
      <View style={styles.content}>
        {!order && <RetryButton query={query} what="đơn" />}
        <UnansweredPayments
          orderId={orderId}
          order={order}
          fetchedAt={query.dataUpdatedAt}
          onCheck={query.refetch}
          sentBefore={payable.openedAt}
        />
        <CText type="medium">Số tiền đặt cọc</CText>
        <DepositOptions
          price={total}
          // A share chosen for the old total no longer matches its card: the person has to choose again.
          option={isShare(option) && choice.total !== total ? undefined : option}
          onChoose={chooseOption}
          typed={typed}
          onType={setTyped}
          inputRef={amountInput}
        />
        {option !== NONE && (
          <>
            <CText type="medium">Phương thức thanh toán</CText>
            {!methods.length && <RetryButton query={methodsQuery} what="phương thức" />}
            <DepositMethods methods={methods} usable={usable} chosenId={method?.id} onChoose={chooseMethod} />
          </>
        )}
        {needsPhoto && (
          <PaymentProofCapture
            variant="deposit"
            photos={photos}
            onChange={setPhotos}
            onAdding={onAdding}
            disabled={isBusy}
          />
        )}
      </View>
    </CommonBottomSheet>
  );
}

const styles = StyleSheet.create({
  content: { gap: 12, padding: R.values.padding },
  footer: { gap: 8, paddingHorizontal: R.values.padding, paddingTop: 12 },
  dimmed: { opacity: 0.5 },
});
