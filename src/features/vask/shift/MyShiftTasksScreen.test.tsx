/*
 * Runs the whole screen with its real hooks and outbox against two mocked HTTP clients, and checks
 * what a person sees as answers fail, arrive late or change. Each request looks up its answer in
 * the shared `answers` at the moment it is made, so a test can replace an entry halfway and then
 * let time pass or return to the app to trigger a refetch. The defaults are one person with two
 * stores, one shift today at store A and no tasks.
 */
import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import { useFocusEffect } from 'expo-router';
import { useEffect } from 'react';
import { AppState } from 'react-native';
import { hrmApiClient, vaskApiClient } from '@/services/apis/httpClients';
import { useAuthStore } from '@/stores/useAuthStore';
import { answer, isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import { vaskTask } from '../../../../test/vaskTask';
import { enqueueVaskOutboxItem } from '../outbox/vaskOutbox';
import { MyShiftTasksScreen } from './MyShiftTasksScreen';

// `useFocusEffect` does nothing here, so a test that depends on focus has to give it an
// implementation first.
jest.mock('expo-router', () => ({ router: { canGoBack: () => false, push: jest.fn() }, useFocusEffect: jest.fn() }));
jest.mock('@/platform/toast');
jest.mock('@/services/apis/httpClients', () => ({
  hrmApiClient: { get: jest.fn() },
  vaskApiClient: { get: jest.fn(), post: jest.fn() },
  vaskOpsMonitoringApiClient: {},
}));

type Query = Record<string, string>;
/**
 * A task answer can depend on the query, such as the day or store asked for. The other two are
 * called with an empty query.
 */
type Answers = Record<'profile' | 'shifts' | 'tasks', (query: Query) => unknown>;

const failure = { status: 500, message: 'Lỗi hệ thống' };
/**
 * Unlike `failure`, this is a definite answer. Its wording differs from the screen's own “Hôm nay
 * bạn không có ca”, so finding that text proves that the screen's message is shown and not the
 * service's.
 */
const noShift = { status: 409, message: 'Hôm nay bạn KHÔNG CÓ CA tại cửa hàng này' };
const store = (id: string) => ({ location: { id, name: `Velm ${id}` } });
/**
 * The shift runs from 22:00 to 06:00, so it ends on the day after its `date`. That makes the tests
 * around midnight possible.
 */
const shift = (date: string, locationId = 'A', state = 'scheduled') => ({
  id: `${date} ${locationId}`,
  date,
  locationId,
  state,
  snapshot: { timeMarkers: { start: '22:00:00', end: '06:00:00' } },
});
const task = (id: string, operatingDate = '2030-06-15') =>
  vaskTask({ id, operatingDate, assignee: { id: 'me', fullName: 'Tôi' } });

/**
 * Filled anew before each test, so replacements made by one test don't reach the next.
 */
let answers: Answers;

isolateEachTest();
beforeEach(() => {
  // Noon in Vietnam, far from midnight on both sides, so the day doesn't change unless a test
  // moves the clock.
  jest.setSystemTime(new Date('2030-06-15T12:00:00+07:00'));
  useAuthStore.setState({ isAuthorized: true, permissions: [] });
  answers = {
    profile: () =>
      answer({
        id: 'me',
        primaryLocation: store('A'),
        secondaryLocations: [store('B')],
        primaryAppointment: { jobTitle: { id: 'cook', name: 'Nhân viên bếp' } },
      }),
    shifts: () => answer([shift('2030-06-15')]),
    tasks: () => answer([]),
  };
  // Any HRM address that doesn't end in “/profile” is answered with the shifts.
  jest
    .mocked(hrmApiClient.get)
    .mockImplementation((url) => answers[url.endsWith('/profile') ? 'profile' : 'shifts']({}) as never);
  // Only the shift's task list is steered by `answers`; other requests to this client get an empty
  // list.
  jest
    .mocked(vaskApiClient.get)
    .mockImplementation(
      (url, config) => (url === '/v1/ca-cua-toi' ? answers.tasks(config?.params as Query) : answer([])) as never,
    );
});
/**
 * The second wait lets requests finish that start only once an earlier answer has arrived.
 */
const open = async () => {
  render(<MyShiftTasksScreen />, { wrapper });
  await wait(100);
  await wait(100);
};
/**
 * Plays both app states to each listener registered so far, because a return only counts after the
 * app has been in the background.
 */
const leaveAndComeBack = async () => {
  const listeners = jest.mocked(AppState.addEventListener).mock.calls.map(([, listener]) => listener);
  act(() => listeners.forEach((listen) => (['background', 'active'] as const).forEach((state) => listen(state))));
  await wait(100);
  await wait(100);
};
/** Answers only for one day, and with an empty list for any other. */
const onlyOn = (day: string, found: () => unknown) => (query: Query) => (query.ngay_ca === day ? found() : answer([]));
/**
 * The pattern refuses a further “-” or “#”, so “TaskCard#mine” counts as a card but its button
 * “TaskCard#mine-action” doesn't. Task ids in these tests must therefore contain no hyphen.
 */
const cards = () => screen.queryAllByTestId(/^TaskCard#[^#-]+$/).map(({ props }) => props.testID.split('#')[1]);

test('tasks stay after a failed refetch, but the answer “không có ca” replaces them', async () => {
  answers.tasks = onlyOn('2030-06-15', () => answer([task('mine')]));
  await open();
  expect(cards()).toEqual(['mine']);
  answers.tasks = () => Promise.reject(failure);
  // Just over a minute, which is long enough for the screen to fetch again by itself.
  await wait(60_100);
  expect(cards()).toEqual(['mine']);
  answers.tasks = () => Promise.reject(noShift);
  await wait(60_100);
  expect(cards()).toEqual([]);
  expect(screen.getByText('Hôm nay bạn không có ca')).toBeTruthy();
});

test.each<keyof Answers>(['profile', 'shifts', 'tasks'])(
  'if the %s can’t be fetched, the screen doesn’t say that there is no shift, and “Thử lại” fetches again',
  async (missing) => {
    // Saved before the entry is overwritten below, so that the retry can be given a working
    // answer.
    const { [missing]: whole } = answers;
    answers.shifts = () => answer([]);
    answers[missing] = () => Promise.reject(failure);
    await open();
    expect(screen.queryByText('Hôm nay bạn không có ca')).toBeNull();
    // The shifts can't simply get their default back: it contains a shift today, and the message
    // expected at the end would not appear.
    answers[missing] = missing === 'shifts' ? () => answer([]) : whole;
    fireEvent.press(screen.getByText('Thử lại'));
    await wait(100);
    expect(screen.getByText('Hôm nay bạn không có ca')).toBeTruthy();
  },
);

test('if only the shifts can’t be fetched, the tasks are still shown', async () => {
  answers.shifts = () => Promise.reject(failure);
  answers.tasks = onlyOn('2030-06-15', () => answer([task('mine')]));
  await open();
  expect(cards()).toEqual(['mine']);
});

test.each([noShift, failure])(
  'after midnight a night shift keeps its tasks, even if the request for the new day fails with %j',
  async (answered) => {
    // One minute before midnight; the two minutes waited below lead into 16 June. From then on the
    // shifts fail too, so the night's tasks can only stay because of what was fetched before.
    jest.setSystemTime(new Date('2030-06-15T23:59:00+07:00'));
    answers.shifts = () => answer([shift('2030-06-15', 'A', 'in_progress')]);
    answers.tasks = ({ ngay_ca }) =>
      ngay_ca === '2030-06-15' ? answer([task('of the night')]) : Promise.reject(answered);
    await open();
    expect(cards()).toEqual(['of the night']);
    answers.shifts = () => Promise.reject(failure);
    await wait(120_000);
    await wait(100);
    expect(screen.getByText(/16\/06\/2030/)).toBeTruthy();
    expect(cards()).toEqual(['of the night']);
  },
);

// Today is 15 June. A completed night shift adds nothing to today and tomorrow, while one in
// progress also brings in 14 June. The set keeps the order of the first requests, so the
// expectation checks that today is asked for first.
test.each([
  ['completed', ['2030-06-15', '2030-06-16']],
  ['in_progress', ['2030-06-15', '2030-06-14', '2030-06-16']],
])('if last night’s shift is %s, the task lists from %j on are fetched', async (state, days) => {
  const asked = new Set<string>();
  answers.shifts = () => answer([shift('2030-06-14', 'A', state), shift('2030-06-15')]);
  answers.tasks = ({ ngay_ca }) => {
    asked.add(ngay_ca!);
    return answer([]);
  };
  await open();
  expect([...asked]).toEqual(days);
});

test('a new shift at another store is shown when the person comes back to the app', async () => {
  // Runs the focus callback as an ordinary effect, so that the code for returning to the screen is
  // really registered.
  jest.mocked(useFocusEffect).mockImplementation((effect) => useEffect(effect, [effect]));
  answers.shifts = () => answer([]);
  answers.tasks = onlyOn('2030-06-15', () => answer([task('mine')]));
  await open();
  expect(screen.getByText('Hôm nay bạn không có ca')).toBeTruthy();
  expect(screen.getByText('Velm A')).toBeTruthy();
  // Until now the profile's primary store A was shown, as there was no shift to go by; this shift
  // has to move the screen to B.
  answers.shifts = () => answer([shift('2030-06-15', 'B')]);
  await leaveAndComeBack();
  expect(screen.queryByText('Hôm nay bạn không có ca')).toBeNull();
  expect(screen.getByText('Velm B')).toBeTruthy();
});

test('while another store’s tasks load, those of the previous store can’t be claimed', async () => {
  const free = { assignee: null, status: 'unassigned', assignmentMode: 'unassigned_pool' } as const;
  // Holds back the answers for store B, so that the test can look at the screen while they are
  // still on their way.
  const waiting: (() => void)[] = [];
  answers.tasks = ({ location_id }) =>
    location_id === 'A'
      ? answer([vaskTask({ id: 'of A', ...free })])
      : new Promise((done) => waiting.push(() => done(answer([vaskTask({ id: 'of B', ...free })]))));
  await open();
  fireEvent.press(screen.getByTestId('MyShiftTasks#tab-unassigned'));
  const isOff = (id: string) => screen.getByTestId(`TaskCard#${id}-action`).props.accessibilityState?.disabled;
  expect(isOff('of A')).toBeFalsy();
  fireEvent.press(screen.getByTestId('VaskStorePicker#open'));
  await wait(500);
  fireEvent.press(screen.getByTestId('HrmSelectSheet#item-B'));
  await wait(500);
  // The card of store A is still there as a placeholder, but its button must be off: the store
  // chosen is already B.
  expect(isOff('of A')).toBe(true);
  await act(async () => waiting.forEach((arrive) => arrive()));
  await wait(100);
  expect(isOff('of B')).toBeFalsy();
});

test('work that waits on the phone is sent on opening the screen and on returning to the app; its task is marked until then', async () => {
  // This rejection has no `status`, and the item stays in the outbox after it, to be sent again
  // later.
  const post = jest.mocked(vaskApiClient.post).mockRejectedValue({ message: 'Đã xảy ra lỗi. Vui lòng thử lại!' });
  useAuthStore.setState({ accessToken: 'mine', user: { id: 'me' } as never });
  answers.tasks = onlyOn('2030-06-15', () => answer([task('sent'), task('waiting')]));
  const actedAt = new Date().toISOString();
  await enqueueVaskOutboxItem({ taskId: 'waiting', operation: 'complete_task', payload: {}, actedAt });
  await open();
  expect(post).toHaveBeenCalledTimes(1);
  // The dot in the pattern accepts any single character between the words, such as a non-breaking
  // space.
  expect(within(screen.getByTestId('TaskCard#waiting')).getByText(/Chưa.gửi/)).toBeTruthy();
  expect(within(screen.getByTestId('TaskCard#sent')).queryByText(/Chưa.gửi/)).toBeNull();

  post.mockReturnValue(answer(null));
  answers.tasks = onlyOn('2030-06-15', () => answer([task('sent')]));
  await leaveAndComeBack();
  // Two in total: one failed attempt on opening and one successful attempt on returning.
  expect(post).toHaveBeenCalledTimes(2);
  expect(screen.queryByText(/Chưa.gửi/)).toBeNull();
});
