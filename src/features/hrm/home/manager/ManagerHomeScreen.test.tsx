/*
 * Renders the manager home with the real stores, query client and hooks, replacing only the API
 * modules and the router. Each test sets what the APIs answer, then fixes the clock and the
 * permissions through `show`, and reads the screen. The clock matters because the shift card
 * depends on the current time.
 */
import { act, render, screen } from '@testing-library/react-native';
import { ScrollView } from 'react-native';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import { HRM_PERMISSIONS } from '@/utils/permissions';
import { answer, wait, wrapper } from '../../../../../test/queryHooks';
import { listInbox } from '../../approvals/approvalsApi';
import { listViolations } from '../../compliance/complianceApi';
import { getMyProfile, getMyTeamSummary } from '../../employees/employeesApi';
import { getUnreadCount } from '../../notifications/notificationsApi';
import { getTeamAlerts, getTeamDashboard } from '../../reports/reportsApi';
import { listMyShifts, type Shift } from '../../shifts/shiftsApi';
import { ManagerHomeScreen } from './ManagerHomeScreen';

// Focus callbacks never run in these tests, because `useFocusEffect` is an empty mock.
jest.mock('expo-router', () => ({ router: { push: jest.fn() }, useFocusEffect: jest.fn() }));
jest.mock('../../approvals/approvalsApi');
jest.mock('../../compliance/complianceApi');
jest.mock('../../employees/employeesApi');
jest.mock('../../notifications/notificationsApi');
jest.mock('../../reports/reportsApi');
jest.mock('../../shifts/shiftsApi');

const { MANAGER_TEAM_ATTENDANCE, ATTENDANCE_CHECKIN, APPROVAL_INBOX } = HRM_PERMISSIONS;
/**
 * Every API function that the tests must give an answer to. The cast brings their different
 * signatures to one type, so that a single loop can set them all.
 */
const ours = [
  listInbox,
  listViolations,
  getMyProfile,
  getMyTeamSummary,
  getUnreadCount,
  getTeamAlerts,
  getTeamDashboard,
  listMyShifts,
].map((each) => jest.mocked(each as (...args: never[]) => Promise<never>));

// The reset also removes return values, so each test has to set its answers before calling `show`.
beforeEach(() => {
  jest.useFakeTimers();
  ours.forEach((each) => each.mockReset());
});
// The query client is shared by the whole module; without clearing it, the next test would find
// the answers of this one in the cache.
afterEach(() => {
  queryClient.clear();
  jest.useRealTimers();
});

/**
 * The check-in window opens at the start and the latest check-in is the end. `more` is spread last
 * and can replace any field, such as the state.
 */
const shift = (name: string, date: string, start: string, end: string, more: Partial<Shift> = {}): Shift => ({
  id: name,
  date,
  state: 'scheduled',
  locationId: 'p',
  shiftTemplateId: 't',
  snapshot: { name, type: 'regular', timeMarkers: { earliest: start, start, latest: end, end } },
  ...more,
});

/**
 * The clock and the store must be set before rendering, since the first render already reads them.
 * Team access is always granted; further permissions are up to the test.
 */
async function show(time: string, ...permissions: string[]) {
  jest.setSystemTime(Date.parse(time));
  useAuthStore.setState({ isAuthorized: true, permissions: [MANAGER_TEAM_ATTENDANCE, ...permissions] });
  render(<ManagerHomeScreen />, { wrapper });
  await wait(100);
}

// At ten past midnight the night shift of the 10th is still open, while the shift dated the 11th
// starts only at 17:00.
test('after midnight the card shows the night shift that is still running, not today’s next one', async () => {
  ours.forEach((each) => each.mockReturnValue(answer([]) as never));
  const night = { state: 'in_progress', actualCheckIn: '2026-03-10T21:58:00+07:00' } as const;
  jest
    .mocked(listMyShifts)
    .mockReturnValue(
      answer([shift('Đêm', '2026-03-10', '22:00', '06:00', night), shift('Tối', '2026-03-11', '17:00', '21:00')]),
    );
  await show('2026-03-11T00:10:00+07:00', ATTENDANCE_CHECKIN);
  // Yesterday has to be in the range or the night shift would never arrive. In UTC it is still
  // 17:10 on the 10th, so counting days in UTC would ask for the 9th to the 10th.
  expect(listMyShifts).toHaveBeenCalledWith({ from: '2026-03-10', to: '2026-03-11' });
  expect(screen.getByText('Đêm · 22:00 – 06:00')).toBeTruthy();
  expect(screen.getByText('Chấm công ra')).toBeTruthy();
});

// The clock stands at 17:00, exactly when the evening shift starts. The cancelled shift is passed
// over, the finished morning one fills the card, and the check-in button belongs to the evening.
test('the card shows today’s first uncancelled shift, but its buttons are for the one to check in to now', async () => {
  ours.forEach((each) => each.mockReturnValue(answer([]) as never));
  const cancelled = shift('Sớm', '2026-03-10', '05:00', '09:00', { state: 'cancelled' });
  const morning = shift('Sáng', '2026-03-10', '07:00', '11:00', { state: 'completed' });
  const evening = shift('Tối', '2026-03-10', '17:00', '21:00');
  jest.mocked(listMyShifts).mockReturnValue(answer([cancelled, morning, evening]));
  await show('2026-03-10T17:00:00+07:00', ATTENDANCE_CHECKIN);
  expect(screen.getByText('Sáng · 07:00 – 11:00')).toBeTruthy();
  expect(screen.getByText('Đã xong')).toBeTruthy();
  expect(screen.getByText('Chấm công vào')).toBeTruthy();
});

test('without a network the home claims nothing, and pulling to refresh skips what the person may not read', async () => {
  ours.forEach((each) => each.mockRejectedValue(new Error()));
  await show('2026-03-10T17:00:00+07:00');
  expect(screen.getByText('Chưa tải được số liệu đội — chạm để thử lại')).toBeTruthy();
  // A failed fetch must not read as "no shift" or "no alerts".
  expect(screen.queryByText(/không có ca|Không có cảnh báo/)).toBeNull();
  // Calls the handler directly, as the test has no pull gesture. Finding the scroll view also
  // shows that the skeleton has given way despite the failure.
  await act(async () => screen.UNSAFE_getByType(ScrollView).props.refreshControl.props.onRefresh());
  await wait();
  // Once on opening and once for the pull.
  expect(getTeamAlerts).toHaveBeenCalledTimes(2);
  expect(listInbox).not.toHaveBeenCalled();
  expect(screen.queryByText('Hộp duyệt đơn')).toBeNull();

  // Granting the right while the screen is open must start the inbox query without a new render by
  // the test.
  await act(async () => useAuthStore.setState({ permissions: [MANAGER_TEAM_ATTENDANCE, APPROVAL_INBOX] }));
  expect(listInbox).toHaveBeenCalledTimes(1);
});
