/*
 * Runs the staff home against mocked APIs and a fake clock: what it shows before and after an
 * answer, which components redraw when a minute passes or the unread count changes, and how a
 * night shift survives midnight. `show` sets the clock, the user and the other answers, and then
 * renders. A test must set the answer of `listMyShifts` before it calls `show`, because the fetch
 * begins with the render. The query client is shared, so it is cleared after each test to keep
 * answers from leaking into the next.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { getMyRecruitmentAccess } from '@/features/recruitment/recruitmentApi';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import { answer, wait, wrapper } from '../../../../test/queryHooks';
import { redrawsDuring } from '../../../../test/redraws';
import { createScreen } from '../../../../test/screen';
import { getMyProfile } from '../employees/employeesApi';
import { getUnreadCount } from '../notifications/notificationsApi';
import { notificationsKeys } from '../notifications/notificationsKeys';
import { listMyShifts, type Shift } from '../shifts/shiftsApi';
import { StaffHomeScreen } from './StaffHomeScreen';

jest.mock('expo-router', () => ({ router: { push: jest.fn() }, useFocusEffect: jest.fn() }));
jest.mock('../employees/employeesApi');
jest.mock('../notifications/notificationsApi');
jest.mock('@/features/recruitment/recruitmentApi');
jest.mock('../shifts/shiftsApi');

beforeEach(() => {
  jest.useFakeTimers();
  // A reset also drops queued “once” answers and the call count, which the last test counts from
  // zero.
  jest.mocked(listMyShifts).mockReset();
});
afterEach(() => {
  queryClient.clear();
  jest.useRealTimers();
});

const DAY = '2026-03-10';
const shift = (id: string, start: string, end: string, more: Partial<Shift> = {}): Shift => ({
  id,
  date: DAY,
  state: 'scheduled',
  locationId: 'p',
  shiftTemplateId: 't',
  snapshot: {
    name: id,
    type: 'regular',
    timeMarkers: { earliest: start, start, latest: end, end, lateThreshold: 15 },
  },
  ...more,
});
const NONE = 'Hôm nay bạn không có ca làm việc';
const shifts = jest.mocked(listMyShifts);

async function show(time: string) {
  // The +07:00 offset makes `time` Vietnam time, whatever zone the tests run in.
  jest.setSystemTime(Date.parse(`${DAY}T${time}+07:00`));
  useAuthStore.setState({ isAuthorized: true, user: { id: 1, full_name: 'Thảo' } as never });
  jest.mocked(getMyProfile).mockReturnValue(answer({ fullName: 'Thảo' }));
  jest.mocked(getMyRecruitmentAccess).mockReturnValue(answer({ codes: [] }));
  jest.mocked(getUnreadCount).mockReturnValue(answer({ count: 0 }));
  const { Screen, ...turns } = createScreen();
  render(
    <Screen>
      <StaffHomeScreen />
    </Screen>,
    { wrapper },
  );
  await wait(100);
  return turns;
}

test('“no shift today” shows only after a successful fetch; a failed one can be tried again', async () => {
  let fail: (error: Error) => void;
  // Rejected by hand later, so that the test can look at the screen while the fetch is still
  // pending.
  shifts.mockReturnValueOnce(new Promise((_, reject) => (fail = reject)));
  await show('08:00');
  expect(screen.queryByText(NONE)).toBeNull();
  await act(async () => fail(new Error()));
  await wait();
  expect(screen.queryByText(NONE)).toBeNull();
  shifts.mockReturnValue(answer([]));
  fireEvent.press(screen.getByText('Thử lại'));
  await wait();
  expect(screen.getByText(NONE)).toBeTruthy();
});

/**
 * Runs `work` and returns the names of the home's own components that redrew meanwhile.
 * `AttendanceHero` is matched as a whole name, so its skeleton doesn't count.
 */
async function redrawn(work: () => unknown): Promise<string[]> {
  const names = Object.keys(await redrawsDuring(work));
  return names.filter((name) => /Screen|Home|Greeting|MyDay|Section|Card|Actions|Bell|^AttendanceHero$/.test(name));
}

test('a passing minute rerenders only the attendance card, a new unread count only the bell', async () => {
  shifts.mockReturnValue(answer([shift('Sáng', '07:00', '08:02'), shift('Chiều', '14:00', '22:00')]));
  await show('08:00:30');
  const minute = () => redrawn(() => jest.advanceTimersByTimeAsync(60_000));
  expect(await minute()).toEqual(['AttendanceHero']);
  // At 08:01 the shift has run for 61 minutes; less the 15 of `lateThreshold` that makes 46.
  expect(screen.getByText(/^Trễ ~46 phút/)).toBeTruthy();
  await minute();
  // The third minute ends at 08:03:30, past the morning shift's end at 08:02, so the afternoon
  // shift has taken its place.
  expect(await minute()).toEqual(expect.arrayContaining(['TodayShiftCard']));
  expect(screen.getByText('Mở chấm công lúc 14:00')).toBeTruthy();

  jest.mocked(getUnreadCount).mockReturnValue(answer({ count: 2 }));
  const push = () => {
    void queryClient.invalidateQueries({ queryKey: notificationsKeys.root });
    return jest.advanceTimersByTimeAsync(10);
  };
  expect(await redrawn(push)).toEqual(['NotificationBell']);
  expect(screen.getByTestId('HomeHeader#unread')).toBeTruthy();
});

test('a night shift can still be checked out of after midnight if the new day’s shifts can’t be fetched', async () => {
  const night = shift('Đêm', '22:00', '06:00', { state: 'in_progress', actualCheckIn: `${DAY}T21:58:00+07:00` });
  // The first fetch succeeds and the one after midnight fails, so the shift on the screen can only
  // come from the first.
  shifts.mockReturnValueOnce(answer([night])).mockRejectedValueOnce(new Error());
  const { leave, comeBack } = await show('23:59:30');
  expect(shifts).toHaveBeenCalledTimes(1);
  await wait(60_000);
  // The range starts a day back, because a night shift keeps the date on which it began.
  expect(shifts).toHaveBeenLastCalledWith({ from: DAY, to: '2026-03-11' });
  expect(shifts).toHaveBeenCalledTimes(2);
  expect(screen.getByText('Chấm công ra')).toBeTruthy();
  expect(screen.getByText('Th4, 11/03/2026')).toBeTruthy();

  // Coming back to the home fetches again, but only once while that request is in progress.
  shifts.mockReturnValue(new Promise(() => {}));
  // The promise never settles, so the second return finds the first one's request still in
  // progress: three calls in all, not four.
  for (const turn of [leave, comeBack, leave, comeBack]) turn();
  await wait();
  expect(shifts).toHaveBeenCalledTimes(3);
  expect(screen.getByText('Chấm công ra')).toBeTruthy();
});
