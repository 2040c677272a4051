/*
 * Renders the whole roster screen over a mocked HTTP client and checks two things: how many rows
 * are drawn again after a tap or a refetch, and how the screen reacts when data ages, a request
 * fails or the list of people shrinks. The `answers` table maps request paths to data, which the
 * mocked `get` wraps twice in `data`. The tests run on fake timers and use `wait` to let requests
 * and timers proceed. Query cache and stores outlive a test, so they are reset around each one.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { hrmApiClient } from '@/services/apis/httpClients';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import { useRosterDayStore } from '@/stores/useRosterDayStore';
import { addDays } from '@/utils/calendarDays';
import { wait, wrapper } from '../../../../test/queryHooks';
import { redrawsDuring } from '../../../../test/redraws';
import { shiftsKeys } from '../shifts/shiftsKeys';
import { ShiftRosterScreen } from './ShiftRosterScreen';

jest.mock('expo-router', () => ({
  router: { push: jest.fn(), canGoBack: () => true },
  // A Wednesday. Its week starts on Monday 2030-06-10, the date that the week test looks for.
  useLocalSearchParams: () => ({ date: '2030-06-12' }),
  // Treats the screen as always focused and runs the effect like an ordinary one, again whenever a
  // new callback is passed.
  useFocusEffect: (effect: () => void) => jest.requireActual('react').useEffect(effect, [effect]),
  useIsFocused: () => true,
  useNavigation: () => ({ isFocused: () => true, addListener: () => () => {} }),
}));
jest.mock('../useTeamAccess', () => ({ useTeamAccess: () => ({ allowed: true }) }));

/**
 * Ids e0 to e59: enough rows that a needless redraw of the list stands out clearly from the redraw
 * of one row.
 */
const PEOPLE = Array.from({ length: 60 }, (_, index) => `e${index}`);
const template = {
  id: 'A',
  code: 'A',
  name: 'Ca sáng',
  type: 'regular',
  jobTitleName: 'Bếp',
  locations: [{ id: 'here' }],
};

/** In the roster of a day nobody has a shift; in that of a week everybody has worked on its Tuesday. */
const rosterOf = ({ view, date }: { view: string; date: string }) => ({
  dates: [date],
  rows: PEOPLE.map((employeeId) => ({
    employeeId,
    employeeName: `Người ${employeeId}`,
    position: 'Bếp',
    locationId: 'here',
    cells:
      view === 'daily'
        ? [{ date, shift: null }]
        : [
            {
              date: addDays(date, 1),
              shift: {
                id: employeeId + date,
                state: 'completed',
                shiftTemplateId: 'A',
                locationId: 'here',
                snapshot: {},
              },
            },
          ],
  })),
});

/**
 * A path that is not listed is answered with an empty list. The parameter type `never` lets
 * functions with different parameters share the table, and the caller casts for it.
 */
const answers: Record<string, (params: never) => unknown> = {
  '/hrm-employees/v1/work-locations': () => [{ id: 'here', name: 'Velm' }],
  '/hrm-employees/v1/org-units': () => ({ items: [] }),
  '/hrm-employees/v1/me/profile': () => ({ id: 'me' }),
  '/hrm-shifts/v1/rosters': rosterOf,
  '/hrm-shifts/v1/schedulable-employees': () => PEOPLE.map((employeeId) => ({ employeeId, fullName: employeeId })),
  '/hrm-shifts/v1/shift-templates': () => [template],
};

beforeEach(() => {
  jest.useFakeTimers();
  useAuthStore.setState({ isAuthorized: true });
  useRosterDayStore.getState().reset();
  // Gives subscribers an object whose `remove` they can call when they unmount.
  jest.mocked(AppState.addEventListener).mockReturnValue({ remove: () => {} } as never);
  jest
    .spyOn(hrmApiClient, 'get')
    .mockImplementation(async (url, config) => ({ data: { data: answers[url]?.(config?.params as never) ?? [] } }));
});

afterEach(() => {
  // Without this, answers cached by one test would be served to the next.
  queryClient.clear();
  jest.useRealTimers();
});

