/*
 * Gathers the invoice facts of an order and shows their summary in a row, or nothing if the
 * summary is hidden.
 */
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { InvoiceInfoSummary } from '../invoices/InvoiceInfoSummary';
import { type InvoiceFacts, type InvoiceSnapshot, resolveInvoiceSummary } from '../invoices/invoiceSummary';
import { InfoRow } from './InfoRow';

type Order = Partial<Pick<OrderDetail, 'order_payment' | 'customer' | 'receipt'>>;

/** The VAT invoice that the order asks for, if any. */
export function OrderInvoiceInfo({ orderDetail }: { orderDetail?: Order | null }) {
  const { order_payment, customer, receipt } = orderDetail ?? {};
  // A receipt with an id is what marks the order as paid.
  const facts: InvoiceFacts = {
    invoice: order_payment?.invoice,
    customerId: customer?.id,
    snapshot: order_payment?.invoice_info as InvoiceSnapshot | null | undefined,
    isPaid: !!receipt?.id,
  };
  // Checked before the row is drawn, or a hidden summary would leave a title with nothing under
  // it.
  if (resolveInvoiceSummary(facts).state === 'HIDDEN') return null;
  return (
    <InfoRow title="Thông tin xuất hoá đơn">
      <InvoiceInfoSummary {...facts} />
    </InfoRow>
  );
}
