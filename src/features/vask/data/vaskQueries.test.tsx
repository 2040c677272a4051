/*
 * Tests the query and mutation hooks against mocked API modules and the app's real query client.
 * They check which data stays visible while a store changes, how incomplete answers are shown, and
 * which cache keys a write invalidates. The last two cover who counts as "me" and how a store from
 * a route is remembered. A test mocks an answer, renders the hook, lets time pass with `wait`, and
 * then looks at the result or the cache.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { QueryKey } from '@tanstack/react-query';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import { useVaskStoreSelection } from '@/stores/useVaskStoreSelection';
import { answer, isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import { getMyProfile } from '../../hrm/employees/employeesApi';
import { searchPeople } from '../assign/assigneeRules';
import { useSelectedStore } from '../stores/useSelectedStore';
import { useIsMe } from '../useIsMe';
import { congViecCuaCaKeys, cuoiCaKhepVaBanGiaoKeys, dongNghiemThuVaHuyKeys, vaskTaskDetailKeys } from '../vaskKeys';
import * as newWork from './newWorkApi';
import * as operations from './operationsApi';
import * as review from './reviewApi';
import * as tasks from './tasksApi';
import { useEligibleAssigneesQuery } from './useAssignmentQueries';
import { useCancelEventInitiationMutation } from './useEventSetQueries';
import * as hooks from './useReviewQueries';
import { useTaskDetailQuery } from './useTaskDetailQuery';

// Jest hoists these calls above the imports, so the hooks get the automatic mocks too. A mocked
// function returns undefined until a test gives it an answer.
jest.mock('@/platform/toast');
jest.mock('../../hrm/employees/employeesApi');
jest.mock('./newWorkApi');
jest.mock('./operationsApi');
jest.mock('./reviewApi');
jest.mock('./tasksApi');

isolateEachTest();
// The tests at the end rely on this id: '4' must count as the person, and the remembered store is
// filed under 4.
beforeEach(() => useAuthStore.setState({ isAuthorized: true, user: { id: 4 } as never }));

test('while people load, those of the same store stay on the screen, but not those of another store', async () => {
  // The store's id doubles as the person's id, so the data itself tells which store it was fetched
  // for.
  jest
    .mocked(tasks.getEligibleAssignees)
    .mockImplementation(({ locationId }) => answer([{ id: locationId, fullName: 'Lan', jobTitle: null }]));
  const { result, rerender } = renderHook(useEligibleAssigneesQuery, {
    wrapper,
    initialProps: { locationId: 'A', jobTitleIds: ['bếp'] },
  });
  await wait(10);
  // `toEqual` ignores undefined properties, so the job title, turned from null into undefined,
  // needn't be listed.
  expect(result.current.data).toEqual([{ id: 'A', fullName: 'Lan' }]);
  // Other job titles make another key, but the store part is still 'A', so `keepData` lets the old
  // people stand in as placeholder data.
  rerender({ locationId: 'A', jobTitleIds: ['phục vụ'] });
  expect(result.current).toMatchObject({ data: [{ id: 'A' }], isPlaceholderData: true });
  await wait(10);
  // Now the store differs as well: no part of the last key starts with 'B', so nothing may be
  // carried over.
  rerender({ locationId: 'B', jobTitleIds: ['phục vụ'] });
  expect(result.current).toMatchObject({ data: undefined, isLoading: true });
});

test('a person without a name is listed as “Chưa rõ tên”, and the others are listed, too', async () => {
  jest.mocked(tasks.getEligibleAssignees).mockReturnValue(
    answer([
      { id: 'new', fullName: null },
      { id: 'lan', fullName: 'Lan' },
    ]),
  );
  // An empty list of job titles is still truthy, so this is a search for an existing task, not the
  // one for a new task.
  const { result } = renderHook(() => useEligibleAssigneesQuery({ locationId: 'A', jobTitleIds: [] }), { wrapper });
  await wait(10);
  // The names also pass through `searchPeople`, since a null name could break the search as well
  // as the list.
  expect(searchPeople(result.current.data ?? [], '').map(({ fullName }) => fullName)).toEqual(['Chưa rõ tên', 'Lan']);
});

test('while a store’s requests load, those of another store are not shown', async () => {
  jest.mocked(review.getBulkCancelRequests).mockImplementation(({ locationId }) => answer([{ id: locationId }]));
  const { result, rerender } = renderHook((store: string) => hooks.usePendingBulkCancelRequestsQuery(store), {
    wrapper,
    initialProps: 'A',
  });
  await wait(10);
  expect(result.current.data).toEqual([{ id: 'A' }]);
  rerender('B');
  // Checked before any waiting, while B's request is still under way; a later check would see B's
  // own data.
  expect(result.current.data).toBeUndefined();
});

test('a task that no longer exists is null, not an error', async () => {
  // React Query doesn't accept undefined as the data of a query, so an empty answer has to become
  // null.
  jest.mocked(tasks.getTaskDetail).mockReturnValue(answer(undefined));
  const { result } = renderHook(() => useTaskDetailQuery('t1'), { wrapper });
  await wait(10);
  expect(result.current).toMatchObject({ data: null, isError: false });
});

/**
 * One cached key for each place a write may touch. `other` is the control: no row expects it to be
 * invalidated. The detail key uses 't1', the id that the mutation is called with below.
 */
