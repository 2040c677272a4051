/*
 * Plays through a lost answer: a full day is sent, the send fails, yet the request turns up in the
 * employee's list. The same day is then sent as a half day, and the hook must say that this change
 * wasn't sent. The message belongs in the form while it is open, otherwise in a toast.
 */
import { act, renderHook } from '@testing-library/react-native';
import { showToast } from '@/platform/toast';
import { useAuthStore } from '@/stores/useAuthStore';
import { answer, isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import { getMyProfile } from '../employees/employeesApi';
import * as api from './leavesApi';
import { useMonthlyLeave } from './useMonthlyLeave';

jest.mock('@/platform/toast');
jest.mock('../employees/employeesApi');
jest.mock('./leavesApi');
const mocked = jest.mocked(api);

isolateEachTest();

test.each([
  ['in the form', false],
  ['in a toast if the form was left', true],
])('when a half day is sent but the full day sent before has arrived instead, this is shown %s', async (_, hasLeft) => {
  // Makes February 2027 the current month, which the quota row below must match to be found.
  jest.setSystemTime(new Date('2027-02-01T08:00:00+07:00'));
  useAuthStore.setState({ isAuthorized: true });
  jest.mocked(getMyProfile).mockReturnValue(answer({ id: 'me' }));
  mocked.listLeaveTypes.mockReturnValue(answer([{ id: 'off', slug: 'monthly_off', quotaPeriod: 'month' }]));
  const quota = { configured: true, effectiveDays: 4, pendingDays: 0, usedDays: 0 };
  mocked.listMyMonthlyLeaveQuota.mockReturnValue(
    answer([{ ...quota, leaveTypeCode: 'monthly_off', month: '2027-02' }]),
  );
  mocked.listMyLeaveRequests.mockReturnValue(answer([]));
  mocked.submitLeaveRequest.mockRejectedValue({ message: 'Mất mạng' });
  const { result, unmount } = renderHook(() => useMonthlyLeave('monthly_off'), { wrapper });
  await wait();
  act(() => result.current.press('2027-02-22'));
  // Needs its own act: submit checks the selection of the render it came from.
  act(() => result.current.submit());
  await wait();
  const fullDay = { id: '1', leaveTypeId: 'off', fromDate: '2027-02-22', toDate: '2027-02-22', state: 'pending' };
  mocked.listMyLeaveRequests.mockReturnValue(answer([fullDay]));
  act(() => result.current.change('2027-02-22', 'half_morning'));
  act(() => result.current.submit());
  if (hasLeft) unmount();
  await wait();
  const text = expect.stringContaining('chưa được gửi') as string;
  if (!hasLeft) expect(result.current).toMatchObject({ isDone: false, error: text });
  // Comparing all calls also proves that an open form gets no toast.
  expect(jest.mocked(showToast).mock.calls).toEqual(
    hasLeft ? [[expect.objectContaining({ type: 'warning', message: text })]] : [],
  );
});
