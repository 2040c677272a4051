/*
 * Runs the shift, request and roster hooks against mocked api modules and checks which requests go
 * out, what the cache holds and when a toast appears. The tests set answers through the one
 * `mocked` object and share the query client and the auth store with the hooks, so state has to be
 * put back between them.
 */
import { act, renderHook } from '@testing-library/react-native';
import { showToast } from '@/platform/toast';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import { answer, isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import * as rostersApi from './rostersApi';
import * as requestsApi from './shiftRequestsApi';
import * as shiftsApi from './shiftsApi';
import { shiftsKeys } from './shiftsKeys';
import * as rosters from './useRostersQueries';
import * as requests from './useShiftRequestsQueries';
import { useMyShiftsQuery } from './useShiftsQueries';

// Jest lifts these calls above the imports, so the hooks get the mocked modules, too.
jest.mock('@/platform/toast');
jest.mock('./rostersApi');
jest.mock('./shiftRequestsApi');
jest.mock('./shiftsApi');
/**
 * The spread copies references to the same mock functions the hooks call. If two modules exported
 * the same name, the later one would win.
 */
const mocked = jest.mocked({ ...rostersApi, ...requestsApi, ...shiftsApi });

isolateEachTest();
// The queries wait for a session, so without this they would send nothing.
beforeEach(() => useAuthStore.setState({ isAuthorized: true }));

test('shifts aren’t fetched without a session or with only half of the date range', async () => {
  mocked.listMyShifts.mockReturnValue(answer([]));
  const { rerender } = renderHook((to: string) => useMyShiftsQuery({ from: '2024-05-01', to }), {
    wrapper,
    initialProps: '',
  });
  await wait();
  // The session has to end before the range becomes whole, or the rerender would already fetch.
  act(() => useAuthStore.setState({ isAuthorized: false }));
  rerender('2024-05-07');
  await wait();
  expect(mocked.listMyShifts).not.toHaveBeenCalled();
  act(() => useAuthStore.setState({ isAuthorized: true }));
  await wait();
  // The query was merely held back: it runs once the session returns, without another rerender.
  expect(mocked.listMyShifts).toHaveBeenCalledTimes(1);
});

// The second number counts all requests: the first one plus its retries, so 3 means two retries.
test.each([
  [403, 1],
  [500, 3],
])('an approvals inbox that fails with %i is requested %i times', async (status, times) => {
  mocked.listShiftApprovalsInbox.mockRejectedValue({ status, message: '' });
  const { result } = renderHook(() => requests.useShiftApprovalsInboxQuery(), { wrapper });
  // Leaves time for the pauses between the retries.
  await wait(60_000);
  expect(mocked.listShiftApprovalsInbox).toHaveBeenCalledTimes(times);
  expect(result.current.isError).toBe(true);
});

test('the headcount is never that of another day', async () => {
  // The answer is built from the requested date, so the result reveals which day was asked for.
  mocked.getRoster.mockImplementation(({ date }) => {
    const shifts = [{ state: 'scheduled', date, shiftTemplateId: `of ${date}` }];
    return answer({ dates: [date], rows: [{ cells: [{ date, shifts }] }] });
  });
  const { result, rerender } = renderHook((day: string) => rosters.useShiftTemplateHeadcount('here', day), {
    wrapper,
    initialProps: '',
  });
  await wait();
  expect(mocked.getRoster).not.toHaveBeenCalled();
  // A timestamp must be cut to its day: the template id below reads `of 2024-05-01`, without the
  // time.
  rerender('2024-05-01T08:00:00Z');
  await wait();
  expect(result.current).toEqual(new Map([['of 2024-05-01', 1]]));
  rerender('2024-05-02');
  // Checked before waiting: while the new day loads, the count of the first day must not show.
  expect(result.current).toBeNull();
  await wait();
  expect(result.current).toEqual(new Map([['of 2024-05-02', 1]]));
});

test('assigning a shift invalidates the cached roster, a dry run doesn’t', async () => {
  // The entry must exist beforehand, as `getQueryState` gives undefined for an unknown key.
  const key = shiftsKeys.rosterShift('1');
  queryClient.setQueryData(key, {});
  mocked.rosterAssign.mockReturnValue(answer({}));
  const { result } = renderHook(
    () => ({ preview: rosters.useRosterAssignPreviewMutation(), assign: rosters.useRosterAssignMutation() }),
    { wrapper },
  );
  // `dryRun` is false on purpose, to show that the preview sets it to true itself.
  const body: rostersApi.RosterAssignRequest = { mode: 'bulk', items: [], dryRun: false };
  await act(() => result.current.preview.mutateAsync(body));
  expect(mocked.rosterAssign).toHaveBeenLastCalledWith({ ...body, dryRun: true });
  expect(queryClient.getQueryState(key)?.isInvalidated).toBe(false);
  await act(() => result.current.assign.mutateAsync(body));
  expect(queryClient.getQueryState(key)?.isInvalidated).toBe(true);
  expect(showToast).not.toHaveBeenCalled();
});

test('a bulk decision with a failed item shows no success toast', async () => {
  const { result } = renderHook(() => requests.useBulkShiftApprovalsMutation(), { wrapper });
  const body: requestsApi.ShiftApprovalBulkBody = { action: 'approve', items: [] };
  // The failed case comes first, since a toast from the successful one would break the check that
  // none was shown.
  mocked.bulkShiftApprovals.mockReturnValueOnce(answer({ failed: 1, items: [{ id: '1', success: false }] }));
  await act(() => result.current.mutateAsync(body));
  expect(showToast).not.toHaveBeenCalled();
  mocked.bulkShiftApprovals.mockReturnValueOnce(answer({ failed: 0, items: [{ id: '1', success: true }] }));
  await act(() => result.current.mutateAsync(body));
  expect(showToast).toHaveBeenCalledWith(expect.objectContaining({ type: 'success' }));
});
