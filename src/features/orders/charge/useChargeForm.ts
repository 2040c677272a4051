/*
 * Holds the bill sheet's state, checks it and sends it. The state starts from what was kept while
 * a customer was being chosen, or else from the order. A press validates the input, compares the
 * current order with the one the form knows, and sends only if no relevant part has changed. The
 * outcome then decides whether the sheet closes, takes over the other phone's changes or asks the
 * person to look again. `known` is the basis for these comparisons, so it has to be replaced
 * whenever a newer order is accepted.
 */
import { router } from 'expo-router';
import { useEffect, useState } from 'react';
import { Alert } from 'react-native';
import { ignoreSecondTap } from '@/components/hurriedTaps';
import { focusedInput } from '@/platform/keyboard';
import { showToast } from '@/platform/toast';
import { errorMessage } from '@/services/apis/errorMessage';
import { MAY_HAVE_ARRIVED } from '@/services/query/lostAnswer';
import { queryClient } from '@/services/query/queryClient';
import { useSureWrite } from '@/services/query/useSureWrite';
import { orderPath } from '@/utils/routePaths';
import { invalidateAfterOrderStatusChange } from '../data/orderInvalidation';
import { useRequestBillMutation, useUpdateReturnedProductMutation } from '../data/useOrderQueries';
import { usePayableOrder } from '../data/usePayableOrder';
import { profileToForm } from '../invoices/invoiceRules';
import type { InvoiceSnapshot } from '../invoices/invoiceSummary';
import { useChargeInvoice } from '../invoices/useChargeInvoice';
import { useSinglePhoto } from '../proofs/useSinglePhoto';
import {
  BILL_PART_LABELS,
  billFields,
  type BillPart,
  type BillRequest,
  changedParts,
  type ChargeOrder,
  hasRefund,
  invoicePhotoOf,
  isBillHeld,
  photoAddress,
  type ProductRefund,
  startRefund,
  updateReturnedProductSuccessMessage,
} from './billRequest';
import { enteredFor, forgetEntered, keepEntered } from './enteredBill';

export type ChargeFormOptions = {
  orderId: string;
  orderDetail: ChargeOrder;
  /** Changes the returned dishes of an order whose bill has already been requested. */
  isUpdateRefund?: boolean;
  onClose: () => void;
  onCloseThen: (then: () => void) => void;
};

/** Says what an earlier request has done, and what to do about the changes made since. */
function earlierText({ isRefund, productRefund, isUpdateRefund }: BillRequest, items: ChargeOrder['dataCanRefund']) {
  // Lines at 0 drop out: `{ 1: 0.5, 2: 0 }` names only the first dish. With the returns switched
  // off the list is empty, whatever quantities are still entered.
  const returned = items
    .filter(({ id }) => isRefund && productRefund[id])
    .map(({ id, name }) => `${productRefund[id]} ${name}`);
  const what = returned.length ? `trả ${returned.join(', ')}` : 'không trả món nào';
  return isUpdateRefund
    ? `Lần cập nhật trước đã được lưu: ${what}. Những gì bạn đổi sau đó chưa được lưu, hãy bấm cập nhật lần nữa.`
    : `Yêu cầu tính tiền lần trước đã được gửi: ${what}. Những gì bạn đổi sau đó chưa có trong đơn: sửa bằng “Cập nhật trả hàng”, hoặc báo thu ngân.`;
}

/**
 * 1, "1" and true count as on; null, undefined and 0 as off.
 */
const isOn = (flag: unknown) => Number(flag) === 1;
const tell = (message: string) => Alert.alert('Thông báo', message, [{ text: 'Quay lại' }], { cancelable: true });

/**
 * Another phone has changed the bill's details. Nothing is sent then: the request would replace all returns, the
 * invoice and the split.
 */
class ChangedBill extends Error {
  /**
   * Carries the newer order and the changed parts, so that `takeOver` can adopt them without
   * another lookup.
   */
  constructor(
    readonly order: ChargeOrder,
    readonly parts: readonly BillPart[],
  ) {
    const names = parts.map((part) => BILL_PART_LABELS[part]).join(', ');
    super(`Máy khác vừa đổi ${names} của đơn này nên chưa gửi gì. Kiểm tra lại rồi bấm lần nữa.`);
  }
}