test('picking a quick template rerenders one of sixty rows, and a refetch of unchanged data rerenders none', async () => {
  render(<ShiftRosterScreen />, { wrapper });
  await wait(100);
  await wait(100);
  const pick = screen.getByTestId('UnscheduledRow#quick-e7-A');
  const picked = await redrawsDuring(() => fireEvent.press(pick));
  expect(screen.getByText('1 người đã chọn ca')).toBeTruthy();
  // One of sixty, although the number of drafts on the screen has changed as well.
  expect(picked.UnscheduledRow).toBe(1);
  // The mock builds new row objects for each request. By default React Query keeps the old
  // references where the contents are equal, and memoised rows depend on that to skip the redraw.
  const refetched = await redrawsDuring(() => queryClient.invalidateQueries({ queryKey: shiftsKeys.root }));
  expect(hrmApiClient.get).toHaveBeenLastCalledWith(expect.stringContaining('/hrm-shifts'), expect.anything());
  // A component that was not drawn has no entry in the counts, hence undefined and not 0.
  expect(refetched.UnscheduledRow).toBeUndefined();
});

test('a refetch of unchanged data rerenders no row of the week', async () => {
  render(<ShiftRosterScreen />, { wrapper });
  await wait(100);
  fireEvent.press(screen.getByText('Tuần'));
  await wait(100);
  // e59 is the last person, so finding this cell shows that the table is complete before redraws
  // are counted.
  expect(screen.getByTestId('RosterWeekTable#e59-2030-06-10')).toBeTruthy();
  const refetched = await redrawsDuring(() => queryClient.invalidateQueries({ queryKey: shiftsKeys.root }));
  expect(refetched.WeekTableRow).toBeUndefined();
});

/**
 * Counts the requests so far for a day's roster, told apart from a week's by the `view` parameter.
 * Calls pile up, so compare with an earlier count instead of expecting a fixed number.
 */
const dayRequests = () =>
  jest
    .mocked(hrmApiClient.get)
    .mock.calls.filter(([, config]) => (config?.params as { view?: string } | undefined)?.view === 'daily').length;

test('today’s roster is refetched after five minutes; if that fails, the rows stay and are marked as outdated', async () => {
  // Makes the day in the route today. 03:00 UTC falls on 12 June in time zones from UTC−3
  // eastwards.
  jest.setSystemTime(new Date('2030-06-12T03:00:00Z'));
  render(<ShiftRosterScreen />, { wrapper });
  await wait(100);
  await wait(100);
  const before = dayRequests();
  // 200 seconds are still within the five minutes. The 110 seconds further down bring the total to
  // about 310, just past the limit of 300.
  await wait(200_000);
  expect(dayRequests()).toBe(before);
  // Set only after the first load has succeeded, so the rows on the screen come from good data and
  // have to survive the failure.
  jest.mocked(hrmApiClient.get).mockRejectedValue({ status: 500 });
  await wait(110_000);
  expect(dayRequests()).toBeGreaterThan(before);
  expect(screen.getByTestId('UnscheduledRow#quick-e7-A')).toBeTruthy();
  expect(screen.getByText('Lịch ca có thể đã cũ.')).toBeTruthy();
});

test('once only one person is left to plan, multi-select ends and that person’s buttons are back', async () => {
  render(<ShiftRosterScreen />, { wrapper });
  await wait(100);
  await wait(100);
  fireEvent.press(screen.getByText('Chọn nhiều'));
  expect(screen.queryByTestId('UnscheduledRow#quick-e7-A')).toBeNull();
  // From now on only e7 can be planned, while the roster itself still answers with all sixty rows.
  jest.mocked(hrmApiClient.get).mockImplementation(async (url, config) => {
    const data = url.endsWith('/schedulable-employees')
      ? [{ employeeId: 'e7', fullName: 'e7' }]
      : answers[url]?.(config?.params as never);
    return { data: { data: data ?? [] } };
  });
  void queryClient.invalidateQueries({ queryKey: shiftsKeys.root });
  await wait(100);
  // Nothing was tapped since multi-select began, so the mode must have ended by itself.
  expect(screen.queryByText('Xong')).toBeNull();
  expect(screen.getByTestId('UnscheduledRow#quick-e7-A')).toBeTruthy();
});
