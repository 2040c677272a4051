/*
 * Checks the permission helpers on plain values: the all-of rule of `hasPermission`, the any-of
 * rule of the order helpers, and the filter for lists from the server.
 */
import { canActOnOrder, canViewOrderAudit, hasPermission, ORDER_PERMISSIONS, sanitizePermissions } from './permissions';

// An empty requirement passes even without a list, while a missing or empty list fails a
// requirement. Codes match whole and case-sensitively, in whatever order: "a" is found in neither
// "A" nor "a.b".
test.each([
  [[], null, true],
  [undefined, undefined, true],
  [['a'], undefined, false],
  [['a'], [], false],
  [['a', 'b'], ['a'], false],
  [['a', 'b'], ['b', 'c', 'a'], true],
  [['a'], ['A', 'a.b'], false],
])('an action that requires %j is allowed with %j: %s', (requiredPermissionList, permissionList, allowed) =>
  expect(hasPermission({ requiredPermissionList, permissionList })).toBe(allowed),
);

test('both order permissions allow taking orders, only the advanced one shows the change history', () => {
  expect(canActOnOrder([ORDER_PERMISSIONS.CREATE_ORDER])).toBe(true);
  expect(canActOnOrder([ORDER_PERMISSIONS.ADVANCED_ORDER])).toBe(true);
  expect(canViewOrderAudit([ORDER_PERMISSIONS.CREATE_ORDER])).toBe(false);
  expect(canViewOrderAudit([ORDER_PERMISSIONS.ADVANCED_ORDER])).toBe(true);
  // A text has `includes`, too, but only a list of codes counts.
  for (const none of [null, undefined, ORDER_PERMISSIONS.ADVANCED_ORDER, {}]) expect(canActOnOrder(none)).toBe(false);
});

test('permission codes that are empty or aren’t texts are left out', () => {
  expect(sanitizePermissions(['', 3, 'staff.order.create', null])).toEqual(['staff.order.create']);
  expect(sanitizePermissions('staff.order.create')).toBeNull();
});
