/*
 * Checks the rules of `cancelGates` with tables of cases: who may cancel an order or remove its
 * customer, what a cancellation entails, which statuses have their own cancel step, and which
 * message appears if an order or a dish has changed in the meantime. The fixtures `guest`,
 * `deposits` and `tables` are shared between rows, so editing one affects several expectations.
 */
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import {
  type CancellableOrder,
  dishChange,
  getCancelOrderGate,
  getCancelOrderWarnings,
  getRemoveCustomerGate,
  isEarlyCancelStage,
  orderChange,
} from './cancelGates';

/**
 * Written out instead of taken from `ORDER_PERMISSIONS`, so that a changed code there makes these
 * tests fail.
 */
const cancel = 'staff.order.advanced.cancel_order';
const remove = 'staff.order.advanced.remove_order_customer';
const both = [cancel, remove];
/**
 * The customer needs an id: without one, `getRemoveCustomerGate` answers NO_CUSTOMER before it
 * looks at permissions or status.
 */
const guest = { customer: { id: 3 } };

/**
 * The last two columns are the answers of the cancel gate and the remove gate: `true` if allowed,
 * a text for the reason of a block, `null` for a block without a reason. The rows also fix the
 * order of the checks: permission comes before the order's state, and a closed status before a
 * receipt, so status 5 with a receipt gives ORDER_CLOSED.
 */
const cases: [string, CancellableOrder | null, unknown, string | null | true, string | null | true][] = [
  ['no order', null, both, null, null],
  ['an empty order', {}, both, true, 'NO_CUSTOMER'],
  ['no permissions at all', guest, null, 'NO_PERMISSION', 'NO_PERMISSION'],
  ['only the permission to remove the customer', guest, [remove], 'NO_PERMISSION', true],
  ['permissions as one text', guest, both.join(), 'NO_PERMISSION', 'NO_PERMISSION'],
  ['a guest without an account', { customer: { id: null } }, [], 'NO_PERMISSION', 'NO_CUSTOMER'],
  ['completed', { ...guest, status: { id: 5 } }, both, 'ORDER_CLOSED', 'ORDER_CLOSED'],
  ['cancelled, with the status as a text', { ...guest, statusId: '6' }, both, 'ORDER_CLOSED', 'ORDER_CLOSED'],
  ['completed, without permission', { ...guest, statusId: 5 }, [], 'NO_PERMISSION', 'NO_PERMISSION'],
  ['a status entry that differs from the status id', { ...guest, status: { id: 7 }, statusId: 6 }, both, true, true],
  ['a status entry without an id', { ...guest, status: {}, statusId: 6 }, both, 'ORDER_CLOSED', 'ORDER_CLOSED'],
  ['billing', { ...guest, statusId: 9, receipt: null }, both, true, true],
  ['a receipt', { ...guest, statusId: 9, receipt: { id: 1 } }, both, 'ORDER_MONEY_LOCKED', 'ORDER_MONEY_LOCKED'],
  ['completed with a receipt', { ...guest, statusId: 5, receipt: { id: 1 } }, both, 'ORDER_CLOSED', 'ORDER_CLOSED'],
  ['a receipt without id', { ...guest, receipt: {} }, both, true, true],
];

test.each(cases)('rights to cancel and to remove the customer: %s', (_, order, permissions, toCancel, toRemove) => {
  // Expands the table's short form: `true` becomes [true, null], and 'ORDER_CLOSED' becomes
  // [false, 'ORDER_CLOSED'].
  const told = (answer: string | null | true) => (answer === true ? [true, null] : [false, answer]);
  // `Object.values` follows the order in which the properties were created, so the gates must put
  // the boolean before `blockedReason`.
  expect(Object.values(getCancelOrderGate(order, permissions))).toEqual(told(toCancel));
  expect(Object.values(getRemoveCustomerGate(order, permissions))).toEqual(told(toRemove));
});

/**
 * Rows state only what differs from this; a wrong value in a field that a row leaves out still
 * fails the test.
 */
const nothing = {
  sentToKitchenCount: 0,
  tableCount: 0,
  tableNames: [],
  depositAmount: 0,
  transferAmount: 0,
  promotionCount: 0,
};
/**
 * The expected sum is 300000: the first counts with the 100000 received, not with its total of
 * 900000, and only one 200000 is added by the other three.
 */
const deposits = [
  { received_amount: 100000, total_amount: 900000 },
  { received_amount: null, total_amount: '200000' },
  { received_amount: 0, total_amount: 200000 },
  { received_amount: 'chưa rõ', total_amount: 200000 },
] as unknown as OrderDetail['deposits'];
const tables = [{ name: 'A1' }, { name: null }];

