/*
 * Checks the pure rules behind the assignment form: the schema's messages, the text of each
 * verdict and the lines shown in the pickers. The schema cases spread their changes over one valid
 * item, so a message can only come from the changed field.
 */
import type { SchedulableEmployee } from '../../shifts/useRostersQueries';
import type { ShiftPrecheck } from '../shiftCompliance';
import { assignNotice, employeeItems, pickerContext, shiftAssignSchema } from './assignRules';

/**
 * Has a GUID's shape but a version digit of 0, which z.guid accepts and the stricter z.uuid would
 * not.
 */
const id = '00000001-0000-0000-0000-000000000001';
const item = { employeeId: id, date: '2025-01-06', shiftTemplateId: id, locationId: id };

// The padded reason is 13 characters long but only 4 after trimming, so it is too short. The 501
// characters are one above the maximum.
test.each<[object, string | undefined]>([
  [{}, undefined],
  [{ exceptionReason: '  Khách đoàn đến sớm  ' }, undefined],
  [{ locationId: 'L1' }, 'ID không hợp lệ'],
  [{ date: '2025-1-6' }, 'Ngày không hợp lệ (YYYY-MM-DD)'],
  [{ exceptionReason: '    ngắn     ' }, 'Lý do phê chuẩn ngoại lệ cần ít nhất 10 ký tự'],
  [{ exceptionReason: 'x'.repeat(501) }, 'Lý do tối đa 500 ký tự'],
])('an assignment with %j gets the message: %s', (more, message) => {
  expect(shiftAssignSchema.safeParse({ ...item, ...more }).error?.issues[0]?.message).toBe(message);
});

/**
 * Repeats a text that assignRules doesn't export, so both copies have to change together.
 */
const hard = 'Vi phạm không thể bỏ qua. Đổi nhân viên, ngày hoặc ca mẫu để hệ thống kiểm tra lại.';

test.each<[string, ShiftPrecheck, string]>([
  [
    'names the dry run’s reason, not the violation code',
    { status: 'blocked', reason: 'overlap', violationCode: 'X' },
    `Trùng lịch ca. ${hard}`,
  ],
  [
    'names the violation code if the reason is unknown',
    { status: 'blocked', reason: 'other', violationCode: 'X' },
    `X. ${hard}`,
  ],
  ['has only the general text without a reason and a code', { status: 'blocked' }, hard],
  [
    'lists the broken rules below',
    { status: 'blocked', violations: [{ ruleName: 'Giờ', actualValue: 13, thresholdLimit: 12 }] },
    `${hard}\nThực tế 13, thiết lập là 12.`,
  ],
  [
    'has a general text for a warning that lists no rules',
    { status: 'warned', violations: [] },
    'Ca chạm mức cảnh báo của luật',
  ],
])('the notice about an assignment %s', (_, precheck, text) => expect(assignNotice(precheck).text).toContain(text));

test('the list of employees names their units only if there are several', () => {
  const person = (orgUnitId: string) =>
    ({ id, fullName: 'Lê Thị Mai', jobTitleName: 'Phục vụ', orgUnitId }) as SchedulableEmployee;
  // Unit b has no name here, yet it still counts as a second unit and makes the list mixed.
  const names = new Map([['a', 'Tổ Bếp']]);
  expect(employeeItems([person('a')], names)[0]!.subtitle).toBe('Phục vụ');
  expect(employeeItems([person('a'), person('b')], names)[0]!.subtitle).toBe('Phục vụ · Tổ Bếp');
});

test('the picker’s context line leaves out what is unknown', () =>
  expect(pickerContext(undefined, '2025-01-05', 'Lê Lợi')).toBe('CN 05/01 · Lê Lợi'));
