/*
 * Runs the decision hook against a mocked service and router. The tests cover the way back after a
 * decision, double taps, and calls that fail although the decision may have been stored. In that
 * last case the hook reads the request again, and what it then holds settles whether the decision
 * counts as made.
 */
import { act, renderHook } from '@testing-library/react-native';
import { router } from 'expo-router';
import { showToast } from '@/platform/toast';
import { answer, isolateEachTest, wait, wrapper } from '../../../../../test/queryHooks';
import { decideSession, getSession, type ApprovalSession } from '../approvalsApi';
import { useSessionDecision } from './useSessionDecision';

/**
 * Holds the cleanup of the focus effect, so that a test can act out leaving the screen. Jest lets
 * a mock factory use outer variables only if their name begins with "mock".
 */
const mockFocus: { leave?: () => void } = {};
jest.mock('expo-router', () => {
  const { useEffect } = jest.requireActual<typeof import('react')>('react');
  const useFocusEffect = (effect: () => () => void) =>
    useEffect(() => {
      // The cleanup is stored rather than returned to React, so it runs only when a test calls it.
      mockFocus.leave = effect();
    }, [effect]);
  return { router: { back: jest.fn() }, useFocusEffect };
});
jest.mock('@/platform/toast');
jest.mock('../approvalsApi');
const decide = jest.mocked(decideSession);

const assignment = {
  id: '00000000-0000-0000-0000-000000000001',
  assigneeId: 'me',
  assigneeName: 'Anh',
  stepOrder: 1,
  status: 'pending',
};
const session: ApprovalSession = {
  id: '7',
  requestTypeCode: 'leave_request',
  status: 'processing',
  submitterId: 'waiter',
  createdAt: '',
  assignments: [assignment],
};
const decidedAs = (type: 'approved' | 'rejected') => ({ ...session, status: type, decisions: [{ type }] });

isolateEachTest();
const open = () => renderHook(() => useSessionDecision(session), { wrapper }).result;
const reason = 'Ngày này thiếu người';

test.each([
  ['goes back by itself, once', false, 1],
  ['doesn’t go back if the person has already left it', true, 0],
])('after a decision the screen %s', async (_, hasLeft, times) => {
  decide.mockReturnValue(answer(null));
  const hook = open();
  // Both calls start before either is awaited, like two quick taps. The second must be ignored, so
  // a single approval goes out.
  await act(async () => {
    void hook.current.runDecision(assignment, 'approved');
    void hook.current.runDecision(assignment, 'rejected', reason);
  });
  expect(hook.current.decided).toBe('approved');
  expect(decide).toHaveBeenCalledTimes(1);
  // Leaving must cancel the pending return, or it would take the person back from a screen they
  // opened since.
  if (hasLeft) mockFocus.leave!();
  await wait(5000);
  expect(router.back).toHaveBeenCalledTimes(times);
});

test('a decision without an answer counts as made only if the request holds the same decision', async () => {
  // An error without a status means that no answer came, so the decision may or may not have been
  // stored.
  decide.mockRejectedValue({ message: 'Mất mạng' });
  jest.mocked(getSession).mockReturnValue(answer(decidedAs('approved')));
  const hook = open();
  await act(() => hook.current.runDecision(assignment, 'rejected', reason));
  expect(hook.current.decided).toBeNull();
  // The text survives the failure for another try, but only under the decision it was written for.
  expect(hook.current.unsentText('rejected')).toBe(reason);
  expect(hook.current.unsentText('returned')).toBeUndefined();
  expect(showToast).toHaveBeenCalledWith(expect.objectContaining({ message: 'Đơn này đã được xử lý từ nơi khác.' }));

  // Now the request holds the rejection that was attempted, so the same error counts as success
  // and the kept text is dropped.
  jest.mocked(getSession).mockReturnValue(answer(decidedAs('rejected')));
  await act(() => hook.current.runDecision(assignment, 'rejected', reason));
  expect(hook.current.decided).toBe('rejected');
  expect(hook.current.unsentText('rejected')).toBeUndefined();
});

test('after the delegation has ended, the deputy is shown the service’s refusal, not “decided elsewhere”', async () => {
  decide.mockRejectedValue({ status: 409, message: 'Đơn này không chờ bạn duyệt' });
  // The request is still processing and holds no decision, so nobody else decided it; the viewer's
  // step is simply gone.
  jest.mocked(getSession).mockReturnValue(answer({ ...session, assignments: [] }));
  const hook = open();
  await act(() => hook.current.runDecision(assignment, 'approved'));
  expect(showToast).toHaveBeenCalledTimes(1);
  expect(showToast).toHaveBeenCalledWith(expect.objectContaining({ message: 'Đơn này không chờ bạn duyệt' }));
});

test('an approval without an answer counts as made even if the next step waits for the same person', async () => {
  decide.mockRejectedValue({ message: 'Mất mạng' });
  const next = { ...assignment, id: '00000000-0000-0000-0000-000000000002', stepOrder: 2 };
  // The status stays "processing" and the same person is still awaited, so neither tells that the
  // approval went through. The stored decision and the first step's own status do.
  const moved = { decisions: [{ type: 'approved' }], assignments: [{ ...assignment, status: 'approved' }, next] };
  jest.mocked(getSession).mockReturnValue(answer({ ...session, ...moved }));
  const hook = open();
  await act(() => hook.current.runDecision(assignment, 'approved'));
  expect(hook.current.decided).toBe('approved');
});
