/*
 * Checks the payment rules as plain functions, mostly with tables of input and expected result.
 * The cases run from who may take money and how much is due, through verifying a transfer and
 * finding a payment whose answer got lost, to the texts made from photo readings. Many rows mix
 * numbers, numeric strings, null and missing fields, because the rules must treat these forms
 * consistently. Small builders supply a minimal payment or photo, so a row shows just the fields
 * that decide it.
 */
import type { VerifyTransferRequest } from '@/services/apis/paymentApi';
import type { OrderPayment, TransferInfo } from '@/utils/orders/paymentRecords';
import {
  canReceiveOrderPayment,
  canRecordTransfer,
  extractionStatus,
  hasNewOwnPayment,
  isCashMethod,
  isOwnPayment,
  isWaitingForReading,
  lastVerifier,
  needsPaymentProof,
  photoAmountPrefix,
  proofPhotographer,
  receiptExtractionText,
  reconciliationEnabled,
  recordedPayments,
  recordedTransferAmount,
  remainingOrderAmount,
  transferInfoSummary,
  transferInfoWarnings,
  validateVerification,
  type PayableOrder,
} from './paymentRules';

/**
 * Without arguments the uploader is unknown, which the rules treat differently from an uploader
 * who is someone else.
 */
const proof = (uploaded_by?: number | null, uploaded_by_name?: string) => ({
  id: 1,
  url: 'a',
  uploaded_by,
  uploaded_by_name,
});
/**
 * The default id of 1 matters where payments are matched: a payment built without an id equals the
 * known one there.
 */
const payment = (more: Partial<OrderPayment> = {}): OrderPayment => ({ id: 1, ...more });

// Flags are compared after `Number()`, so 1, '1' and true are on, while undefined becomes NaN and
// is off.
test.each([
  [1, true],
  ['1', true],
  [true, true],
  [0, false],
  ['0', false],
  [undefined, false],
])('a restaurant with the flag %p reconciles transfers: %p', (enable_transfer_reconciliation, expected) => {
  expect(reconciliationEnabled({ enable_transfer_reconciliation })).toBe(expected);
  // The method itself requires proof here, so the restaurant's flag alone decides the result.
  expect(needsPaymentProof({ enable_transfer_reconciliation }, { id: 2, name: 'CK', require_proof: '1' })).toBe(
    expected,
  );
});

const prepaid = { configuration: { prepaid_mode_enabled: 1 } };
// A receipt or an unusable status refuses before the type is looked at. At a table, 9 is the one
// status accepted unless guests pay first; then the takeaway rule applies, which refuses 1 and 6.
// A missing type becomes NaN, matches no table type and also follows that rule. A null status must
// become NaN, since `Number(null)` is 0 and would be accepted.
test.each<[string, PayableOrder | undefined, boolean]>([
  ['that hasn’t loaded is refused', undefined, false],
  ['at a table is refused before billing', { orderType: 3, statusId: 8 }, false],
  ['at a table is accepted while billing', { orderType: 3, status: { id: 9 } }, true],
  ['with a reservation is refused once it is paid', { orderType: 2, statusId: 10 }, false],
  [
    'at a table is accepted before billing where guests pay first',
    { orderType: 3, statusId: 8, restaurant: prepaid },
    true,
  ],
  [
    'at a table is refused once it is cancelled, even where guests pay first',
    { orderType: 3, statusId: 6, restaurant: prepaid },
    false,
  ],
  ['to take away is accepted while it is being cooked', { orderType: 0, statusId: '2' }, true],
  ['to take away is refused before it is confirmed', { orderType: 0, statusId: 1 }, false],
  ['without a type is accepted', { statusId: 3 }, true],
  ['with a receipt is refused', { orderType: 0, statusId: 2, receipt: { id: 7 } }, false],
  ['without a status is refused', { orderType: 0, statusId: null }, false],
  ['with an unreadable status is refused', { orderType: 0, statusId: 'x' }, false],
])('money for an order %s', (_, order, expected) => expect(canReceiveOrderPayment(order)).toBe(expected));

// The first expectation meets all three conditions, and each later one takes away a single
// condition, so none can be dropped unnoticed.
test('recording a transfer requires a restaurant that reconciles, the permission and an order that can be paid', () => {
  const order = { orderType: 0, statusId: 2, restaurant: { configuration: { enable_transfer_reconciliation: 1 } } };
  const codes = ['staff.order.common.record_transfer'];
  expect(canRecordTransfer(order, codes)).toBe(true);
  expect(canRecordTransfer(order, [])).toBe(false);
  expect(canRecordTransfer({ ...order, statusId: 6 }, codes)).toBe(false);
  expect(canRecordTransfer({ ...order, restaurant: null }, codes)).toBe(false);
});

