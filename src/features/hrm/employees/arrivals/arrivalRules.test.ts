/*
 * Checks the arrival rules with small literal inputs, without rendering or network. Most tests
 * pass in the day to compare with, 5 March 2025; the one for the date dialogs depends on the clock
 * and therefore sets a fake one. The helper `step` and the list `done` supply the steps.
 */
import { toIsoDay } from '@/utils/calendarDays';
import type { ArrivalStep, ConfirmedArrival } from '../employeesApi';
import {
  describeMissingDocument,
  ictTodayAsLocalDate,
  ictTodayEndAsLocalDate,
  incompleteStepLabels,
  isArrivalOffEffectiveDate,
  onlyConfirmedBy,
  sortArrivalSteps,
  sortExpectedArrivals,
  stepReasonText,
  summarizeConfirmed,
} from './arrivalRules';

const step = (code: string, status: ArrivalStep['status'] = 'done', detail?: string): ArrivalStep => ({
  step: code,
  status,
  detail,
});

// `party` isn't in the fixed order and is dropped, and so is `other`. The doubled
// `restaurant_access` yields one label, because the fixed order is walked and not the given codes.
test('arrival steps are shown in a fixed order, without unknown ones', () => {
  const sent = ['shift_generation', 'account', 'party', 'restaurant_access'].map((code) => step(code));
  expect(sortArrivalSteps(sent).map((each) => each.step)).toEqual(['account', 'restaurant_access', 'shift_generation']);
  expect(sortArrivalSteps(null)).toEqual([]);
  expect(incompleteStepLabels(['restaurant_access', 'restaurant_access', 'other'])).toBe('Quyền vào nhà hàng');
  expect(incompleteStepLabels(['shift_generation', 'account'])).toBe('Tài khoản, Ca');
});

// The failed step has a detail and still gets no reason; the pending one has a status that allows
// a reason but an empty detail.
test.each([
  ['running', 'Từ 2025-03-05 đến 2025-03-12', 'Từ 05/03/2025 đến 12/03/2025'],
  ['failed', 'Từ 2025-03-05', undefined],
  ['pending', '', undefined],
] as const)('the reason of a %s step with "%s"', (status, detail, reason) =>
  expect(stepReasonText(step('account', status, detail))).toBe(reason),
);

const done = ['account', 'restaurant_access', 'shift_generation'].map((code) => step(code));

// The first case has no steps at all: the incomplete codes alone cause the warning. The second and
// third differ only in `status`, which decides about the note. The last one has an empty step
// list, which must not count as all steps done.
test.each([
  [{ alreadyConfirmed: true, incompleteSteps: ['shift_generation'] }, 'Chưa hoàn tất', /^Đã được xác nhận.*: Ca\./],
  [{ steps: done, status: 'active' }, 'Đã xác nhận đến làm', /sẵn sàng/],
  [{ steps: done, status: 'pending' }, 'Đã xác nhận đến làm', undefined],
  [{ steps: [], status: 'active', alreadyConfirmed: true }, 'Đã được xác nhận từ trước', undefined],
] as const)('the summary of a confirmed arrival %#', (answer, headline, note) => {
  const summary = summarizeConfirmed(answer as never);
  expect(summary.headline).toBe(headline);
  if (note) expect(summary.note).toMatch(note);
  else expect(summary.note).toBeUndefined();
});

test('an arrival on another day than planned is recognised', () => {
  // A person without a planned day is never off it. The timestamp counts as 5 March because its
  // first ten characters are compared.
  const at = (joinDate?: string) => isArrivalOffEffectiveDate({ joinDate }, '2025-03-05');
  expect([at(), at(''), at('2025-03-05T00:00:00+07:00'), at('2025-03-06')]).toEqual([false, false, false, true]);
});

test('a missing document names the person in charge and the due date, if known', () => {
  const name = 'Giấy khám sức khoẻ';
  expect(describeMissingDocument({ name, assigneeName: 'Hương', dueDate: '2025-03-20' })).toBe(
    'Phụ trách: Hương · Hạn 20/03/2025',
  );
  expect(describeMissingDocument({ name })).toBe('');
});

test('date dialogs get today’s date in Vietnam, whatever the phone’s time zone', () => {
  // 23:30 UTC on 4 March is 06:30 on 5 March in Vietnam, seven hours ahead, so a day taken from
  // UTC would be one too early.
  jest.useFakeTimers({ now: new Date('2025-03-04T23:30:00Z') });
  expect(toIsoDay(ictTodayAsLocalDate())).toBe('2025-03-05');
  expect(ictTodayAsLocalDate().getHours()).toBe(12);
  expect(toIsoDay(ictTodayEndAsLocalDate())).toBe('2025-03-05');
  jest.useRealTimers();
});

test('only arrivals that this user has confirmed are listed', () => {
  // The id 7 matches both '7' and 7, as ids are compared as text, and null matches nobody. An
  // empty user id switches the filter off, hence all 4 entries.
  const arrivals = ['7', null, '8', 7].map((confirmedBy) => ({ confirmedBy }) as ConfirmedArrival);
  expect(onlyConfirmedBy(arrivals, 7)).toEqual([arrivals[0], arrivals[3]]);
  expect(onlyConfirmedBy(arrivals, '')).toHaveLength(4);
});

test('expected arrivals are sorted: today’s first, then the next, then the late ones, then those without a day', () => {
  // Of the two late days, 20 February comes before 1 March. `undefined` stays ahead of `null`
  // because both rank equally and the sort is stable.
  const days = ['2025-03-07', undefined, '2025-03-05', '2025-03-01', '2025-03-06', '2025-02-20', null];
  const sorted = sortExpectedArrivals(
    days.map((joinDate) => ({ joinDate })),
    '2025-03-05',
  );
  expect(sorted.map(({ joinDate }) => joinDate)).toEqual([
    '2025-03-05',
    '2025-03-06',
    '2025-03-07',
    '2025-02-20',
    '2025-03-01',
    undefined,
    null,
  ]);
});
