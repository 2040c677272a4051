/*
 * Tests the decision dialogs against a test back end, above all what they tell the manager when an
 * answer is lost, a call fails or a colleague was faster. Before each test the back end is reset
 * and a manager signs in with every permission. `failNext` then spoils chosen calls, and the tests
 * compare what the screen and the toasts say with what the back end has stored. Toasts, alerts and
 * navigation are mocked, so they can be checked without a device. The last test calls the decision
 * hook directly with a fake write.
 */
import { configure, fireEvent, render, renderHook, screen, waitFor } from '@testing-library/react-native';
import type * as React from 'react';
import type { ReactTestInstance } from 'react-test-renderer';
import { askInAlert } from '@/platform/askInAlert';
import { showToast } from '@/platform/toast';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import { unwrapHrmList } from '@/utils/hrm/hrmEnvelope';
import { formatVnDateTime } from '@/utils/vietnamTime';
import {
  changePerson,
  failNext,
  placeTask,
  resetBackEnd,
  signInAs,
  startBackEnd,
  stopBackEnd,
} from '../../../../test/backEnd';
import { wrapper } from '../../../../test/queryHooks';
import { fetchTaskDetail } from '../data/fetchTaskDetail';
import { getMyStores } from '../data/operationsApi';
import * as api from '../data/reviewApi';
import { getShiftDispatchList, requestDeadlineExtension } from '../data/tasksApi';
import { goToVaskTaskDetail } from '../vaskNavigation';
import { dongNghiemThuVaHuyKeys } from '../vaskKeys';
import { VASK_PERMISSIONS } from '../vaskPermissions';
import { BulkCancelApprovalDialog } from './BulkCancelApprovalDialog';
import { CancelTaskConfirmDialog } from './CancelTaskConfirmDialog';
import { CascadeDecisionListDialog } from './CascadeDecisionListDialog';
import { DeadlineExtensionApprovalDialog } from './DeadlineExtensionApprovalDialog';
import { findExtensionAsked } from './findDecision';
import { useCascadeDecision } from './useCascadeDecision';

jest.mock('@/platform/toast');
// Gives no answer by itself; a test that expects the question sets one.
jest.mock('@/platform/askInAlert');
jest.mock('../vaskNavigation');
/**
 * The cleanup of the latest focus effect. Calling it imitates leaving the screen without
 * unmounting the dialog.
 */
let leaveScreen: (() => void) | void;
jest.mock('expo-router', () => ({
  ...jest.requireActual<object>('expo-router'),
  // The dialogs are rendered without a navigator, so a plain effect stands for gaining focus, and
  // its cleanup for losing it.
  useFocusEffect: (effect: React.EffectCallback) =>
    jest.requireActual<typeof React>('react').useEffect(() => (leaveScreen = effect()), [effect]),
}));

const [CASHIER, MANAGER] = [2, 4];
const EXECUTION = '/vask-task-execution/v1';
const onClose = jest.fn();

// Leaves `waitFor` and the `findBy` queries more time than usual, since answers come from the test
// back end.
configure({ asyncUtilTimeout: 10_000 });
beforeAll(startBackEnd);
afterAll(stopBackEnd);
// The cache is emptied so that no test sees answers from the one before, and the reset comes
// before the sign-in that builds on it.
beforeEach(async () => {
  jest.clearAllMocks();
  queryClient.clear();
  await resetBackEnd();
  await signInAs(MANAGER);
  const permissions = Object.values(VASK_PERMISSIONS);
  // Sets the permissions that the app itself checks. Those in the back end are separate and are
  // changed with `changePerson`.
  useAuthStore.setState({ isAuthorized: true, user: { id: MANAGER } as never, permissions });
});
afterEach(() => queryClient.clear());

/** Presses a button once it is enabled. */
const press = async (title: string, index = 0) => {
  // Buttons can be disabled at first, for instance until the profile has loaded. The button is
  // looked up again for the press, as it may have been rendered anew.
  await waitFor(() => expect(screen.getAllByRole('button', { name: title })[index]).toBeEnabled());
  fireEvent.press(screen.getAllByRole('button', { name: title })[index]!);
};
/**
 * Checks the latest toast. A string may occur anywhere in the message, while a regular expression
 * can also fix its start.
 */
const toast = async (message: string | RegExp) =>
  waitFor(() =>
    expect(showToast).toHaveBeenLastCalledWith(expect.objectContaining({ message: expect.stringMatching(message) })),
  );

