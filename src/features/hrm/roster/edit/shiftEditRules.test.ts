/*
 * Checks the rules for changing a shift: which day it belongs to, which fields are sent and what
 * the toast says. The cases share one shift, on 3 March 2025 with the template `now`.
 */
import type { RosterShift, ShiftTemplate } from '../../shifts/rostersApi';
import { changedFields, changedToast, changesSomething, shiftChangeOf, shiftDayOf } from './shiftEditRules';

const shift = { id: 's', date: '2025-03-03', shiftTemplateId: 'now' } as RosterShift;
const template = (id: string) => ({ id, name: 'Ca chiều' }) as ShiftTemplate;
/**
 * Months count from 0, so this is 5 March. The late hour shows that the local calendar day is
 * taken.
 */
const other = new Date(2025, 2, 5, 23, 30);
const own = new Date(2025, 2, 3);

// 17:00 UTC is midnight in Vietnam, hence the next day. A date that can't be parsed keeps its
// first ten characters.
test.each([
  ['2025-03-03', '2025-03-03'],
  ['2025-03-03T17:00:00Z', '2025-03-04'],
  ['2025-03-03T00:00:00+07:00', '2025-03-03'],
  ['2025-03-99T08', '2025-03-99'],
  [undefined, ''],
])('the day of %s is %s', (date, day) => expect(shiftDayOf(date)).toBe(day));

// Picking the shift's own day counts as no new day, just like picking none.
test.each<[string, string, Date | null, object, boolean]>([
  ['another template', 'next', null, { newShiftTemplateId: 'next' }, true],
  ['another template and another day', 'next', other, { newShiftTemplateId: 'next', newDate: '2025-03-05' }, true],
  ['the same template', 'now', null, {}, false],
  ['the same template on another day', 'now', other, { newDate: '2025-03-05' }, true],
  ['the same template on the same day', 'now', own, {}, false],
  ['another template on the same day', 'next', own, { newShiftTemplateId: 'next' }, true],
])('only what changes is sent: %s', (_, id, date, fields, isChange) => {
  const change = shiftChangeOf(shift, template(id), date);
  expect(changedFields(change)).toEqual(fields);
  expect(changesSomething(change)).toBe(isChange);
});

// When template and day both change, the toast names only the template, as in the first row.
test.each([
  ['next', other, false, 'Đã đổi Mai sang Ca chiều · đã báo nhân viên.'],
  ['now', other, false, 'Đã đổi ngày ca của Mai sang Th4, 05/03/2025 · đã báo nhân viên.'],
  ['next', null, true, 'Đã gửi xin phê chuẩn đổi sang Ca chiều. Ca cũ giữ nguyên tới khi được duyệt.'],
  ['now', other, true, 'Đã gửi xin phê chuẩn đổi ngày sang Th4, 05/03/2025. Ca cũ giữ nguyên tới khi được duyệt.'],
])('the toast after a change to the template “%s” on %s, waiting for approval: %s', (id, date, isPending, text) =>
  expect(changedToast(shiftChangeOf(shift, template(id), date), 'Lê Thị Mai', isPending)).toBe(text),
);
