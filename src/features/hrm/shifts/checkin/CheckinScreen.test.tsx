/*
 * Renders the whole check-in screen with the service, router, camera and position mocked. One test
 * checks that the passing of time updates the texts but leaves the camera alone, the other that a
 * failed fetch isn't mistaken for a day without shifts. Permissions are granted throughout, so the
 * cases differ only in the shifts, the time and the `qr` parameter.
 */
import { render, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import { answer, wait, wrapper } from '../../../../../test/queryHooks';
import { redrawsDuring } from '../../../../../test/redraws';
import * as employeesApi from '../../employees/employeesApi';
import * as shiftsApi from '../shiftsApi';
import { CheckinScreen } from './CheckinScreen';

jest.mock('../shiftsApi');
jest.mock('../../employees/employeesApi');
/**
 * Jest lets a hoisted mock factory refer to outer variables only if their names start with `mock`.
 * The tests change this one object, and the router mock hands it out at each render.
 */
const mockParams = { qr: '' };
jest.mock('expo-router', () => {
  const { useEffect } = jest.requireActual<typeof import('react')>('react');
  return {
    router: {},
    Stack: { Screen: () => null },
    useLocalSearchParams: () => mockParams,
    // Treats the screen as focused from mounting on, by running the effect as an ordinary one.
    useFocusEffect: (effect: () => void) => useEffect(effect, [effect]),
  };
});
const mockGranted = async () => ({ granted: true, canAskAgain: true });
jest.mock('expo-camera', () => ({
  // The arrow functions put off reading `mockGranted` until a call: the factory may run before
  // that constant is initialized.
  CameraView: () => null,
  Camera: { getCameraPermissionsAsync: () => mockGranted(), requestCameraPermissionsAsync: () => mockGranted() },
}));
jest.mock('expo-location', () => ({ getForegroundPermissionsAsync: () => mockGranted() }));

beforeEach(() => {
  // The clock starts 40 seconds before 16:30, when the shift's window opens, so the minute
  // advanced below crosses that moment.
  jest.useFakeTimers({ now: new Date('2026-03-10T16:29:20+07:00') });
  // Keeps the app's state from changing during a test; `remove` is there for the cleanup of
  // effects.
  jest.spyOn(AppState, 'addEventListener').mockReturnValue({ remove: () => {} } as never);
  useAuthStore.setState({ isAuthorized: true, permissions: ['staff.hrm.attendance.checkin'] });
  jest.mocked(employeesApi.listWorkLocations).mockReturnValue(answer([]));
});
afterEach(() => {
  // The query client is shared by the module, so shifts cached by one test must not reach the
  // next.
  queryClient.clear();
  jest.useRealTimers();
});

test('a tick of the clock doesn’t rerender the camera', async () => {
  const timeMarkers = { earliest: '16:30', start: '17:00', latest: '22:30', end: '22:00' };
  const shift = { id: '1', date: '2026-03-10', state: 'scheduled', snapshot: { name: 'Ca tối', timeMarkers } };
  jest.mocked(shiftsApi.listMyShifts).mockReturnValue(answer([shift]));
  render(<CheckinScreen />, { wrapper });
  await wait();
  expect(screen.getByText('Chưa tới khung chấm công — mở lúc 16:30')).toBeTruthy();

  const redraws = await redrawsDuring(() => jest.advanceTimersByTimeAsync(60_000));
  expect(screen.getByText('Đưa mã QR tại cửa hàng vào khung để chấm công')).toBeTruthy();
  // Shows that the tick did reach the screen. Without this, the missing redraw of the camera would
  // prove nothing.
  expect(redraws.ScanArea).toBeGreaterThan(0);
  expect(redraws).not.toHaveProperty('QrCamera');
});

test.each([
  ['before a code is read', ''],
  ['once a code is read', 'VELM-CHAM-CONG:NH01'],
])('%s, the screen says “no shift” only if the shifts could be fetched', async (_, qr) => {
  // Must be set before rendering, and in each case, since the object outlives the test.
  mockParams.qr = qr;
  const none = /^Hôm nay bạn chưa có ca/;
  jest.mocked(shiftsApi.listMyShifts).mockReturnValue(answer([]));
  const { unmount } = render(<CheckinScreen />, { wrapper });
  await wait();
  expect(screen.getByText(none)).toBeTruthy();
  unmount();
  // The same screen again, now with a failed fetch: it must name the failure and not claim that
  // there is no shift.
  jest.mocked(shiftsApi.listMyShifts).mockRejectedValue({ message: 'Mất mạng' });
  render(<CheckinScreen />, { wrapper });
  await wait();
  expect(screen.queryByText(none)).toBeNull();
  expect(screen.getByText(/^Không tải được ca làm việc/)).toBeTruthy();
});
