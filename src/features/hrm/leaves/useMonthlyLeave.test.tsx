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

test('no success is announced for a half day if the full day sent before has arrived instead', async () => {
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
  const { result } = renderHook(() => useMonthlyLeave('monthly_off'), { wrapper });
  await wait();
  act(() => result.current.press('2027-02-22'));
  act(() => result.current.submit());
  await wait();
  const fullDay = { id: '1', leaveTypeId: 'off', fromDate: '2027-02-22', toDate: '2027-02-22', state: 'pending' };
  mocked.listMyLeaveRequests.mockReturnValue(answer([fullDay]));
  act(() => result.current.change('2027-02-22', 'half_morning'));
  act(() => result.current.submit());
  await wait();
  expect(result.current).toMatchObject({ isDone: false, error: expect.stringContaining('chưa được gửi') });
  expect(showToast).not.toHaveBeenCalled();
});
