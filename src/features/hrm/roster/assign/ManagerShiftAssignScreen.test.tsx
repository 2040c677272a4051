/*
 * Renders the whole screen with a fixed route, granted team access and a stubbed HTTP client. One
 * render covers two cases: an employee whose record has no location, and a day that isn't in the
 * calendar.
 */
import { render, screen } from '@testing-library/react-native';
import { hrmApiClient } from '@/services/apis/httpClients';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import { wait, wrapper } from '../../../../../test/queryHooks';
import { ManagerShiftAssignScreen } from './ManagerShiftAssignScreen';

jest.mock('expo-router', () => ({
  router: { push: jest.fn(), canGoBack: () => true },
  // The date has the YYYY-MM-DD shape but February has no 31st, so a check of the pattern alone
  // would let it through.
  useLocalSearchParams: () => ({ orgUnitId: 'kitchen', employeeId: 'lan', date: '2030-02-31' }),
  useFocusEffect: () => {},
}));
jest.mock('../../useTeamAccess', () => ({ useTeamAccess: () => ({ allowed: true }) }));

test('a person without a location can’t be planned, and an impossible date in the address is ignored', async () => {
  jest.useFakeTimers();
  useAuthStore.setState({ isAuthorized: true });
  jest.spyOn(hrmApiClient, 'get').mockImplementation(async (url) => ({
    data: { data: url.endsWith('/schedulable-employees') ? [{ employeeId: 'lan', fullName: 'Lê Thị Lan' }] : [] },
  }));
  render(<ManagerShiftAssignScreen />, { wrapper });
  await wait(100);
  expect(screen.getByText(/^Lê Thị Lan chưa có địa điểm làm việc/)).toBeTruthy();
  expect(screen.getByText('Chọn ngày')).toBeTruthy();
  queryClient.clear();
  jest.useRealTimers();
});
