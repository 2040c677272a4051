/*
 * Checks the figures and texts that both bills are made of: dishes, fees, deductions, totals,
 * times and the address of the transfer's QR code. Raw orders go through the real
 * transformOrderDetail, so that these tests also cover amounts that arrive as text. The bill's
 * total and the amount in the QR code are compared side by side, because guests see both on the
 * same bill.
 */
import { buildSettings } from '@/platform/buildSettings';
import { type RawOrderDetail, transformOrderDetail } from '@/utils/transform/transformOrderDetail';
import {
  billDishes,
  billLines,
  billOrderTypeLabel,
  billTotal,
  depositLines,
  transferLines,
  receiptMoney,
} from './billLines';
import { formatBillDateTime } from './formatBillDateTime';
import { transferQrPicture } from './transferQr';

/**
 * The account number contains spaces and an ampersand on purpose, to show that values are encoded.
 */
const configuration = { code: 'NH01', bank_account_number: '0123 & 4', bank_name: 'VCB' };
/**
 * An order with a total of 500,000 and no deductions. Each test overrides only the facts that it
 * is about.
 */
const order = (facts: RawOrderDetail = {}) =>
  transformOrderDetail({ id: 7, code: 'VNH7', type: 3, status_id: 9, total_price: '500000.00', ...facts });
/**
 * Nothing is recorded as received, so the total amount counts, and without a method name it is
 * listed as cash.
 */
const cash = { id: 1, received_amount: null, total_amount: '100000.00' };
const transfer = { id: 2, received_amount: 50_000, payment_method_name: 'Chuyển khoản' };

test('a bill lists the charged dishes with their unit prices, and a combo as one dish', () => {
  const lines = [
    { id: 1, name: 'Combo', quantity: 2, product: { price: 300 } },
    { id: 2, parent_id: 1, name: 'Lẩu', quantity: 2, product: { price: 200 } },
    { id: 3, name: 'Bia', quantity: '6', returned_quantity: '2.00', product: { price: 25 } },
    { id: 4, name: 'Nước', quantity: 1, returned_quantity: 1, product: { price: 15 } },
    { id: 5, name: 'Gỏi', quantity: 3, gift_quantity: 1, product: { price: 90, unit_name: 'phần', unit_type: 1 } },
  ];
  // The list has to be the same for both statuses. The combo's part is left out. Of 6 beers 2 were
  // returned, so 4 are charged at 25, which makes 100. The water was returned entirely and takes
  // its unit price from the product. The gift doesn't lower the last quantity: 3 times 90 is 270.
  for (const status_id of [9, 5])
    expect(
      billDishes(order({ status_id, order_details: lines }).orderProducts).map(
        ({ name, quantity, unitPrice, total }) => [name, quantity, unitPrice, total],
      ),
    ).toEqual([
      ['Combo', 2, 300, 600],
      ['Bia', 4, 25, 100],
      ['Nước', 0, 15, 0],
      ['Gỏi', 3, 90, 270],
    ]);
  // A dish without gifts has null here, so the table leaves its line out.
  expect(billDishes(order({ order_details: lines }).orderProducts).map(({ gift }) => gift)).toEqual([
    null,
    null,
    null,
    'Tặng x1 phần',
  ]);
});

test('discounts are negative and only listed if there are any; fees are always listed', () => {
  const labels = (facts: RawOrderDetail) => billLines(order(facts)).map(({ label, amount }) => `${label} ${amount}`);
  // There is no original price, so the goods show the total of 500,000.
  expect(labels({})).toEqual(['Tiền hàng 500000', 'Phí ship 0', 'Phí dịch vụ 0']);
  expect(
    labels({ price_original: 600_000, price_ship: 20_000, discount_coupon: 70_000, discount_membership: '50000' }),
  ).toEqual(['Tiền hàng 600000', 'Phí ship 20000', 'Phí dịch vụ 0', 'Mã ưu đãi -70000', 'Ưu đãi thành viên -50000']);
});

