/*
 * Builds the button label and the success message for collecting money. The message depends on a
 * fixed order of checks: a remaining amount comes first, then a recorded transfer, then lines that
 * await confirmation, and the server's own text only after these.
 */
import { formatAmount } from '@/utils/money';
import type { PaymentMethod } from '@/utils/orders/paymentRecords';
import { type PaymentLine, sumPayments } from './paymentLines';

/** `recordsTransfer`: the person may only record what a guest has transferred. */
export const collectActionLabel = (recordsTransfer: boolean): string =>
  recordsTransfer ? 'Ghi nhận chuyển khoản' : 'Thu tiền';

type Collected = {
  /** The lines as they were sent. */
  payments: readonly PaymentLine[];
  /** Still due after a part of it was taken. */
  partialRemaining?: number | null;
  /**
   * Asked only for a full collection that isn't a recorded transfer.
   */
  isProofMethod: (method: PaymentMethod) => boolean;
  /**
   * Of unknown type, so it is used only if it is text that isn't empty.
   */
  serverMessage?: unknown;
  recordsTransfer?: boolean;
};

const methodNames = (payments: readonly PaymentLine[]) =>
  payments.map(({ paymentMethod }) => paymentMethod.name.toLowerCase()).join(' và ');

export function collectSuccessMessage({
  payments,
  partialRemaining,
  isProofMethod,
  serverMessage,
  recordsTransfer = false,
}: Collected): string {
  const verb = recordsTransfer ? 'ghi nhận' : 'thu';
  const taken = `Đã ${verb} ${formatAmount(sumPayments(payments))} đ bằng ${methodNames(payments)}.`;
  // Tests for null and undefined alone, so a remaining 0 is still reported as a partial
  // collection.
  if (partialRemaining != null) return `${taken} Còn phải thu ${formatAmount(partialRemaining)} đ, thu ngân thu nốt.`;
  if (recordsTransfer) return `${taken} Khoản này đang chờ xác nhận.`;
  // Names only the lines that need proof: of cash and transfer, just the transfer is mentioned.
  const toConfirm = payments.filter(({ paymentMethod }) => isProofMethod(paymentMethod));
  if (toConfirm.length) return `Thu tiền thành công. Khoản ${methodNames(toConfirm)} đang chờ xác nhận.`;
  return typeof serverMessage === 'string' && serverMessage ? serverMessage : 'Thu tiền thành công';
}
