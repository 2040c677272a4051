/*
 * Renders RecordForm with data from a test back end and a fake microphone, and checks that a
 * running recorder redraws alone and that a refused save locks the form without losing the typed
 * text. open signs in, loads an interview with its notes and draws the form; the renew it returns
 * draws the form again with a new interview object, as a later fetch would. The back end starts
 * once and is reset before each test, and the query cache is emptied after each.
 */
import { configure, fireEvent, render, screen, within } from '@testing-library/react-native';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import { unwrapHrmDetail } from '@/utils/hrm/hrmEnvelope';
import { failNext, resetBackEnd, signInAs, startBackEnd, stopBackEnd } from '../../../../test/backEnd';
import { microphone } from '../../../../test/fakeFiles';
import { wrapper } from '../../../../test/queryHooks';
import { redrawsDuring } from '../../../../test/redraws';
import { listInterviewNotes, listInterviews } from '../recruitmentApi';
import { RecordForm } from './RecordForm';

jest.mock('@/platform/files', () => jest.requireActual('../../../../test/fakeFiles').filesModule);
jest.mock('@/platform/audioRecording', () => jest.requireActual('../../../../test/fakeFiles').audioModule);
jest.mock('@/platform/documentPicker', () => ({ loadDocumentPicker: () => undefined }));
// Enough for drawing the form, not for leaving it: there is no isFocused or back here, so a test
// in which the form closes its screen needs a fuller mock.
jest.mock('expo-router', () => ({ router: {}, useNavigation: () => ({}) }));

// findBy queries and waitFor get ten seconds instead of the library's default of one.
configure({ asyncUtilTimeout: 10_000 });
beforeAll(startBackEnd);
afterAll(stopBackEnd);
afterEach(() => queryClient.clear());
beforeEach(resetBackEnd);

const open = async () => {
  await signInAs(4);
  useAuthStore.setState({ accessToken: 'session', isAuthorized: true });
  const { items } = await listInterviews({ mine: true, limit: 100 });
  // The one that is taking place now.
  const interview = items.find(({ durationMinutes }) => durationMinutes === 45)!;
  const notes = unwrapHrmDetail((await listInterviewNotes(interview.id)).data)!;
  const form = (iv = interview) => <RecordForm iv={iv} notes={notes} onRecordingPending={() => {}} />;
  const { rerender } = render(form(), { wrapper });
  return { interview, renew: () => rerender(form({ ...interview })) };
};

test('a tick of the recorder’s clock rerenders the recorder, and no field of the form', async () => {
  await open();
  fireEvent.press(await screen.findByTestId('recording-consent'));
  fireEvent.press(screen.getByTestId('recorder-start'));
  await screen.findByText('Đang ghi');

  // 65,000 ms are 65 seconds, so the clock shows 01:05. The seconds are state of LiveRecorder;
  // kept in a parent, they would redraw the form's fields at each tick.
  const drawn = await redrawsDuring(() => microphone.tick!({ elapsedMs: 65_000, recording: true }));
  expect(screen.getByTestId('recorder-clock')).toHaveTextContent('01:05');
  expect(drawn.LiveRecorder).toBe(1);
  expect(
    ['RecordForm', 'InterviewRecordingBlock', 'RecruitInput', 'ResultBoxes'].filter((name) => drawn[name]),
  ).toEqual([]);
});

test('once a save is refused because the application is closed, the form stays closed and keeps what was typed', async () => {
  const { interview, renew } = await open();
  fireEvent.press(screen.getByTestId('result-pass'));
  fireEvent.changeText(screen.getByTestId('note-comment'), 'Nhanh nhẹn');
  // Prepared before the press, so that the save meets this answer.
  await failNext({
    path: `/hrm-recruitment/v1/interviews/${interview.id}/notes/me`,
    kind: 'refused',
    status: 409,
    body: { error: { code: 'RECRUIT_APPLICATION_CLOSED', message: 'Đã đóng' } },
  });
  fireEvent.press(screen.getByTestId('note-save'));
  await screen.findByText('Lần ứng tuyển này đã đóng, chỉ xem được.');
  // The renewed interview has the same content as before the refusal and says nothing of the
  // closure. The form must remember it by itself.
  renew();
  expect(screen.queryAllByTestId('note-save').length).toBe(0);
  // The error takes the place of the buttons: their disappearance alone would look like success.
  expect(within(screen.getByTestId('save-bar')).getByText('Đã đóng')).toBeTruthy();
  expect(screen.getByTestId('note-comment').props).toMatchObject({ value: 'Nhanh nhẹn', editable: false });
});
