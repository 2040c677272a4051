/*
 * Runs the escalation screen against a mocked HTTP client, while the query client and the auth
 * store stay real. One test takes a loaded list through a failed refetch, then through a failed
 * and a repeated acknowledgement. The other takes an empty list through a failed refetch and a
 * retry. Lasting answers are set with mockImplementation and single ones are queued on top with
 * the Once variants, so each must be queued before the step that sends the request.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { GRACE } from '@/components/steadyTaps';
import { vaskOpsMonitoringApiClient } from '@/services/apis/httpClients';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import type { VaskEscalation } from '@/utils/vask/operationRecords';
import { answer, isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import { VASK_PERMISSIONS } from '../vaskPermissions';
import { EscalationsToMeScreen } from './EscalationsToMeScreen';

// The focus hook is a bare mock that never runs its callback, so no refetch on focus can disturb
// the request counts below.
jest.mock('expo-router', () => ({ router: { canGoBack: () => false }, useFocusEffect: jest.fn() }));
jest.mock('@/platform/toast');
jest.mock('@/hooks/useAppState');
jest.mock('@/services/apis/httpClients', () => ({
  vaskOpsMonitoringApiClient: { get: jest.fn(), post: jest.fn() },
}));

/**
 * `more` is spread last and therefore wins over the defaults. Both ids are filled in because the
 * screen asks for records that have them.
 */
const escalation = (id: string, more: Partial<VaskEscalation> = {}): VaskEscalation => ({
  id,
  taskId: `task of ${id}`,
  taskName: 'Vệ sinh bếp nướng',
  location: { name: 'Velm A' },
  tierLevel: 0,
  reason: [],
  acknowledged: false,
  ...more,
});
/**
 * Stands for every GET of this client, whatever its path, so the call counts below would also
 * include any other query that the screen started.
 */
const list = jest.mocked(vaskOpsMonitoringApiClient.get);
const acknowledge = jest.mocked(vaskOpsMonitoringApiClient.post);
const failure = { status: 500, message: 'Lỗi hệ thống' };
const links = () => screen.queryAllByText('Đã nhận').length;

isolateEachTest();
// The permission is needed to get past the access check. The list answer stays in force for every
// GET that has no queued answer.
beforeEach(() => {
  useAuthStore.setState({ isAuthorized: true, permissions: [VASK_PERMISSIONS.ESCALATIONS_VIEW] });
  list.mockImplementation(() => answer([escalation('late'), escalation('soon', { minutesUntilEscalate: 5 })]));
});

test('list and count stay after a failed refetch, and “Đã nhận” can be pressed again after a failure', async () => {
  render(<EscalationsToMeScreen />, { wrapper });
  await wait(100);
  expect(screen.getByText('2 chưa nhận')).toBeTruthy();
  expect(screen.getAllByText('Nấc 0')).toHaveLength(2);

  // Fails the next GET only; the one after it gets the two escalations again.
  list.mockRejectedValueOnce(failure);
  await act(() => queryClient.refetchQueries());
  await wait(100);
  expect(screen.getByText('2 lần báo lên')).toBeTruthy();
  expect(links()).toBe(2);
  expect(screen.getByText('Danh sách có thể đã cũ.')).toBeTruthy();

  acknowledge.mockRejectedValueOnce(failure);
  const press = async () => {
    // The line above has just moved the rows: a tap within the grace period would be ignored.
    const timestamp = performance.now() + GRACE;
    fireEvent.press(screen.getByTestId('EscalationsToMe#soon-ack'), { nativeEvent: { timestamp } });
    await wait(100);
  };
  await press();
  // The first load and the failed refetch make two GETs. The failed acknowledgement must not add a
  // third.
  expect(list).toHaveBeenCalledTimes(2);
  acknowledge.mockImplementationOnce(() => answer(null));
  await press();
  // Both presses must reach the service with the same escalation id, which shows that the failure
  // did not leave the link blocked.
  expect(acknowledge.mock.calls.map(([path]) => path)).toEqual(Array(2).fill('/v1/bao-len-toi-toi/soon/da-nhan'));
  // The third GET is the refetch that follows the successful acknowledgement.
  expect(list).toHaveBeenCalledTimes(3);
});

test('the message that there are no escalations disappears when a refetch fails', async () => {
  list.mockImplementation(() => answer([]));
  render(<EscalationsToMeScreen />, { wrapper });
  await wait(100);
  expect(screen.getByText('Không có lần báo lên nào')).toBeTruthy();

  list.mockRejectedValueOnce(failure);
  await act(() => queryClient.refetchQueries());
  await wait(100);
  // The cached answer is still an empty array here, but after a failure the screen must not
  // present it as the current state, neither as a message nor as a count of 0.
  expect(screen.queryByText('Không có lần báo lên nào')).toBeNull();
  expect(screen.queryByText('0 lần báo lên')).toBeNull();
  // Has to be set before the retry is pressed, or the retry would load the empty list again.
  list.mockImplementation(() => answer([escalation('new')]));
  fireEvent.press(screen.getByText('Thử lại'));
  await wait(100);
  expect(screen.getByText('1 lần báo lên')).toBeTruthy();
});
