/*
 * Renders the recording block against a simulated back end, file store and microphone, and checks
 * what becomes of the local audio file in each course of events. Most tests follow one path: give
 * consent, make a take or pick a file, upload it or leave, then compare the local files, the
 * person's own recordings in the back end and the last value told to onPendingChange. The ids, the
 * fakes and the mocks are shared by the tests, so beforeEach resets the fakes and signs in before
 * it looks up the interviews. The order of calls inside a test matters, since failures are queued
 * before the request they are meant for.
 */
import { act, configure, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';
import { askInAlert } from '@/platform/askInAlert';
import { showToast } from '@/platform/toast';
import { useStaysAwake } from '@/platform/useStaysAwake';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import { forgetPerson } from '@/stores/sessionData';
import { failNext, resetBackEnd, signInAs, startBackEnd, stopBackEnd } from '../../../../test/backEnd';
import { files, microphone } from '../../../../test/fakeFiles';
import { wrapper } from '../../../../test/queryHooks';
import { listInterviews } from '../recruitmentApi';
import { InterviewRecordingBlock } from './InterviewRecordingBlock';
import { BACKGROUND_STOP_TEXT } from './liveTake';
import { fetchRecordings } from './useUploadQueries';

// Jest moves these calls above the imports, so the factories fetch the fakes themselves instead of
// using the imported names.
jest.mock('@/platform/files', () => jest.requireActual('../../../../test/fakeFiles').filesModule);
jest.mock('@/platform/audioRecording', () => jest.requireActual('../../../../test/fakeFiles').audioModule);
/**
 * Jest lets a factory refer to an outer variable if its name starts with "mock". This one is read
 * only when loadDocumentPicker is called, and each test sets the answer of the picker itself.
 */
const mockPick = jest.fn();
jest.mock('@/platform/documentPicker', () => ({ loadDocumentPicker: () => ({ pick: mockPick }) }));
jest.mock('@/platform/toast');
jest.mock('@/platform/useStaysAwake');
jest.mock('@/platform/askInAlert');

const MANAGER = 4;
const SERVICE = '/hrm-recruitment/v1';
/** The ids of an interview that is taking place now, and of one that has a recording. */
let [running, recorded] = ['', ''];
/**
 * A function, because the id is set in beforeEach: a constant would be built before there is an
 * interview.
 */
const path = () => `${SERVICE}/interviews/${running}/recordings`;
const onPendingChange = jest.fn();
const onClosed = jest.fn();

// findBy and waitFor give up after 10 seconds instead of the usual one, as an upload takes several
// requests in a row.
configure({ asyncUtilTimeout: 10_000 });
beforeAll(startBackEnd);
afterAll(stopBackEnd);
// clearAllMocks forgets the calls but keeps answers set with mockResolvedValue, so later tests
// queue their own picker answers with the Once variant. The interviews are listed last, as the
// request needs the freshly reset back end and the signed-in manager.
beforeEach(async () => {
  jest.clearAllMocks();
  queryClient.clear();
  files.clear();
  microphone.reset();
  await resetBackEnd();
  await signInAs(MANAGER);
  useAuthStore.setState({ accessToken: 'session', isAuthorized: true, user: { id: MANAGER } as never });
  const { items } = await listInterviews({ mine: true, limit: 100 });
  // The interview is recognised by its length of 45 minutes. If the test data has no such
  // interview, reading its id throws and the setup fails.
  running = items.find(({ durationMinutes }) => durationMinutes === 45)!.id;
  recorded = items.find(({ hasRecording }) => hasRecording)!.id;
});
afterEach(() => queryClient.clear());

/**
 * Waits for the section, which the block renders only after the recordings have been fetched, and
 * returns unmount so that a test can leave the screen when it wants.
 */
const show = async (interviewId = running) => {
  const told = { onClosed, onPendingChange };
  const { unmount } = render(<InterviewRecordingBlock interviewId={interviewId} editable {...told} />, { wrapper });
  await screen.findByTestId('recording');
  return unmount;
};
/** Takes a test id without its first letters, "record". */
const press = (name: string) => act(async () => void fireEvent.press(screen.getByTestId(`record${name}`)));
const isOff = (name: string) => !!screen.getByTestId(`record${name}`).props.accessibilityState?.disabled;
const isConsentTicked = () => screen.getByTestId('recording-consent').props.accessibilityState?.checked;

/**
 * The order is fixed: the start button is off until consent is ticked. "ing-consent" stands for
 * the test id "recording-consent", "er-start" for "recorder-start".
 */
const startTake = async () => {
  await press('ing-consent');
  await press('er-start');
  await screen.findByText('Đang ghi');
};
/**
 * The drop button is shown only if there is a finished take, so finding it means that the stop has
 * been completed.
 */
const takeOne = async () => {
  await startTake();
  await press('er-stop');
  await screen.findByTestId('recording-drop');
};
/**
 * Waits for the end of the upload, not for its success: the label also goes away after a failure,
 * so rows that expect one can use this too.
 */
const upload = async () => {
  await press('ing-upload');
  await waitFor(() => expect(screen.queryAllByText('Đang tải lên…').length).toBe(0));
};
/**
 * Calls the listeners registered since the mocks were last cleared, from a copy, because a
 * listener may register another one while it runs. AppState.currentState stays as it is; a test
 * that depends on it must set it first.
 */
const enter = (state: AppStateStatus) => {
  const listeners = [...jest.mocked(AppState.addEventListener).mock.calls];
  return act(async () => listeners.forEach(([, tell]) => tell(state)));
};
const goToBackground = () => enter('background');
const comeBack = () => enter('active');
/**
 * Asks the back end, not the screen, so it also shows whether an upload was registered when the
 * app itself couldn't tell.
 */
const own = async (id = running) => (await fetchRecordings(id)).filter(({ mine }) => mine);

/**
 * "uploaded" means no local file and one own recording in the back end, "held" a local file that
 * still waits and is reported as pending, "gone" neither of the two.
 */
type End = 'uploaded' | 'held' | 'gone';
const ends: [string, End, () => Promise<unknown>][] = [
  ['is sent without problems', 'uploaded', async () => (await takeOne(), upload())],
  [
    'is answered by the login page of a Wi-Fi',
    'held',
    async () => {
      await takeOne();
      // The failure hits the transfer of the file itself. An answer did arrive, yet it must not
      // count as a success, or the only copy of the take would be deleted.
      await failNext({ path: '/public/store/', kind: 'loginPage' });
      await upload();
      expect(screen.getByText('Không tải được file lên. Kiểm tra mạng rồi thử lại.')).toBeTruthy();
      expect(screen.getByText('Thử lại')).toBeTruthy();
    },
  ],
  [
    'is sent again after a failure',
    'uploaded',
    async () => {
      await takeOne();
      // One queued failure is used up by one request, so the first upload fails and the second
      // sends the same take.
      await failNext({ path: '/public/store/', kind: 'failed' });
      await upload();
      await upload();
    },
  ],
  [
    'is registered, though the answer gets lost,',
    'uploaded',
    async () => {
      await takeOne();
      // The start request is answered; the answer to the completion gets lost.
      await failNext({ path: `${path()}/start`, kind: 'slow', milliseconds: 0 });
      // This path also fits the start request, which ends in "/recordings/start". The entry above,
      // with a delay of 0 milliseconds, takes that request, so the loss is left for the
      // completion.
      await failNext({ path: `${path()}/`, method: 'POST', kind: 'lost' });
      await upload();
    },
  ],
  [
    'turns out to be registered at a later fetch',
    'uploaded',
    async () => {
      await takeOne();
      await failNext({ path: `${path()}/start`, kind: 'slow', milliseconds: 0 });
      await failNext({ path: `${path()}/`, method: 'POST', kind: 'lost' });
      // With this fetch failing too, the block can't find out whether the recording was
      // registered, and has to say so.
      await failNext({ path: path(), method: 'GET', kind: 'failed' });
      await upload();
      await screen.findByText(/^Mất kết nối nên chưa rõ/);
      // While the outcome is unknown the file stays. The fetch that follows brings the own
      // recording to light, and only then may the file and the message go.
      expect(files.size).toBe(1);
      await act(() => fetchRecordings(running));
      await screen.findByTestId('recording-listen');
      await waitFor(() => expect(screen.queryAllByText(/^Mất kết nối/).length).toBe(0));
    },
  ],
  [
    'is refused because the application has closed',
    'held',
    async () => {
      await takeOne();
      const body = { error: { code: 'RECRUIT_APPLICATION_CLOSED', message: 'Đã đóng' } };
      await failNext({ path: `${path()}/start`, kind: 'refused', status: 409, body });
      await upload();
      expect(onClosed).toHaveBeenCalledWith('closed');
      // The block leaves the explanation to its parent, which has just been told through onClosed.
      // If the closed prop is already set, the same refusal does show its message, as a later test
      // checks.
      expect(screen.queryAllByText('Đã đóng').length).toBe(0);
    },
  ],
  [
    'is refused because another phone was faster',
    'held',
    async () => {
      await takeOne();
      const body = { error: { code: 'RECRUIT_RECORDING_EXISTS', message: 'Đã có' } };
      // The refusal comes at the start request, before the file is sent. The take is held so that
      // trying again can replace the other phone's recording.
      await failNext({ path: `${path()}/start`, kind: 'refused', status: 409, body });
      await upload();
      expect(screen.getByText(/Bấm Thử lại để thay bản cũ\.$/)).toBeTruthy();
      expect(screen.getByText('Thử lại')).toBeTruthy();
    },
  ],
  ['is stopped by another app', 'held', async () => (await startTake(), goToBackground())],
  [
    'reaches the time limit',
    'held',
    async () => {
      await startTake();
      // 5,400,200 ms are 90 minutes and 0.2 seconds. Nobody presses stop here: the tick alone has
      // to end the take and keep its file.
      microphone.elapsedMs = 5_400_200;
      await act(async () => microphone.tick!({ elapsedMs: 5_400_200, recording: true }));
    },
  ],
  [
    'is broken off by the phone',
    'held',
    async () => {
      await startTake();
      // The microphone goes off first and the tick then reports it, as if the phone had ended the
      // recording. What was recorded until then becomes a finished take.
      microphone.isOn = false;
      await act(async () => microphone.tick!({ elapsedMs: 3000, recording: false }));
      await screen.findByTestId('recording-drop');
    },
  ],
  [
    'goes on recording while paused',
    'held',
    async () => {
      await startTake();
      await press('er-pause');
      // The microphone is on again after the pause and another attempt to pause it would fail. The
      // take must survive this contradiction between the screen and the recorder.
      Object.assign(microphone, { isOn: true, fails: 'pause' });
      await act(async () => microphone.tick!({ elapsedMs: 3000, recording: true }));
    },
  ],
  [
    'waits while a picked file is refused',
    'held',
    async () => {
      await takeOne();
      // Now there are two local files, the take and the text file. The shared check expects one,
      // so the refused file has to be deleted without touching the take or its consent.
      files.set('file:///notes.txt', 10);
      mockPick.mockResolvedValue({ uri: 'file:///notes.txt', name: 'notes.txt', size: 10 });
      await press('ing-pick');
      await screen.findByText(/^File này không phải định dạng ghi âm/);
      expect(isConsentTicked()).toBe(true);
    },
  ],
  ['loses its consent while recording', 'gone', async () => (await startTake(), press('ing-consent'))],
  ['loses its consent before the upload', 'gone', async () => (await takeOne(), press('ing-consent'))],
  ['is dropped by the person', 'gone', async () => (await takeOne(), press('ing-drop'))],
  [
    'is empty',
    'gone',
    async () => {
      // A take of 0 bytes is not worth an upload. Its file is deleted and its consent is withdrawn
      // with it, so the next take has to be confirmed again.
      microphone.size = 0;
      await startTake();
      await press('er-stop');
      await screen.findByText(/^Không lưu được bản thu/);
      expect(isConsentTicked()).toBe(false);
    },
  ],
  [
    'can’t be stopped',
    'gone',
    async () => {
      microphone.fails = 'stop';
      await startTake();
      await press('er-stop');
      await screen.findByText('Không dừng ghi âm được. Thử lại sau.');
    },
  ],
  [
    'can’t be started',
    'gone',
    async () => {
      // startTake can't be used here: it waits for the text of a running take, which never appears
      // if recording fails to start.
      microphone.fails = 'record';
      await press('ing-consent');
      await press('er-start');
      await screen.findByText('Không bắt đầu ghi âm được. Thử lại sau.');
    },
  ],
];

// Checks a take twice: after the events of its row, and after the person has left with the session
// still valid, when even a held file must be deleted and nothing may be pending.
test.each(ends)('the file of a take that %s is %s', async (_how, end, happen) => {
  const leave = await show();
  await happen();
  await waitFor(() => expect(files.size).toBe(end === 'held' ? 1 : 0));
  expect(onPendingChange).toHaveBeenLastCalledWith(end === 'held');
  // Both "uploaded" and "gone" leave 0 local files; the number of own recordings, 1 or 0, tells
  // them apart.
  expect(await own()).toHaveLength(end === 'uploaded' ? 1 : 0);
  if (end === 'uploaded') expect(screen.getByText('Bản ghi âm của bạn')).toBeTruthy();
  // A held take is exempt, since one row switches the microphone on again after a pause.
  expect(microphone.isOn && end !== 'held').toBe(false);
  leave();
  await waitFor(() => expect(files.size).toBe(0));
  expect(onPendingChange).toHaveBeenLastCalledWith(false);
});

// The answer to the request for access is held back until the screen has been left. The start must
// therefore check again after waiting, or the microphone would run with no screen to stop it.
test('no take starts if the person leaves while being asked for access to the microphone', async () => {
  let allow = (_: boolean) => {};
  microphone.isAllowed = new Promise((answer) => (allow = answer));
  const leave = await show();
  await press('ing-consent');
  await press('er-start');
  leave();
  await act(async () => allow(true));
  expect([microphone.isOn, files.size]).toEqual([false, 0]);
});

// The start waits for access while the upload of the picked file begins. When access is granted,
// the start has to give up: one own recording is registered and no take exists.
test('no take starts during an upload, whose end would delete the take', async () => {
  let allow = (_: boolean) => {};
  microphone.isAllowed = new Promise((answer) => (allow = answer));
  await show();
  files.set('file:///one.mp3', 10);
  mockPick.mockResolvedValueOnce({ uri: 'file:///one.mp3', name: 'one.mp3', size: 10 });
  await press('ing-pick');
  await press('ing-consent');
  await press('er-start');
  await press('ing-upload');
  await act(async () => allow(true));
  expect([microphone.isOn, screen.queryByText('Đang ghi')]).toEqual([false, null]);
  await waitFor(() => expect(files.size).toBe(0));
  expect(await own()).toHaveLength(1);
});

test('leaving the screen during a take turns off the microphone and deletes the file', async () => {
  const leave = await show();
  await startTake();
  leave();
  await waitFor(() => expect([microphone.isOn, files.size]).toEqual([false, 0]));
});

test.each([
  ['is still recording', startTake],
  ['waits to be uploaded', takeOne],
  [
    'is being uploaded',
    async () => {
      await takeOne();
      // The delay of 200 ms keeps the upload in progress while the session expires; the step
      // doesn't wait for its end.
      await failNext({ path: `${SERVICE}/uploads/presign`, kind: 'slow', milliseconds: 200 });
      await press('ing-upload');
    },
  ],
])('a take that %s when the session expires is kept for the same person, and for nobody else', async (_how, begin) => {
  // The token is removed before the screen is left. That order tells an expired session from a
  // normal exit, which would delete the file; here the microphone goes off and one file stays.
  const expire = async (leave: () => void) => {
    useAuthStore.setState({ accessToken: null });
    leave();
    await waitFor(() => expect([microphone.isOn, files.size]).toEqual([false, 1]));
    useAuthStore.setState({ accessToken: 'next session' });
  };
  const leave = await show();
  await begin();
  await expire(leave);
  // The user in the store is unchanged, so the take comes back with its consent and can be
  // uploaded at once.
  const leaveAgain = await show();
  expect([isConsentTicked(), isOff('ing-upload')]).toEqual([true, false]);
  expect(onPendingChange).toHaveBeenLastCalledWith(true);

  await expire(leaveAgain);
  // Forgetting the person deletes the kept take, so the screen opened next has neither file nor
  // consent.
  await forgetPerson();
  expect(files.size).toBe(0);
  await show();
  expect([isConsentTicked(), screen.queryByTestId('recording-file')]).toEqual([false, null]);
});

test('a take that is still being stopped when somebody else signs in is deleted', async () => {
  const leave = await show();
  await startTake();
  useAuthStore.setState({ accessToken: null });
  leave();
  // Deliberately not awaited: the recorder is still stopping, so there is no finished take to
  // delete yet. The stop must notice later that the person has been forgotten and delete the file
  // itself.
  void forgetPerson();
  await waitFor(() => expect([microphone.isOn, files.size]).toEqual([false, 0]));
});

test.each([
  ['take is lost, as the warning says', 0, takeOne],
  [
    'picked file is uploaded',
    1,
    async () => {
      files.set('file:///one.mp3', 10);
      mockPick.mockResolvedValueOnce({ uri: 'file:///one.mp3', name: 'one.mp3', size: 10 });
      await press('ing-pick');
      await press('ing-consent');
    },
  ],
])('if the person leaves during the upload, a %s, and the local file is deleted', async (_what, uploaded, choose) => {
  const leave = await show();
  await choose();
  await failNext({ path: `${SERVICE}/uploads/presign`, kind: 'slow', milliseconds: 200 });
  await press('ing-upload');
  leave();
  // Right after leaving, the request is still delayed, so the file must still be there for the
  // upload. It goes once the upload has ended, and only then are the own recordings counted: 0 for
  // a take, 1 for a picked file.
  expect(files.size).toBe(1);
  await waitFor(() => expect(files.size).toBe(0));
  expect(await own()).toHaveLength(uploaded);
});

test('consent for a take ends with the take; consent for a picked file also covers the next picked file', async () => {
  await show();
  expect(isOff('er-start')).toBe(true);
  files.set('file:///one.mp3', 10).set('file:///two.mp3', 10);
  mockPick.mockResolvedValueOnce({ uri: 'file:///one.mp3', name: 'one.mp3', size: 10 });
  await press('ing-pick');
  expect(isOff('ing-upload')).toBe(true);
  await press('ing-consent');
  mockPick.mockResolvedValueOnce({ uri: 'file:///two.mp3', name: 'two.mp3', size: 10 });
  await press('ing-pick');
  // The second choice takes the place of the first, whose local file is deleted, while the consent
  // stays ticked.
  expect([...files.keys()]).toEqual(['file:///two.mp3']);
  expect(isConsentTicked()).toBe(true);
  // A picked file never counts as pending: only takes are reported to the parent.
  expect(onPendingChange).not.toHaveBeenCalledWith(true);

  await press('er-start');
  await screen.findByText('Đang ghi');
  await press('er-stop');
  await screen.findByTestId('recording-drop');
  // With a finished take waiting, no other one can be started. Picking a file then replaces the
  // take, and as the consent belonged to the take, it is cleared.
  expect(isOff('er-start')).toBe(true);
  files.set('file:///three.mp3', 10);
  mockPick.mockResolvedValueOnce({ uri: 'file:///three.mp3', name: 'three.mp3', size: 10 });
  await press('ing-pick');
  expect([...files.keys()]).toEqual(['file:///three.mp3']);
  expect(isConsentTicked()).toBe(false);
});

test('a recording can be replaced by a take and then deleted, and the next one needs new consent', async () => {
  await show(recorded);
  const [before] = await own(recorded);
  await press('ing-replace');
  await takeOne();
  await upload();
  await screen.findByTestId('recording-listen');
  const [after, ...others] = await own(recorded);
  // The new recording has its own id and the old one is gone, so exactly one is left.
  expect([after!.id === before!.id, others]).toEqual([false, []]);

  jest.mocked(askInAlert).mockResolvedValue(true);
  await press('ing-delete');
  await screen.findByTestId('recording-upload');
  expect(await own(recorded)).toEqual([]);
  expect(isConsentTicked()).toBe(false);
});

test('a refused fetch of the recordings doesn’t hide a take; once the take is dropped, the section is hidden', async () => {
  await show();
  await takeOne();
  await failNext({ path: path(), kind: 'refused', status: 403 });
  // The rejection is swallowed because only its effect on the screen matters here.
  await act(() => fetchRecordings(running).catch(() => {}));
  expect(screen.getByTestId('recording-file')).toBeTruthy();
  await press('ing-drop');
  await waitFor(() => expect(screen.queryAllByTestId('recording').length).toBe(0));
});

test.each([
  ['cancelled', false],
  ['closed', true],
])('if the interview is %s during a take, the take is kept until the person drops it', async (_how, closed) => {
  // Both rows turn off editable, but only the second sets closed, which decides whether a refusal
  // shows its message in the block.
  const block = (isOver: boolean) => (
    <InterviewRecordingBlock
      interviewId={running}
      editable={!isOver}
      closed={isOver && closed}
      onClosed={onClosed}
      onPendingChange={onPendingChange}
    />
  );
  const { rerender } = render(block(false), { wrapper });
  await screen.findByTestId('recording');
  await startTake();
  rerender(block(true));
  // This tap was meant for a button that has just moved: the consent stays.
  await press('ing-consent');
  expect(screen.getByText('Đang ghi')).toBeTruthy();
  expect(screen.getByText('Buổi này không còn nhận ghi âm mới.')).toBeTruthy();
  await press('er-stop');
  await screen.findByTestId('recording-drop');
  const body = { error: { code: 'RECRUIT_APPLICATION_CLOSED', message: 'Đã đóng' } };
  await failNext({ path: `${path()}/start`, kind: 'refused', status: 409, body });
  await upload();
  if (closed) expect(screen.getByText('Đã đóng')).toBeTruthy();
  expect(files.size).toBe(1);
  expect(onPendingChange).toHaveBeenLastCalledWith(true);
  // Taps are ignored for a moment after the interview has closed, so the press is repeated until
  // one gets through and the file is gone.
  await waitFor(async () => {
    await press('ing-drop');
    expect(files.size).toBe(0);
  });
  expect(screen.queryAllByTestId('recording-upload').length).toBe(0);
});

test('a take goes on when a file picked before turns out to have been uploaded after all', async () => {
  await show();
  files.set('file:///one.mp3', 10);
  mockPick.mockResolvedValueOnce({ uri: 'file:///one.mp3', name: 'one.mp3', size: 10 });
  await press('ing-pick');
  await press('ing-consent');
  await failNext({ path: `${path()}/start`, kind: 'slow', milliseconds: 0 });
  await failNext({ path: `${path()}/`, method: 'POST', kind: 'lost' });
  await failNext({ path: path(), method: 'GET', kind: 'failed' });
  await upload();
  await screen.findByText(/^Mất kết nối nên chưa rõ/);
  // The new take starts while the fate of the picked file is still unknown. The later fetch
  // settles it and must delete that file alone, not the running take or its consent.
  await press('er-start');
  await screen.findByText('Đang ghi');
  await act(() => fetchRecordings(running));
  await waitFor(() => expect(files.has('file:///one.mp3')).toBe(false));
  expect([microphone.isOn, isConsentTicked()]).toEqual([true, true]);
});

test('a picked file that arrives after a take has been made does not replace the take', async () => {
  let bring = (_: object) => {};
  // The picker stays open until bring is called, which lets the take be finished first. The late
  // file is then deleted and the take remains the only one.
  mockPick.mockReturnValueOnce(new Promise((answer) => (bring = answer)));
  await show();
  await press('ing-pick');
  await takeOne();
  const [take] = files.keys();
  files.set('file:///one.mp3', 10);
  await act(async () => bring({ uri: 'file:///one.mp3', name: 'one.mp3', size: 10 }));
  expect([...files.keys()]).toEqual([take]);
  expect(isConsentTicked()).toBe(true);
});

test('a take that stops because the app goes to the background is explained once the person is back', async () => {
  await show();
  await startTake();
  microphone.elapsedMs = 61_400;
  // Set before the listeners are called, since they may read the current state and enter doesn't
  // change it.
  Object.assign(AppState, { currentState: 'background' });
  await goToBackground();
  // Not yet: the person would not see a toast while another app is in front.
  expect(showToast).not.toHaveBeenCalled();
  Object.assign(AppState, { currentState: 'active' });
  await comeBack();
  expect(showToast).toHaveBeenCalledWith({ type: 'info', message: BACKGROUND_STOP_TEXT, duration: 6000 });
});

test('the phone stays awake during a take, even while it is paused, and during its upload', async () => {
  // Reads what the hook was given at the latest render. Consent alone must not keep the phone
  // awake, nor must a finished take that waits to be uploaded.
  const isAwake = () => jest.mocked(useStaysAwake).mock.lastCall![0];
  await show();
  await press('ing-consent');
  expect(isAwake()).toBe(false);
  await press('er-start');
  await screen.findByText('Đang ghi');
  await press('er-pause');
  expect(isAwake()).toBe(true);
  await press('er-stop');
  await screen.findByTestId('recording-drop');
  expect(isAwake()).toBe(false);
  // Without the delay the upload could be over before the next check sees it running.
  await failNext({ path: `${SERVICE}/uploads/presign`, kind: 'slow', milliseconds: 200 });
  await press('ing-upload');
  expect(isAwake()).toBe(true);
  await waitFor(() => expect(isAwake()).toBe(false));
});