// A given remaining amount wins over the bill, even when it is 0. Otherwise deposits are
// subtracted: 500000 − (200000 + 400000) is −100000, raised to 0. In the last row the received 0
// hides the total of 400000, so 500000 stays due.
test.each<[PayableOrder, number]>([
  [{ remaining_amount: -500, bill: { totalPrice: 9 } }, 0],
  [{ remaining_amount: '150000', bill: { totalPrice: 9 } }, 150000],
  [{ remaining_amount: 0, bill: { totalPrice: 9 } }, 0],
  [{ bill: { totalPrice: 500000 }, deposits: [{ received_amount: 200000 }, { total_amount: '400000' }] }, 0],
  [{ totalPrice: '500000', deposits: [{ received_amount: 0, total_amount: 400000 }] }, 500000],
])('for the order %j, %d is still due', (order, expected) => expect(remainingOrderAmount(order)).toBe(expected));

// Id 1 is enough whatever the name says; other ids need "tiền mặt" in the name, compared in lower
// case.
test('cash is recognised by its id or its name', () => {
  const methods = [
    { id: 1, name: 'Cash' },
    { id: 8, name: 'TIỀN MẶT tại quầy' },
    { id: 2, name: 'Chuyển khoản' },
  ];
  expect(methods.map(isCashMethod)).toEqual([true, true, false]);
});

test('payments on a receipt are left out, and a received amount of 0 counts as an amount', () => {
  const open = [payment({ receipt_id: null }), payment()];
  expect(recordedPayments([payment({ receipt_id: 3 }), ...open])).toEqual(open);
  // A fallback that skipped every falsy value would give 5 here and report money that wasn't
  // received.
  expect(recordedTransferAmount({ received_amount: 0, total_amount: 5 })).toBe(0);
});

// The recorded amount is 100 in every row. The order of checks shows in the rows with two faults:
// a missing reason for an edit comes before the amount, and an amount equal to the recorded one
// comes before a missing note. A note of spaces counts as empty, and 0 is a valid amount that
// still needs a reason.
test.each<[Omit<VerifyTransferRequest, 'payment_id'>, boolean, string | undefined]>([
  [{ status: 1 }, false, undefined],
  [{ status: 1, note: ' ' }, true, 'Nhập lý do sửa'],
  [{ status: 2, verified_amount: 5 }, true, 'Nhập lý do sửa'],
  [{ status: 2, note: 'x' }, false, 'Nhập số thực nhận hợp lệ'],
  [{ status: 2, note: 'x', verified_amount: -1 }, false, 'Nhập số thực nhận hợp lệ'],
  [{ status: 2, verified_amount: 100 }, false, 'Số thực nhận bằng số đã ghi, chọn Đã nhận đủ'],
  [{ status: 2, verified_amount: 0 }, false, 'Nhập lý do'],
  [{ status: 2, verified_amount: 0, note: 'x' }, true, undefined],
  [{ status: 3 }, false, 'Nhập lý do'],
])('verification %j, editing %p: %p', (form, editing, expected) =>
  expect(validateVerification({ payment_id: 1, ...form }, 100, editing)).toBe(expected),
);

test('a payment is the user’s own if they took it or one of its photos', () => {
  expect(isOwnPayment(payment({ is_mine: '1' }))).toBe(true);
  // Neither the user nor the creator is known here; two missing ids must not count as the same
  // person.
  expect(isOwnPayment(payment({ is_mine: 0, created_by: null }))).toBe(false);
  // Ids are compared as text, so 4 and '4' are one user.
  expect(isOwnPayment(payment({ created_by: 4 }), '4')).toBe(true);
  // The second photo decides, so looking at the first one alone would fail.
  expect(isOwnPayment(payment({ created_by: 9, proofs: [proof(9), proof(4)] }), 4)).toBe(true);
  expect(isOwnPayment(payment({ created_by: 9, proofs: [proof(9)] }), 4)).toBe(false);
});

/**
 * The amount is a decimal string while the taken amount is a number; both are converted before
 * they are compared.
 */
