/*
 * Runs the hooks of this folder and the team-access hook against a mocked API module, so that what
 * they make of an answer is checked without a network. A test sets the mocked answer, renders a
 * hook inside the shared wrapper, waits, and then looks at the result, the calls and the stores.
 * The signed-in user and the remembered team access are state shared by the tests, so both are set
 * again before each one.
 */
import { renderHook } from '@testing-library/react-native';
import { useAuthStore } from '@/stores/useAuthStore';
import { useHrmTeamAccessMemory } from '@/stores/useHrmTeamAccessMemory';
import { answer, isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import { useTeamAccess } from '../useTeamAccess';
import * as api from './employeesApi';
import * as hooks from './useEmployeesQueries';

jest.mock('@/platform/toast');
jest.mock('./employeesApi');
const mocked = jest.mocked(api);

/**
 * setState merges into the store, so a test can later replace the permissions alone and still be
 * signed in as user 4.
 */
const signIn = (id: number) =>
  useAuthStore.setState({ isAuthorized: true, user: { id } as never, permissions: ['staff.hrm.team'] });
const day = 86_400_000;

isolateEachTest();
beforeEach(() => {
  useHrmTeamAccessMemory.setState({ byUser: {} });
  signIn(4);
});

// A refusal such as 403 is final and is asked for once. A 503, or an error without a status, gets
// the single retry, which makes two calls.
test.each([
  [403, 1],
  [503, 2],
  [undefined, 2],
])(
  'a team summary that fails with %p is fetched %i times; then the answer remembered for a week decides',
  async (status, times) => {
    // Six days old, so still within the week.
    useHrmTeamAccessMemory.setState({ byUser: { 4: { hasTeam: true, savedAt: Date.now() - 6 * day } } });
    mocked.getMyTeamSummary.mockRejectedValue({ status, message: '' });
    const { result } = renderHook(useTeamAccess, { wrapper });
    expect(result.current).toMatchObject({ allowed: true, isResolving: true });
    await wait(60_000);
    expect(mocked.getMyTeamSummary).toHaveBeenCalledTimes(times);
    expect(result.current).toMatchObject({ allowed: true, source: 'remembered', isResolving: false });
  },
);

test('the fetched team summary decides who may open team screens, and is remembered', async () => {
  // hasTeam is false here, yet the two line views are enough to open team screens. What is
  // remembered is that verdict, which is why the store ends up with hasTeam true.
  mocked.getMyTeamSummary.mockReturnValue(answer({ hasTeam: false, lineViewCount: 2 }));
  const { result } = renderHook(useTeamAccess, { wrapper });
  expect(result.current).toMatchObject({ allowed: false, source: 'pending', isResolving: true });
  await wait();
  expect(result.current).toMatchObject({ allowed: true, source: 'summary' });
  expect([result.current.canAccess('staff.hrm.team'), result.current.canAccess('staff.hrm.leave.request')]).toEqual([
    true,
    false,
  ]);
  expect(useHrmTeamAccessMemory.getState().byUser).toMatchObject({ 4: { hasTeam: true } });
});

test('a team summary that arrives after somebody else has signed in is not remembered', async () => {
  // Keeps hold of the resolve function, so that the test can change the user between request and
  // answer.
  let arrive = (_: unknown) => {};
  mocked.getMyTeamSummary.mockReturnValue(new Promise((resolve) => (arrive = resolve)) as never);
  renderHook(() => hooks.useMyTeamSummaryQuery(), { wrapper });
  await wait();
  // The request of user 4 is still open. Its answer must end up neither under 4 nor under 1.
  signIn(1);
  arrive({ data: { data: { hasTeam: true } } });
  await wait();
  expect(useHrmTeamAccessMemory.getState().byUser).toEqual({});
});

test('without a team permission the team summary is not fetched', async () => {
  useAuthStore.setState({ permissions: ['staff.hrm.leave.request'] });
  const { result } = renderHook(useTeamAccess, { wrapper });
  await wait();
  expect(mocked.getMyTeamSummary).not.toHaveBeenCalled();
  expect(result.current).toMatchObject({ allowed: false, source: 'none', isResolving: false });
});

test('a colleague search for spaces alone sends no request', async () => {
  mocked.listEmployees.mockReturnValue(answer([{ id: '1' }]));
  const { result, rerender } = renderHook(hooks.useColleagueSearchQuery, { wrapper, initialProps: '  ' });
  await wait();
  expect(mocked.listEmployees).not.toHaveBeenCalled();
  // The spaces around the word are cut off before the request, while those inside a text would
  // stay.
  rerender(' thảo ');
  await wait();
  expect(mocked.listEmployees).toHaveBeenCalledWith({ q: 'thảo', limit: 30 });
  expect(result.current.data).toEqual([{ id: '1' }]);
});

test('the appointment of another day is not shown while the new one loads', async () => {
  // The answer carries the requested date as the unit's name, so the name shows which day's data
  // is on screen.
  mocked.getAppointmentAtDate.mockImplementation((_, date) => answer({ orgUnit: { name: date } }));
  const { result, rerender } = renderHook((date: string) => hooks.useAppointmentAtDateQuery('1', date), {
    wrapper,
    initialProps: '2025-01-01',
  });
  await wait();
  expect(result.current.data?.orgUnit?.name).toBe('2025-01-01');
  rerender('2025-02-01');
  // Checked without waiting: the old day has to be gone in the very render that changes the date.
  expect(result.current.data).toBeUndefined();
  await wait();
  expect(result.current.data?.orgUnit?.name).toBe('2025-02-01');
});

test('missing org units are an empty list and a missing employee is null, not an error', async () => {
  // An answer without items stands for no units, and an answer without data for no employee. React
  // Query doesn't accept undefined as data, so both need a value of their own.
  mocked.listOrgUnits.mockReturnValue(answer({}));
  mocked.getEmployeeDetail.mockReturnValue(answer(undefined));
  const { result } = renderHook(() => [hooks.useOrgUnitsQuery(), hooks.useEmployeeDetailQuery('1')], { wrapper });
  await wait();
  expect(result.current.map(({ data }) => data)).toEqual([[], null]);
});
