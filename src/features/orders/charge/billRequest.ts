import type { FormField, LocalFile } from '@/services/apis/formFields';
import { NOW_STATUS } from '@/utils/orders/orderConstants';
import type { OrderDetail, RefundableItem } from '@/utils/transform/transformOrderDetail';
import type { InvoiceForm } from '../invoices/invoiceRules';

/** What the request for a bill reads of its order. */
export type ChargeOrder = Pick<OrderDetail, 'customer' | 'receipt' | 'dataCanRefund' | 'order_payment'> & {
  restaurant?: { configuration?: { export_vat_by_default?: unknown } | null } | null;
};

/** How much of each line is returned in all, by the line's id. */
export type ProductRefund = Readonly<Record<string, number>>;

export const returnedOf = ({ returned_quantity }: RefundableItem): number => Number(returned_quantity) || 0;

/** What the order already holds as returned. */
export const startRefund = (items: readonly RefundableItem[]): ProductRefund =>
  Object.fromEntries(items.filter((item) => returnedOf(item) > 0).map((item) => [item.id, returnedOf(item)]));

export const hasRefund = (refund: ProductRefund): boolean => Object.values(refund).some((quantity) => quantity > 0);

/** What the sheet settles, each part as the order holds it. */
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

/** What others have settled otherwise since the sheet has known the order. */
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
  /** The chosen or typed invoice details as JSON; none when the order keeps what it has. */
  invoiceInfo?: string | null;
  /** What the chosen profile says: the order keeps a copy of it. */
  invoiceDetails?: InvoiceForm;
  /** Taken now: the service keeps an earlier one by itself. */
  invoicePhoto?: LocalFile;
  isSplitBill: boolean;
  splitNote: string;
  /** Changes what is returned of an order that is already being billed. */
  isUpdateRefund: boolean;
};

const bit = (isOn: boolean) => (isOn ? '1' : '0');

/** The fields in the order in which the service reads them. */
export function billFields(request: BillRequest): FormField[] {
  const { productRefund, isVATInvoice, invoiceInfo, invoicePhoto, isSplitBill } = request;
  // A line set back to 0 is told too.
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

/** The chosen profile's id and what it says, or each detail as it was typed. */
const isInvoiceHeld = (sent: string, details: InvoiceForm | undefined, snapshot: unknown) =>
  Object.entries({ ...(JSON.parse(sent) as Record<string, unknown>), ...details }).every(([name, value]) =>
    sameText(
      (snapshot as Record<string, unknown> | null)?.[name === 'profile_id' ? 'customer_invoice_profile_id' : name],
      value,
    ),
  );

/**
 * Whether the order stands as a request whose answer was lost would have left it. `photoBefore` is the order's
 * `invoicePhotoOf` from before the request: a photo that was sent has replaced it.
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

/** Of the photo that the order holds: a text, or the record that a phone once sent. */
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
