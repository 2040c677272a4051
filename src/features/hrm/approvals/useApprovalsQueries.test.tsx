/*
 * Checks the approvals hooks against a mocked API, with the real query client and user store. The
 * tests follow three things: when the badge count is polled and when polling ends, how pages are
 * collected, and which cached data a mutation marks as outdated. Time moves only through wait, so
 * a minute of polling is one call.
 */
import { act, renderHook } from '@testing-library/react-native';
import { showToast } from '@/platform/toast';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import { answer, isolateEachTest, records, wait, wrapper } from '../../../../test/queryHooks';
import * as api from './approvalsApi';
import * as hooks from './useApprovalsQueries';

jest.mock('@/platform/toast');
jest.mock('./approvalsApi');
const mocked = jest.mocked(api);

isolateEachTest();
// A person with the right to the inbox is the starting point; the test about permissions takes
// that right away itself.
beforeEach(() => useAuthStore.setState({ isAuthorized: true, permissions: ['manager.hrm.approval.inbox'] }));

// In the last row the service sends no total, so the badge falls back to the length of the page,
// which holds one item.
test.each([
  [45, 45],
  [0, 0],
  [undefined, 1],
])('with the total %p the badge says %i, and asks again each minute', async (total, count) => {
  mocked.listInbox.mockImplementation(() => answer([{}], total));
  const { result } = renderHook(() => hooks.useInboxBadgeCountQuery(), { wrapper });
  await wait();
  expect(result.current.data).toBe(count);
  expect(mocked.listInbox).toHaveBeenCalledWith({ offset: 0, limit: 1 });
  await wait(60_000);
  expect(mocked.listInbox).toHaveBeenCalledTimes(2);
});

test('the badge count is not fetched again after the service has refused it', async () => {
  mocked.listInbox.mockRejectedValue({ status: 403 });
  renderHook(() => hooks.useInboxBadgeCountQuery(), { wrapper });
  await wait();
  // Three minutes would have room for three more polls, so a single call means that polling has
  // stopped.
  await wait(180_000);
  expect(mocked.listInbox).toHaveBeenCalledTimes(1);
});

test('a refusal after a successful fetch doesn’t stop the badge count', async () => {
  // The answers come in order: a count of 3, one refusal, then 4 for each later call.
  mocked.listInbox.mockReturnValueOnce(answer([{}], 3)).mockRejectedValueOnce({ status: 403 });
  mocked.listInbox.mockImplementation(() => answer([{}], 4));
  const { result } = renderHook(() => hooks.useInboxBadgeCountQuery(), { wrapper });
  await wait();
  await wait(60_000);
  // The refusal empties the badge, but polling goes on, so the next minute brings the 4.
  expect(result.current.data).toBeUndefined();
  await wait(60_000);
  expect(result.current.data).toBe(4);
});

test('the inbox is fetched page by page until the total is reached', async () => {
  // The pages at offsets 0 and 20 hold 20 items and the one at 40 holds 5, which makes 45 and ends
  // the paging.
  mocked.listInbox.mockImplementation(({ offset }: { offset?: number } = {}) =>
    answer(Array(offset === 40 ? 5 : 20).fill({}), 45),
  );
  const { result } = renderHook(() => hooks.useInboxInfiniteQuery(), { wrapper });
  await wait();
  while (result.current.hasNextPage) await act(() => result.current.fetchNextPage());
  expect(mocked.listInbox.mock.calls).toEqual([0, 20, 40].map((offset) => [{ offset, limit: 20 }]));
});

test('all pages of the inbox are fetched, but only for people who may approve', async () => {
  const waiting = records(130);
  // Slices by the offset and limit it receives, so the test doesn't depend on the page size the
  // hook picks.
  mocked.listInbox.mockImplementation(({ offset = 0, limit = 20 } = {}) =>
    answer(waiting.slice(Number(offset), Number(offset) + Number(limit)), waiting.length),
  );
  useAuthStore.setState({ permissions: ['staff.hrm.team'] });
  const { result } = renderHook(() => hooks.useInboxQuery(), { wrapper });
  await wait();
  expect(mocked.listInbox).not.toHaveBeenCalled();
  // The right is granted while the hook stays mounted, which must be enough to start the fetch.
  act(() => useAuthStore.setState({ permissions: ['manager.hrm.approval.inbox'] }));
  await wait();
  expect(result.current.data).toHaveLength(130);
});

test.each([
  [true, 1],
  [false, 0],
])('a bulk decision whose item succeeded: %p shows %i success toasts', async (success, toasts) => {
  // The call itself succeeds in both rows. Only the item's own flag differs, and the success toast
  // depends on it.
  mocked.bulkDecide.mockReturnValue(answer({ results: [{ sessionId: '1', success }] }));
  const { result } = renderHook(hooks.useBulkDecideMutation, { wrapper });
  await act(() => result.current.mutateAsync({ sessionIds: ['1'], type: 'approved', sourceChannel: 'mobile' }));
  expect(showToast).toHaveBeenCalledTimes(toasts);
});

test('cancelling a delegation invalidates only delegations, a decision all approvals data', async () => {
  const { inbox, delegations, session } = hooks.approvalsKeys;
  // The delegations key has a filter on purpose: the cancellation must also reach filtered lists.
  const keys = [inbox(), delegations({ status: 'active' }), session('1')];
  const stale = () => keys.map((key) => queryClient.getQueryState(key)?.isInvalidated);
  const fill = () => keys.forEach((key) => queryClient.setQueryData(key, []));
  mocked.cancelDelegation.mockReturnValue(answer({}));
  mocked.decideSession.mockReturnValue(answer({}));
  const { result } = renderHook(
    () => [hooks.useCancelDelegationMutation(), hooks.useDecideSessionMutation()] as const,
    {
      wrapper,
    },
  );
  fill();
  await act(() => result.current[0].mutateAsync('1'));
  expect(stale()).toEqual([false, true, false]);
  // Writing the data again clears the invalidated marks, so the second check doesn't see what the
  // cancellation left behind.
  fill();
  await act(() => result.current[1].mutateAsync({ id: '1', body: {} as never }));
  expect(stale()).toEqual([true, true, true]);
});
