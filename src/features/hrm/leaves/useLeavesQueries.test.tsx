/*
 * Runs the leave hooks against a mocked API module and a real query cache, and checks which
 * requests go out and what the cache then holds. Each test scripts the API's answers, renders a
 * hook in the shared wrapper, waits for it to settle and compares the calls. Paging, invalidation
 * after a write and refetching on opening are covered. The cache lives in the imported
 * queryClient, so a test can seed and inspect the same entries that the hooks use.
 */
import { act, renderHook } from '@testing-library/react-native';
import { showToast } from '@/platform/toast';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import { answer, isolateEachTest, records, wait, wrapper } from '../../../../test/queryHooks';
import * as api from './leavesApi';
import * as hooks from './useLeavesQueries';

jest.mock('@/platform/toast');
jest.mock('./leavesApi');
/**
 * Adds only types: this is the same module object that jest.mock replaced, so answers set here
 * reach the hooks.
 */
const mocked = jest.mocked(api);

isolateEachTest();
beforeEach(() => useAuthStore.setState({ isAuthorized: true }));

// Each case gives page sizes, the total reported and the offsets expected. The next offset is the
// number of records received, not a multiple of the limit: after 60 of 110 the second request
// starts at 60.
test.each([
  ['continues after a full page if the service gives no total', [100, 7], undefined, [0, 100]],
  ['continues after a short page if the total isn’t reached', [60, 50], 110, [0, 60]],
  ['stops at an empty page', [100, 0], 300, [0, 100]],
])('fetching leave types %s', async (_, sizes, total, offsets) => {
  sizes.forEach((size) => mocked.listLeaveTypes.mockReturnValueOnce(answer(records(size), total)));
  const { result } = renderHook(hooks.useLeaveTypesQuery, { wrapper });
  await wait();
  expect(result.current.data).toHaveLength(sizes[0]! + sizes[1]!);
  // Comparing the whole call list also proves that no further page was requested.
  expect(mocked.listLeaveTypes.mock.calls).toEqual(
    offsets.map((offset) => [{ state: ['active'], offset, limit: 100 }]),
  );
});

test('fetching all leave types stops when the service sends the same page again', async () => {
  const page = records(100);
  // Ignores the offset, so 300 could never be reached with new records. The second answer must end
  // the loop and must not be added to the result.
  mocked.listLeaveTypes.mockImplementation(() => answer(page, 300));
  const { result } = renderHook(hooks.useLeaveTypesQuery, { wrapper });
  await wait();
  expect(result.current.data).toEqual(page);
  expect(mocked.listLeaveTypes).toHaveBeenCalledTimes(2);
});

test('submitting a leave invalidates all leave data, even if it fails; the form shows the error', async () => {
  // Gives undefined if there is no such entry, so the entry must be seeded before each submission.
  const stale = () => queryClient.getQueryState(hooks.leavesKeys.balances('1'))?.isInvalidated;
  const { result } = renderHook(hooks.useSubmitLeaveMutation, { wrapper });
  const submit = () => act(() => result.current.mutateAsync({} as never).catch(() => {}));
  queryClient.setQueryData(hooks.leavesKeys.balances('1'), []);
  mocked.submitLeaveRequest.mockRejectedValueOnce({ code: 'LEAVE_OT_CONFLICT', message: 'Trùng' });
  await submit();
  expect(showToast).not.toHaveBeenCalled();
  expect(stale()).toBe(true);
  // Writing data clears the invalidated flag; without this the last check would pass because of
  // the failed submission.
  queryClient.setQueryData(hooks.leavesKeys.balances('1'), []);
  mocked.submitLeaveRequest.mockReturnValue(answer({}));
  await submit();
  expect(showToast).toHaveBeenCalledWith(expect.objectContaining({ type: 'success' }));
  expect(stale()).toBe(true);
});

test('a query that refetches on mount fetches once per opening, even if the employee id arrives later', async () => {
  mocked.listMyLeaveRequests.mockImplementation(() => answer([{ id: '1' }]));
  const open = async (late: boolean) => {
    const screen = renderHook(
      (id: string | undefined) => hooks.useMyLeaveRequestsInfiniteQuery(id, {}, 20, { refetchOnMount: 'always' }),
      { wrapper, initialProps: late ? undefined : 'me' },
    );
    screen.rerender('me');
    // Read before waiting, so it shows what the cache alone offers: nothing on the first opening,
    // one page on later ones.
    const known = screen.result.current.data?.pages.length;
    await wait();
    screen.unmount();
    return known;
  };
  expect([await open(false), await open(false), await open(true)]).toEqual([undefined, 1, 1]);
  expect(mocked.listMyLeaveRequests).toHaveBeenCalledTimes(3);
});

test('photo links, which soon expire, are fetched again by every screen that opens', async () => {
  mocked.getLeaveEvidenceUrls.mockImplementation(() => answer([]));
  for (let visit = 0; visit < 2; visit++) {
    const { unmount } = renderHook(() => hooks.useLeaveEvidenceQuery('7'), { wrapper });
    await wait();
    unmount();
  }
  expect(mocked.getLeaveEvidenceUrls.mock.calls).toEqual([['7'], ['7']]);
});
