/*
 * Checks that codes match by whole segments: "staff.orders.view" gives no access to orders, and
 * the bare "staff.order" does, but the bare "staff.hrm" gives none to HRM.
 */
import { hasHrmAccess, hasOrderAccess } from './tabRules';

test.each([
  [['staff.order.common.collect_money', 'staff.hrm.leave.request'], true, true],
  [['staff.order'], true, false],
  [['staff.orders.view', 'staff.hrm'], false, false],
  [['manager.hrm.team_attendance.view'], false, true],
  [null, false, false],
])('permissions %j give access to orders: %s, to HRM: %s', (permissions, orders, hrm) =>
  expect([hasOrderAccess(permissions), hasHrmAccess(permissions)]).toEqual([orders, hrm]),
);
