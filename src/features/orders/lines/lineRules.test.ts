/*
 * Checks the rules that decide what a person may do with a dish line: cancel it, open it, or use
 * its controls. It also checks the text that warns of a long preparation. The cancel rule is
 * tested against the exact permission for each status, and the gates with small line objects that
 * hold just the fields they read.
 */
import { ORDER_PERMISSIONS } from '@/utils/permissions';
import { orderDetailCancelRule } from './lineCancelRule';
import { canChangeLine, canOpenLine } from './lineGates';
import { preparationText } from './preparationText';

const OF_NEW = 'staff.order.common.cancel_new_order_detail';
const OF_WAITING = 'staff.order.common.cancel_waiting_order_detail';
const OF_COOKED = 'staff.order.common.cancel_processed_order_detail';

// Columns: status, required permission, whether a reason is needed, whether to warn, and the name
// shown. A missing status and 0 both mean a dish that anyone may cancel. Status 7 follows the rule
// of cooked dishes but has a name of its own.
test.each([
  [undefined, null, false, false, 'Mới'],
  [0, null, false, false, 'Mới'],
  [1, OF_NEW, false, false, 'Món mới'],
  [2, OF_WAITING, true, false, 'Chờ chế biến'],
  [3, OF_COOKED, true, true, 'Đang chế biến'],
  [4, OF_COOKED, true, true, 'Đã chế biến'],
  [5, OF_COOKED, true, true, 'Đã phục vụ'],
  [7, OF_COOKED, true, true, 'Chờ ráp & kiểm'],
])('cancelling a dish of status %s needs the permission %s', (statusId, requiredPermission, ...rest) => {
  const [needReason, showWarning, statusName] = rest;
  const rule = { needReason, showWarning, requiredPermission, statusName };
  const holds = requiredPermission ? [requiredPermission] : [];
  expect(orderDetailCancelRule(statusId, holds)).toEqual({ canCancel: true, ...rule });
  // Holding the two other cancel permissions must not help: the codes don't include one another.
  // Where no permission is required, all three are left in and cancelling stays allowed.
  const others = [OF_NEW, OF_WAITING, OF_COOKED].filter((code) => code !== requiredPermission);
  expect(orderDetailCancelRule(statusId, others).canCancel).toBe(!requiredPermission);
  expect(orderDetailCancelRule(statusId, null).canCancel).toBe(!requiredPermission);
});

// Both statuses end at the rule for cancelled dishes. It has no permission that could be held, so
// even all three codes give `canCancel: false`.
test.each([6, 9])('nobody can cancel a dish of status %s', (statusId) =>
  expect(orderDetailCancelRule(statusId, [OF_NEW, OF_WAITING, OF_COOKED])).toMatchObject({
    canCancel: false,
    statusName: 'Đã hủy',
  }),
);

test('a line opens until the kitchen has it, or with forceEdit; changing a dish that was sent needs a permission', () => {
  // A new line has a text as its id and no status, which counts as not sent.
  const fresh = { id: 'New_1' };
  const sent = { id: 12, statusId: 2 };
  // Its status alone would let it open; the reason for cancelling is what closes it.
  const deleted = { id: 12, statusId: 1, reasonCancel: 'Khách đổi ý' };
  expect([fresh, { id: 12, statusId: 1 }, sent, deleted].map((line) => canOpenLine(line, { editable: true }))).toEqual([
    true,
    true,
    false,
    false,
  ]);
  // Without `editable` even a new line stays closed.
  expect([fresh, sent].map((line) => canOpenLine(line, {}))).toEqual([false, false]);
  expect(canOpenLine(sent, { forceEdit: true })).toBe(true);

  // An unsent line needs no permission, so `null` permissions are fine here.
  expect(canChangeLine({}, null)).toBe(true);
  expect(canChangeLine(sent, [])).toBe(false);
  expect(canChangeLine(sent, [ORDER_PERMISSIONS.EDIT_DETAIL_AFTER_REQUEST_PROCESS])).toBe(true);
});

// A `null` time passes through `&&`, so the first case expects `null` instead of a sentence. 90
// minutes become 1 hour and 30 minutes, while 60 leave out the minutes.
test.each([
  [0, null],
  [45, '45 phút'],
  [60, '1 giờ'],
  [90, '1 giờ 30 phút'],
])('the warning for a dish that takes %s minutes says %s', (minutes, time) =>
  expect(preparationText(minutes)).toBe(
    time && `Món ăn cần ${time} để chế biến, sẽ ảnh hưởng đến thời gian giao/nhận/phục vụ.`,
  ),
);
