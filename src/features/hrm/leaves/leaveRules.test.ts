/*
 * Checks the rules of the leave form and of sent requests: counting days and halves, notice,
 * validation, the actions still open, the summary line and the error messages. The present day is
 * passed in where a rule needs it, so the results don't depend on when the tests run.
 */
import { cancelLeaveErrorMessage, readLeaveError } from './leaveLabels';
import {
  isShortNotice,
  leaveActionOf,
  leaveCreateSchema,
  leaveDetail,
  leftAfter,
  portionSuffix,
  requestedDays,
  type LeaveDays,
} from './leaveRules';
import type { LeavePortion, LeaveRequest, LeaveType } from './leavesApi';

/**
 * Builds days in March 2027. An empty day stays empty, as in a form where nothing is chosen yet.
 */
const days = (from: string, to: string, fromPortion?: LeavePortion, toPortion?: LeavePortion): LeaveDays => ({
  fromDate: from && `2027-03-${from}`,
  toDate: to && `2027-03-${to}`,
  fromPortion,
  toPortion,
});
const noHalves = { halfDayAllowed: false } as LeaveType;

// Columns: the days, their count, the suffix, the type. From the afternoon of the 10th to the
// morning of the 12th is 3 − 0.5 − 0.5 = 2. On a single day the two portions are the same half, so
// it is taken off once and 0.5 remains. The last row's type forbids halves, so its portion is
// ignored in both results.
test.each<[LeaveDays, number, string, LeaveType | null]>([
  [days('', '10'), 0, '', null],
  [days('10', '09'), 0, '', null],
  [days('10', '10'), 1, '', null],
  [days('10', '10', 'half_afternoon', 'half_afternoon'), 0.5, ' (nửa ngày chiều)', null],
  [days('10', '12', 'half_afternoon', 'half_morning'), 2, ' (nửa ngày đầu + nửa ngày cuối)', null],
  [days('10', '11', 'half_afternoon', 'half_morning'), 1, ' (nửa ngày đầu + nửa ngày cuối)', null],
  [days('10', '11', undefined, 'half_morning'), 1.5, ' (nửa ngày cuối)', null],
  [days('10', '11', 'half_afternoon'), 2, '', noHalves],
])('a leave of %j takes %p days', (chosen, count, suffix, type) => {
  expect(requestedDays(chosen, type ?? undefined)).toBe(count);
  expect(portionSuffix(chosen, type ?? undefined)).toBe(suffix);
});

// Whole calendar days count, not hours: at 23:50 on the 10th the 13th is still 3 days away and
// meets a notice of 3, while the 12th is 2 away and doesn't. A notice of 0 or none is never short,
// even for a past day.
test.each([
  [3, '2027-03-13', false],
  [3, '2027-03-12', true],
  [3, '2027-03-01', true],
  [1, '2027-03-10', true],
  [0, '2027-03-01', false],
  [undefined, '2027-03-01', false],
])('with %p days of notice, a leave from %s asked for late on the 10th is short: %p', (lead, from, short) =>
  expect(isShortNotice(from, { registerLeadDays: lead } as LeaveType, new Date(2027, 2, 10, 23, 50))).toBe(short),
);

test('the form’s schema reports every missing field, and trims the reason', () => {
  // The default reason is over 10 characters with its spaces but under 10 without them, so it
  // fails only if trimming comes before the length check.
  const issues = (values: object) =>
    leaveCreateSchema
      .safeParse({ leaveTypeId: '', fromDate: '', toDate: '', reason: '   ngắn     ', ...values })
      .error?.issues.map(({ path, message }) => [path[0], message]);
  expect(issues({})).toEqual([
    ['leaveTypeId', 'Vui lòng chọn loại nghỉ phép'],
    ['fromDate', 'Vui lòng chọn khoảng thời gian nghỉ.'],
    ['toDate', 'Vui lòng chọn khoảng thời gian nghỉ.'],
    ['reason', 'Lý do tối thiểu 10 ký tự'],
  ]);
  // The first and last day may be equal: that is a leave of one day.
  const good = { leaveTypeId: '1', fromDate: '2027-03-10', toDate: '2027-03-10', reason: '  Đi khám bệnh ' };
  expect(leaveCreateSchema.parse(good)).toEqual({ ...good, reason: 'Đi khám bệnh' });
  // An end before the start is reported on `toDate` alone, so the form can show it at that field.
  expect(issues({ ...good, toDate: '2027-03-09' })).toEqual([['toDate', 'Ngày kết thúc phải sau ngày bắt đầu.']]);
});

// A leave that begins today can still be withdrawn or have its cancellation asked for; from the
// next day on it can't. One whose cancellation was already requested offers nothing, even if it
// lies ahead.
test.each([
  ['pending', '2027-03-10', 'withdraw'],
  ['submitted', '2027-03-09', null],
  ['approved', '2027-03-10', 'askToCancel'],
  ['approved', '2027-03-09', null],
  ['cancel_requested', '2027-03-20', null],
  ['rejected', '2027-03-20', null],
])('on the 10th, a leave that is %s and begins on %s allows: %s', (state, fromDate, action) =>
  expect(leaveActionOf({ state, fromDate } as LeaveRequest, '2027-03-10')).toBe(action),
);

test('the one-line summary of a leave also works with unreadable dates', () => {
  const leave = {
    fromDate: '2025-03-10',
    toDate: '2025-03-12',
    fromPortion: 'half_afternoon',
    days: 2.5,
  } as LeaveRequest;
  expect(leaveDetail(leave)).toBe('10/03/2025 → 12/03/2025 · 2.5 ngày · Nửa ngày chiều');
  // Equal dates are shown once, text that can't be read as a date is kept as it is, and without a
  // portion the last part drops out.
  expect(leaveDetail({ ...leave, fromDate: 'mai', toDate: 'mai', fromPortion: null })).toBe('mai · 2.5 ngày');
  expect(leftAfter(1.33, 0.5)).toBe(0.83);
});

// Columns: the rejection, what `readLeaveError` finds in it, the text shown. In the last row the
// error under `response` outranks the one beside it, so "Y" is ignored.
test.each([
  [null, {}, 'Huỷ đơn không thành công, vui lòng thử lại.'],
  [{ message: 'Mất mạng' }, { message: 'Mất mạng' }, 'Mất mạng'],
  [
    { code: 'X', message: 'Lỗi', data: { error: { message: 'Đã duyệt' } } },
    { code: 'X', message: 'Đã duyệt' },
    'Đã duyệt',
  ],
  [
    { response: { data: { error: { code: 'LEAVE_CANCEL_PAY_PERIOD_LOCKED' } } }, error: { code: 'Y' } },
    { code: 'LEAVE_CANCEL_PAY_PERIOD_LOCKED' },
    'Không thể huỷ vì kỳ lương liên quan đã được chốt.',
  ],
])('the error message if cancelling a leave fails with %j', (rejection, error, text) => {
  // `toEqual` treats undefined fields as absent, which is why `{}` matches a result without code
  // and message.
  expect(readLeaveError(rejection)).toEqual(error);
  expect(cancelLeaveErrorMessage(rejection)).toBe(text);
});
