import type { FormField, LocalFile } from '@/services/apis/formFields';
import { NOW_STATUS } from '@/utils/orders/orderConstants';
import type { OrderDetail, RefundableItem } from '@/utils/transform/transformOrderDetail';
import type { InvoiceForm } from '../invoices/invoiceRules';

/** The fields of an order that the sheet needs. */
export type ChargeOrder = Pick<OrderDetail, 'customer' | 'receipt' | 'dataCanRefund' | 'order_payment'> & {
  restaurant?: { configuration?: { export_vat_by_default?: unknown } | null } | null;
};

/** The total returned quantity of each line, by the line's id. */
export type ProductRefund = Readonly<Record<string, number>>;

export const returnedOf = ({ returned_quantity }: RefundableItem): number => Number(returned_quantity) || 0;

/** The returned quantities that the order already contains. */
export const startRefund = (items: readonly RefundableItem[]): ProductRefund =>
  Object.fromEntries(items.filter((item) => returnedOf(item) > 0).map((item) => [item.id, returnedOf(item)]));

export const hasRefund = (refund: ProductRefund): boolean => Object.values(refund).some((quantity) => quantity > 0);

/** The parts of the order that the request depends on or replaces. */
const partsOf = ({ customer, dataCanRefund, order_payment: held }: ChargeOrder) => ({
  customer: customer.id,
  refund: startRefund(dataCanRefund),
  invoice: [Number(held?.invoice) || 0, held?.invoice_info ?? null],
  split: [Number(held?.bill_splitting) || 0, held?.bill_splitting_note ?? ''],
});
export type BillPart = keyof ReturnType<typeof partsOf>;

export const BILL_PART_LABELS: Record<BillPart, string> = {
  customer: 'khách hàng',
  refund: 'trả hàng',
  invoice: 'hóa đơn đỏ',
  split: 'tách hóa đơn',
};

/** The parts that another phone has changed since the order was as in `known`. */
export function changedParts(known: ChargeOrder, now: ChargeOrder): BillPart[] {
  const [before, after] = [partsOf(known), partsOf(now)];
  return (Object.keys(before) as BillPart[]).filter(
    (part) => JSON.stringify(before[part]) !== JSON.stringify(after[part]),
  );
}

export type BillRequest = {
  orderId: string;
  isRefund: boolean;
  productRefund: ProductRefund;
  isVATInvoice: boolean;
  /** Invoice details as JSON. Missing if the order keeps its own, or wants no invoice. */
  invoiceInfo?: string | null;
  /** The details of the chosen profile, of which the order keeps a copy. */
  invoiceDetails?: InvoiceForm;
  /** Only a new photo: the service keeps the earlier one by itself. */
  invoicePhoto?: LocalFile;
  isSplitBill: boolean;
  splitNote: string;
  /** Changes the returned dishes of an order whose bill has already been requested. */
  isUpdateRefund: boolean;
};

const bit = (isOn: boolean) => (isOn ? '1' : '0');

/** The form fields in the sequence that the service expects. */
export function billFields(request: BillRequest): FormField[] {
  const { productRefund, isVATInvoice, invoiceInfo, invoicePhoto, isSplitBill } = request;
  // Lines that were set back to 0 are sent, too.
  const returned = request.isRefund ? Object.entries(productRefund).sort(([a], [b]) => Number(a) - Number(b)) : [];
  const fields: FormField[] = returned.flatMap(([id, quantity], i) => [
    [`order_detail_list[${i}][id]`, id],
    [`order_detail_list[${i}][quantity]`, String(quantity)],
  ]);
  fields.push(['invoice', bit(isVATInvoice)]);
  if (isVATInvoice && invoiceInfo) fields.push(['invoice_info', invoiceInfo]);
  if (isVATInvoice && invoicePhoto) fields.push(['invoice_info_photo', invoicePhoto]);
  fields.push(['bill_splitting', bit(isSplitBill)]);
  if (isSplitBill) fields.push(['bill_splitting_note', request.splitNote]);
  fields.push(['order_id', request.orderId]);
  if (request.isUpdateRefund) fields.push(['confirm_return', '1']);
  return fields;
}

const sameText = (one: unknown, other: unknown) => String(one ?? '') === String(other ?? '');

/** Whether the order has the chosen profile with its present details, or each detail as it was typed. */
const isInvoiceHeld = (sent: string, details: InvoiceForm | undefined, snapshot: unknown) =>
  Object.entries({ ...(JSON.parse(sent) as Record<string, unknown>), ...details }).every(([name, value]) =>
    sameText(
      (snapshot as Record<string, unknown> | null)?.[name === 'profile_id' ? 'customer_invoice_profile_id' : name],
      value,
    ),
  );

/**
 * Whether the order is as the request would have left it. Then a request without an answer counts as arrived.
 * `photoBefore` is the order's `invoicePhotoOf` from before the request: a photo that was sent has replaced it.
 */
export function isBillHeld(request: BillRequest, order: OrderDetail, photoBefore?: string): boolean {
  const { statusId, order_payment: held, dataCanRefund } = order;
  const { isRefund, productRefund, isVATInvoice, invoiceInfo, isSplitBill, splitNote, isUpdateRefund } = request;
  const isRequested = isUpdateRefund || Number(statusId) >= NOW_STATUS.requestingBill.id;
  return (
    isRequested &&
    dataCanRefund.every((item) => returnedOf(item) === (isRefund ? (productRefund[item.id] ?? 0) : 0)) &&
    (Number(held?.invoice) || 0) === Number(isVATInvoice) &&
    (!isVATInvoice || !invoiceInfo || isInvoiceHeld(invoiceInfo, request.invoiceDetails, held?.invoice_info)) &&
    (!isVATInvoice || !request.invoicePhoto || invoicePhotoOf(order) !== photoBefore) &&
    (Number(held?.bill_splitting) || 0) === Number(isSplitBill) &&
    (!isSplitBill || sameText(held?.bill_splitting_note, splitNote))
  );
}

/** The address of the order's photo, which is stored as a text or as the file record that a phone once sent. */
export function photoAddress(photo: unknown): string | undefined {
  if (typeof photo === 'string') return photo || undefined;
  const { uri, path, url } = (photo ?? {}) as Record<'uri' | 'path' | 'url', string | undefined>;
  return uri || path || url || undefined;
}

/** Identifies the stored photo. Its full address may end with a signature that changes with each answer. */
export function invoicePhotoOf({ order_payment: held }: ChargeOrder): string | undefined {
  return photoAddress(held?.invoice_info_photo)?.split('?')[0];
}

export const UPDATE_RETURNED_PRODUCT_MESSAGES = {
  UPDATED: 'Cập nhật trả hàng thành công',
  AWAITING_CONFIRMATION: 'Đã cập nhật trả hàng, chờ thu ngân xác nhận',
} as const;

export function updateReturnedProductSuccessMessage(answer?: { data?: { data?: unknown } | null }): string {
  const { awaiting_return_confirmation: waits } = (answer?.data?.data ?? {}) as Record<string, unknown>;
  return UPDATE_RETURNED_PRODUCT_MESSAGES[waits === true ? 'AWAITING_CONFIRMATION' : 'UPDATED'];
}