const storeId = async () => unwrapHrmList((await getMyStores()).data)[0]!.id;
/**
 * Remediation tasks of important tasks, which are the ones that can be replaced or given more
 * time.
 */
const repairs = async () =>
  unwrapHrmList((await getShiftDispatchList({ locationId: await storeId() })).data).filter(
    ({ source, originImportant }) => source === 'remediation' && originImportant,
  );

test('after a lost answer to a bulk cancel, its important tasks can still be decided one by one', async () => {
  const store = await storeId();
  // Asks the back end, not the screen, which requests are still undecided.
  const pending = async () =>
    unwrapHrmList((await api.getBulkCancelRequests({ locationId: store, status: 'cho_duyet' })).data);
  const [request] = await pending();
  // Two tasks are needed: one is cancelled below, the other kept.
  const [first, second] = request!.importantTasksPendingDecision!;
  render(<BulkCancelApprovalDialog visible request={request} storeId={store} onClose={onClose} />, { wrapper });

  // With a lost answer the approval is carried out, but the dialog never hears of it.
  await failNext({ path: `${EXECUTION}/de-nghi-huy-loat/`, method: 'POST', kind: 'lost' });
  await press('Duyệt');
  await screen.findByText(/^Đề nghị đã được quyết/);
  // It isn't certain that this approval counted: a colleague may have decided differently.
  expect(showToast).toHaveBeenLastCalledWith(expect.objectContaining({ type: 'info' }));
  // This sentence belongs to a confirmed approval and would claim too much here.
  expect(screen.queryByText(/chờ bạn quyết từng dòng/)).toBeNull();
  // Right after the decision the close button ignores taps for a second.
  expect(screen.getAllByRole('button', { name: 'Đóng' }).at(-1)).toBeDisabled();
  expect(await pending()).toEqual([]);
  // The sheet must stay open for the rows.
  expect(onClose).not.toHaveBeenCalled();

  // Presses the button of the first row. Once that is decided it has no buttons, so the next
  // presses reach the second row.
  await press('Huỷ với lý do');
  await failNext({ path: `${EXECUTION}/de-nghi-huy-loat/`, method: 'POST', kind: 'lost' });
  await press('Xác nhận huỷ');
  await screen.findByText('Đã quyết');
  expect(await fetchTaskDetail(first!.id)).toMatchObject({ status: 'cancelled' });

  // Nothing shows that a task was kept until the service refuses to keep it again.
  await press('Giữ lại');
  await failNext({ path: `${EXECUTION}/de-nghi-huy-loat/`, method: 'POST', kind: 'lost' });
  // This confirms; the press before it opened the choice under the same title.
  await press('Giữ lại');
  await toast('Đã xảy ra lỗi');
  await press('Giữ lại');
  await waitFor(() => expect(screen.getAllByText('Đã quyết')).toHaveLength(2));
  // Keeping a task leaves its status as it was.
  expect(await fetchTaskDetail(second!.id)).toMatchObject({ status: 'missed_in_shift' });
  await press('Đóng');
  await waitFor(() => expect(onClose).toHaveBeenCalledTimes(1));
});

test('after a lost answer and a change of mind, the manager reads that the request is decided, but not how', async () => {
  const store = await storeId();
  const [request] = unwrapHrmList(
    (await api.getDeadlineExtensionRequests({ locationId: store, status: 'cho_duyet' })).data,
  );
  render(<DeadlineExtensionApprovalDialog visible request={request} storeId={store} onClose={onClose} />, { wrapper });
  // The approval counts although its answer is lost, so the rejection below comes too late.
  await failNext({ path: `${EXECUTION}/de-nghi-noi-han/`, method: 'POST', kind: 'lost' });
  // The check before the decision is answered, the one after it isn't.
  await failNext({ path: `${EXECUTION}/de-nghi-noi-han`, method: 'GET', kind: 'slow', milliseconds: 0 });
  await failNext({ path: `${EXECUTION}/de-nghi-noi-han`, method: 'GET', kind: 'failed' });
  await press('Duyệt');
  await toast('chưa rõ');
  await press('Bác');
  // The message has to say that the rejection wasn't sent, or the manager would believe it had
  // replaced the approval.
  await toast(/^Đề nghị đã được quyết, chưa rõ .* Nội dung vừa sửa không được gửi\.$/);
  await waitFor(() => expect(onClose).toHaveBeenCalledTimes(1));
});

