/*
 * Tests the tab bar with a hand-made navigator state, and the helpers that decide its place and
 * bottom space. `drawBar` builds four tabs, of which the first is active, and merges extra options
 * into a tab by name. Presses then show up in the `emit` and `navigate` mocks, while fake timers
 * hold back the change of tab until a test runs them.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { router } from 'expo-router';
import type { ComponentProps } from 'react';
import { useAuthStore } from '@/stores/useAuthStore';
import { BottomTabBar } from './BottomTabBar';
import { hideTabBar, placeAfterScroll, tabBarBottomPadding, tabBarHidden } from './tabBarMotion';

jest.mock('expo-router', () => ({ router: { push: jest.fn() }, useFocusEffect: jest.fn() }));
jest.useFakeTimers();

type Props = ComponentProps<typeof BottomTabBar>;

const emit = jest.fn((_event: { type: string }) => ({ defaultPrevented: false }));
const navigate = jest.fn();
// This clears the recorded calls but keeps the implementation of `emit`, so presses remain
// unprevented by default.
beforeEach(() => jest.clearAllMocks());

const tabs = { home: 'Trang chủ', approvals: 'Phê duyệt', orders: 'Đơn hàng', account: 'Tài khoản' };

function drawBar(options: Record<string, object> = {}) {
  const routes = Object.keys(tabs).map((name) => ({ key: `${name}-key`, name }));
  const descriptors = Object.fromEntries(
    Object.entries(tabs).map(([name, tabBarLabel]) => [`${name}-key`, { options: { tabBarLabel, ...options[name] } }]),
  );
  // Only the parts of the navigator's props that the bar reads are given, hence the cast below.
  const props = { state: { routes, index: 0 }, descriptors, navigation: { emit, navigate } };
  render(<BottomTabBar {...(props as unknown as Props)} />);
}

test('a press emits tabPress, shows the bar and opens the tab', () => {
  drawBar();
  act(hideTabBar);
  expect(tabBarHidden.get()).toBe(1);
  fireEvent.press(screen.getByText('Đơn hàng'));
  expect(tabBarHidden.get()).toBe(0);
  expect(emit.mock.calls).toEqual([[{ type: 'tabPress', target: 'orders-key', canPreventDefault: true }]]);
  // The navigation waits in a timer of 0 ms, so it must not have happened yet.
  expect(navigate).not.toHaveBeenCalled();
  jest.runAllTimers();
  expect(navigate.mock.calls).toEqual([[{ name: 'orders', merge: true }]]);
});

test('a listener of tabPress can prevent the change of tab; the active tab does nothing', () => {
  drawBar();
  // This holds for one call only. The press on the active tab after it emits nothing, which is why
  // a single call is expected below.
  emit.mockReturnValueOnce({ defaultPrevented: true });
  fireEvent.press(screen.getByText('Đơn hàng'));
  fireEvent.press(screen.getByText('Trang chủ'));
  jest.runAllTimers();
  expect(emit).toHaveBeenCalledTimes(1);
  expect(navigate).not.toHaveBeenCalled();
  fireEvent(screen.getByText('Trang chủ'), 'longPress');
  expect(emit).toHaveBeenLastCalledWith({ type: 'tabLongPress', target: 'home-key' });
});

test('hidden tabs are left out, and the labels are small from four tabs on', () => {
  // The label's style is a list, and its second entry holds the font size that depends on the
  // number of tabs.
  const size = () => screen.getByText('Trang chủ').props.style.flat()[1].fontSize;
  drawBar();
  expect(size()).toBe(9);
  // Three of the four tabs remain visible, so the larger labels return: hidden tabs don't count.
  drawBar({ orders: { tabBarItemStyle: { display: 'none' } } });
  expect(size()).toBe(11);
  expect(screen.queryByText('Đơn hàng')).toBeNull();
});

test.each([
  [100, '99+'],
  [99, '99'],
  [0, '0'],
  ['mới', 'mới'],
])('the badge %p reads %p', (tabBarBadge, text) => {
  drawBar({ approvals: { tabBarBadge } });
  expect(screen.getByTestId('TabBadge-approvals')).toHaveTextContent(text);
});

// Unlike 0, which is shown as a figure, these two leave out the badge's whole view.
test.each([null, ''])('a badge of %p is not shown', (tabBarBadge) => {
  drawBar({ approvals: { tabBarBadge } });
  expect(screen.queryByTestId('TabBadge-approvals')).toBeNull();
});

test('the QR button opens the check-in, or the scanner for people who may act on orders', () => {
  useAuthStore.setState({ permissions: null });
  drawBar();
  const qr = () => fireEvent.press(screen.getByLabelText('Quét QR'));
  qr();
  // The bar is already mounted, so this also checks that it follows a change of permissions.
  act(() => useAuthStore.setState({ permissions: ['staff.order.create'] }));
  qr();
  expect(jest.mocked(router.push).mock.calls).toEqual([['/(screens)/hrm/shifts/checkin'], ['/qr-scanner']]);
});

// The columns are the old offset, the new offset and the resulting place: 1 is hidden, 0 shown,
// null unchanged. A move of 7 counts in either direction, one of 6 doesn't. From 0 to 24 the bar
// is shown although the move is down and large enough.
test.each([
  ['down hides the tab bar', 100, 107, 1],
  ['down a little leaves the tab bar as it is', 100, 106, null],
  ['up shows the tab bar', 107, 100, 0],
  ['up a little leaves the tab bar as it is', 106, 100, null],
  ['down near the top shows the tab bar', 0, 24, 0],
])('scrolling %s', (_, from, to, place) => {
  expect(placeAfterScroll(to, from)).toBe(place);
});

test('the space below the bar follows the inset of the screen', () => {
  // The insets of 34 and 48 both lose 13, while no inset at all still leaves 12.
  expect([0, 34, 48].map(tabBarBottomPadding)).toEqual([12, 21, 35]);
});
