/*
 * Checks how shift codes and bypass details become text and tones: which flag wins in
 * `topShiftWarningFlag`, what a lookup gives for an unknown code, and how `formatBypassContext`
 * leaves out the parts that its input lacks.
 */
import type { HrmIconName } from '@/components/hrm';
import type { HrmTone } from '@/theme/hrmTones';
import { formatBypassContext } from './formatBypassContext';
import { CORRECTION_AUDIT_ACTION_VISUAL, SHIFT_STATE_TONE, topShiftWarningFlag } from './shiftLabels';
import { isDryRunReason, shiftViolationLabel } from './shiftViolations';

// Flags with an info tone don't count as warnings, and danger beats warning. Between two warnings
// the order of `SHIFT_FLAG_META` decides, not that of the object's keys.
test.each([
  [{ potential_overtime: true, business_trip: true }, undefined],
  [{ bypass: true, compliance_warning: true }, 'compliance_warning'],
  [{ early_leave: true, late_check_in: true, bypass: true }, 'late_check_in'],
  [{ late_check_in: false, bypass: true }, 'bypass'],
  [null, undefined],
])('the most serious warning of %j', (flags, key) => expect(topShiftWarningFlag(flags)?.key).toBe(key));

test('an unknown code has no entry in a table, even if every object has a property of that name', () => {
  expect(shiftViolationLabel('SHIFT_NOT_FOUND')).toBe('Ca không còn tồn tại');
  expect(shiftViolationLabel('constructor')).toBe('constructor');
  expect([isDryRunReason('overlap'), isDryRunReason('toString'), isDryRunReason(undefined)]).toEqual([
    true,
    false,
    false,
  ]);
  // Typed as `string` so that the lookup compiles for a code unknown to the table; a plain object
  // would return its inherited `constructor` function here.
  const code: string = 'constructor';
  const tone: HrmTone | undefined = SHIFT_STATE_TONE[code];
  const visual: { icon: HrmIconName; tone: HrmTone } = CORRECTION_AUDIT_ACTION_VISUAL.approved;
  expect([tone, visual.tone]).toEqual([undefined, 'success']);
});

const shift = { shiftDate: '2025-03-12', shiftStartTime: '08:00:00', shiftEndTime: '17:00:00' };

// Times are shown at UTC+7, so 01:05Z becomes 08:05. The day of the attempt is added only if it
// differs from a readable shift date: 16:59Z is 23:59, still on 12/03.
test.each([
  [
    { ...shift, kind: 'check-in', phase: 1, attemptedAt: '2025-03-13T01:05:00Z' },
    'Ca 12/03 · 08:00 – 17:00 · Vào ca · ghi nhận lúc 08:05 13/03',
  ],
  [
    { ...shift, kind: 'check-out', phase: 2, attemptedAt: '2025-03-12T16:59:00Z' },
    'Ca 12/03 · 08:00 – 17:00 · Ra ca (phần 2) · ghi nhận lúc 23:59',
  ],
  [{ ...shift, shiftDate: 'thứ tư', attemptedAt: '2025-03-13T01:05:00Z' }, 'Ca 08:00 – 17:00 · ghi nhận lúc 08:05'],
  [{ shiftDate: '2025-03-12T00:00:00Z', shiftStartTime: '2025-03-12T08:00:00Z' }, 'Ca 12/03 · 08:00'],
  [{ phase: 2 }, '(phần 2)'],
  [{}, ''],
])('the text of the bypass %j', (context, text) => expect(formatBypassContext(context)).toBe(text));
