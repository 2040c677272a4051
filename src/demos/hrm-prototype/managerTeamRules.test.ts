/*
 * Checks the rules for overtime and shifts at their limits.
 */
import { overtimeStage, plannedHours, validateShift } from './protoRules';

// Hours are given to one decimal: 4 hours and 4 minutes make 4.07 and so 4.1. An end before the
// start, or a time that can't be read, gives 0.
test.each([
  ['14:00', '18:03', 4],
  ['14:00', '18:04', 4.1],
  ['14:00', '14:02', 0],
  ['14:00', '14:09', 0.1],
  ['14:00', '14:15', 0.3],
  ['14:00', '14:45', 0.8],
  ['22:00', '02:00', 0],
  ['9:30', '11:00', 1.5],
  ['9.30', '11:00', 0],
  ['', '11:00', 0],
])('overtime planned from %j to %j takes %d hours', (start, end, hours) => {
  expect(plannedHours(start, end)).toBe(hours);
});

// The limits are 3.5 and 4 hours, and each belongs to the stage it begins.
test.each([
  [12599, 'normal'],
  [12600, 'warning'],
  [14399, 'warning'],
  [14400, 'overrun'],
])('after %d seconds overtime is "%s"', (seconds, stage) => expect(overtimeStage(seconds)).toBe(stage));

// The trailing space in the second row makes it another day, so the long week is reported.
test.each([
  // Employee 4 has another shift on this day, which is reported rather than the long week.
  [4, 40, '2026-05-21', 'CF', 'blocked', 'BR-03'],
  [4, 40, '2026-05-21 ', 'CF', 'warning', 'BR-05'],
  [3, 24, '2026-05-22', 'CT', 'blocked', 'BR-05'],
  [3, 24, '2026-05-22', 'CC', 'pass', undefined],
  [5, 40, ' ', 'CC', 'warning', 'BR-05'],
  [6, 39, '2026-05-21', 'CT', 'pass', undefined],
])('employee %d with %d hours on %j, shift %s: %s', (id, weekHours, day, code, status, tier) => {
  // Without a `tier` in the row, the result's `tier` isn't compared.
  expect(validateShift({ id, weekHours }, day, { code })).toMatchObject({ status, ...(tier && { tier }) });
});

test('a shift without a day gets no verdict', () => {
  expect(validateShift({ id: 8, weekHours: 45 }, '', { code: 'CS' })).toBeUndefined();
});
