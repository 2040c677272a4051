/*
 * Renders the whole dispatch screen over mocked HTTP clients and checks what a person sees when
 * answers arrive, fail or come late. A test fills a table of answers by URL and opens the screen;
 * then it changes the table or the clock and refetches, presses retry or comes back to the screen.
 * The table is read when a request is made, so a changed entry shows only after the next request.
 */
import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import { hrmApiClient, vaskApiClient, vaskOpsMonitoringApiClient } from '@/services/apis/httpClients';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { answer, isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import { redrawsDuring } from '../../../../test/redraws';
import { createScreen } from '../../../../test/screen';
import { vaskTask } from '../../../../test/vaskTask';
import { VASK_PERMISSIONS } from '../vaskPermissions';
import { ShiftDispatchScreen } from './ShiftDispatchScreen';

// No navigator surrounds the screen here, so the focus hook is a stub, and callbacks given to it
// don't run.
jest.mock('expo-router', () => ({ router: { canGoBack: () => false, push: jest.fn() }, useFocusEffect: jest.fn() }));
jest.mock('@/platform/toast');
jest.mock('@/hooks/useAppState');
// Only get exists on these clients: a test that led to a write would throw instead of passing
// quietly.
jest.mock('@/services/apis/httpClients', () => ({
  hrmApiClient: { get: jest.fn() },
  vaskApiClient: { get: jest.fn() },
  vaskOpsMonitoringApiClient: { get: jest.fn() },
}));

const failure = { status: 500, message: 'Lỗi hệ thống' };
const stores = [
  { id: 'A', code: 'A', name: 'Velm A', primary: true },
  { id: 'B', code: 'B', name: 'Velm B', primary: false },
];
type Params = { locationId?: string; ngayCa?: string } | undefined;
/**
 * Keyed by URL. A URL without an entry is answered with an empty list.
 */
let answers: Record<string, (params: Params) => unknown>;

isolateEachTest();
beforeEach(() => {
  // The right to view the dispatch is enough for most of the screen; tests of other lists set
  // more.
  useAuthStore.setState({ isAuthorized: true, permissions: [VASK_PERMISSIONS.DISPATCH_VIEW] });
  answers = { '/v1/cua-hang-cua-toi': () => answer(stores) };
  jest.mocked(hrmApiClient.get).mockImplementation(() => answer({ id: 'me' }));
  jest.mocked(vaskOpsMonitoringApiClient.get).mockImplementation(() => answer([]));
  // The lookup is inside the mock, so a test can replace an entry after the screen has opened. A
  // rejected promise isn't nullish and passes through as a failure.
  jest
    .mocked(vaskApiClient.get)
    .mockImplementation((url, config) => (answers[url]?.(config?.params as Params) ?? answer([])) as never);
});
/**
 * The second wait leaves time for requests that need an earlier answer, as the tasks need the
 * store's id.
 */
const open = async () => {
  render(<ShiftDispatchScreen />, { wrapper });
  await wait(100);
  await wait(100);
};
const refetch = async () => {
  await act(() => queryClient.refetchQueries());
  await wait(100);
};
/**
 * A request with ngayCa asks for a given day. It gets an empty list here, so that the tasks passed
 * in are the current day's alone.
 */
const dispatchOf = (tasks: (params: Params) => VaskTask[] | Promise<never>) => {
  answers['/v1/dieu-phoi-ca'] = (params) => {
    const found = params?.ngayCa ? [] : tasks(params);
    // The clone gives each answer new objects, as a parsed response has. Without it the screen
    // would get back the very objects it holds, and the redraw test would prove nothing.
    return Array.isArray(found) ? answer(structuredClone(found)) : found;
  };
};
/**
 * The deadline is far ahead, so that the time a test lets pass doesn't make the task urgent.
 */
const free = (id: string, changed: Partial<VaskTask> = {}) =>
  vaskTask({
    id,
    assignee: null,
    status: 'unassigned',
    createdAt: undefined,
    dueAt: '2100-01-01T00:00:00Z',
    ...changed,
  });

test('in a shift of 200 tasks, a refetch rerenders only the tasks that have changed', async () => {
  const tasks = Array.from({ length: 200 }, (_, index) => free(`t${index}`));
  dispatchOf(() => tasks);
  await open();
  expect(screen.getByTestId('TaskCard#t3')).toBeTruthy();
  // More than six minutes pass, so the refetch brings the same tasks with a later fetch time. That
  // alone must not redraw a card.
  await wait(400_000);
  const nothingNew = await redrawsDuring(refetch);
  expect(nothingNew.TaskCard).toBeUndefined();
  // All 200 tasks arrive as new objects again, but only this one differs in content, hence the
  // single redraw below.
  tasks[3] = free('t3', { name: 'Lau kính' });
  const oneNew = await redrawsDuring(refetch);
  expect(screen.getByText(/Lau kính/)).toBeTruthy();
  expect(oneNew.TaskCard).toBe(1);
});

test('“Ca đang chạy êm” appears only once every list has loaded; a failed refetch removes no task', async () => {
  dispatchOf(() => []);
  // The dispatch is empty, but the absent people's tasks are unknown: that isn't yet a calm shift.
  answers['/v1/dieu-phoi-ca/nguoi-vang'] = () => Promise.reject(failure);
  await open();
  expect(screen.queryByText('Ca đang chạy êm')).toBeNull();
  answers['/v1/dieu-phoi-ca/nguoi-vang'] = () => answer([vaskTask({ id: 'left behind' })]);
  fireEvent.press(screen.getByText('Thử lại'));
  await wait(100);
  expect(screen.getByText('Giao lại')).toBeTruthy();
  // Both lists fail now, and the task from the last good answer has to stay.
  answers['/v1/dieu-phoi-ca/nguoi-vang'] = () => Promise.reject(failure);
  dispatchOf(() => Promise.reject(failure));
  await refetch();
  expect(screen.getByText('Giao lại')).toBeTruthy();
  answers['/v1/dieu-phoi-ca/nguoi-vang'] = () => answer([]);
  dispatchOf(() => []);
  await refetch();
  expect(screen.getByText('Ca đang chạy êm')).toBeTruthy();
  // After a failure the calm can't be vouched for any longer, so the message goes and the counts
  // turn into dashes.
  dispatchOf(() => Promise.reject(failure));
  await refetch();
  expect(screen.queryByText('Ca đang chạy êm')).toBeNull();
  expect(screen.getAllByText('–')).toHaveLength(3);
});

test('left open overnight, the dispatch shows the new day’s tasks, and none of them under “Ngày mai”', async () => {
  jest.setSystemTime(new Date('2030-06-15T20:00:00+07:00'));
  const opening = (day: string) => free(`opening ${day}`, { operatingDate: day });
  // Without ngayCa the answer is for the current day in Vietnam. Seven hours are added before the
  // UTC date is cut out: 20:00 there is 13:00 UTC, which becomes 20:00 on 2030-06-15.
  answers['/v1/dieu-phoi-ca'] = (params) =>
    answer([opening(params?.ngayCa ?? new Date(Date.now() + 7 * 3_600_000).toISOString().slice(0, 10))]);
  const { Screen, leave, comeBack } = createScreen();
  render(<ShiftDispatchScreen />, { wrapper: ({ children }) => <Screen>{wrapper({ children })}</Screen> });
  await wait(100);
  await wait(100);
  // Reads the day out of the test IDs of both lists, so “TaskCard#opening 2030-06-15” gives
  // “2030-06-15”. IDs with another ending, such as those of actions, don't match.
  const cards = () =>
    screen
      .getAllByTestId(/^(TaskCard#|ShiftDispatch#tomorrow-)opening [-0-9]+$/)
      .map(({ props }) => props.testID.split(' ')[1]);
  fireEvent.press(screen.getByText(/^Ngày mai/));
  expect(cards()).toEqual(['2030-06-15', '2030-06-16']);
  // Midnight passes while the screen is left. The return has to renew both the tasks and the day
  // that counts as tomorrow, with the group still unfolded.
  leave();
  jest.setSystemTime(new Date('2030-06-16T07:00:00+07:00'));
  comeBack();
  await wait(100);
  await wait(100);
  expect(cards()).toEqual(['2030-06-16', '2030-06-17']);
});

test('a missing workplace is reported only once the profile has loaded', async () => {
  // The list of stores is empty, but without the profile that doesn't yet prove that no workplace
  // is assigned.
  answers['/v1/cua-hang-cua-toi'] = () => answer([]);
  jest.mocked(hrmApiClient.get).mockRejectedValue(failure);
  await open();
  expect(screen.queryByText('Chưa gán địa điểm làm việc')).toBeNull();
  // Only the profile recovers. The stores stay empty, so the message below depends on the profile
  // alone.
  jest.mocked(hrmApiClient.get).mockImplementation(() => answer({ id: 'me' }));
  fireEvent.press(screen.getByText('Thử lại'));
  await wait(100);
  expect(screen.getByText('Chưa gán địa điểm làm việc')).toBeTruthy();
});

test('while another store’s tasks load, those of the previous store can’t be assigned', async () => {
  let arrive!: () => void;
  // Store B's answer is held back until arrive is called. arrive is set by B's request, so it
  // can't be called before B is chosen.
  dispatchOf((params) =>
    params?.locationId === 'A'
      ? [free('of A', { dueAt: new Date(Date.now() + 1_800_000).toISOString() })]
      : (new Promise((done) => (arrive = () => done(answer([free('of B')]) as never))) as Promise<never>),
  );
  await open();
  // Looked up anew at each call, since the pattern matches the card of whichever store is
  // displayed.
  const link = () => screen.getByTestId(/^TaskCard#of .-action$/).props;
  expect(link()['aria-disabled']).toBeFalsy();
  fireEvent.press(screen.getByTestId('VaskStorePicker#open'));
  await wait(500);
  fireEvent.press(screen.getByTestId('HrmSelectSheet#item-B'));
  await wait(500);
  expect(screen.getByTestId('TaskCard#of A')).toBeTruthy();
  // The deadline was set 1,800,000 ms ahead, which is 30 minutes. The old card keeps this text
  // while B loads.
  expect(screen.getByText('Sắp tới hạn còn 30 phút')).toBeTruthy();
  expect(link().accessibilityState?.disabled ?? link()['aria-disabled']).toBe(true);
  // The counts would be the previous store's too, so they are withheld.
  expect(screen.getAllByText('–')).toHaveLength(3);
  await act(async () => arrive());
  await wait(100);
  expect(screen.getByTestId('TaskCard#of B')).toBeTruthy();
  expect(link().accessibilityState?.disabled ?? link()['aria-disabled']).toBeFalsy();
});

test('records with missing fields are shown as far as possible, and hide no others', async () => {
  useAuthStore.setState({ permissions: Object.values(VASK_PERMISSIONS) });
  // The cast lets records through that lack fields the type requires.
  const odd = (id: string, more: object = {}) =>
    ({ id, name: `Việc ${id}`, status: 'in_progress', ...more }) as VaskTask;
  dispatchOf(() => [
    odd('1', { overdue: true, handedOver: true }),
    odd('2', { daily: true, shiftSession: { id: 'S' }, assignee: { id: 'x' }, assigneeMissingDirectManager: true }),
    odd('3', { taskSetId: 'T', taskSetName: 'Mở ca' }),
    { name: 'Không có mã' } as VaskTask,
    free('whole'),
  ]);
  // One record has just an id, the other nothing at all.
  const bare = () => answer([{ id: 'bare' }, {}]);
  for (const list of ['de-nghi-huy-loat', 'de-nghi-noi-han', 'lan-khoi-tao']) answers[`/v1/${list}`] = bare;
  await open();
  expect(screen.getByTestId('TaskCard#1')).toBeTruthy();
  // The only task with the status “unassigned” is the complete one, so it must survive the filter
  // next to the incomplete records.
  fireEvent.press(screen.getByTestId('ShiftDispatch#filter-unassigned'));
  await wait(100);
  expect(screen.getByTestId('TaskCard#whole')).toBeTruthy();
});

test('a manager’s own tasks aren’t counted among those waiting for her review', async () => {
  useAuthStore.setState({ permissions: [VASK_PERMISSIONS.DISPATCH_VIEW, VASK_PERMISSIONS.APPROVAL_QUEUE_VIEW] });
  // One of the three tasks is the manager's own, which leaves 2.
  answers['/v1/hang-cho-nghiem-thu'] = () =>
    answer(['me', 'lan', 'hung'].map((id) => vaskTask({ id, assignee: { id, fullName: id } })));
  let tellWho!: () => void;
  // Until the profile tells who she is, her own task can't be left out, so no number is expected
  // rather than 3.
  const profile = new Promise((done) => (tellWho = () => done(answer({ id: 'me' }))));
  jest.mocked(hrmApiClient.get).mockReturnValue(profile);
  await open();
  const entry = within(screen.getByTestId('ShiftDispatch#entry-reviewQueue'));
  expect(entry.queryByText(/^\d/)).toBeNull();
  await act(async () => tellWho());
  await wait(100);
  expect(entry.getByText('2')).toBeTruthy();
});
