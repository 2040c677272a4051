/*
 * Renders the date picker at a frozen clock and checks what reaches the router and the screen.
 * `open` sets the route parameters that the picker reads, so each test describes its case with
 * them alone. The native date dialog is mocked, and its answers are queued per tap.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { router, useLocalSearchParams } from 'expo-router';
import { pickDate } from '@/platform/pickDate';
import { OrderDatePicker } from './OrderDatePicker';

jest.mock('expo-router', () => ({
  router: { back: jest.fn(), dismissTo: jest.fn() },
  useLocalSearchParams: jest.fn(),
}));
jest.mock('@/platform/pickDate', () => ({ pickDate: jest.fn() }));

const at = (time: string) => new Date(`2026-10-05T${time}+07:00`);
/**
 * The clock has to be set before the render, because the earliest time is computed then: 10:02
 * plus 30 minutes is 10:32, rounded up to 10:35. Clearing the mocks keeps calls of earlier tests
 * out of the counts.
 */
const open = (params: object) => {
  jest.clearAllMocks();
  jest.useFakeTimers({ now: at('10:02:00') });
  jest.mocked(useLocalSearchParams).mockReturnValue(params as never);
  render(<OrderDatePicker />);
};

test.each([
  ['0', 'Thời gian đến lấy', 'deliveryDate'],
  ['2', 'Thời gian đặt', 'reservationDate'],
])('the time of an order of type %s, “%s”, is returned as %s', (orderType, title, name) => {
  open({ previousRoute: '/create-order', orderType });
  expect(screen.getByText(title)).toBeTruthy();
  fireEvent.press(screen.getByText('Lưu'));
  expect(router.dismissTo).toHaveBeenCalledWith({
    pathname: '/create-order',
    params: { [name]: String(at('10:35:00').getTime()) },
  });
});

test('a picked time that is too early is replaced by the earliest possible one', async () => {
  open({ orderType: '0' });
  // 09:00 lies before 10:35 and is replaced; 18:30 is kept.
  jest.mocked(pickDate).mockResolvedValueOnce(at('09:00:00')).mockResolvedValueOnce(at('18:30:00'));
  await act(async () => fireEvent.press(screen.getByText('10:35')));
  expect(screen.getByText('10:35')).toBeTruthy();
  await act(async () => fireEvent.press(screen.getByText('10:35')));
  expect(screen.getByText('18:30')).toBeTruthy();
  fireEvent.press(screen.getByText('Lưu'));
  expect(router.back).toHaveBeenCalledTimes(1);
});
