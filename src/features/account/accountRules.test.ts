/*
 * Checks which reports a person sees, how pending transfers are counted and how the time of the
 * last menu update reads.
 */
import { countPendingTransfers, menuUpdateText, visibleReports } from './accountRules';

const restaurant = (id: number | string, enable_transfer_reconciliation: number) =>
  ({ id, name: `Velm ${id}`, configuration: { enable_transfer_reconciliation } }) as never;
/**
 * The code is written out instead of imported, so the tests notice if the constant behind the rule
 * changes.
 */
const VERIFY = 'staff.financial.management.verify_transfer';

// Each row overrides the defaults of no restaurants and not in the kitchen, because the person is
// spread last. The expected lists also fix the order of the reports.
test.each([
  ['the kitchen', { permissions: [], inKitchen: true }, []],
  ['an employee', { permissions: null }, ['work-report']],
  [
    'a person with a permission that only begins like one for reports',
    { permissions: ['staff.order.advanced.cancel_order'] },
    ['work-report'],
  ],
  [
    'a cashier',
    { permissions: ['staff.financial.staff.cash_handover'] },
    ['my-reports', 'work-report', 'handover-info'],
  ],
  [
    'a verifier of transfers without a restaurant that reconciles them',
    { permissions: [VERIFY], restaurants: [restaurant(1, 0)] },
    ['work-report'],
  ],
  [
    'a verifier of transfers with a restaurant that reconciles them',
    { permissions: [VERIFY], restaurants: [restaurant(1, 0), restaurant(2, 1)] },
    ['work-report', 'pending-transfers'],
  ],
])('reports of %s', (_who, person, keys) =>
  expect(visibleReports({ restaurants: null, inKitchen: false, ...person })).toEqual(keys),
);

test('pending transfers are counted only for the person’s restaurants that reconcile transfers', () => {
  // The ids '2' and 2 both count. Restaurant 1 does not reconcile, 3 is not the person's, and the
  // item without an id matches nothing, which leaves 2.
  const items = [{ restaurant_id: '2' }, { restaurant_id: 2 }, { restaurant_id: 1 }, { restaurant_id: 3 }, {}];
  expect(countPendingTransfers(items, [restaurant(1, 0), restaurant(2, 1)])).toBe(2);
  expect(countPendingTransfers(undefined, null)).toBe(0);
});

test('the last menu update is shown in the device’s time zone', () => {
  // The expected text needs a test run at UTC+7, where 17:05 on 1 January becomes 00:05 on 2
  // January.
  expect(menuUpdateText(new Date('2027-01-01T17:05:00Z'))).toBe('00:05 02/01/2027');
  expect(menuUpdateText(null)).toBe('Chưa cập nhật');
});
