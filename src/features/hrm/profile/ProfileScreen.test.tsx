/*
 * Renders the whole profile screen against a mocked HTTP client, to check that trouble with the
 * change log stays apart from the state of the profile itself.
 */
import { render, screen } from '@testing-library/react-native';
import { hrmApiClient } from '@/services/apis/httpClients';
import { useAuthStore } from '@/stores/useAuthStore';
import { HRM_PERMISSIONS } from '@/utils/permissions';
import { answer, isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import { ProfileScreen } from './ProfileScreen';

jest.mock('expo-router', () => ({ router: { canGoBack: () => false, push: jest.fn() }, useFocusEffect: jest.fn() }));
jest.mock('@/platform/toast');
jest.mock('@/hooks/useAppState');
jest.mock('@/services/apis/httpClients', () => ({ hrmApiClient: { get: jest.fn() } }));

isolateEachTest();

// Both failures leave the profile on screen. Only the 500 brings up the retry row; a 403 stays
// silent.
test.each([
  ['fails', 500, true],
  ['is refused', 403, false],
])('a change log that %s doesn’t mark the profile as outdated', async (_, status, isTold) => {
  useAuthStore.setState({ isAuthorized: true, permissions: [HRM_PERMISSIONS.PROFILE_VIEW] });
  // The path decides the answer: the log request is rejected with the status of the case, and
  // other reads get the record.
  jest
    .mocked(hrmApiClient.get)
    .mockImplementation((path) =>
      path.endsWith('/audit-log') ? Promise.reject({ status }) : answer({ id: 'me', fullName: 'Thảo' }),
    );
  render(<ProfileScreen />, { wrapper });
  await wait(10_000);
  // The name can be on screen more than once, in the hero and in a panel, so a query for a single
  // match could throw.
  expect(screen.getAllByText('Thảo')).not.toHaveLength(0);
  expect(screen.queryByText('Hồ sơ có thể đã cũ.')).toBeNull();
  expect(!!screen.queryByText('Chưa cập nhật được lịch sử thay đổi.')).toBe(isTold);
});