/** The form behind the bill request: returned dishes, VAT invoice and split bills. */
export function useChargeForm({
  orderId,
  orderDetail: opened,
  isUpdateRefund = false,
  onClose,
  onCloseThen,
}: ChargeFormOptions) {
  /** The order as the form knows it: as it was passed in, until a press finds it changed. */
  const [known, setKnown] = useState<ChargeOrder>(opened);
  // These follow `known` and change with `setKnown`. The states below only start from them, so
  // `takeOver` has to set those itself.
  const { customer, receipt, order_payment: settled, dataCanRefund: refundable } = known;
  const isPaid = !!receipt;
  // Read from the order as it was opened, so it stays the same when `known` is replaced.
  const isInvoicedByDefault = isOn(opened.restaurant?.configuration?.export_vat_by_default);

  // Has to be read during the first render, because the effect below clears the kept values right
  // after it. They are thus used for one reopening at most.
  const [entered] = useState(() => enteredFor(orderId, opened));
  useEffect(forgetEntered, []);
  const [productRefund, setProductRefund] = useState<ProductRefund>(
    () => entered?.productRefund ?? startRefund(refundable),
  );
  // Starts from the quantities above, so it has to come after them. An entered false wins over
  // returns that are present, thanks to `??`.
  const [isRefund, setIsRefund] = useState(() => entered?.isRefund ?? hasRefund(productRefund));
  const [isVATInvoice, setIsVATInvoice] = useState(
    entered?.isVATInvoice ?? (isInvoicedByDefault || isOn(settled?.invoice)),
  );
  const [isSplitBill, setIsSplitBill] = useState(entered?.isSplitBill ?? !!Number(settled?.bill_splitting));
  const [splitNote, setSplitNote] = useState(entered?.splitNote ?? settled?.bill_splitting_note ?? '');
  const { photo, take: pickVATInfo } = useSinglePhoto({ purpose: 'chụp ảnh thông tin hóa đơn', name: 'invoice_info' });
  const invoice = useChargeInvoice({
    customer,
    snapshot: settled?.invoice_info as InvoiceSnapshot | null | undefined,
    isPaid,
    isWanted: isVATInvoice,
  });

  const { look } = usePayableOrder(orderId);
  const requestBill = useRequestBillMutation();
  const updateReturned = useUpdateReturnedProductMutation();
  const { isBusy, press } = useSureWrite({
    // Runs before anything is sent. It returns the photo's address from before the request, which
    // `lookUp` later needs to tell a newly stored photo from the old one.
    prepare: async (request: BillRequest) => {
      const now = await look();
      // Another customer matters only if a VAT invoice is written.
      const parts = changedParts(known, now).filter((part) => part !== 'customer' || request.isVATInvoice);
      // Throwing here keeps the request from being sent. `handleValidate` recognises this error by
      // its class.
      if (parts.length) throw new ChangedBill(now, parts);
      return invoicePhotoOf(now);
    },
    known: (_, photoBefore) => photoBefore,
    send: (request: BillRequest) =>
      request.isUpdateRefund
        ? updateReturned.mutateAsync(billFields(request))
        : requestBill.mutateAsync(billFields(request)),
    // Gives the order if it already is as the request would leave it, otherwise undefined.
    lookUp: async (request, photoBefore) => {
      const now = await look();
      return isBillHeld(request, now, photoBefore) ? now : undefined;
    },
    renew: () => invalidateAfterOrderStatusChange(queryClient, orderId),
  });

  /** Takes over the parts that another phone has changed. The others stay as entered. */
  function takeOver({ order, parts }: ChangedBill): void {
    // Without this, the next press would find the same difference again and never send. It also
    // brings in a changed customer, which therefore needs no step of its own below.
    setKnown(order);
    const { dataCanRefund, order_payment: held } = order;
    if (parts.includes('refund')) {
      const refund = startRefund(dataCanRefund);
      setProductRefund(refund);
      setIsRefund(hasRefund(refund));
    }
    // The same rule as at the start: a restaurant that invoices by default keeps the box ticked,
    // whatever the other phone chose.
    if (parts.includes('invoice')) setIsVATInvoice(isInvoicedByDefault || isOn(held?.invoice));
    if (parts.includes('split')) {
      setIsSplitBill(isOn(held?.bill_splitting));
      setSplitNote(held?.bill_splitting_note ?? '');
    }
  }

  // `quantity` is the line's new total, not a difference.
  const setRefund = (id: number | string, quantity: number) => {
    // Built here because `productRefund` keeps its old value until the next render, and the check
    // below needs the new one.
    const next = { ...productRefund, [id]: quantity };
    setProductRefund(next);
    // "0" may be the start of "0,5". The field reports its number again when it is left.
    if (hasRefund(next) || focusedInput()) return;
    // The VAT invoice's checkbox moves up to where the minus button was.
    ignoreSecondTap();
    // The quantities stay in the state, but `billFields` sends no lines while this is off.
    setIsRefund(false);
  };

  // Validates, sends and reports the outcome. The sheet closes only on success; after any other
  // outcome it stays open with what was entered.
  async function handleValidate(): Promise<void> {
    // Invoice details are checked only if an invoice is wanted. Otherwise `details` is undefined
    // and cannot block the press.
    const details = isVATInvoice ? invoice.prepare() : undefined;
    const isNoteMissing = isSplitBill && !splitNote;
    if (details && !details.ok) tell(details.message);
    if (isNoteMissing) tell('Vui lòng nhập thông tin tách hóa đơn.');
    // Returns after both checks, so that two problems are both reported.
    if ((details && !details.ok) || isNoteMissing) return;

    // Undefined if no profile is chosen. A lost answer is then judged by the typed details in
    // `invoiceInfo` alone.
    const profile = invoice.profiles.find(({ id }) => id === invoice.selectedProfileId);
    const outcome = await press({
      orderId,
      isRefund,
      productRefund,
      isVATInvoice,
      invoiceInfo: details?.invoiceInfo,
      invoiceDetails: profile && profileToForm(profile),
      invoicePhoto: photo,
      isSplitBill,
      splitNote,
      isUpdateRefund,
    });
    if (!outcome) return;
    // Has to come before the general error branch, which would show only a toast and leave the
    // form on the outdated order.
    if (outcome.kind === 'notDone' && outcome.error instanceof ChangedBill) {
      takeOver(outcome.error);
      return tell(outcome.error.message);
    }
    // It is open whether the request arrived, so this is reported neither as a failure nor as a
    // success.
    if (outcome.kind === 'unknown') return tell(MAY_HAVE_ARRIVED);
    if ('error' in outcome)
      return showToast({ type: 'danger', icon: 'danger', message: errorMessage(outcome.error, 'Có lỗi xảy ra') });
    if (outcome.kind === 'earlierInstead') {
      // The earlier request did reach the order, so the found order becomes the basis for the next
      // press. The newer entries stay in the form.
      setKnown(outcome.found);
      return tell(earlierText(outcome.request, refundable));
    }
    // Other successful outcomes bring no answer. The message for an update then falls back to the
    // plain "updated" text.
    const answer = outcome.kind === 'done' ? outcome.answer : undefined;
    const message = isUpdateRefund ? updateReturnedProductSuccessMessage(answer) : 'Yêu cầu tính tiền thành công';
    showToast({ type: 'success', icon: 'success', message });
    onClose();
  }

  return {
    refundable,
    productRefund,
    setRefund,
    isRefund,
    setIsRefund,
    isVATInvoice,
    setIsVATInvoice,
    /** The restaurant writes an invoice for every order, or this order is paid. */
    isInvoiceFixed: isInvoicedByDefault || isPaid,
    isPaid,
    invoice,
    photoUri: photo?.uri ?? photoAddress(settled?.invoice_info_photo),
    pickVATInfo,
    // The entries must be kept before closing, since the form's state goes with the sheet. `known`
    // is kept along with them, so that reopening can tell whether returns, invoice or split have
    // changed meanwhile. The search screen is opened from the callback, not directly.
    goSelectCustomer: () => {
      keepEntered({ orderId, order: known, productRefund, isRefund, isVATInvoice, isSplitBill, splitNote });
      onCloseThen(() =>
        router.push({ pathname: '/(screens)/search-customer', params: { previousRoute: orderPath(orderId) } }),
      );
    },
    isSplitBill,
    setIsSplitBill,
    splitNote,
    setSplitNote,
    isUpdateRefund,
    isBusy,
    handleValidate,
  };
}
