import { router } from 'expo-router';
import { useState } from 'react';
import { Alert } from 'react-native';
import { showToast } from '@/platform/toast';
import { errorMessage } from '@/services/apis/errorMessage';
import { queryClient } from '@/services/query/queryClient';
import { useSureWrite } from '@/services/query/useSureWrite';
import { orderPath } from '@/utils/routePaths';
import { invalidateAfterOrderStatusChange } from '../data/orderInvalidation';
import { useRequestBillMutation, useUpdateReturnedProductMutation } from '../data/useOrderQueries';
import { usePayableOrder } from '../data/usePayableOrder';
import type { InvoiceSnapshot } from '../invoices/invoiceSummary';
import { useChargeInvoice } from '../invoices/useChargeInvoice';
import { useSinglePhoto } from '../proofs/useSinglePhoto';
import {
  billFields,
  type BillRequest,
  type ChargeOrder,
  hasRefund,
  isBillHeld,
  photoAddress,
  type ProductRefund,
  startRefund,
  updateReturnedProductSuccessMessage,
} from './billRequest';

export type ChargeFormOptions = {
  orderId: string;
  orderDetail: ChargeOrder;
  /** Changes what is returned of an order that is already being billed. */
  isUpdateRefund?: boolean;
  onClose: () => void;
  onCloseThen: (then: () => void) => void;
};

const EARLIER_REFUND =
  'Lần cập nhật trước đã tới nơi. Những gì bạn đổi sau đó chưa được lưu: kiểm tra rồi bấm cập nhật lần nữa.';
const EARLIER_BILL =
  'Yêu cầu tính tiền lần trước đã tới nơi. Những gì bạn đổi sau đó chưa có trong đơn: báo thu ngân, hoặc mở “Cập nhật trả hàng” để sửa.';

const isOn = (flag: unknown) => Number(flag) === 1;
const tell = (message: string) => Alert.alert('Thông báo', message, [{ text: 'Quay lại' }], { cancelable: true });

/** What is returned, invoiced and split, and the request that says so. */
export function useChargeForm({
  orderId,
  orderDetail,
  isUpdateRefund = false,
  onClose,
  onCloseThen,
}: ChargeFormOptions) {
  const { customer, receipt, order_payment: settled, dataCanRefund: refundable } = orderDetail;
  const isPaid = !!receipt;
  const isInvoicedByDefault = isOn(orderDetail.restaurant?.configuration?.export_vat_by_default);

  const [productRefund, setProductRefund] = useState<ProductRefund>(() => startRefund(refundable));
  const [isRefund, setIsRefund] = useState(() => hasRefund(productRefund));
  const [isVATInvoice, setIsVATInvoice] = useState(isInvoicedByDefault || isOn(settled?.invoice));
  const [isSplitBill, setIsSplitBill] = useState(!!Number(settled?.bill_splitting));
  const [splitNote, setSplitNote] = useState(settled?.bill_splitting_note ?? '');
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
    send: (request: BillRequest) =>
      request.isUpdateRefund
        ? updateReturned.mutateAsync(billFields(request))
        : requestBill.mutateAsync(billFields(request)),
    lookUp: async (request) => {
      const now = await look();
      return isBillHeld(request, now) ? now : undefined;
    },
  });

  const setRefund = (id: number | string, quantity: number) => {
    const next = { ...productRefund, [id]: quantity };
    setProductRefund(next);
    if (!hasRefund(next)) setIsRefund(false);
  };

  async function handleValidate(): Promise<void> {
    const details = isVATInvoice ? invoice.prepare() : undefined;
    const isNoteMissing = isSplitBill && !splitNote;
    if (details && !details.ok) tell(details.message);
    if (isNoteMissing) tell('Vui lòng nhập thông tin tách hóa đơn.');
    if ((details && !details.ok) || isNoteMissing) return;

    const outcome = await press({
      orderId,
      isRefund,
      productRefund,
      isVATInvoice,
      invoiceInfo: details?.invoiceInfo,
      invoicePhoto: photo,
      isSplitBill,
      splitNote,
      isUpdateRefund,
    });
    if (!outcome) return;
    if ('error' in outcome)
      return showToast({ type: 'danger', icon: 'danger', message: errorMessage(outcome.error, 'Có lỗi xảy ra') });
    if ('found' in outcome) invalidateAfterOrderStatusChange(queryClient, orderId);
    if (outcome.kind === 'earlier') return tell(isUpdateRefund ? EARLIER_REFUND : EARLIER_BILL);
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
    /** The restaurant invoices every order, or this one is paid. */
    isInvoiceFixed: isInvoicedByDefault || isPaid,
    isPaid,
    invoice,
    photoUri: photo?.uri ?? photoAddress(settled?.invoice_info_photo),
    pickVATInfo,
    goSelectCustomer: () =>
      onCloseThen(() =>
        router.push({ pathname: '/(screens)/search-customer', params: { previousRoute: orderPath(orderId) } }),
      ),
    isSplitBill,
    setIsSplitBill,
    splitNote,
    setSplitNote,
    isUpdateRefund,
    isBusy,
    handleValidate,
  };
}
