/*
 * Steps the month chooser through its range with a fixed clock. The component holds no month
 * itself, so a press only reports a range, and each new month has to be passed in by a rerender.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { HrmMonthScoper } from '@/components/hrm';
import { monthRangeOf } from '@/utils/vietnamTime';

const onChange = jest.fn();
const scoper = (from: string) => (
  <HrmMonthScoper value={{ from, to: '' }} onChange={onChange} presets={['thang-nay', 'thang-truoc']} />
);
const press = (name: string, role = 'button') => fireEvent.press(screen.getByRole(role, { name }));

test('steps through the months up to the current one', () => {
  // Months count from 0 here, so this is 15 January 2026. The month before it lies in another
  // year, which a comparison of months alone would get wrong.
  jest.useFakeTimers({ now: new Date(2026, 0, 15) });
  render(scoper('2026-01-01'));
  // January is the current month, so the forward button must ignore the press.
  press('Tới một tháng');
  expect(onChange).not.toHaveBeenCalled();
  expect(screen.getByRole('radio', { checked: true })).toHaveTextContent('Tháng này');
  press('Lùi một tháng');
  expect(onChange).toHaveBeenLastCalledWith(monthRangeOf(2025, 12));
  screen.rerender(scoper('2025-11-01'));
  press('Tới một tháng');
  expect(onChange).toHaveBeenLastCalledWith(monthRangeOf(2025, 12));
  press('Tháng này', 'radio');
  expect(onChange).toHaveBeenLastCalledWith(monthRangeOf(2026, 1));
  screen.rerender(scoper('2025-12-01'));
  expect(screen.getByRole('radio', { checked: true })).toHaveTextContent('Tháng trước');
  // There is no month 13, so nothing is rendered.
  screen.rerender(scoper('2025-13-01'));
  expect(screen.toJSON()).toBeNull();
});
