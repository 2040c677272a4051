/*
 * Checks, as two tables, which amount each deposit option yields and which payment methods a
 * person may use.
 */
import { ORDER_PERMISSIONS } from '@/utils/permissions';
import { DEPOSIT_OPTION, depositAmount, usableDepositMethods } from './depositRules';

const { HALF, FULL, OTHER, NONE } = DEPOSIT_OPTION;

// A typed "5" is ignored for FULL and NONE. "1.500.000" loses its dots and gives 1,500,000, while
// ".." is left empty and gives null, unlike a typed "0".
test.each([
  [HALF, 250_000, '', 125_000],
  [HALF, 125_001, '', 62_500.5],
  [FULL, 250_000, '5', 250_000],
  [NONE, 250_000, '5', 0],
  [OTHER, 250_000, '1.500.000', 1_500_000],
  [OTHER, 250_000, '0', 0],
  [OTHER, 250_000, '', null],
  [OTHER, 250_000, '..', null],
  // The number keyboards of some phones allow these.
  [OTHER, 250_000, '1,5', null],
  [OTHER, 250_000, '-500', null],
])('option %s of %s with "%s" typed is %s', (option, price, typed, amount) =>
  expect(depositAmount(option, price, typed)).toBe(amount),
);

/**
 * The flag is a number here and a string below, so both forms go through the conversion in the
 * filter.
 */
const cash = { id: 1, name: 'Tiền mặt', require_proof: 0 };
const transfer = { id: 2, name: 'Chuyển khoản', require_proof: '1' };
const { COLLECT_MONEY_STAFF, RECORD_TRANSFER } = ORDER_PERMISSIONS;

test.each([
  [false, [], [1, 2]],
  [true, [], []],
  [true, [RECORD_TRANSFER], [2]],
  [true, [RECORD_TRANSFER, COLLECT_MONEY_STAFF], [1, 2]],
])('with reconciliation %s and the rights %s, a person may use the methods %s', (isReconciled, permissions, ids) =>
  expect(usableDepositMethods([cash, transfer], isReconciled, permissions).map(({ id }) => id)).toEqual(ids),
);