test('if a colleague has moved the deadline, more time is granted only after the manager has seen that', async () => {
  const store = await storeId();
  const [request] = unwrapHrmList(
    (await api.getDeadlineExtensionRequests({ locationId: store, status: 'cho_duyet' })).data,
  );
  const taskId = (await repairs()).find(({ name }) => name === request!.taskName)!.id;
  const due = async () => Date.parse((await fetchTaskDetail(taskId))!.dueAt!);
  // Nine days ahead, rounded up to a full minute: 10:00:20 becomes 10:01:00.
  const theirs = Math.ceil(Date.now() / 60_000) * 60_000 + 9 * 86_400_000;
  render(<DeadlineExtensionApprovalDialog visible request={request} storeId={store} onClose={onClose} />, { wrapper });
  const newDueAt = new Date(theirs).toISOString();
  // Moves the deadline after the dialog was rendered, so the one on screen is out of date.
  await requestDeadlineExtension({ taskId, kind: 'completion', newDueAt, reason: 'Chờ thợ' });
  await press('Duyệt');
  await toast(/^Hạn của việc vừa được dời/);
  // The first press has approved nothing: the deadline is still the colleague's.
  expect(await due()).toBe(theirs);
  expect(screen.getByText(formatVnDateTime(newDueAt))).toBeTruthy();
  // Now the deadline on screen matches the stored one, so the same button goes through.
  await press('Duyệt');
  await waitFor(() => expect(onClose).toHaveBeenCalledTimes(1));
  expect(await due()).toBe(Date.parse(request!.requestedDueAt!));
});

test('cancelling a task that a colleague has just accepted says so, and keeps the typed reason', async () => {
  const taskId = await placeTask({ status: 'pending_approval' });
  const task = await fetchTaskDetail(taskId);
  render(<CancelTaskConfirmDialog visible task={task} onClose={onClose} />, { wrapper });
  // The spaces around the reason show at the end that the text is kept exactly as typed.
  fireEvent.changeText(screen.getByLabelText('Lý do huỷ'), ' Trùng việc ');
  // The cashier needs this permission to conclude the approval, which passes the task as no item
  // failed.
  await changePerson(CASHIER, { permission: [VASK_PERMISSIONS.APPROVAL_DECIDE] });
  await signInAs(CASHIER);
  await api.concludeApproval({ taskId, failedItems: [], remediationAssignments: [] });
  await signInAs(MANAGER);
  // The cancellation fails without a useful answer, so the dialog has to find out by itself what
  // happened to the task.
  await failNext({ path: `${EXECUTION}/cong-viec/`, method: 'POST', kind: 'failed' });
  await press('Huỷ');
  await toast(/^Việc này đã được Trần Quốc Bảo quyết: Đạt/);
  expect(onClose).not.toHaveBeenCalled();
  expect(screen.getByLabelText('Lý do huỷ')).toHaveProp('value', ' Trùng việc ');
});

test('a request for more time that may have arrived is sent again only after a question', async () => {
  const [repair] = await repairs();
  // Opens the same dialog twice, as when returning to the task.
  const open = () => render(<CancelTaskConfirmDialog visible task={repair} onClose={onClose} />, { wrapper });
  const { unmount } = open();
  const ask = async () => {
    await press('Đề nghị dời hạn');
    fireEvent.changeText(screen.getByLabelText('Lý do đề nghị'), 'Chờ thợ');
    await press('Gửi đề nghị dời hạn');
  };

  // With this permission alone, the dialog can't settle whether its lost request arrived.
  await changePerson(MANAGER, { permission: [VASK_PERMISSIONS.TASK_CANCEL] });
  await failNext({ path: `${EXECUTION}/cong-viec/`, method: 'POST', kind: 'lost' });
  await ask();
  await toast('chưa rõ');
  // The question is also asked after leaving the task and coming back.
  unmount();
  open();
  // The manager answers no, so nothing may be sent a second time.
  jest.mocked(askInAlert).mockResolvedValue(false);
  await ask();
  await waitFor(() => expect(askInAlert).toHaveBeenCalledTimes(1));

  // Restores the permissions before the list of requests is read.
  await changePerson(MANAGER, { permission: Object.values(VASK_PERMISSIONS) });
  const { data } = await api.getDeadlineExtensionRequests({ locationId: await storeId(), status: 'cho_duyet' });
  // Exactly one: the first request did arrive, and the second was held back.
  expect(unwrapHrmList(data).filter(({ reason }) => reason === 'Chờ thợ')).toHaveLength(1);
});