const cash = { id: 2, created_by: 4, payment_method_name: 'Tiền mặt', received_amount: '200000.00' };
// Each row changes one field of `cash`, and payment 1 is the one known from before. A payment
// without a method name still matches, because it contradicts nothing.
test.each<[string, Partial<OrderPayment>, boolean]>([
  ['found by its person, method and amount', {}, true],
  ['not taken for one that was there before', { id: 1 }, false],
  ['not taken for a colleague’s', { created_by: 9 }, false],
  ['not taken for one of another amount', { received_amount: 100_000 }, false],
  ['not taken for one by another method', { payment_method_name: 'Chuyển khoản' }, false],
  ['found even if the service names no method', { payment_method_name: null }, true],
])('a payment whose answer got lost is %s', (_, more, isFound) =>
  expect(hasNewOwnPayment([{ ...cash, ...more }], [payment()], 4, [{ method: 'Tiền mặt', amount: 200_000 }])).toBe(
    isFound,
  ),
);

// The share among the known entries has no id: it is money already found in the order. It claims a
// matching payment first, so a single payment leaves nothing for the second share, while two
// payments cover both.
test('one payment counts for only one of two equal shares', () => {
  const share = { method: 'Tiền mặt', amount: 200_000 };
  expect(hasNewOwnPayment([cash], [share], 4, [share])).toBe(false);
  expect(hasNewOwnPayment([cash, { ...cash, id: 9 }], [share], 4, [share])).toBe(true);
});

// Payment taker 2 is "An". A name on the photo wins; without one, an unknown uploader or uploader
// 2 gives "An", and the user's own id gives "Bạn". Uploader 9 is neither, so no name is guessed.
test.each([
  [[], 4, 'An'],
  [[proof(9, 'Bình')], 4, 'Bình'],
  [[proof()], 4, 'An'],
  [[proof(2)], 4, 'An'],
  [[proof(4)], '4', 'Bạn'],
  [[proof(9)], 4, undefined],
])('the photographer of %j for user %p is %p', (proofs, user, expected) =>
  expect(proofPhotographer(payment({ created_by: 2, created_by_name: 'An', proofs }), user)).toBe(expected),
);

test('the last verifier is the last in the log, or else the one that the payment names', () => {
  const logs = [{ user_name: 'An' }, { user_name: 'Bình' }];
  expect(lastVerifier(payment({ verification_logs: logs, verified_by_name: 'Chi' }))).toBe('Bình');
  // An empty log has no last entry, so the name on the payment is used, just as when the log is
  // missing.
  expect(lastVerifier(payment({ verification_logs: [], verified_by_name: 'Chi' }))).toBe('Chi');
  expect(lastVerifier(payment())).toBeUndefined();
});

test('only a payment with photos waits for them to be read', () => {
  expect(isWaitingForReading(payment({ proofs: [proof()], transfer_info: { status: 'processing' } }))).toBe(true);
  // A queued status without photos must not count as waiting, since there is nothing to read.
  expect(isWaitingForReading(payment({ proofs: [], transfer_info: { status: 'queued' } }))).toBe(false);
  expect(isWaitingForReading(payment({ proofs: [proof()], transfer_info: { status: 'done' } }))).toBe(false);
  expect(isWaitingForReading(payment({ proofs: [proof()] }))).toBe(false);
});

test('a finished reading is summed up in one line', () => {
  const done: TransferInfo = {
    status: 'done',
    receiver_bank: 'VCB',
    receiver_account: '0011223344',
    sender_name: 'AN',
  };
  // Only the last four digits of the account are shown: '0011223344' becomes '··3344'.
  expect(transferInfoSummary(done)).toBe('VCB ··3344 · AN');
  // A shorter account is shown whole, and the empty bank leaves no stray space in front.
  expect(transferInfoSummary({ ...done, receiver_bank: '', receiver_account: '12' })).toBe('··12 · AN');
  expect(transferInfoSummary({ status: 'done', sender_name: 'AN' })).toBe('AN');
  // The fields are still filled in, but a reading that isn't done gives no summary.
  expect(transferInfoSummary({ ...done, status: 'failed' })).toBe('');
  expect(extractionStatus().label).toBe('Chưa bóc tách');
  // Every plain object inherits `constructor`, so a bare lookup would return a function instead of
  // a status. The own-property check falls back to the queued entry.
  expect(extractionStatus({ status: 'constructor' as 'done' }).label).toBe('Chưa bóc tách');
});

