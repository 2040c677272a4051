/*
 * Checks how history entries become timeline steps: their status, order and titles. The current
 * day is passed in as a fixed string, so the results don't depend on the clock.
 */
import { historySteps } from './appointmentSteps';

const today = '2025-03-05';
const entry = (id: string, effectiveFrom: string, effectiveTo?: string) => ({
  id,
  isPrimary: true,
  effectiveFrom,
  effectiveTo,
});

// The cases sit right at the edges of 5 March: a start on the 6th is still to come, an end on the
// 4th is over, and a start or end on the 5th itself is in force, even when written with a time.
test.each([
  ['2025-03-06', undefined, 'Sắp áp dụng', true],
  ['2025-01-01', '2025-03-04', 'Đã kết thúc 04/03/2025', false],
  ['2025-01-01', '2025-03-05T00:00:00+07:00', 'Đang áp dụng', false],
  ['2025-03-05T00:00:00+07:00', null, 'Đang áp dụng', false],
])('an appointment from %s to %s: %s', (effectiveFrom, effectiveTo, status, pending) => {
  // The entry has no names, so the subtitle also shows the three fallback texts.
  const [first] = historySteps([{ id: 'a', isPrimary: true, effectiveFrom, effectiveTo }], [], today);
  expect(first?.step).toMatchObject({ pending, title: 'Bổ nhiệm chính' });
  expect(first?.step.subtitle).toBe(
    `Chức danh (không xác định) · Cấp bậc (không xác định) · Đơn vị (không xác định) · ${status}`,
  );
});

test('the history leaves out locations that ended before they began, but no appointments', () => {
  const steps = historySteps(
    [entry('1', '2025-01-01'), entry('2', '2025-02-01', '2025-01-31')],
    [entry('3', '2025-01-01'), entry('4', '2025-02-01', '2025-01-31'), entry('5', '2025-03-01')],
    today,
  );
  // Location 4 is gone, while appointment 2 with the same dates stays. Appointment 1 and location
  // 3 share a day, so the appointment leads.
  expect(steps.map(({ key }) => key)).toEqual(['loc-5', 'appt-2', 'appt-1', 'loc-3']);
});

test('a step of the history is titled by its kind of change, if that is known', () => {
  const titles = ['promote', 'reorganised'].map(
    (changeKind) =>
      historySteps([], [{ ...entry('1', '2025-01-01'), changeKind, reason: 'Mở quán' }], today)[0]?.step.title,
  );
  // 'reorganised' has no label, so that step falls back to the title for a main location.
  expect(titles).toEqual(['Thăng chức', 'Địa điểm làm việc chính']);
});
