/*
 * Runs the approval queue screen against mocked API clients and checks how the manager's profile,
 * the queue's refetches and the open sheet affect one another. The profile comes from hrmApiClient
 * and the queue from vaskApiClient, so each can be delayed or made to fail separately. Each test
 * sets its own profile answer before it opens the screen, since the setup provides only the queue.
 * The waits are chosen around two limits: three seconds for a slow profile and one second for a
 * newly opened sheet.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { hrmApiClient, vaskApiClient } from '@/services/apis/httpClients';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import { answer, isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import { vaskItem, vaskTask } from '../../../../test/vaskTask';
import { VASK_PERMISSIONS } from '../vaskPermissions';
import { ReviewQueueScreen } from './ReviewQueueScreen';

jest.mock('expo-router', () => ({ router: { canGoBack: () => false }, useFocusEffect: jest.fn() }));
jest.mock('@/platform/toast');
jest.mock('@/hooks/useAppState');
jest.mock('@/services/apis/httpClients', () => ({
  hrmApiClient: { get: jest.fn() },
  vaskApiClient: { get: jest.fn(), post: jest.fn() },
  vaskOpsMonitoringApiClient: {},
}));

const inMinutes = (minutes: number) => new Date(Date.now() + minutes * 60_000).toISOString();
/**
 * A negative number of minutes puts the approval deadline in the past: -5 makes a task that is
 * five minutes overdue.
 */
const reported = (id: string, doer: string, approvalDueIn: number) =>
  vaskTask({
    id,
    status: 'pending_approval',
    assignee: { id: doer, fullName: doer },
    approvalDueAt: inMinutes(approvalDueIn),
  });
const profile = jest.mocked(hrmApiClient.get);
const queue = jest.mocked(vaskApiClient.get);
/**
 * The ids of the shown cards in their order on the screen: “ApprovalTaskCard#late” gives “late”.
 */
