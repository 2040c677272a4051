/*
 * Pins down how type codes become labels, domains and icon colours, including codes that are
 * missing, blank or unknown.
 */
import { requestTypeDomain, requestTypeLabel, requestTypeVisual } from './requestTypes';

// Codes with two keywords fix the order of the patterns: `swap_leave` is a swap, `overtime_swap`
// is overtime. `hot_drink` shows that `ot` counts only as a whole word, and `constructor` that a
// property inherited from `Object` isn't taken for a label.
test.each([
  [undefined, 'Đơn', 'other'],
  [' Leave-Request ', 'Nghỉ phép', 'leave'],
  ['ATTENDANCE EXCEPTION', 'Chấm công ngoại lệ', 'exception'],
  ['payroll_bonus', 'Payroll bonus', 'other'],
  ['constructor', 'Constructor', 'other'],
  ['  ', '', 'other'],
  ['attendance_regularization', 'Đăng ký công', 'regularization'],
  ['dieu_chinh_cong', 'Điều chỉnh công', 'correction'],
  ['leave_cancellation', 'Huỷ đơn nghỉ phép', 'leave'],
  ['OT', 'Ot', 'overtime'],
  ['hot_drink', 'Hot drink', 'other'],
  ['overtime_swap', 'Overtime swap', 'overtime'],
  ['swap_leave', 'Swap leave', 'swap'],
  ['regularization_correction', 'Regularization correction', 'regularization'],
])('the request type %p is labelled “%s” and belongs to %s', (code, label, domain) => {
  expect([requestTypeLabel(code), requestTypeDomain(code)]).toEqual([label, domain]);
});

test('overtime and corrections have an icon colour of their own instead of their tone’s', () => {
  expect(requestTypeVisual('tang_ca')).toMatchObject({ tone: 'info', iconColor: '#1E488F' });
  expect(requestTypeVisual('correction')).toMatchObject({ tone: 'neutral', iconColor: '#455A64' });
});
