/*
 * Checks how the overtime hooks fetch, cache and invalidate, with the service replaced by mocks.
 * The queries run against the real `queryClient`, so the cache can be read directly to see under
 * which key an answer was stored and whether a mutation has made it outdated.
 */
import { act, renderHook } from '@testing-library/react-native';
import { showToast } from '@/platform/toast';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import { answer, isolateEachTest, records, wait, wrapper } from '../../../../test/queryHooks';
import * as api from './overtimeApi';
import * as hooks from './useOvertimeQueries';

jest.mock('@/platform/toast');
jest.mock('./overtimeApi');
const mocked = jest.mocked(api);

isolateEachTest();
beforeEach(() => useAuthStore.setState({ isAuthorized: true }));

// Pages hold 100 entries. The 40 of the second page mark it as the last; two full pages end at the
// total of 200; and of 25 full pages only 20 are read, which gives 2000.
test.each<[string, number[], number | undefined, number]>([
  ['continues after a full page if the service gives no total', [100, 40], undefined, 140],
  ['stops once the total is reached', [100, 100], 200, 200],
  ['stops after 20 pages', Array(25).fill(100), undefined, 2000],
])('fetching own overtime requests %s', async (_, pages, total, count) => {
  pages.forEach((size) => mocked.listOvertimeRequests.mockReturnValueOnce(answer(records(size), total)));
  const { result } = renderHook(() => hooks.useMyOtRequestsQuery(), { wrapper });
  await wait();
  expect(result.current.data).toHaveLength(count);
  expect(mocked.listOvertimeRequests).toHaveBeenCalledTimes(Math.ceil(count / 100));
});

// No filter and an empty list of states differ: the first gives "all", the second an empty text.
// The range keeps its colon even if a date is missing.
test.each<[hooks.MyOtRequestsFilter | undefined, string, string]>([
  [undefined, 'all', ':'],
  [{ state: [] }, '', ':'],
  [{ state: ['approved', 'submitted'], from: '2024-05-01' }, 'approved,submitted', '2024-05-01:'],
])('own requests filtered by %j have their own cache key', async (filter, states, range) => {
  mocked.listOvertimeRequests.mockReturnValue(answer([]));
  renderHook(() => hooks.useMyOtRequestsQuery(filter), { wrapper });
  await wait();
  // The key is written out here instead of taken from `overtimeKeys`, so a change to its shape
  // makes the test fail.
  expect(queryClient.getQueryData(['hrm', 'overtime', 'my-requests', states, range])).toEqual([]);
});

test('an employee without a quota gets null, and nothing is fetched for a manager without a unit', async () => {
  mocked.listOtQuotas.mockReturnValue(answer([]));
  const { result } = renderHook(
    () => [hooks.useEmployeeOtQuotaQuery('1', '2024-05'), hooks.useTeamOtQuotasQuery(undefined, '2024-05')],
    { wrapper },
  );
  await wait();
  expect(result.current[0]).toMatchObject({ isSuccess: true, data: null });
  // The single call belongs to the employee's quota; the team query stays disabled without a unit.
  expect(mocked.listOtQuotas).toHaveBeenCalledTimes(1);
});

test('an assignment that failed for an employee shows no success toast', async () => {
  const key = hooks.overtimeKeys.quota;
  // Puts an entry into the cache, so that there is something to invalidate. Its key begins with
  // the root that the mutation is given.
  queryClient.setQueryData(key, {});
  const results = [{ employeeId: '1', success: false, error: { message: 'Quá giờ' } }];
  mocked.assignOvertimeBatch.mockReturnValue(answer({ failed: 1, results }));
  const { result } = renderHook(() => hooks.useAssignOvertimeMutation(), { wrapper });
  await act(() => result.current.mutateAsync({} as api.OtAssignment));
  expect(showToast).not.toHaveBeenCalled();
  // The quota is outdated even after a partial failure, since the other employees may have been
  // assigned.
  expect(queryClient.getQueryState(key)?.isInvalidated).toBe(true);
});
