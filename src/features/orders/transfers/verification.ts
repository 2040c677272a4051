import type { VerifyTransferRequest } from '@/services/apis/paymentApi';
import { toMoneyNumber } from '@/utils/money';
import type { OrderPayment } from '@/utils/orders/paymentRecords';
import { recordedTransferAmount } from '../payment/paymentRules';

type VerificationResult = VerifyTransferRequest['status'];

export const VERIFICATION_RESULTS: readonly { value: VerificationResult; title: string; subtitle: string }[] = [
  { value: 1, title: 'Đã nhận đủ', subtitle: 'Thấy giao dịch đúng số đã ghi' },
  { value: 2, title: 'Lệch số tiền', subtitle: 'Tiền về khác số đã ghi: nhập số thực nhận và lý do' },
  { value: 3, title: 'Không thấy tiền', subtitle: 'Không có giao dịch nào: nhập lý do' },
];

export type VerificationForm = {
  result: VerificationResult | null;
  /** Bare digits. */
  amount: string;
  reason: string;
};

/** Whether the payment already has a result, which is then corrected. */
export const isCorrection = ({ verification_status }: OrderPayment): boolean => !!verification_status;

export const verificationFormOf = ({ verification_status, verified_amount }: OrderPayment): VerificationForm => ({
  result: verification_status || null,
  amount: (verified_amount ?? null) === null ? '' : String(toMoneyNumber(verified_amount)),
  reason: '',
});

/** Contains a typed reason even if its field is no longer shown. */
export function verificationRequest(
  { id }: OrderPayment,
  status: VerificationResult,
  { amount, reason }: VerificationForm,
): VerifyTransferRequest {
  const note = reason.trim();
  return {
    payment_id: id,
    status,
    ...(status === 2 && amount && { verified_amount: Number(amount) }),
    ...(note && { note }),
  };
}

/** Whether the payment now has the result of this request; `before` is the payment as it was. */
export const isRecorded = (
  { status, verified_amount }: VerifyTransferRequest,
  now: OrderPayment,
  before: OrderPayment,
): boolean =>
  now.verification_status === status &&
  (status !== 2 || toMoneyNumber(now.verified_amount) === verified_amount) &&
  (before.verification_status !== status ||
    now.verified_at !== before.verified_at ||
    now.verification_logs?.length !== before.verification_logs?.length);

/** Splits the received money into bill, tip and change. Empty if there is neither tip nor change. */
export function amountSplit(payment: OrderPayment): { label: string; amount: number }[] {
  const [tip, change] = [toMoneyNumber(payment.tipped_amount), toMoneyNumber(payment.returned_amount)];
  if (tip <= 0 && change <= 0) return [];
  const waived = toMoneyNumber(payment.reduced_for_customer_amount);
  return [
    { label: 'Tiền hóa đơn', amount: recordedTransferAmount(payment) - tip - change + waived },
    { label: 'Tip', amount: tip },
    { label: 'Tiền dư cần hoàn lại cho khách', amount: change },
  ].filter(({ amount }, i) => i === 0 || amount > 0);
}
