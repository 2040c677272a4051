/*
 * Checks the rules behind the attendance list: which shifts it shows and in which order, what the
 * month's totals count, and how state and flags turn into colours and texts. The records come from
 * one helper, which the cases vary by state, date and extra fields.
 */
import type { Shift, ShiftFlag, ShiftState } from '../shiftsApi';
import { listedRecords, monthSummary, recordLook, recordTimes } from './attendanceRecords';

/**
 * `state` is a plain string with a cast, so that a case can use a code outside `ShiftState`, such
 * as 'unheard_of'. `more` is spread last and so can replace any default.
 */
const record = (state: string, date = '2026-03-10', more: Partial<Shift> = {}): Shift => ({
  id: `${date} ${state}`,
  date,
  state: state as ShiftState,
  locationId: 'place',
  shiftTemplateId: 'template',
  snapshot: { name: 'Ca sáng', type: 'regular', timeMarkers: {} },
  ...more,
});

test('the month’s figures also count shifts that the list leaves out', () => {
  const month = [
    record('completed', '2026-03-02', { actualHours: 7.5, flags: { late_check_in: true } }),
    record('absent', '2026-03-04'),
    record('leave', '2026-03-03'),
    record('cancelled', '2026-03-05'),
    record('bypass_pending', '2026-03-06'),
    record('on_break', '2026-03-04'),
    record('unheard_of', '2026-03-07'),
    record('scheduled', '2026-03-20'),
  ];
  // The two shifts of 4 March keep their input order, since the sort is stable.
  expect(listedRecords(month).map(({ id }) => id)).toEqual([
    '2026-03-04 absent',
    '2026-03-04 on_break',
    '2026-03-03 leave',
    '2026-03-02 completed',
  ]);
  // Worked are completed, bypass_pending, on_break and unheard_of: 4 of the 8.
  expect(monthSummary(month)).toEqual({ scheduled: 8, worked: 4, late: 1, totalHours: 7.5 });
});

test.each<[string, ShiftFlag[], string, string, string]>([
  ['completed', [], 'success', 'Đã hoàn thành', 'success'],
  ['completed', ['late_check_in', 'potential_overtime'], 'danger', 'Đi trễ', 'danger'],
  ['completed', ['potential_overtime'], 'info', 'Đã hoàn thành', 'overtime'],
  ['leave', ['late_check_in'], 'danger', 'Đi trễ', 'purple'],
  ['partial_leave', ['potential_overtime'], 'purple', 'Nghỉ phép nửa ngày', 'overtime'],
  ['unheard_of', [], 'neutral', '', 'neutral'],
])('colours and status of a %s shift with the flags %j', (state, set, accent, status, chip) => {
  const flags = Object.fromEntries(set.map((flag) => [flag, true]));
  expect(recordLook(record(state, undefined, { flags }))).toMatchObject({ accent, status, chip });
});

// Vietnam is 7 hours ahead of UTC, so 01:01Z reads 08:01. The last case has no check-in and falls
// back to the state's label.
test.each([
  ['2026-03-10T01:01:00Z', '2026-03-10T10:04:00Z', '08:01 → 17:04'],
  ['2026-03-10T01:01:00Z', null, 'Vào 08:01'],
  [null, '2026-03-10T10:04:00Z', 'Cần xem xét'],
])('the text for a check-in at %s and a check-out at %s', (actualCheckIn, actualCheckOut, times) =>
  expect(recordTimes(record('needs_review', undefined, { actualCheckIn, actualCheckOut }))).toBe(times),
);
