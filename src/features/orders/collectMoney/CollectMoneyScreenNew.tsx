/*
 * Lets a person enter payment lines for one order, attach photos to the methods that need proof,
 * and submit it all. The order and the methods come from queries; `collectMode` derives from the
 * order and the permissions whether this person may collect and in which way. `usePaymentLogic`
 * holds the lines and amounts, while the photos are kept here by method and joined to the lines
 * only at the press. `useCollectMoney` then does the sending and reports back which photos are
 * spent. All hooks run before the early returns, which replace the form when there is no order or
 * nothing may be collected.
 */
import { memo, type ReactNode, useCallback, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { CText } from '@/components/CText';
import { FormScrollView } from '@/components/FormScrollView';
import { KeyboardArea } from '@/components/KeyboardArea';
import { besideBackButton, FloatingBackPage } from '@/components/layout/FloatingBackPage';
import { SteadyRows } from '@/components/SteadyRows';
import { useUnsavedChangesGuard } from '@/hooks/useUnsavedChangesGuard';
import FooterButton from '@/components/widgets/FooterButton';
import type { ProofPhoto } from '@/services/apis/paymentApi';
import { useAuthStore } from '@/stores/useAuthStore';
import { R } from '@/theme/R';
import { isRefusal } from '@/utils/isRefusal';
import type { PaymentMethod } from '@/utils/orders/paymentRecords';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { useAfterFirstPaint } from '@/hooks/useAfterFirstPaint';
import { useRouteParam } from '@/hooks/useRouteParam';
import { usePaymentMethodsQuery } from '../data/useOrderQueries';
import { usePayableOrder } from '../data/usePayableOrder';
import type { InvoiceSnapshot } from '../invoices/invoiceSummary';
import {
  needsPaymentProof,
  reconciliationEnabled,
  recordedPayments,
  recordedTransferAmount,
  remainingOrderAmount,
} from '../payment/paymentRules';
import { RecordedTransferItem } from '../payment/RecordedTransferItem';
import { RetryButton } from '../payment/RetryButton';
import { UnansweredPayments } from '../payment/UnansweredPayments';
import { PaymentProofCapture } from '../proofs/PaymentProofCapture';
import { usePhotosUnderWay } from '../proofs/usePhotosUnderWay';
import { collectMode, offeredMethods, orderLabel, refusalText } from './collectMode';
import { collectActionLabel } from './collectTexts';
import { InvoiceSummarySection } from './InvoiceSummarySection';
import { PaymentInputSection } from './PaymentInputSection';
import { toCollectPayments } from './paymentLines';
import { PaymentMethodsSection } from './PaymentMethodsSection';
import { PaymentSummarySection } from './PaymentSummarySection';
import { useCollectMoney } from './useCollectMoney';
import { useCollectMoneyValidation } from './useCollectMoneyValidation';
import { usePaymentLogic } from './usePaymentLogic';
import { useTellReplaced } from './useTellReplaced';

const { values } = R;
const stay = () => {};
/**
 * One shared list, because a new `[]` in each render would defeat the `useMemo` in
 * `useOfferedMethods` until the methods have arrived.
 */
const noMethods: PaymentMethod[] = [];
/**
 * Shared for the same reason: a method without photos gets this very list each time, so
 * `MethodProofs` can skip rerendering.
 */
const noPhotos: ProofPhoto[] = [];
/** By payment method; kept while the method has no line. */
type Photos = Readonly<Record<number, ProofPhoto[]>>;

/** Takes the money for one order, or records what a guest has transferred for it. */
export function CollectMoneyScreenNew() {
  const orderId = useRouteParam('orderId');
  const permissions = useAuthStore((state) => state.permissions);
  // The methods, photos and summary wait for the first frame, so the title, the amount box and the
  // button appear sooner.
  const isAfterFrame = useAfterFirstPaint();
  // Whatever else the hook returns is handed on to `useCollectMoney` as it is.
  const { query, order, openedAt, ...looks } = usePayableOrder(orderId);
  const methodsQuery = usePaymentMethodsQuery();
  const { allowPartial, recordsTransfer, canCollect } = collectMode(order, permissions);
  const configuration = order?.restaurant?.configuration;

  const methods = methodsQuery.data ?? noMethods;
  const offered = useOfferedMethods(methods, configuration, allowPartial);
  // Stays 0 until the order is there, since the hooks below need a number even then.
  const totalAmount = order ? remainingOrderAmount(order) : 0;

  const [photos, setPhotos] = useState<Photos>({});
  // Replaces the list of one method and leaves the others. The functional update needs no
  // dependencies, so the callback stays the same and the memoised photo sections don't rerender.
  const changePhotos = useCallback(
    (methodId: number, list: ProofPhoto[]) => setPhotos((current) => ({ ...current, [methodId]: list })),
    [],
  );
  // Compares by object identity, so only the very photos that were spent disappear and one added
  // meanwhile stays. For example, `{ 2: [a, b] }` with `[a]` spent becomes `{ 2: [b] }`.
  const dropPhotos = (spent: ProofPhoto[]) =>
    setPhotos((current) =>
      Object.fromEntries(Object.entries(current).map(([id, list]) => [id, list.filter((one) => !spent.includes(one))])),
    );
  const { isAddingPhoto, onAdding } = usePhotosUnderWay();
  // Counts photos of methods that have no line at the moment, and also one that is still being
  // added.
  const hasPhotos = isAddingPhoto || Object.values(photos).some(({ length }) => length > 0);

  const logic = usePaymentLogic({ totalAmount, paymentMethods: offered, hasPhotos });
  const { payments, totalCustomerAmount, extraMoney } = logic;
  const photosOf = ({ id }: PaymentMethod) => photos[id] ?? noPhotos;
  const needsPhoto = (method: PaymentMethod) => needsPaymentProof(configuration, method);
  // The methods of the current lines that need a photo. They decide which photo sections are shown
  // and whether the button waits for one.
  const proven = payments.map(({ paymentMethod }) => paymentMethod).filter(needsPhoto);

  const { validate } = useCollectMoneyValidation({ payments, totalAmount, totalCustomerAmount, allowPartial });
  // `validate` is passed in rather than called at the press, so the hook decides when the input is
  // checked. Photos it reports as spent are dropped here, so they don't go along with a later
  // payment.
  const { collect, isBusy, isUnsettled, hasCollected } = useCollectMoney({
    orderId,
    order,
    ...looks,
    recordsTransfer,
    validate,
    onPhotosSpent: dropPhotos,
  });
  // Held back while a request is running, so the person reads its outcome first and only then that
  // the amount was replaced. After a success nothing is told, because the amount due changes
  // through the person's own payment.
  useTellReplaced({ replaced: logic.replaced, totalAmount, canTell: canCollect && !hasCollected && !isBusy });
  // Nobody can leave while money is being recorded: the order would open in its old state.
  useUnsavedChangesGuard(isBusy, stay);
  // `proofs` has one entry for each payment line, in the same order, and an empty list where no
  // photo is needed: cash followed by a transfer gives `[[], [photo]]`. Leaving out the empty
  // entries would attach photos to the wrong line. A reduction is passed as off under
  // `allowPartial`, whatever the logic holds.
  const press = () =>
    collect(payments, {
      order_id: orderId,
      payments: toCollectPayments({ ...logic, reduced: logic.reduced && !allowPartial }),
      proofs: payments.map(({ paymentMethod: method }) => (needsPhoto(method) ? photosOf(method) : noPhotos)),
    });

  // Also serves as the check for unanswered payments, so the order is always fetched anew, but the
  // methods only if they failed to load.
  const loadAgain = () => {
    void query.refetch();
    if (methodsQuery.isError) void methodsQuery.refetch();
  };
  if (!order) {
    if (query.isLoading) return <Notice text="Đang tải..." />;
    // An answer without an order counts as not found, just like a refusal. Other errors, such as a
    // lost connection, say nothing about the order, so the text only states that it hasn't been
    // loaded.
    const isRefused = !query.error || isRefusal({ status: query.error.error_code });
    return (
      <Notice text={isRefused ? 'Không tìm thấy đơn hàng' : 'Chưa tải được đơn hàng'} canGoBack={false}>
        {query.isError && <CButton title="Thử lại" loading={query.isFetching} onPress={loadAgain} />}
      </Notice>
    );
  }
  // Made once, because it is shown in the form and also under a refusal: a person who may no
  // longer collect still has to learn what became of money sent earlier.
  const unanswered = (
    <UnansweredPayments
      orderId={orderId}
      order={order}
      fetchedAt={query.dataUpdatedAt}
      onCheck={loadAgain}
      sentBefore={openedAt}
    />
  );
  // If `canCollect` turns false once the money has been recorded, the page stays blank instead of
  // telling the person who has just collected that it isn't possible.
  if (!canCollect)
    return (
      <Notice text={hasCollected ? '' : refusalText(order, recordsTransfer)}>{!hasCollected && unanswered}</Notice>
    );
  // Waits for `isSuccess`, so that a list still loading or failed isn't mistaken for one without a
  // suitable method.
  if (allowPartial && methodsQuery.isSuccess && !offered.length)
    return <Notice text="Chưa có phương thức cần ảnh minh chứng" />;

  // `chosenIds` is a joined string such as "1,2", which stays equal between renders where a new
  // array would not. The button has the amount due as its key, so a change from 300,000 to 200,000
  // mounts a new one. It is locked after a success, while a photo is being added, and while a
  // method that needs a photo has none; `isUnsettled` lifts only this last condition.
  return (
    <FloatingBackPage>
      <KeyboardArea>
        <CText type="bold" size="x-large" accessibilityRole="header" style={styles.label}>
          {orderLabel(order)}
        </CText>
        <FormScrollView contentContainerStyle={styles.form}>
          <InvoiceSummarySection
            invoice={order.order_payment?.invoice}
            customerId={order.customer.id}
            snapshot={order.order_payment?.invoice_info as InvoiceSnapshot | null}
          />
          <RecordedTransfers order={order} />
          {unanswered}
          <PaymentInputSection
            customerAmount={logic.customerAmount}
            onAmountChange={logic.setCustomerAmount}
            onAmountTap={logic.handleAmountTap}
          />
          {isAfterFrame && (
            <>
              <PaymentMethodsSection
                paymentMethods={offered}
                chosenIds={payments.map(({ paymentMethod }) => paymentMethod.id).join()}
                onSelectMethod={logic.handlePaymentMethodTap}
                isLoading={methodsQuery.isLoading}
                transferOnly={allowPartial}
              />
              {!methods.length && <RetryButton query={methodsQuery} what="phương thức" />}
              {proven.map((method) => (
                <MethodProofs
                  key={method.id}
                  methodId={method.id}
                  photos={photosOf(method)}
                  onChange={changePhotos}
                  onAdding={onAdding}
                  disabled={isBusy}
                />
              ))}
              <PaymentSummarySection
                totalAmount={totalAmount}
                grossTotal={order.bill?.totalPrice ?? order.totalPrice ?? 0}
                totalDeposits={order.deposits.reduce((sum, deposit) => sum + recordedTransferAmount(deposit), 0)}
                payments={payments}
                extraMoney={extraMoney}
                tipped={logic.tipped}
                tipAmount={logic.tipAmount}
                reduced={logic.reduced}
                reducedAmount={logic.reducedAmount}
                onRemovePayment={logic.handleRemovePayment}
                onTipChange={logic.handleTipChange}
                onTipAmountChange={logic.setTipAmount}
                onReducedChange={logic.handleReducedChange}
                onReducedAmountChange={logic.setReducedAmount}
                transferOnly={allowPartial}
              />
            </>
          )}
        </FormScrollView>
        {/* A tap meant for the old amount must not collect the new one. */}
        <SteadyRows>
          <FooterButton
            key={totalAmount}
            title={collectActionLabel(recordsTransfer)}
            isRequesting={isBusy}
            disabled={
              hasCollected || isAddingPhoto || (!isUnsettled && proven.some((method) => !photosOf(method).length))
            }
            onPress={press}
          />
        </SteadyRows>
      </KeyboardArea>
    </FloatingBackPage>
  );
}

/** Returns the same list until something changes, so that the method tiles don't rerender. */
const useOfferedMethods = (...[methods, configuration, allowPartial]: Parameters<typeof offeredMethods>) =>
  useMemo(() => offeredMethods(methods, configuration, allowPartial), [methods, configuration, allowPartial]);

type MethodProofsProps = {
  methodId: number;
  photos: ProofPhoto[];
  /**
   * Takes the method's id, so that one stable function serves all photo sections.
   */
  onChange: (methodId: number, photos: ProofPhoto[]) => void;
  onAdding: () => () => void;
  disabled: boolean;
};

/** Doesn't rerender with every change of an amount. */
const MethodProofs = memo(function MethodProofs({ methodId, onChange, ...rest }: MethodProofsProps) {
  // The new arrow function does no harm: it is made only when this component renders, which `memo`
  // prevents as long as the props stay the same. The callers therefore have to pass stable lists
  // and functions.
  return <PaymentProofCapture {...rest} onChange={(photos) => onChange(methodId, photos)} />;
});

/** Includes transferred deposits. A deposit in cash has no verification status. */
const RecordedTransfers = ({ order }: { order: OrderDetail }) =>
  reconciliationEnabled(order.restaurant?.configuration) &&
  recordedPayments(order.payments)
    .filter(({ is_deposit, verification_status }) => Number(is_deposit) !== 1 || (verification_status ?? null) !== null)
    .map((payment) => <RecordedTransferItem key={payment.id} payment={payment} />);

/**
 * Takes the place of the whole form. `children` go below the text, such as a retry button or the
 * unanswered payments.
 */
const Notice = ({ text, canGoBack, children }: { text: string; canGoBack?: boolean; children?: ReactNode }) => (
  <FloatingBackPage canGoBack={canGoBack}>
    <View style={styles.notice}>
      <CText size="large" style={styles.centered}>
        {text}
      </CText>
      {children}
    </View>
  </FloatingBackPage>
);

const styles = StyleSheet.create({
  form: { gap: 20, paddingHorizontal: values.padding, paddingTop: 8, paddingBottom: 16 },
  // Beside the back button, so that nothing scrolls under it: a tap on a cash key must not leave the screen.
  label: { ...besideBackButton, paddingRight: values.padding, paddingTop: 18, textAlign: 'right' },
  notice: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 24 },
  centered: { textAlign: 'center' },
});
