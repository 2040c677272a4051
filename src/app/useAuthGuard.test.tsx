/*
 * Runs `useAuthGuard` on the real auth store, with the router and `landOn` mocked, and reads the
 * landings from the calls of that mock. The guard lands in timeouts of zero delay, so a test
 * changes the store inside `act` and then advances the fake timers before it looks.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useRootNavigationState, useSegments } from 'expo-router';
import { showToast } from '@/platform/toast';
import { unauthorized } from '@/services/apis/clientSettings';
import { useAuthStore } from '@/stores/useAuthStore';
import { landOn } from './landOn';
import { useAuthGuard } from './useAuthGuard';

// The guard sees the sign-in group with nothing to go back to, unless a test changes the segments.
jest.mock('expo-router', () => ({
  router: { canGoBack: () => false },
  usePathname: () => '/',
  useSegments: jest.fn(() => ['(auth)']),
  useNavigationContainerRef: () => null,
  useRootNavigationState: jest.fn(),
}));

jest.mock('./landOn');
jest.mock('@/platform/toast', () => ({ showToast: jest.fn() }));
/**
 * The guard does nothing at the start until there is a key, and a new key runs its landing effect
 * again.
 */
const navigationIs = (key: string) => jest.mocked(useRootNavigationState).mockReturnValue({ key } as never);
const user = (id: number) => ({ id, phone: '0900000001', needToCheckIn: false }) as never;
const landings = () => jest.mocked(landOn).mock.calls.map(([, way]) => way.at(-1));

beforeEach(() => {
  jest.useFakeTimers();
  // This forgets calls but not return values, so the segments set in the last test would carry
  // over to a test placed after it.
  jest.clearAllMocks();
  navigationIs('root-1');
  // The guard calls `checkAuth` as soon as navigation is ready; this stub keeps that from changing
  // the store.
  useAuthStore.setState({ checkAuth: async () => false, user: null, isLoggedIn: false, isInitialized: false });
});

test('each person is sent to their first screen once, even if the session check changes their data', () => {
  renderHook(useAuthGuard);
  act(() => useAuthStore.setState({ isInitialized: true }));
  act(() => jest.advanceTimersByTime(0));
  act(() => useAuthStore.setState({ isLoggedIn: true, user: user(1), roleList: [] }));
  act(() => jest.advanceTimersByTime(0));
  // A new object and token for the same person leave the landing signature as it was, so no
  // landing follows. That makes three landings for four changes.
  act(() => useAuthStore.setState({ user: user(1), accessToken: 'new' }));
  act(() => jest.advanceTimersByTime(0));
  act(() => useAuthStore.setState({ user: user(2), roleList: [{ id: 1, title: 'Bếp', responsible_department: 1 }] }));
  act(() => jest.advanceTimersByTime(0));
  expect(landings()).toEqual(['check-staff', 'hrm-home/index', 'preparation/index']);
});

test('a landing that was cancelled before it happened is repeated', () => {
  const { rerender } = renderHook(useAuthGuard);
  act(() => useAuthStore.setState({ isInitialized: true, isLoggedIn: true, user: user(1), roleList: [] }));
  // The new key arrives before the timeout has run. The cleanup cancels it and restores the
  // earlier signature; otherwise the next run would take this person as already landed.
  navigationIs('root-2');
  rerender({});
  act(() => jest.advanceTimersByTime(0));
  expect(landings()).toEqual(['hrm-home/index']);
});

test('an expired token signs the person out and opens the sign-in once', () => {
  const logout = jest.fn(async () => {});
  useAuthStore.setState({ isInitialized: true, isLoggedIn: true, user: user(1), accessToken: 'expired', logout });
  renderHook(useAuthGuard);
  // The check at 60,000 ms finds the token invalid, and the extra millisecond lets the timeout
  // that opens the sign-in run.
  act(() => jest.advanceTimersByTime(60_001));
  expect(logout).toHaveBeenCalledTimes(1);
  expect(landings()).toEqual(['hrm-home/index', 'check-staff']);
  // When the device has been cleared, somebody may already be typing there.
  act(() => useAuthStore.setState({ isLoggedIn: false, user: null, accessToken: null }));
  act(() => jest.advanceTimersByTime(0));
  // The sign-in was recorded as landed when it opened, so clearing the store afterwards doesn't
  // open it again.
  expect(landings()).toHaveLength(2);
});

test('the message about the expired session replaces that of the refused request', () => {
  useAuthStore.setState({ isInitialized: true, isLoggedIn: true, user: user(1), logout: async () => {} });
  renderHook(useAuthGuard);
  // The refused request shows its toast right after this call, but the guard's own waits for a
  // timeout and so comes last.
  unauthorized.main!();
  showToast({ type: 'danger', message: 'Unauthorized' });
  act(() => jest.advanceTimersByTime(0));
  expect(jest.mocked(showToast).mock.lastCall![0].message).toBe('Phiên đăng nhập đã hết hạn. Vui lòng đăng nhập lại.');
});

test('a link opened while nobody is signed in leads back to the sign-in', () => {
  const { rerender } = renderHook(useAuthGuard);
  act(() => useAuthStore.setState({ isInitialized: true }));
  act(() => jest.advanceTimersByTime(0));
  jest.mocked(useSegments).mockReturnValue(['(screens)'] as never);
  rerender({});
  act(() => jest.advanceTimersByTime(0));
  // The second landing comes from the check for a signed-out person outside the sign-in group.
  // With no way back, it lands there again.
  expect(landings()).toEqual(['check-staff', 'check-staff']);
});
