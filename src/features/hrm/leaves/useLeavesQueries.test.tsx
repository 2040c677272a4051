import { act, renderHook } from '@testing-library/react-native';
import { showToast } from '@/platform/toast';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import { answer, isolateEachTest, records, wait, wrapper } from '../../../../test/queryHooks';
import * as api from './leavesApi';
import * as hooks from './useLeavesQueries';

jest.mock('@/platform/crashReporter', () => ({ reportError: jest.fn() }));
jest.mock('@/platform/toast');
jest.mock('./leavesApi');
const mocked = jest.mocked(api);

isolateEachTest();
beforeEach(() => useAuthStore.setState({ isAuthorized: true }));

test.each([
  ['without a total a full page promises another', [100, 7], undefined, [0, 100]],
  ['a short page below the total is not the last', [60, 50], 110, [0, 60]],
  ['an empty page ends the list', [100, 0], 300, [0, 100]],
])('leave types: %s', async (_, sizes, total, offsets) => {
  sizes.forEach((size) => mocked.listLeaveTypes.mockReturnValueOnce(answer(records(size), total)));
  const { result } = renderHook(hooks.useLeaveTypesQuery, { wrapper });
  await wait();
  expect(result.current.data).toHaveLength(sizes[0]! + sizes[1]!);
  expect(mocked.listLeaveTypes.mock.calls).toEqual(
    offsets.map((offset) => [{ state: ['active'], offset, limit: 100 }]),
  );
});

test('a service that sends the same page for every offset is asked twice', async () => {
  const page = records(100);
  mocked.listLeaveTypes.mockImplementation(() => answer(page, 300));
  const { result } = renderHook(hooks.useLeaveTypesQuery, { wrapper });
  await wait();
  expect(result.current.data).toEqual(page);
  expect(mocked.listLeaveTypes).toHaveBeenCalledTimes(2);
});

test('a failed submission is left to the form, a successful one refreshes every leave', async () => {
  queryClient.setQueryData(hooks.leavesKeys.balances('1'), []);
  const { result } = renderHook(hooks.useSubmitLeaveMutation, { wrapper });
  const submit = () => act(() => result.current.mutateAsync({} as never).catch(() => {}));
  mocked.submitLeaveRequest.mockRejectedValueOnce({ code: 'LEAVE_OT_CONFLICT', message: 'Trùng' });
  await submit();
  expect(showToast).not.toHaveBeenCalled();
  mocked.submitLeaveRequest.mockReturnValue(answer({}));
  await submit();
  expect(showToast).toHaveBeenCalledWith(expect.objectContaining({ type: 'success' }));
  expect(queryClient.getQueryState(hooks.leavesKeys.balances('1'))?.isInvalidated).toBe(true);
});
