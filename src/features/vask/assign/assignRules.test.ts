/*
 * Checks how the assign form turns into a request, which messages it gives and how a deadline is
 * worded. The form cases start from one fully filled form and change a few fields, so a value that
 * doesn't apply is present and must be seen to be dropped.
 */
import {
  type AssignValues,
  assignmentOf,
  formatDueWhen,
  giaoViecDefaultValues,
  giaoViecFormSchema,
} from './assignRules';

/**
 * The days carry an hour and the times carry another date on purpose: only the date of the one and
 * the clock of the other may reach the request.
 */
const filled: AssignValues = {
  ...giaoViecDefaultValues,
  assigneeId: 'lan',
  future: true,
  startDay: new Date(2026, 5, 16, 3),
  startTime: new Date(2020, 0, 1, 8, 15, 42),
  dueDay: new Date(2026, 5, 16),
  dueTime: new Date(2020, 0, 1, 9),
  resetDeadline: true,
  resetDueDay: new Date(2026, 5, 17),
  resetDueTime: new Date(2020, 0, 1, 10),
  reason: ' Nghỉ ốm ',
};
/**
 * 08:15, 09:00 and 10:00 in Vietnam are seven hours earlier in UTC. The 42 seconds of `startTime`
 * must be gone.
 */
const [start, due, later] = ['2026-06-16T01:15:00.000Z', '2026-06-16T02:00:00.000Z', '2026-06-17T03:00:00.000Z'];
const reset = { dueAt: later, extendDueAtReason: 'Nghỉ ốm' };

test.each([
  ['that starts at once', false, { future: false }, false, {}],
  ['that starts later', false, {}, false, { startAt: start, dueAt: due }],
  ['of a task for the whole day', true, {}, false, {}],
  ['in place of somebody absent', false, {}, true, { startAt: start, ...reset }],
  ['of a task for the whole day, in place of somebody absent', true, {}, true, reset],
])('an assignment %s sends only the fields that apply', (_case, daily, changed, isFromAbsent, expected) => {
  const form = giaoViecFormSchema.parse({ ...filled, ...changed });
  expect(assignmentOf({ id: 't', daily }, form, isFromAbsent)).toEqual({ taskId: 't', assigneeId: 'lan', ...expected });
});

// A missing `dueDay` alone gives no error because the filled form resets the deadline. The reason
// is measured after trimming: 500 letters between two spaces pass, and two spaces count as empty.
test.each([
  [{ assigneeId: '' }, ['Chọn một người để giao']],
  [{ resetDueTime: undefined, reason: '  ' }, ['Chọn hạn hoàn thành mới', 'Lý do dời hạn là bắt buộc']],
  [
    { resetDeadline: false, startTime: undefined, dueDay: undefined },
    ['Chọn thời điểm bắt đầu', 'Chọn hạn hoàn thành'],
  ],
  [{ dueDay: undefined }, []],
  [{ reason: ` ${'x'.repeat(500)} ` }, []],
  [{ reason: 'x'.repeat(501) }, ['Lý do tối đa 500 ký tự']],
])('the errors of a form with %j', (changed, expected) =>
  expect(
    (giaoViecFormSchema.safeParse({ ...filled, ...changed }).error?.issues ?? []).map(({ message }) => message),
  ).toEqual(expected),
);

// 17:30 UTC on 15 June is already 00:30 on 16 June in Vietnam, so the day is added.
test('a deadline names its day unless it is today in Vietnam', () => {
  const when = (at: string) => formatDueWhen(at, '2026-06-15');
  expect([when('2026-06-15T10:30:00Z'), when('2026-06-15T17:30:00Z'), when('?')]).toEqual([
    '17:30',
    '00:30 · 16/06',
    '—',
  ]);
});
