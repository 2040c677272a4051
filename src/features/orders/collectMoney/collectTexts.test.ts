/*
 * Checks which message wins after money is taken, with one case for each outcome: part still due,
 * transfer recorded, proof awaited, server text, and the default text.
 */
import { collectSuccessMessage } from './collectTexts';

const transfer = {
  paymentMethod: { id: 2, name: 'Chuyển khoản', require_proof: 1 },
  amount: 100_000,
  isDefault: false,
};
const cash = { paymentMethod: { id: 1, name: 'Tiền mặt' }, amount: 200_000, isDefault: false };
/**
 * Passed in as the rule for proof, so `require_proof` above doesn't decide anything here.
 */
const isProofMethod = ({ id }: { id: number }) => id === 2;

// The case with 0 remaining matters: 0 still counts as a partial collection, unlike a missing
// value.
test.each([
  [
    { payments: [transfer], partialRemaining: 200_000, recordsTransfer: true },
    'Đã ghi nhận 100.000 đ bằng chuyển khoản. Còn phải thu 200.000 đ, thu ngân thu nốt.',
  ],
  [
    { payments: [transfer], recordsTransfer: true },
    'Đã ghi nhận 100.000 đ bằng chuyển khoản. Khoản này đang chờ xác nhận.',
  ],
  [
    { payments: [cash, transfer], partialRemaining: 0 },
    'Đã thu 300.000 đ bằng tiền mặt và chuyển khoản. Còn phải thu 0 đ, thu ngân thu nốt.',
  ],
  [{ payments: [cash, transfer] }, 'Thu tiền thành công. Khoản chuyển khoản đang chờ xác nhận.'],
  [{ payments: [cash], serverMessage: 'Đã thu đủ' }, 'Đã thu đủ'],
  [{ payments: [cash], serverMessage: '' }, 'Thu tiền thành công'],
])('the message after collecting %j', (collected, text) =>
  expect(collectSuccessMessage({ ...collected, isProofMethod })).toBe(text),
);