// In the mixed case, deposits 1 to 3 take the result from the payment with their id: 0 for status
// 3, the verified 60000 for status 2, the recorded 100000 for status 0. Deposit 4 finds no deposit
// payment and keeps its own 100000, which makes 260000. Of the two other payments, the one in
// status 3 adds 0 and the one in status 1 adds 50000.
test.each<[string, CancellableOrder | undefined, object]>([
  ['no order', undefined, {}],
  [
    'dishes, some of them sent to the kitchen',
    { orderProducts: [1, 2, 4, 7, 6].map((statusId) => ({ statusId })) },
    { sentToKitchenCount: 3 },
  ],
  ['a reservation', { orderType: '2', tables }, { tableCount: 2, tableNames: ['A1'] }],
  ['a takeaway with tables', { orderType: 0, tables }, {}],
  ['deposits, counted as received', { deposits }, { depositAmount: 300000 }],
  [
    'a transfer for a part of the bill',
    {
      payments: [
        { id: 1, received_amount: '100000.00' },
        { id: 2, is_deposit: 1, received_amount: 5 },
      ],
    },
    { transferAmount: 100000 },
  ],
  [
    'deposits and transfers, some of which have not arrived',
    {
      // The payment with the id of the last deposit is another one.
      deposits: [1, 2, 3, 4].map((id) => ({ id, received_amount: 100000 })),
      payments: [
        { id: 1, is_deposit: 1, received_amount: 100000, verification_status: 3 },
        { id: 2, is_deposit: 1, received_amount: 100000, verification_status: 2, verified_amount: '60000' },
        { id: 3, is_deposit: 1, received_amount: 100000, verification_status: 0, verified_amount: null },
        { id: 4, received_amount: 50000, verification_status: 3 },
        { id: 5, received_amount: 50000, verification_status: 1 },
      ],
    },
    { depositAmount: 260000, transferAmount: 50000 },
  ],
  [
    'promotions and the voucher they issued',
    { applied_promotions: [{}, {}], voucher_issue: { id: 1 } },
    { promotionCount: 2 },
  ],
  ['a voucher alone', { applied_promotions: [], voucher_issue: { id: 1 } }, { promotionCount: 1 }],
  ['an empty voucher', { voucher_issue: {} }, {}],
])('consequences of cancelling: %s', (_, order, warnings) => {
  expect(getCancelOrderWarnings(order)).toEqual({ ...nothing, ...warnings });
});

// The columns are order type, status and answer. Status 1 is early for type 0 too, while status 2
// depends on the type. The row of texts shows that both values are converted to numbers first.
test.each([
  [3, 2, true],
  ['2', '2', true],
  [0, 1, true],
  [0, 2, false],
  [1, 2, false],
  [3, 7, false],
])('an order of type %s in status %s has its own cancel step: %s', (type, status, isEarly) => {
  expect(isEarlyCancelStage(type, status)).toBe(isEarly);
});

// Each row is laid over an order without dishes. The test asks for dish '4' while the rows hold
// the number 4, because ids are compared as text. The status asked about is 2, so a line in status
// 5 has changed and one in status 2 hasn't.
test.each<[string, object, string | undefined]>([
  ['still waits', { orderProducts: [{ id: 4, statusId: 2 }] }, undefined],
  [
    'has been served since',
    { orderProducts: [{ id: 4, statusId: 5 }] },
    'Món vừa chuyển sang "Đã phục vụ" nên chưa bị huỷ',
  ],
  ['has been cancelled since', { cancelledOrderProducts: [{ id: 4, statusId: 6 }] }, 'Món đã được huỷ trước đó'],
  ['is no longer in this order', {}, 'Món không còn trong đơn này nên chưa bị huỷ'],
  [
    'has been paid since',
    { orderProducts: [{ id: 4, statusId: 2 }], receipt: { id: 1 } },
    'Đơn vừa được thanh toán nên món chưa bị huỷ',
  ],
  [
    'is paid, in an order that isn’t confirmed yet',
    { orderProducts: [{ id: 4, statusId: 2 }], receipt: { id: 1 }, statusId: 1 },
    undefined,
  ],
])('the message after trying to cancel a dish that %s', (_, order, told) =>
  expect(dishChange({ orderProducts: [], cancelledOrderProducts: [], ...order }, '4', 2)).toBe(told),
);

// The order shown before has status 7 and no consequences. A new status alone isn't reported
// unless it closes the order: status 13 gets its message through the deposits, whose 300000 differ
// from 0.
test.each<[string, CancellableOrder, string | undefined]>([
  ['has not changed', { statusId: 7 }, undefined],
  ['has been cancelled since', { statusId: 6 }, 'Đơn đã được huỷ trước đó'],
  ['has been paid since', { statusId: 10, receipt: { id: 1 } }, 'Đơn vừa được thanh toán nên không huỷ được'],
  [
    'has received a deposit since',
    { statusId: 13, deposits },
    'Đơn vừa thay đổi nên chưa bị huỷ. Xem lại rồi bấm lần nữa.',
  ],
])('the message after trying to cancel an order that %s', (_, now, told) =>
  expect(orderChange({ statusId: 7 }, now)).toBe(told),
);
