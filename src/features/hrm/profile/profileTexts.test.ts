/*
 * Checks the limits of the texts for seniority, working hours and salary bands, where a day, an
 * hour or a missing value changes the wording.
 */
import { salaryBandText, seniorityLabel, workHoursText } from './profileTexts';

// On 14 March the twelfth month isn't complete yet, so 11 months are shown. Noon without a zone is
// local time, which keeps the calendar day the same wherever the test runs.
test.each([
  ['2024-03-15', '2025-03-14', '11 tháng'],
  ['2024-03-15T00:00:00Z', '2025-03-15', '1 năm'],
  ['2024-03-15', '2026-05-20', '2 năm 2 tháng'],
  ['2026-05-20', '2026-05-20', '0 tháng'],
  ['2026-05-21', '2026-05-20', '—'],
  ['hôm qua', '2026-05-20', '—'],
  [null, '2026-05-20', '—'],
])('the seniority since %s, on %s: %s', (since, today, label) =>
  expect(seniorityLabel(since, new Date(`${today}T12:00:00`))).toBe(label),
);

const week = (...hours: number[]) =>
  hours.map((workHours, index) => ({ dayOfWeek: index + 1, isWorking: workHours > 0, workHours }));

// The free day in the second case doesn't count, so the two equal days are shortened to one text.
test.each([
  [week(8, 8, 8, 8, 8, 4, 0), 'T2: 8h, T3: 8h, T4: 8h, T5: 8h, T6: 8h, T7: 4h'],
  [week(0, 8, 8), '8h/ngày'],
  [week(0), undefined],
  [undefined, undefined],
])('hours of a week %#', (config, text) => expect(workHoursText(config)).toBe(text));

test('a salary band is only shown with both its ends', () => {
  const entry = { id: '1', isPrimary: true, effectiveFrom: '2024-03-15', salaryMinSnapshot: 7_500_000 };
  expect(salaryBandText([entry], '1')).toBeUndefined();
  expect(salaryBandText([{ ...entry, salaryMaxSnapshot: 9_500_000 }], '1')).toBe('7.500.000 ₫ – 9.500.000 ₫');
  expect(salaryBandText(undefined, '1')).toBeUndefined();
});
