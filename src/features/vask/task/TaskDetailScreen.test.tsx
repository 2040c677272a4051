/*
 * Runs the whole task screen against mocked HTTP clients, with the real query client and auth
 * store. Before each test the screen is drawn for a cook who has the task, and its first answer is
 * awaited. The tests then change what the mocks answer and either press something or refetch, to
 * see what the screen keeps, redraws or hides.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { hrmApiClient, vaskApiClient } from '@/services/apis/httpClients';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { answer, isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import { redrawsDuring } from '../../../../test/redraws';
import { vaskItem, vaskTask } from '../../../../test/vaskTask';
import { vaskTaskDetailKeys } from '../vaskKeys';
import { VASK_PERMISSIONS } from '../vaskPermissions';
import { TaskDetailScreen } from './TaskDetailScreen';

// Jest lifts these mocks above the imports, so the screen gets them on loading. That is also why
// the factory fetches View itself rather than using an import.
jest.mock('react-native-safe-area-context', () => ({
  useSafeAreaInsets: () => ({ top: 0, bottom: 0 }),
  SafeAreaView: jest.requireActual('react-native').View,
}));
jest.mock('expo-router', () => ({ router: { canGoBack: () => true } }));
// The same ID has to appear in the query keys below, or the refetches would miss the screen's
// query.
jest.mock('@/hooks/useRouteParam', () => ({ useRouteParam: () => 'task-1' }));
jest.mock('@/hooks/useAppState', () => ({ useAppState: () => {} }));
jest.mock('@/platform/crashReporter');
jest.mock('@/platform/toast');
jest.mock('@/services/apis/httpClients', () => ({
  hrmApiClient: { get: jest.fn() },
  vaskApiClient: { get: jest.fn(), post: jest.fn() },
  vaskOpsMonitoringApiClient: {},
}));
/**
 * These are the jest.fn() from the factory above; mocked() merely adds their types.
 */
const { get, post } = jest.mocked(vaskApiClient);

const COOK = 7;
/**
 * Twelve items, so that redrawing one card differs clearly from redrawing the list. They need no
 * evidence and have no outcome yet.
 */
const checklist = Array.from({ length: 12 }, (_, index) =>
  vaskItem({ id: `item-${index}`, order: index, outcome: null, requiredEvidenceTypes: [] }),
);
/**
 * The get mock reads this variable at each call, so assigning a new task changes the next answer.
 */
let task: VaskTask;

// Stands before beforeEach because Jest runs such hooks in the order they were registered.
isolateEachTest();
beforeEach(async () => {
  task = vaskTask({ assignee: { id: `${COOK}`, fullName: 'Lan' }, daCoKetQua: true, checklist });
  useAuthStore.setState({ accessToken: 'x', isAuthorized: true, user: { id: COOK, full_name: 'Lan' } as never });
  get.mockImplementation(() => answer(task));
  render(<TaskDetailScreen />, { wrapper });
  await wait(100);
});

const pass = () => fireEvent.press(screen.getByTestId('checklist-item-item-0-outcome-pass'));

test('recording a result rerenders only its own card', async () => {
  // Acts as the service: it stores the outcome in task, so a later fetch agrees with what was
  // pressed.
  post.mockImplementation(() => {
    const outcome = { passed: true, recordedBy: task.assignee!, actedAt: new Date().toISOString(), locked: false };
    task = { ...task, checklist: [{ ...checklist[0]!, outcome }, ...checklist.slice(1)] };
    return answer(null);
  });
  const drawn = await redrawsDuring(async () => {
    pass();
    await jest.advanceTimersByTimeAsync(100);
  });
  expect(screen.getByText(/^Ghi bởi Lan/)).toBeVisible();
  expect(drawn.ChecklistItemRow).toBeGreaterThan(0);
  // Fewer than 6 draws leaves room for one card being drawn several times, while redrawing all 12
  // would fail.
  expect(drawn.ChecklistItemRow).toBeLessThan(checklist.length / 2);
});

test('without a network, checklist and new results stay; once the service refuses the task, they disappear', async () => {
  // An error without a status stands for a lost connection; the 403 further down is an answer from
  // the service.
  get.mockRejectedValue({ message: 'Đã xảy ra lỗi. Vui lòng thử lại!' });
  post.mockRejectedValue({ message: 'Đã xảy ra lỗi. Vui lòng thử lại!' });
  pass();
  await wait(100);
  expect(screen.getByText(/^Ghi bởi Lan/)).toBeVisible();
  expect(screen.getAllByText('Chưa gửi').length).toBeGreaterThan(0);
  // The retry button belongs to the error view, so its absence shows that the task is still on
  // screen.
  expect(screen.queryByText('Thử lại')).toBeNull();

  get.mockRejectedValue({ status: 403, message: 'Ngoài phạm vi của bạn' });
  // refetchQueries doesn't throw when the fetch fails, so the refusal shows up on the screen and
  // not here.
  await queryClient.refetchQueries({ queryKey: vaskTaskDetailKeys.detail('task-1') });
  await wait(100);
  expect(screen.getByText('Ngoài phạm vi của bạn')).toBeVisible();
  expect(screen.getByText('Thử lại')).toBeVisible();
});

test('a slow profile delays the task by three seconds; then the screen offers to fetch the profile again', async () => {
  // beforeEach has already drawn the screen and cached the task. Both must go, or the wait would
  // not start anew.
  screen.unmount();
  queryClient.clear();
  // A promise that never settles keeps the profile loading for the whole test.
  jest.mocked(hrmApiClient.get).mockReturnValue(new Promise(() => {}));
  // With this permission, a missing cancel button can't be put down to a lack of rights.
  useAuthStore.setState({ permissions: [VASK_PERMISSIONS.TASK_CANCEL] });
  task = { ...task, assignee: { id: 'lan', fullName: 'Lan' } };
  render(<TaskDetailScreen />, { wrapper });
  // 2900 ms lies just before the limit of three seconds, and the 200 ms that follow cross it.
  await wait(2900);
  expect(screen.queryByText(task.name)).toBeNull();
  await wait(200);
  expect(screen.getByText(task.name)).toBeVisible();
  expect(screen.getByText(/^Chưa biết việc này/)).toBeVisible();
  // Nobody may cancel their own task, and this could be one.
  expect(screen.queryByText('Huỷ')).toBeNull();
});

test('a task with little more than a name is still shown', async () => {
  // Takes the field names from a full task, so a field added to vaskTask is tested as null too.
  // Only ID, name and status are then filled in.
  const nulls = Object.fromEntries(Object.keys(task).map((field) => [field, null]));
  get.mockImplementation(() => answer({ ...nulls, id: 'task-1', name: 'Lau bếp', status: 'in_progress' }));
  await queryClient.refetchQueries({ queryKey: vaskTaskDetailKeys.detail('task-1') });
  await wait(100);
  expect(screen.getByText('Lau bếp')).toBeVisible();
});
