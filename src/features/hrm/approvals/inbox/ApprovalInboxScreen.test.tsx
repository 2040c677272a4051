/*
 * Runs the approval inbox screen against a mocked HTTP client and checks what a person would see:
 * ticking rows, leaving the selection mode, bulk decisions whose answer is lost or comes late, and
 * a refused inbox. The service is played by serve, which answers from the shared inbox variable;
 * tests reassign that variable or replace the client's mocks to change what the next request gets.
 * The setup before each test refills the inbox and collects the back button handlers.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { BackHandler } from 'react-native';
import { showToast } from '@/platform/toast';
import { hrmApiClient } from '@/services/apis/httpClients';
import { useAuthStore } from '@/stores/useAuthStore';
import { answer, isolateEachTest, wait, wrapper } from '../../../../../test/queryHooks';
import { redrawsDuring } from '../../../../../test/redraws';
import type { ApprovalInboxItem } from '../approvalsApi';
import { ApprovalInboxScreen } from './ApprovalInboxScreen';

// Jest hoists these mocks above the imports, so the screen's modules load with the mocked versions
// although the imports are written first.
jest.mock('expo-router', () => ({ router: { canGoBack: () => false, push: jest.fn() }, useFocusEffect: jest.fn() }));
jest.mock('@/platform/toast');
jest.mock('@/hooks/useAppState');
jest.mock('@/services/apis/httpClients', () => ({ hrmApiClient: { get: jest.fn(), post: jest.fn() } }));
const client = jest.mocked(hrmApiClient);

const item = (id: string): ApprovalInboxItem => ({
  sessionId: id,
  requestTypeCode: 'leave_request',
  requestTypeName: 'Nghỉ phép',
  submitterName: `Người ${id}`,
  createdAt: '2026-03-05T03:00:00Z',
});
/**
 * Read at the moment of a request, not when the mock is set up, so reassigning it changes later
 * answers.
 */
let inbox: ApprovalInboxItem[];

/** Answers for the approvals service; the lists of other services are empty. */
const serve = (path: string): Promise<never> =>
  path.endsWith('/inbox') ? answer(inbox, inbox.length) : answer(path.endsWith('/profile') ? { id: 'me' } : []);

let backPresses: (() => unknown)[];
isolateEachTest();
beforeEach(() => {
  backPresses = [];
  // Keeps each registered handler so that a test can press the back button itself. The returned
  // object needs a remove method, because a subscriber may call it on cleanup.
  jest.spyOn(BackHandler, 'addEventListener').mockImplementation((_event, handler) => {
    backPresses.push(() => handler({} as never));
    return { remove: () => {} };
  });
  useAuthStore.setState({ isAuthorized: true });
  inbox = Array.from({ length: 100 }, (_, i) => item(`${i + 1}`));
  client.get.mockImplementation(serve);
});

const open = async () => {
  render(<ApprovalInboxScreen />, { wrapper });
  await wait(100);
};

test('ticking one of 100 requests rerenders only its row', async () => {
  await open();
  fireEvent.press(screen.getByText('Chọn nhiều'));
  // Ticked before the measurement, so the measured press takes the count from 1 to 2 with the
  // selection mode already on. The text must match in full, so 'Người 10' isn't found by mistake.
  fireEvent.press(screen.getByText('Người 1'));
  const { InboxRow } = await redrawsDuring(() => fireEvent.press(screen.getByText('Người 3')));
  expect(InboxRow).toBe(1);
  expect(screen.getByText('Đã chọn 2')).toBeTruthy();
});

test('the back button ends the selection mode before it leaves the inbox', async () => {
  await open();
  const pressBack = () => {
    let isTaken = false;
    act(() => {
      // Stops at the first handler that returns true, as the platform does; act applies the state
      // changes before the next expectation. False means that nobody took the press and the app
      // would leave the screen.
      isTaken = backPresses.some((press) => press());
    });
    return isTaken;
  };
  expect(pressBack()).toBe(false);
  fireEvent.press(screen.getByText('Chọn nhiều'));
  expect(pressBack()).toBe(true);
  expect(screen.getByText('Chọn nhiều')).toBeTruthy();
});