test('a request for more time isn’t mistaken for that of another remediation task with the same name', async () => {
  // Same name and origin, but different deadlines, so the name can't tell the two tasks apart.
  const place = (dueIn: number) =>
    placeTask({ name: 'Khắc phục', dueIn, more: { originTaskId: 'x', originImportant: true } });
  const [asked, other] = [await place(90), await place(200)];
  // The second argument accepts everything, so it can't be what separates the tasks.
  const find = (taskId: string) => findExtensionAsked({ taskId, reason: 'Chờ thợ' }, () => true);
  await api.createDeadlineExtensionRequest({ taskId: asked, reason: 'Chờ thợ' });
  // An object means that a request was found, `null` that there is none.
  expect([await find(asked), await find(other)]).toEqual([{}, null]);
});

test.each([
  ['opens the new one', true],
  ['opens nothing if the person has left the screen', false],
])('replacing a remediation task %s', async (_case, stays) => {
  const [repair] = await repairs();
  render(<CancelTaskConfirmDialog visible task={repair} onClose={onClose} />, { wrapper });
  await press('Huỷ và thay bằng bản khắc phục mới');
  fireEvent.changeText(screen.getByTestId('CancelTaskConfirmDialog#replaceReason'), 'Đổi cách làm');
  // The first press chose this way; this one, with the same title, submits it.
  await press('Huỷ và thay bằng bản khắc phục mới');
  // Leaves while the answer is still on its way, which is when opening the new task would disturb.
  if (!stays) leaveScreen?.();
  await waitFor(() => expect(onClose).toHaveBeenCalledTimes(1));
  // The replaced task is cancelled by now, so what remains is the one that should be opened.
  const open = (await repairs()).filter(({ status }) => status !== 'cancelled');
  expect(jest.mocked(goToVaskTaskDetail).mock.calls).toEqual(stays ? open.map(({ id }) => [id]) : []);
});

test('tasks left open by a cancelled event can be decided once the manager’s profile has loaded', async () => {
  const taskId = await placeTask({ more: { awaitsDecision: true } });
  const task = await fetchTaskDetail(taskId);
  render(<CascadeDecisionListDialog visible tasks={[task!]} onClose={onClose} />, { wrapper });
  // A phone can't render text outside of text components.
  const holdsText = ({ type, children }: ReactTestInstance) =>
    (type as unknown) === 'View' && children.some((child) => typeof child === 'string');
  // Compares the strings themselves, so that a failure shows which text is misplaced.
  expect(screen.UNSAFE_root.findAll(holdsText).map(({ children }) => children)).toEqual([]);
  fireEvent.press(screen.getByRole('button', { name: 'Giữ lại' }));
  // This is the confirming button, which waits for the profile; the one that opened the choice
  // didn't have to.
  expect(screen.getByRole('button', { name: 'Giữ lại' })).toBeDisabled();
  await press('Giữ lại');
  await screen.findByText('Đã quyết');
  await press('Đóng');
  await waitFor(() => expect(onClose).toHaveBeenCalledTimes(1));
});

test.each([
  ['succeeds if the service refuses because it is already decided', undefined, 409, true],
  ['fails if the person may no longer decide', undefined, 403, false],
  ['fails with a new deadline, which may not have been saved', '2027-03-01T03:00:00.000Z', 409, false],
])('keeping a task again after a lost answer %s', async (_case, newDueAt, status, isTaken) => {
  const taskId = await placeTask({ more: { awaitsDecision: true } });
  const queue = dongNghiemThuVaHuyKeys.approvalQueue();
  // Puts the queue into the cache, because only a cached query can show that it was invalidated.
  queryClient.setQueryData(queue, []);
  // The first error has no status, like a lost answer; the later ones are refusals by the service.
  const write = jest.fn().mockRejectedValueOnce({}).mockRejectedValue({ status, message: 'Không được' });
  const { result } = renderHook(() => useCascadeDecision(write), { wrapper });
  const keep = () => result.current.decide({ taskId, decision: 'keep', reason: 'Chờ thợ', newDueAt });
  expect(await keep()).toBeUndefined();
  // After the first failure nothing is known to have changed, so the queue is left alone.
  expect(queryClient.getQueryState(queue)?.isInvalidated).toBe(false);
  expect(!!(await keep())).toBe(isTaken);
  // The request may have been refused because the task is already decided: the queue must be fetched again.
  expect(queryClient.getQueryState(queue)?.isInvalidated).toBe(true);
});