// Reading 2 of 3 photos is partial unless the amount was edited; then the text speaks of all 3. A
// photo count of 0 is not trusted, and the number of proofs replaces both counts, giving 2 and 2
// in the fifth row. `toMatchObject` lets the other rows omit `read` and `total`.
test.each<[TransferInfo | undefined, number, object]>([
  [{ photo_count: 3, read_photo_count: 2 }, 3, { partial: true, prefix: 'Đọc được số tiền trên 2 trong 3 ảnh:' }],
  [{ photo_count: 3, read_photo_count: 2, edited_fields: ['amount'] }, 3, { partial: false, prefix: 'Tổng 3 ảnh' }],
  [{ photo_count: 2, read_photo_count: 2 }, 2, { partial: false, prefix: 'Tổng hai ảnh' }],
  [{ photo_count: 1, read_photo_count: 1 }, 1, { partial: false, prefix: 'Ảnh ghi' }],
  [{ photo_count: 0, read_photo_count: 0 }, 2, { partial: false, prefix: 'Tổng hai ảnh', read: 2, total: 2 }],
  [undefined, 0, { partial: false, prefix: 'Ảnh ghi', read: 0, total: 0 }],
])('a reading %j of %d photos begins %j', (transfer_info, photos, expected) =>
  expect(photoAmountPrefix(payment({ transfer_info, proofs: Array(photos).fill(proof()) }))).toMatchObject(expected),
);

test('warnings and the receipt text name both amounts', () => {
  // This reading triggers all three warnings at once. It has no transaction code, so the duplicate
  // message carries the replacement words instead.
  const info: TransferInfo = {
    status: 'done',
    amount: '1250000',
    amount_mismatch: true,
    photo_count: 2,
    read_photo_count: 2,
    duplicate_order_code: 'A12',
    account_unknown: true,
    receiver_bank: 'VCB',
    receiver_account: '0011',
  };
  const wrong = payment({ received_amount: 1000000, transfer_info: info });
  // The comparison also fixes the order: amount, duplicate, account.
  expect(transferInfoWarnings(wrong)).toEqual([
    {
      type: 'amount',
      label: 'Lệch với ảnh: 1.250.000 đ',
      message: 'Tổng hai ảnh 1.250.000 đ, số đã ghi 1.000.000 đ. Đối chiếu kỹ số tiền trên tài khoản.',
    },
    {
      type: 'duplicate',
      label: 'Trùng giao dịch với đơn A12',
      message:
        'Mã giao dịch Không thấy trên ảnh cũng có ở khoản chuyển khoản của đơn A12. Có thể một lần chuyển đã được ghi cho hai đơn.',
    },
    {
      type: 'account',
      label: 'Tài khoản lạ',
      message:
        'Ảnh cho thấy khách chuyển vào VCB · 0011. Tài khoản này không có trong danh sách tài khoản nhận của nhà hàng.',
    },
  ]);
  expect(receiptExtractionText(wrong)).toEqual({
    summary: 'Tổng hai ảnh 1.250.000 đ',
    warning: 'Tổng hai ảnh 1.250.000 đ, số đã ghi 1.000.000 đ. Hỏi lại khách; khách chuyển bổ sung thì bấm Thêm ảnh.',
  });

  // With 1 of 2 photos read, the sum lacks a photo, so a difference from the recorded amount
  // proves nothing. The amount warning goes away although `amount_mismatch` is still set; the
  // other two don't depend on the sum and stay.
  const partly = payment({ transfer_info: { ...info, read_photo_count: 1 } });
  expect(transferInfoWarnings(partly).map(({ type }) => type)).toEqual(['duplicate', 'account']);
  expect(receiptExtractionText(partly)).toEqual({
    summary: 'Đọc được số tiền trên 1 trong 2 ảnh: 1.250.000 đ',
    warning: '',
  });
  // The match is taken from the absent `amount_mismatch` flag, not worked out from the amounts:
  // this payment has no recorded amount at all. With no counts and no proofs, the prefix is the
  // one for a single photo.
  expect(receiptExtractionText(payment({ transfer_info: { status: 'done', amount: 5000 } })).summary).toBe(
    'Ảnh ghi 5.000 đ, khớp với số đã ghi',
  );
  // An amount that is already present stays hidden until the reading is done.
  expect(receiptExtractionText(payment({ transfer_info: { ...info, status: 'processing' } })).summary).toBe('');
});