const [queue, dispatch, ledger, detail, other] = [
  dongNghiemThuVaHuyKeys.approvalQueue(),
  congViecCuaCaKeys.shiftDispatchList({ locationId: 'A' }),
  cuoiCaKhepVaBanGiaoKeys.ledger({ locationId: 'A' }),
  vaskTaskDetailKeys.detail('t1'),
  congViecCuaCaKeys.escalationsToMe(),
] as [QueryKey, QueryKey, QueryKey, QueryKey, QueryKey];

// Each row gives a name, the hook, whether the service accepts the write, and the keys expected to
// be stale. The keys must be in the order of `all`, because `filter` keeps that order and
// `toEqual` compares it.
test.each<[string, () => { mutateAsync: (variables: never) => Promise<unknown> }, boolean, QueryKey[]]>([
  ['the conclusion of an approval', hooks.useConcludeApprovalMutation, true, [queue, dispatch, ledger]],
  ['the cancellation of a task', hooks.useCancelTaskMutation, true, [queue, dispatch, ledger, detail]],
  [
    'a decision on a remediation task',
    hooks.useDecideRemediationCancelMutation,
    true,
    [queue, dispatch, ledger, detail],
  ],
  ['the end of an event', useCancelEventInitiationMutation, true, [dispatch, ledger]],
  ['a request for more time', hooks.useCreateDeadlineExtensionRequestMutation, true, [queue]],
  ['a refused request', hooks.useConcludeApprovalMutation, false, []],
])('%s invalidates only what it has changed', async (_case, useWrite, isTaken, renewed) => {
  // Gives the same answer to every mocked function of both modules, so a row needn't say which one
  // its hook calls.
  for (const write of Object.values({ ...review, ...newWork }).filter(jest.isMockFunction))
    write.mockImplementation(() => (isTaken ? answer(null) : Promise.reject({ status: 409 })));
  const all = [queue, dispatch, ledger, detail, other];
  // The keys need data first: invalidation marks existing cache entries and creates none.
  for (const key of all) queryClient.setQueryData(key, []);
  const { result } = renderHook(useWrite, { wrapper });
  // The `catch` swallows the expected rejection of the refused write, which would otherwise be
  // unhandled and could fail the test. One set of variables serves all rows, hence the cast.
  act(() => void result.current.mutateAsync({ taskId: 't1' } as never).catch(() => {}));
  await wait(10);
  const stale = all.filter((key) => queryClient.getQueryState(key)?.isInvalidated);
  expect(stale).toEqual(renewed);
});

test('the session’s id is mine from the start, my employee id once the profile has loaded', async () => {
  jest.mocked(getMyProfile).mockReturnValue(answer({ id: 'emp-4' }));
  const { result } = renderHook(useIsMe, { wrapper });
  // The empty string and undefined must not match, even while the profile's id is still unknown.
  const ids = ['4', 'emp-4', '', undefined];
  // Before the profile arrives, the session's number 4 already matches the string '4', while
  // 'emp-4' can't be known yet.
  expect(ids.map(result.current)).toEqual([true, false, false, false]);
  await wait(10);
  expect(ids.map(result.current)).toEqual([true, true, false, false]);
});

test('a route’s store is remembered for the person, but isn’t chosen for other screens', async () => {
  jest.mocked(getMyProfile).mockReturnValue(answer({ id: 'emp-4' }));
  // A is the primary store, so ending up with B shows that the route's store takes precedence.
  const stores = ['A', 'B'].map((id) => ({ id, code: id, name: `Velm ${id}`, primary: id === 'A' }));
  jest.mocked(operations.getMyStores).mockReturnValue(answer(stores));
  const { result } = renderHook(() => useSelectedStore('B'), { wrapper });
  await wait(10);
  expect(result.current).toMatchObject({ locationId: 'B', name: 'Velm B', canPick: true });
  // `selectedId` stays undefined, as the route's store is no choice by the person; just
  // `lastByUser` records B, under user 4.
  expect(useVaskStoreSelection.getState()).toMatchObject({ selectedId: undefined, lastByUser: { 4: 'B' } });
});
