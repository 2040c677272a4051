/** The invoice details that an order has copied from a customer's profile. */
export type InvoiceSnapshot = {
  customer_id?: number | string | null;
  customer_invoice_profile_id?: number | string | null;
  company_name?: string | null;
  tax_code?: string | null;
  buyer_name?: string | null;
  address?: string | null;
  email?: string | null;
  phone?: string | null;
  is_default?: number | string | null;
};

export type InvoiceSummaryState =
  { state: 'HIDDEN' | 'PAID_NO_INFO' | 'NO_CUSTOMER' | 'MISSING' } | { state: 'READY'; info: InvoiceSnapshot };

export type InvoiceFacts = {
  /** 1: the order asks for a VAT invoice. */
  invoice: unknown;
  customerId?: number | string | null;
  snapshot?: InvoiceSnapshot | null;
  isPaid?: boolean;
};

/** What to show about the VAT invoice where it can't be changed. */
export function resolveInvoiceSummary({
  invoice,
  customerId,
  snapshot,
  isPaid = false,
}: InvoiceFacts): InvoiceSummaryState {
  if (Number(invoice) !== 1) return { state: 'HIDDEN' };
  if (isPaid) return snapshot ? { state: 'READY', info: snapshot } : { state: 'PAID_NO_INFO' };
  if (!customerId) return { state: 'NO_CUSTOMER' };
  // The customer may have changed since the details were chosen.
  const isTheirs = !!snapshot && Number(snapshot.customer_id) === Number(customerId);
  return isTheirs ? { state: 'READY', info: snapshot } : { state: 'MISSING' };
}