test('money paid in advance is subtracted from the total, and isn’t part of the amount to transfer', () => {
  // The base address lets URL parse the result even if it is relative. Without an amount in the
  // address the helper returns null.
  const amountOf = (facts: RawOrderDetail, withAmount = true) =>
    new URL(transferQrPicture(configuration, order(facts), withAmount), 'http://x').searchParams.get('amount');
  const deposits = [cash, transfer];
  expect(depositLines(order({ deposits }))).toEqual([
    { label: 'Đã đặt cọc', amount: -100_000, remark: '(Tiền mặt)' },
    { label: '', amount: -50_000, remark: '(Chuyển khoản)' },
  ]);
  // 500,000 less the deposits of 100,000 and 50,000.
  expect(billTotal(order({ deposits }))).toBe(350_000);
  expect(amountOf({ deposits })).toBe('350000');
  expect(amountOf({ deposits }, false)).toBeNull();
  // A part has been transferred since.
  expect(amountOf({ deposits, remaining_amount: '150000' })).toBe('150000');

  // Guests who have transferred a part pay only the rest in cash, as on the order itself.
  const transferred = {
    id: 9,
    received_amount: '175000.00',
    tipped_amount: 20_000,
    returned_amount: 10_000,
    reduced_for_customer_amount: 5_000,
    payment_method_name: 'Chuyển khoản',
  };
  // Only the first of these is listed as a transfer: the second is a deposit and the third belongs
  // to a receipt. It counts for 175,000 - 20,000 tip - 10,000 returned + 5,000 waived = 150,000.
  const payments = [transferred, { id: 8, is_deposit: 1, received_amount: 100_000 }, { id: 7, receipt_id: 3 }];
  const paid = { deposits, payments, remaining_amount: 200_000 };
  expect(transferLines(order(paid))).toEqual([
    { label: 'Đã chuyển khoản', amount: -150_000, remark: '(Chuyển khoản)' },
  ]);
  // 500,000 less 150,000 in deposits and 150,000 transferred is 200,000, the same as the remaining
  // amount in the QR code.
  expect([billTotal(order(paid)), amountOf(paid)]).toEqual([200_000, '200000']);

  // The received 600,000 takes precedence over the total amount of 100,000, which leaves 500,000 -
  // 600,000 = -100,000.
  const tooMuch = { deposits: [{ ...cash, received_amount: 600_000 }] };
  expect(billTotal(order(tooMuch))).toBe(-100_000);
  // With nothing left to pay, the code contains no amount at all, rather than a negative one.
  expect(amountOf(tooMuch)).toBeNull();
  expect(amountOf({ receipt: { id: 3 } })).toBeNull();
});

test('the address of the transfer’s QR code contains each value encoded', () => {
  // An ampersand that isn't encoded would end the account number and start another parameter.
  expect(transferQrPicture(configuration, order(), true)).toBe(
    `${buildSettings.transferQrHost}/img?acc=0123%20%26%204&bank=VCB&amount=500000&des=TKPNH01%20ZRTWVNH7%20QD`,
  );
  // Missing bank details leave their parameters empty, and the memo still contains the order's
  // code.
  expect(transferQrPicture({}, order(), false)).toMatch(/acc=&bank=&des=TKP%20ZRTWVNH7%20QD$/);
});

test('the receipt counts the money taken for it, without deposits', () => {
  const payments = [
    { id: 1, is_deposit: '1', received_amount: 100, tipped_amount: 9 },
    { id: 2, payment_method: { name: 'Thẻ' }, received_amount: '300.00', tipped_amount: '20', returned_amount: 30 },
    { id: 3, amount: 50, tipped_amount: 'x' },
  ];
  // The deposit is dropped together with its tip of 9, even though its mark is the text '1'. The
  // last payment has no received amount, so its amount of 50 counts, and its unreadable tip adds
  // 0.
  expect(receiptMoney(payments)).toEqual({
    paid: [
      { id: 2, label: 'Thẻ', amount: 300 },
      { id: 3, label: 'Tiền mặt', amount: 50 },
    ],
    tip: 20,
    change: 30,
  });
  expect(receiptMoney(undefined).paid).toEqual([]);
});

// Hours run from 12 to 11 in each half of the day, so five past midnight is 12:05 SA and noon is
// 12:00 CH. A missing time gives an empty text.
test.each([
  ['2024-05-01 00:05:00', '01/05/2024 12:05 SA'],
  ['2024-05-01 09:07:00', '01/05/2024 09:07 SA'],
  ['2024-05-01 12:00:00', '01/05/2024 12:00 CH'],
  ['2024-05-01 23:59:00', '01/05/2024 11:59 CH'],
  [null, ''],
])('bills write the time %s as %j', (time, text) => expect(formatBillDateTime(time)).toBe(text));

test('bills have a name for each order type, and call an unknown one takeaway', () => {
  // The cast lets undefined and plain numbers through the type check. Both 0 and undefined have no
  // label of their own and end in the fallback.
  expect([0, 1, 2, 3, undefined].map((type) => billOrderTypeLabel(type as 0))).toEqual([
    'Mang đi',
    'Giao hàng',
    'Đặt bàn',
    'Phục vụ tại chỗ',
    'Mang đi',
  ]);
});
