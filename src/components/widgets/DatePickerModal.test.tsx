/*
 * Tests how the date picker hands a day back to the screen that opened it: through a route
 * parameter, set a moment after the modal has closed. Router and date dialog are mocked, and
 * `open` supplies the route parameters and a frozen clock, so the delay can be stepped through.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { router, useLocalSearchParams } from 'expo-router';
import { pickDate } from '@/platform/pickDate';
import { DatePickerModal } from './DatePickerModal';

jest.mock('expo-router', () => ({
  router: { back: jest.fn(), setParams: jest.fn() },
  useLocalSearchParams: jest.fn(),
}));
jest.mock('@/platform/pickDate', () => ({ pickDate: jest.fn() }));

const start = new Date('2026-03-31T20:00:00+07:00');
const next = new Date('2026-04-02T20:00:00+07:00');
/**
 * Clears the call counts of the previous test, and starts the clock at `start`, which is therefore
 * the day shown when no `selectedDateInTime` is given.
 */
const open = (params: object) => {
  jest.clearAllMocks();
  jest.useFakeTimers({ now: start });
  jest.mocked(useLocalSearchParams).mockReturnValue(params as never);
  render(<DatePickerModal />);
};

test('"Lưu" returns the day that the caller passed in, after the modal has closed', () => {
  open({ selectedDateInTime: String(start.getTime()), previousRoute: '/shift-history' });
  expect(screen.getByText('31/03/2026')).toBeTruthy();
  fireEvent.press(screen.getByText('Lưu'));
  expect(router.back).toHaveBeenCalledTimes(1);
  expect(router.setParams).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(100));
  expect(router.setParams).toHaveBeenCalledWith({ selectedDateInTime: String(start.getTime()) });
});

test('a day confirmed in the dialog is returned at once; a dismissed dialog changes nothing', async () => {
  open({ maximumDateInTime: String(next.getTime()), previousRoute: '/shift-history' });
  // The first press gets a dismissed dialog, the second a confirmed day. The presses run in an
  // async `act`, so that the awaited answer is handled before the checks.
  jest.mocked(pickDate).mockResolvedValueOnce(null).mockResolvedValueOnce(next);
  await act(async () => fireEvent.press(screen.getByText('31/03/2026')));
  expect(router.back).not.toHaveBeenCalled();
  await act(async () => fireEvent.press(screen.getByText('31/03/2026')));
  expect(pickDate).toHaveBeenLastCalledWith({ value: start, mode: 'date', maximumDate: next });
  act(() => jest.advanceTimersByTime(100));
  expect(router.setParams).toHaveBeenCalledWith({ selectedDateInTime: String(next.getTime()) });
});

test('without previousRoute, no day is returned', () => {
  open({});
  fireEvent.press(screen.getByText('Lưu'));
  // Waits well past the 100 ms delay, so that a late `setParams` would be noticed.
  act(() => jest.advanceTimersByTime(1000));
  expect(router.back).toHaveBeenCalledTimes(1);
  expect(router.setParams).not.toHaveBeenCalled();
});
