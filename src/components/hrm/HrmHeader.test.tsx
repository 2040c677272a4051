/*
 * Checks when the header shows its back and right buttons and what a press on the back button
 * does. The router is mocked, so each test decides whether there is a screen to go back to.
 * Buttons are found by role and label, which also tests what screen readers get.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { router } from 'expo-router';
import { HrmHeader, Text } from '@/components/hrm';

const history = (canGoBack: boolean) => jest.spyOn(router, 'canGoBack').mockReturnValue(canGoBack);
/**
 * `queryByRole` returns null for a missing button, where `getByRole` would throw.
 */
const backButton = () => screen.queryByRole('button', { name: 'Quay lại' });

// In the last row, both the history and `onBack` speak for the button, so only `canGoBack: false`
// can hide it.
test.each([
  ['shown if there is a screen to go back to', true, {}, true],
  ['hidden if there is no screen to go back to', false, {}, false],
  ['shown if the screen sets onBack', false, { onBack: jest.fn() }, true],
  ['hidden if canGoBack is false, even with onBack', true, { canGoBack: false, onBack: jest.fn() }, false],
])('the back button is %s', (_case, canGoBack, props, shows) => {
  history(canGoBack);
  render(<HrmHeader title="Bảng công" {...props} />);
  expect(!!backButton()).toBe(shows);
});

test('the back button calls onBack or, without it, goes back', () => {
  history(true);
  const back = jest.spyOn(router, 'back').mockImplementation(() => {});
  const onBack = jest.fn();
  render(<HrmHeader onBack={onBack} />);
  fireEvent.press(backButton()!);
  // `onBack` replaces the router's `back`; it doesn't run in addition to it.
  expect([onBack.mock.calls.length, back.mock.calls.length]).toEqual([1, 0]);
  screen.rerender(<HrmHeader />);
  fireEvent.press(backButton()!);
  expect(back).toHaveBeenCalledTimes(1);
});

test('a right element replaces the built-in button, which is shown only with onPressRight', () => {
  // Without history there is no back button, so finding no button at all proves that the right one
  // is missing too.
  history(false);
  const filter = { rightIcon: 'filter', rightLabel: 'Lọc' } as const;
  render(<HrmHeader {...filter} onPressRight={jest.fn()} />);
  expect(screen.getByRole('button', { name: 'Lọc' })).toBeTruthy();
  screen.rerender(<HrmHeader {...filter} />);
  expect(screen.queryByRole('button')).toBeNull();
  screen.rerender(<HrmHeader {...filter} onPressRight={jest.fn()} right={<Text>Xong</Text>} />);
  expect(screen.queryByRole('button')).toBeNull();
  expect(screen.getByText('Xong')).toBeTruthy();
});