test('after a bulk approval without an answer only requests that still wait stay selected', async () => {
  inbox = ['1', '2', '3', '4', '5'].map(item);
  await open();
  fireEvent.press(screen.getByText('Chọn nhiều'));
  // Ticked in an order unlike the inbox's, which lets the check of the request below show that the
  // ids are sent in the order of ticking.
  for (const id of ['3', '1', '2', '4', '5']) fireEvent.press(screen.getByText(`Người ${id}`));
  // The decision takes effect but its answer is lost: the inbox shrinks to request 2, and then the
  // call fails. The screen has to find out from the service what happened to the rest.
  client.post.mockImplementation(async () => {
    inbox = [item('2')];
    throw { message: 'Mất mạng' };
  });
  client.get.mockImplementation((path) => {
    // exec returns null for other paths; the empty array then leaves id undefined and the request
    // falls through to serve. The pattern takes one digit, enough for ids 1 to 5.
    const [, id] = /sessions\/(\d)$/.exec(path) ?? [];
    const session = {
      // Approved in an earlier step, then rejected by somebody else.
      1: { status: 'rejected', decisions: [{ type: 'approved' }, { type: 'rejected' }] },
      3: { status: 'approved', decisions: [{ type: 'approved' }] },
      // Approved by this person, and waits for its next step.
      4: {
        status: 'processing',
        decisions: [{ type: 'approved' }],
        assignments: [{ assigneeId: 'me', status: 'approved' }],
      },
      // Approved by somebody else in an earlier step. It has been taken from this person.
      5: {
        status: 'processing',
        decisions: [{ type: 'approved' }],
        assignments: [{ assigneeId: 'you', status: 'pending' }],
      },
    }[id ?? ''];
    return id ? answer({ id, ...session }) : serve(path);
  });
  fireEvent.press(screen.getByText('Duyệt 5 đơn'));
  await wait(1000);
  // The lost answer must lead to reading the sessions, not to sending the approval again.
  expect(client.post).toHaveBeenCalledTimes(1);
  expect(client.post.mock.calls[0]![1]).toEqual({
    sessionIds: ['3', '1', '2', '4', '5'],
    type: 'approved',
    sourceChannel: 'mobile',
  });
  // Request 2 is the one still in the inbox, so it alone remains ticked.
  expect(screen.getByText('Đã chọn 1')).toBeTruthy();
  // Requests 1, 2 and 5 count as failed. 3 is approved, and 4 carries this person's approval
  // although its session is still processing.
  expect(screen.getAllByText('Lỗi')).toHaveLength(3);
  expect(screen.getByText('Đơn đã được xử lý từ nơi khác')).toBeTruthy();
  expect(screen.getByText('Đơn này không còn chờ bạn duyệt')).toBeTruthy();
});

test.each([
  ['all requests were approved', [{ sessionId: '1', success: true }], 'Thao tác thành công'],
  ['the answer has no results', [], 'Thao tác thành công'],
  [
    'one request failed',
    [{ sessionId: '1', success: false }],
    'Kết quả duyệt hàng loạt: 0/1 thành công. Chưa được: Người 1.',
  ],
])('a bulk approval whose screen was left shows its result in one toast: %s', async (_, results, message) => {
  inbox = [item('1')];
  await open();
  fireEvent.press(screen.getByText('Chọn nhiều'));
  fireEvent.press(screen.getByText('Người 1'));
  // Answers after 500 ms, while the screen is unmounted about 100 ms after the press, so the
  // result arrives when no screen is there to show it.
  client.post.mockImplementation(async () => {
    await new Promise((resolve) => setTimeout(resolve, 500));
    return answer({ results });
  });
  fireEvent.press(screen.getByText('Duyệt 1 đơn'));
  await wait(100);
  screen.unmount();
  await wait(1000);
  // Compares the complete list of calls, so a second toast would fail the test as well as a wrong
  // message.
  expect(jest.mocked(showToast).mock.calls).toEqual([[expect.objectContaining({ message })]]);
});

test('when the service refuses the inbox, requests shown before disappear without an error message', async () => {
  inbox = [item('1')];
  await open();
  expect(screen.getByText('Người 1')).toBeTruthy();
  // Refuses the inbox alone; the other lists still answer, so the change on the screen comes from
  // this one refusal.
  client.get.mockImplementation((path) => (path.endsWith('/inbox') ? Promise.reject({ status: 403 }) : serve(path)));
  screen.unmount();
  await open();
  expect(screen.queryByText('Người 1')).toBeNull();
  expect(screen.getAllByText('Không có việc nào chờ bạn')).toHaveLength(2);
  expect(showToast).not.toHaveBeenCalled();
});
