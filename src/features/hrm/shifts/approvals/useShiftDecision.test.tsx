/*
 * Follows a bulk approval whose answer gets lost, through the real hook and its lookup, with only
 * the service calls and the toast mocked. The same mixed outcome is told twice: in a sheet while
 * the screen is open, and in a toast once it has been left.
 */
import { act, renderHook } from '@testing-library/react-native';
import { showToast } from '@/platform/toast';
import { answer, isolateEachTest, wrapper } from '../../../../../test/queryHooks';
import { bulkShiftApprovals, getShiftSwap, listShiftApprovalsInbox, type ShiftApprovalItem } from '../shiftRequestsApi';
import { useShiftDecision } from './useShiftDecision';

jest.mock('@/platform/toast');
jest.mock('../shiftRequestsApi');

isolateEachTest();

const swap = (id: string, employeeName: string) => ({ id, type: 'swap', employeeName }) as ShiftApprovalItem;
const items = [swap('1', 'An'), swap('2', 'Bình')];

test('two approvals without an answer, one of them rejected elsewhere, are shown as one success and one failure', async () => {
  jest.mocked(bulkShiftApprovals).mockRejectedValue({ message: 'Mất mạng' });
  // Both requests have left the inbox, so their statuses decide: '1' is approved as wanted, '2'
  // isn't.
  jest.mocked(listShiftApprovalsInbox).mockReturnValue(answer([]));
  jest
    .mocked(getShiftSwap)
    .mockImplementation((id) => answer({ status: id === '1' ? 'approved' : 'rejected' }) as never);
  const { result, unmount } = renderHook(() => useShiftDecision(items), { wrapper });
  const decide = () => result.current.decide({ action: 'approve', items: items.map(({ id, type }) => ({ id, type })) });

  // Resolves to true despite the failure, since the decision as a whole got through.
  await act(async () => expect(await decide()).toBe(true));
  expect(result.current.resultSheet).toMatchObject({ visible: true, succeeded: 1, failed: 1 });
  expect(showToast).not.toHaveBeenCalled();

  // If the screen is left before the answer, a toast shows the results instead of the sheet.
  let lose = () => {};
  // Its rejection is held back until `lose` runs, so that the unmount falls between sending and
  // losing the answer.
  const lost = new Promise<never>((_, reject) => (lose = () => reject({ message: 'Mất mạng' })));
  jest.mocked(bulkShiftApprovals).mockReturnValue(lost);
  let deciding: Promise<unknown> | undefined;
  // `void` keeps the promise from `act`, which would otherwise wait for a decision that can't
  // finish before `lose`.
  await act(async () => void (deciding = decide()));
  unmount();
  lose();
  await deciding;
  expect(showToast).toHaveBeenCalledTimes(1);
  // The name of '2' is known from the list as it was before sending.
  expect(showToast).toHaveBeenCalledWith({
    type: 'warning',
    message: 'Kết quả duyệt hàng loạt: 1/2 thành công. Chưa được: Bình.',
  });
});
