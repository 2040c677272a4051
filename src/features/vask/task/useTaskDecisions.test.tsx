/*
 * Runs useTaskDecisions against a back end that is started once for the file, and checks moving a
 * deadline when it has changed meanwhile or when the screen is gone. The task is fetched before
 * the hook is rendered, because the decision compares the cached deadline with a fresh one.
 * Clearing the cache after each test keeps one test's tasks out of the next.
 */
import { act, configure, renderHook, waitFor } from '@testing-library/react-native';
import { showToast } from '@/platform/toast';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import { DEADLINE_KIND } from '@/utils/vask/taskCodes';
import { placeTask, signInAs, startBackEnd, stopBackEnd } from '../../../../test/backEnd';
import { wrapper } from '../../../../test/queryHooks';
import { fetchTaskDetail } from '../data/fetchTaskDetail';
import { requestDeadlineExtension } from '../data/tasksApi';
import { useTaskDecisions } from './useTaskDecisions';

jest.mock('@/platform/toast');

const MANAGER = 4;

configure({ asyncUtilTimeout: 10_000 });
beforeAll(startBackEnd);
afterAll(stopBackEnd);
afterEach(() => queryClient.clear());

test('if a colleague has moved the deadline, the manager is told so first and has to confirm again', async () => {
  await signInAs(MANAGER);
  useAuthStore.setState({ isAuthorized: true, user: { id: MANAGER } as never });
  const taskId = await placeTask({ name: 'Vệ sinh bếp nướng', doer: 3, more: { source: 'adhoc_manual' } });
  await fetchTaskDetail(taskId);
  const { result } = renderHook(() => useTaskDecisions(taskId), { wrapper });
  // Rounds up to a whole minute before adding the hours: at 10:00:20, three hours give 13:01:00.
  const inHours = (hours: number) =>
    new Date(Math.ceil(Date.now() / 60_000) * 60_000 + hours * 3_600_000).toISOString();
  const [theirs, mine] = [inHours(5), inHours(3)].map((newDueAt) => ({
    kind: DEADLINE_KIND.COMPLETION,
    newDueAt,
    reason: 'Chờ thợ',
  }));
  const held = async () => Date.parse((await fetchTaskDetail(taskId))!.dueAt!);
  const move = () => act(async () => void (await result.current.moveDeadline.decide(mine!)));

  // Sent past the hook, so the deadline it compares with is still the old one when the manager
  // decides.
  await requestDeadlineExtension({ taskId, ...theirs! });
  await move();
  expect(showToast).toHaveBeenLastCalledWith(
    expect.objectContaining({ type: 'danger', message: expect.stringMatching(/^Hạn vừa được dời tới/) }),
  );
  expect(await held()).toBe(Date.parse(theirs!.newDueAt));
  // The same request again: the cached deadline now matches the fetched one, so it goes through.
  await move();
  await waitFor(async () => expect(await held()).toBe(Date.parse(mine!.newDueAt)));
});

test('the deadline is moved even if the manager leaves the screen while the task is being checked', async () => {
  await signInAs(MANAGER);
  const taskId = await placeTask({ name: 'Vệ sinh bếp nướng', doer: 3, more: { source: 'adhoc_manual' } });
  await fetchTaskDetail(taskId);
  const { result, unmount } = renderHook(() => useTaskDecisions(taskId), { wrapper });
  const newDueAt = new Date(Date.now() + 18_000_000).toISOString();
  act(() => void result.current.moveDeadline.decide({ kind: DEADLINE_KIND.COMPLETION, newDueAt, reason: 'Chờ thợ' }));
  // Leaves while the check before the write is still running; the write has to follow without the
  // screen.
  unmount();
  await waitFor(async () => expect((await fetchTaskDetail(taskId))!.dueAt).toBe(newDueAt));
});
