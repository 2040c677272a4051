/*
 * Tests the leave form's hook and the search for a request that was already filed, with the API
 * modules mocked. The first test follows the chosen date to the year whose balance is shown; the
 * second varies only the state of a found leave.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useAuthStore } from '@/stores/useAuthStore';
import { answer, isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import { getMyProfile } from '../employees/employeesApi';
import { findFiledLeave } from './findFiledLeave';
import * as api from './leavesApi';
import { useLeaveForm } from './useLeaveForm';

jest.mock('../employees/employeesApi');
jest.mock('./leavesApi');
const mocked = jest.mocked(api);

isolateEachTest();

test('a leave in January, requested in December, is checked against next year’s current balance', async () => {
  jest.setSystemTime(new Date('2026-12-20T08:00:00+07:00'));
  useAuthStore.setState({ isAuthorized: true });
  jest.mocked(getMyProfile).mockReturnValue(answer({ id: 'me' }));
  mocked.listLeaveTypes.mockReturnValue(answer([{ id: 'annual', name: 'Phép năm' }]));
  mocked.listMyMonthlyLeaveQuota.mockReturnValue(answer([]));
  const left = { 2026: 0.5, 2027: 12 };
  // The default year stands for the service's behaviour: the form leaves the year out when it is
  // the current one.
  mocked.listMyLeaveBalances.mockImplementation((_, year = 2026) =>
    answer([{ leaveTypeId: 'annual', available: left[year as keyof typeof left] }]),
  );
  // Mounts the form anew for each day, as if the person had opened it again.
  const freeOn = async (day: string) => {
    const { result, unmount } = renderHook(useLeaveForm, { wrapper });
    await wait();
    act(() => result.current.chooseType('annual'));
    act(() => result.current.chooseDays(day, day));
    await wait();
    const { available } = result.current;
    unmount();
    return available;
  };
  expect(await freeOn('2026-12-31')).toBe(0.5);
  expect(await freeOn('2027-01-04')).toBe(12);
  // The balance for 2027 has been read once already as 12; the reopened form must show 9, not the
  // earlier answer.
  left[2027] = 9;
  expect(await freeOn('2027-01-04')).toBe(9);
});

test('after a lost answer a rejected leave for the same days isn’t taken for the new request', async () => {
  const days = { leaveTypeId: 'annual', fromDate: '2027-03-10', toDate: '2027-03-11' };
  // Each answer serves one lookup only, so `held` has to be called before each search.
  const held = (state: string) => mocked.listMyLeaveRequests.mockReturnValueOnce(answer([{ id: '1', ...days, state }]));
  held('rejected');
  expect(await findFiledLeave('me', { ...days, reason: 'Về quê' })).toBeUndefined();
  held('pending');
  expect(await findFiledLeave('me', { ...days, reason: 'Về quê' })).toMatchObject({ id: '1' });
});
