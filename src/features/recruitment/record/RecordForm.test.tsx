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
jest.mock('expo-router', () => ({ router: {}, useNavigation: () => ({}) }));

configure({ asyncUtilTimeout: 10_000 });
beforeAll(startBackEnd);
afterAll(stopBackEnd);
afterEach(() => queryClient.clear());
beforeEach(resetBackEnd);

const open = async () => {
  await signInAs(4);
  useAuthStore.setState({ accessToken: 'session', isAuthorized: true });
  const { items } = await listInterviews({ mine: true, limit: 100 });
  // One that goes on just now.
  const interview = items.find(({ durationMinutes }) => durationMinutes === 45)!;
  const notes = unwrapHrmDetail((await listInterviewNotes(interview.id)).data)!;
  const form = (iv = interview) => <RecordForm iv={iv} notes={notes} onRecordingPending={() => {}} />;
  const { rerender } = render(form(), { wrapper });
  return { interview, renew: () => rerender(form({ ...interview })) };
};

test("the recorder's clock goes on by itself, and no field of the form is drawn for it", async () => {
  await open();
  fireEvent.press(await screen.findByTestId('recording-consent'));
  fireEvent.press(screen.getByTestId('recorder-start'));
  await screen.findByText('Đang ghi');

  const drawn = await redrawsDuring(() => microphone.tick!({ elapsedMs: 65_000, recording: true }));
  expect(screen.getByTestId('recorder-clock')).toHaveTextContent('01:05');
  expect(drawn.LiveRecorder).toBe(1);
  expect(
    ['RecordForm', 'InterviewRecordingBlock', 'RecruitInput', 'ResultBoxes'].filter((name) => drawn[name]),
  ).toEqual([]);
});

test('a refusal because the application is closed outlives a later answer that doesn’t know, and so do the notes', async () => {
  const { interview, renew } = await open();
  fireEvent.press(screen.getByTestId('result-pass'));
  fireEvent.changeText(screen.getByTestId('note-comment'), 'Nhanh nhẹn');
  await failNext({
    path: `/hrm-recruitment/v1/interviews/${interview.id}/notes/me`,
    kind: 'refused',
    status: 409,
    body: { error: { code: 'RECRUIT_APPLICATION_CLOSED', message: 'Đã đóng' } },
  });
  fireEvent.press(screen.getByTestId('note-save'));
  await screen.findByText('Lần ứng tuyển này đã đóng, chỉ xem được.');
  renew();
  expect(screen.queryAllByTestId('note-save').length).toBe(0);
  // Where the buttons were: nobody may take their going for success.
  expect(within(screen.getByTestId('save-bar')).getByText('Đã đóng')).toBeTruthy();
  expect(screen.getByTestId('note-comment').props).toMatchObject({ value: 'Nhanh nhẹn', editable: false });
});
