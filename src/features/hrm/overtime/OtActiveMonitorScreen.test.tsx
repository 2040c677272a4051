/*
 * Runs the overtime monitor screen against mocked requests and a fake clock, and counts how often
 * each component redraws as seconds pass. Two people are running, and the clock starts two seconds
 * before the first of them has worked four hours. The first step must redraw nothing of the app's
 * own except what shows elapsed time. The second step crosses the limit, so the chip and the
 * totals must change as well. The steps build on each other, so their order matters.
 */
import { render, screen } from '@testing-library/react-native';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import { answer, wait, wrapper } from '../../../../test/queryHooks';
import { redrawsDuring } from '../../../../test/redraws';
import { getMyProfile } from '../employees/employeesApi';
import { OtActiveMonitorScreen } from './OtActiveMonitorScreen';
import { listOtQuotas, listOvertimeRequests } from './overtimeApi';

jest.mock('expo-router', () => ({ router: { canGoBack: () => false }, useFocusEffect: jest.fn() }));
jest.mock('../useTeamAccess', () => ({ useTeamAccess: () => ({ allowed: true }) }));
jest.mock('../employees/employeesApi');
jest.mock('./overtimeApi');

// The clock is fixed before render. From 16:00:00 to 19:59:58 is 03:59:58, the first text expected
// below.
beforeEach(() => jest.useFakeTimers({ now: Date.parse('2026-05-02T19:59:58+07:00') }));
afterEach(() => {
  queryClient.clear();
  jest.useRealTimers();
});

test('each second rerenders only the clocks and progress bars, and the totals when they change', async () => {
  useAuthStore.setState({ isAuthorized: true });
  // The index picks the start hour: id 0 gives 16:00 and id 1 gives 18:00, so only Khang reaches
  // four hours during the test.
  const running = ['Khang', 'Trang'].map((employeeName, id) => ({
    id: String(id),
    employeeId: String(id),
    employeeName,
    type: 'after_shift',
    actualStart: `2026-05-02T1${id ? 8 : 6}:00:00+07:00`,
  }));
  jest.mocked(listOvertimeRequests).mockReturnValue(answer(running));
  // With no quotas sent, the day limit comes from the fallback, which the texts below show to be
  // 4h.
  jest.mocked(listOtQuotas).mockReturnValue(answer([]));
  jest.mocked(getMyProfile).mockReturnValue(answer({ primaryAppointment: { orgUnit: { id: 'u' } } }));
  render(<OtActiveMonitorScreen />, { wrapper });
  await wait(100);
  expect(screen.getByText('03:59:58')).toBeTruthy();

  // Keeps only names with the app's own prefixes, so redraws inside library components don't
  // affect the counts.
  const ours = (drawn: Record<string, number>) =>
    Object.fromEntries(
      Object.entries(drawn).filter(([name]) => /^(Ot|Hrm|Session|Phase|Running|Day|Force|Total|Time)/.test(name)),
    );
  const second = () => redrawsDuring(() => jest.advanceTimersByTimeAsync(1000));
  // An exact match: a redraw of the screen, a card or Totals would add a key and fail here.
  expect(ours(await second())).toEqual({ RunningClock: 2, DayProgress: 2, HrmProgressBar: 2 });
  expect(screen.getByText('03:59:59')).toBeTruthy();
  expect(screen.queryByText('Vượt 4h')).toBeNull();
  // The limit is reached.
  expect(ours(await second())).toMatchObject({ PhaseChip: 1, Totals: 1 });
  expect(screen.getByText('Vượt 4h')).toBeTruthy();
  expect(screen.getByText('1 nhân viên đã vượt giới hạn giờ tăng ca trong ngày')).toBeTruthy();
});
