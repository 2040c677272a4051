import { type InvoiceSnapshot, resolveInvoiceSummary } from './invoiceSummary';

/** What of the invoice goes with a bill request: JSON, or null when the order keeps what it has; else why it can't go. */
export type ChargeInvoiceResult = { ok: true; invoiceInfo: string | null } | { ok: false; message: string };

type Options = {
  customerId: number | null;
  snapshot?: InvoiceSnapshot | null;
  isPaid: boolean;
};

export function useChargeInvoice({ customerId, snapshot, isPaid }: Options) {
  const { state } = resolveInvoiceSummary({ invoice: 1, customerId, snapshot, isPaid });
  return {
    state,
    snapshot,
    prepare: (): ChargeInvoiceResult => {
      if (isPaid || state === 'READY') return { ok: true, invoiceInfo: null };
      if (state === 'NO_CUSTOMER') return { ok: false, message: 'Đơn xuất hoá đơn phải có khách hàng' };
      return { ok: false, message: 'Vui lòng nhập thông tin xuất hoá đơn' };
    },
  };
}
export type ChargeInvoice = ReturnType<typeof useChargeInvoice>;
