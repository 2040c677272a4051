/*
 * Decides nothing itself: it passes the facts of the order to resolveInvoiceSummary and draws the
 * resulting state as nothing, a note, a card or a warning.
 */
import { CText } from '@/components/CText';
import { R } from '@/theme/R';
import { InvoiceProfileCard } from './InvoiceProfileCard';
import { InvoiceWarning } from './InvoiceWarning';
import { INVOICE_MESSAGES } from './invoiceRules';
import { type InvoiceFacts, resolveInvoiceSummary } from './invoiceSummary';

/**
 * Needs a key for each state that reaches the default branch below; a further state without one
 * fails to compile.
 */
const warnings = {
  NO_CUSTOMER: INVOICE_MESSAGES.CUSTOMER_REQUIRED,
  MISSING: INVOICE_MESSAGES.NOT_READY_FOR_PAYMENT,
};

/** The VAT invoice details of an order, read-only. */
export function InvoiceInfoSummary(facts: InvoiceFacts) {
  // An unpaid order for customer 8 with details copied from customer 7 gives MISSING, so the old
  // buyer isn't shown.
  const summary = resolveInvoiceSummary(facts);
  switch (summary.state) {
    case 'HIDDEN':
      return null;
    case 'PAID_NO_INFO':
      return (
        <CText size="small" color={R.colors.darkBlue64}>
          Đơn đã thu tiền, không có thông tin xuất hoá đơn.
        </CText>
      );
    case 'READY':
      return <InvoiceProfileCard info={summary.info} />;
    default:
      return (
        <InvoiceWarning
          title={warnings[summary.state]}
          hint="Bổ sung thông tin xuất hoá đơn cho đơn (Yêu cầu tính tiền / Cập nhật trả hàng, hoặc trên POS) rồi mới thu tiền."
        />
      );
  }
}