const ids = () => screen.queryAllByTestId(/^ApprovalTaskCard#/).map(({ props }) => props.testID.split('#')[1]);
const failure = { status: 500, message: 'Lỗi hệ thống' };

isolateEachTest();
beforeEach(() => {
  useAuthStore.setState({ isAuthorized: true, permissions: [VASK_PERMISSIONS.APPROVAL_DECIDE] });
  // One overdue task, one of the manager's own, one due much later and one without a name. The
  // last is missing from each expected list below, even where nothing else is left out.
  queue.mockImplementation(() =>
    answer([
      reported('late', 'lan', -5),
      reported('mine', 'me', 5),
      reported('later', 'minh', 90),
      { ...reported('blank', 'lan', 95), name: null },
    ]),
  );
});
const open = async () => {
  render(<ReviewQueueScreen />, { wrapper });
  await wait(100);
};

test('the queue waits for the manager’s profile, then leaves out her own tasks', async () => {
  // Keeps the promise's resolver, so that the test decides when the profile arrives. The “!” is
  // needed because TypeScript can't see that the promise runs its callback at once.
  let tell!: (answer: never) => void;
  profile.mockReturnValue(new Promise((done) => (tell = done)));
  await open();
  expect(ids()).toEqual([]);
  await act(async () => tell((await answer({ id: 'me' })) as never));
  await wait(100);
  expect(ids()).toEqual(['late', 'later']);
  expect(screen.getByText('2 việc chờ duyệt')).toBeTruthy();
});

test('if the profile can’t be fetched, the queue is still shown', async () => {
  profile.mockRejectedValue(failure);
  await open();
  // Without a profile nobody knows which task is her own, so “mine” stays in the list.
  expect(ids()).toEqual(['late', 'mine', 'later']);
});

test('a slow profile delays the queue by three seconds, and decisions until its request has ended', async () => {
  let giveUp!: (failed: unknown) => void;
  profile.mockReturnValue(new Promise((_done, fail) => (giveUp = fail)));
  await open();
  // With the 100 ms in open() this makes 2.9 seconds, just short of the limit; the next 200 ms
  // pass it.
  await wait(2800);
  expect(ids()).toEqual([]);
  await wait(200);
  expect(ids()).toEqual(['late', 'mine', 'later']);
  fireEvent.press(screen.getByTestId('ApprovalTaskCard#late'));
  // Outlasts the sheet's one-second hold, so that only the unfinished profile request can still
  // disable the button.
  await wait(1100);
  expect(screen.getByTestId('ApprovalConcludeSheet#submit')).toBeDisabled();
  // The request fails, yet the button is enabled: what counts is that the request has ended, not
  // that it succeeded.
  await act(async () => giveUp(failure));
  await wait(100);
  expect(screen.getByTestId('ApprovalConcludeSheet#submit')).toBeEnabled();
});

test('the sheet of the manager’s own task closes once her profile has loaded', async () => {
  let tell!: (answer: never) => void;
  profile.mockReturnValue(new Promise((done) => (tell = done)));
  await open();
  // Passes the three-second limit, as her own task can be opened only while the queue is shown
  // without her profile.
  await wait(3000);
  fireEvent.press(screen.getByTestId('ApprovalTaskCard#mine'));
  await wait(1100);
  expect(screen.getByTestId('ApprovalConcludeSheet#submit')).toBeTruthy();
  await act(async () => tell((await answer({ id: 'me' })) as never));
  // Leaves the sheet time to disappear after its task has dropped out of the queue.
  await wait(1000);
  expect(screen.queryByTestId('ApprovalConcludeSheet#submit')).toBeNull();
});

test('a failed item joins a remediation task that was opened after the sheet, and keeps its reason', async () => {
  profile.mockImplementation(() => answer({ id: 'me' }));
  // Called without an id it is the task as first loaded; called with “repair” it is the same task
  // after somebody opened a remediation task for its item.
  const task = (openRemediationTaskId?: string) => ({
    ...reported('late', 'lan', 5),
    checklist: [vaskItem({ id: 'tray', openRemediationTaskId })],
  });
  queue.mockImplementation(() => answer([task()]));
  await open();
  fireEvent.press(screen.getByTestId('ApprovalTaskCard#late'));
  await wait(500);
  fireEvent.press(screen.getByTestId('ApprovalConcludeSheet#toggle-0'));
  fireEvent.changeText(screen.getByTestId('RemediationAssignmentRow#failReason-0'), 'Còn bẩn');
  queue.mockImplementation(() => answer([task('repair')]));
  // The sheet is open with a typed reason when the new data arrives, so the verdict has to take
  // over the remediation task without losing the text.
  await act(() => queryClient.refetchQueries());
  await wait(100);
  fireEvent.press(screen.getByTestId('ApprovalConcludeSheet#submit'));
  await wait(100);
  // The failed item is sent with its reason, but “khac_phuc” stays empty: the item joins the open
  // repair, so no person or deadline is asked for and no second repair is created.
  expect(jest.mocked(vaskApiClient.post).mock.calls.map(([, body]) => body)).toEqual([
    { dau_viec_khong_dat: [{ dau_viec_dinh_nghia_id: 'tray', ly_do: 'Còn bẩn' }], khac_phuc: [] },
  ]);
});

test('the list stays after a failed refetch, and the chosen filter returns once it has tasks again', async () => {
  profile.mockImplementation(() => answer({ id: 'me' }));
  await open();
  fireEvent.press(screen.getByTestId('ReviewQueue#filter-overdue'));
  expect(ids()).toEqual(['late']);
  const refetch = async () => {
    await act(() => queryClient.refetchQueries());
    await wait(100);
  };
  // Applies to the next queue request only; after it the answer from the setup is back.
  queue.mockRejectedValueOnce(failure);
  await refetch();
  expect(ids()).toEqual(['late']);

  // “later” isn't overdue, so the chosen filter has no tasks and the whole list is shown instead
  // of an empty one.
  queue.mockImplementationOnce(() => answer([reported('later', 'minh', 90)]));
  await refetch();
  expect(ids()).toEqual(['later']);
  // The setup's answer contains “late” again, and the overdue filter applies without another tap.
  await refetch();
  expect(ids()).toEqual(['late']);
});

test('a refetch without changes still updates deadlines and counts to the current time', async () => {
  profile.mockImplementation(() => answer({ id: 'me' }));
  const tasks = [reported('soon', 'lan', 5)];
  // Each answer is a new copy with equal content, as from a real server, so the data itself gives
  // the screen nothing new to show.
  queue.mockImplementation(() => answer(structuredClone(tasks)));
  await open();
  expect(screen.getByText('Sắp tới hạn còn 5 phút')).toBeTruthy();
  // Ten minutes: a deadline five minutes ahead becomes one that passed five minutes ago.
  await wait(600_000);
  await act(() => queryClient.refetchQueries());
  await wait(100);
  expect(screen.getByText('Quá hạn 5 phút')).toBeTruthy();
  expect(screen.getByText('1 quá hạn')).toBeTruthy();
});
