/*
 * Follows a verification from the filled form to the request, and on to the payment that shows its
 * result. The table calls `verificationRequest` and then `validateVerification`, in the order that
 * the hook uses when saving. The other tests cover when a result counts as recorded and how an
 * amount is split.
 */
import type { OrderPayment } from '@/utils/orders/paymentRecords';
import { validateVerification } from '../payment/paymentRules';
import {
  amountSplit,
  isCorrection,
  isRecorded,
  type VerificationForm,
  verificationFormOf,
  verificationRequest,
} from './verification';

const pending: OrderPayment = { id: 5, received_amount: 1_100_000, verification_status: 0 };
const form = (result: 1 | 2 | 3, amount = '', reason = ''): VerificationForm => ({ result, amount, reason });

// An object is the request that is sent, a string the message that refuses it. The '900' is
// dropped for status 1, as only status 2 carries an amount, while '0' is kept because it is a
// non-empty string.
test.each<[VerificationForm, OrderPayment, object | string]>([
  [form(1), pending, { payment_id: 5, status: 1 }],
  [form(1, '900', ' đủ '), pending, { payment_id: 5, status: 1, note: 'đủ' }],
  [form(2), pending, 'Nhập số thực nhận hợp lệ'],
  [form(2, '1100000', 'x'), pending, 'Số thực nhận bằng số đã ghi, chọn Đã nhận đủ'],
  [form(2, '0', 'x'), pending, { payment_id: 5, status: 2, verified_amount: 0, note: 'x' }],
  [form(3, '', '  '), pending, 'Nhập lý do'],
  [form(1), { ...pending, verification_status: 3 }, 'Nhập lý do sửa'],
])('%j is sent as, or refused with, %j', (filled, payment, expected) => {
  const request = verificationRequest(payment, filled.result!, filled);
  expect(validateVerification(request, 1_100_000, isCorrection(payment)) ?? request).toEqual(expected);
});

test('a correction starts from the recorded result, and counts as saved once the payment has a newer one', () => {
  const before: OrderPayment = { id: 5, verification_status: 2, verified_amount: '900.00', verified_at: '10:00' };
  expect(verificationFormOf(before)).toEqual({ result: 2, amount: '900', reason: '' });
  const same = { payment_id: 5, status: 2 as const, verified_amount: 900, note: 'x' };
  // Status and amount match, but neither the time nor the logs changed, so this is still the old
  // result.
  expect(isRecorded(same, before, before)).toBe(false);
  expect(isRecorded(same, { ...before, verified_at: '10:05' }, before)).toBe(true);
  expect(isRecorded({ ...same, verified_amount: 800 }, { ...before, verified_at: '10:05' }, before)).toBe(false);
  // The status went from 0 to 1, which is proof enough without a newer time.
  expect(isRecorded({ payment_id: 5, status: 1 }, { ...pending, verification_status: 1 }, pending)).toBe(true);
});

test('tip and change are listed beside the bill’s amount', () => {
  expect(amountSplit(pending)).toEqual([]);
  // The bill is 1,100,000 - 100,000 + 500 = 1,000,500. There is no change to return, so its row is
  // left out.
  expect(amountSplit({ ...pending, tipped_amount: '100000', reduced_for_customer_amount: 500 })).toEqual([
    { label: 'Tiền hóa đơn', amount: 1_000_500 },
    { label: 'Tip', amount: 100_000 },
  ]);
});
