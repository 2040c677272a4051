/*
 * Checks how the screen of expected arrivals follows a list that changes on the server: new people
 * show up when it opens with an older list in the cache, and a selected person who disappears
 * drops out of the count and of the confirmation sheet. Both tests render the real screen and
 * change only what the mocked client returns.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { hrmApiClient } from '@/services/apis/httpClients';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import { answer, isolateEachTest, wait, wrapper } from '../../../../../test/queryHooks';
import { employeesKeys } from '../useEmployeesQueries';
import { ExpectedArrivalsScreen } from './ExpectedArrivalsScreen';

jest.mock('expo-router', () => ({ router: { canGoBack: () => false }, useFocusEffect: jest.fn() }));
jest.mock('@/platform/toast');
jest.mock('@/hooks/useAppState');
jest.mock('../../useTeamAccess', () => ({ useTeamAccess: () => ({ allowed: true }) }));
jest.mock('@/services/apis/httpClients', () => ({ hrmApiClient: { get: jest.fn(), post: jest.fn() } }));

const hire = (id: string) => ({ employeeId: id, employeeCode: `VZ${id}`, fullName: `Người ${id}` });
/**
 * Can be called again within a test; the next fetch then gets the new list.
 */
const serve = (...ids: string[]) => jest.mocked(hrmApiClient.get).mockImplementation(() => answer(ids.map(hire)));

isolateEachTest();
beforeEach(() => useAuthStore.setState({ isAuthorized: true }));

test('opening the screen again shows new hires announced since', async () => {
  // An empty list already in the cache is shown at once, so the empty state below proves that the
  // later name came from a fetch on mount.
  queryClient.setQueryData(employeesKeys.expectedArrivals, []);
  serve('1');
  render(<ExpectedArrivalsScreen />, { wrapper });
  expect(screen.getByText('Không có hồ sơ chờ')).toBeTruthy();
  await wait(100);
  expect(screen.getByText('Người 1')).toBeTruthy();
});

test('a selected person who disappears from the list is no longer counted', async () => {
  serve('1', '2', '3');
  render(<ExpectedArrivalsScreen />, { wrapper });
  await wait(100);
  fireEvent.press(screen.getByText('Chọn nhiều'));
  for (const id of ['3', '1', '2']) fireEvent.press(screen.getByText(`Người ${id}`));
  expect(screen.getByText('Xác nhận đến làm (3)')).toBeTruthy();
  serve('1', '3');
  // Relies on the `onboard` key covering the expected arrivals query, so that the mounted list is
  // fetched again.
  void queryClient.invalidateQueries({ queryKey: employeesKeys.onboard });
  await wait(100);
  expect(screen.getByText('2 đã chọn')).toBeTruthy();
  // Person 2 is still ticked but no longer listed, so the sheet must open with two people, not
  // three.
  fireEvent.press(screen.getByText('Xác nhận đến làm (2)'));
  expect(screen.getByText('Xác nhận 2 người')).toBeTruthy();
});
