/*
 * Runs useTaskClaim against a started back end, with the toast mocked. One task is claimed twice:
 * the first claim must show in the cached detail, the second must end in a friendly message
 * although the task is already taken.
 */
import { act, configure, renderHook, waitFor } from '@testing-library/react-native';
import { showToast } from '@/platform/toast';
import { vaskApiClient } from '@/services/apis/httpClients';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { placeTask, signInAs, startBackEnd, stopBackEnd } from '../../../../test/backEnd';
import { wrapper } from '../../../../test/queryHooks';
import { fetchTaskDetail } from '../data/fetchTaskDetail';
import { vaskTaskDetailKeys } from '../vaskKeys';
import { useTaskClaim } from './useTaskClaim';

jest.mock('@/platform/toast');

/**
 * Used for the sign-in and for the auth store alike, so that the assignee the service names is the
 * person the app knows.
 */
const COOK = 3;

configure({ asyncUtilTimeout: 10_000 });
beforeAll(startBackEnd);
afterAll(stopBackEnd);
// The query client is shared by the whole module, so cached details would outlive a test.
afterEach(() => queryClient.clear());

test('a claimed task is the cook’s without a new fetch, and claiming it again is no error', async () => {
  await signInAs(COOK);
  useAuthStore.setState({ isAuthorized: true, user: { id: COOK } as never });
  const taskId = await placeTask({ name: 'Vệ sinh bếp nướng', status: 'unassigned', more: { handedOver: true } });
  // The claim amends a detail that is already held and creates none, so one has to be fetched
  // first.
  await fetchTaskDetail(taskId);
  // The service may send null for an empty list.
  vaskApiClient.interceptors.response.use((response) => ({
    ...response,
    data: JSON.parse(JSON.stringify(response.data).replaceAll('[]', 'null')),
  }));
  const { result } = renderHook(() => useTaskClaim(), { wrapper });
  const claim = () => act(() => result.current.claim(taskId));
  await claim();
  // The hook copies just status and assignee from the answer; the checklist has to survive from
  // the held detail, with lists rather than null.
  expect(queryClient.getQueryData<VaskTask>(vaskTaskDetailKeys.detail(taskId))).toMatchObject({
    status: 'in_progress',
    assignee: { fullName: expect.any(String) },
    checklist: [{ evidences: [] }, { evidences: [] }, { evidences: [] }],
  });

  // If the list couldn't be fetched, it still offers the task.
  await claim();
  // When the claim is refused, lookUp finds the person as assignee and sets isDone, so useDecision
  // shows its `told` text as info instead of a failure.
  await waitFor(() => expect(showToast).toHaveBeenLastCalledWith({ type: 'info', message: 'Việc này là của bạn.' }));
  // The mock keeps its earlier calls, so this covers both claims.
  expect(showToast).not.toHaveBeenCalledWith(expect.objectContaining({ type: 'danger' }));
});
