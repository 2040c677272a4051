/*
 * Checks the recruitment functions against a test back end: interview notes, no-shows, recordings,
 * applications and access rights. Before each test the data is reset and the manager signed in;
 * the tests then move seeded interviews through their states by API calls and read them back.
 * Refusals are mostly compared by code as well as status, because several rules share the status
 * 409.
 */
import * as api from '@/features/recruitment/recruitmentApi';
import { unwrapHrmDetail } from '@/utils/hrm/hrmEnvelope';
import { resetBackEnd, signInAs, startBackEnd, stopBackEnd } from '../test/backEnd';
import { uuid } from './data/hrmEmployees';

const [waiter, manager, recruiter] = [1, 4, 6];
const interview = (number: number) => uuid(number, 53);
const [later, running, waiting, halfSaid, judged] = [1, 2, 5, 6, 7].map(interview) as [
  string,
  string,
  string,
  string,
  string,
];
/**
 * Holds no result, so a body of draft and these texts is a note without a verdict; passed adds the
 * result itself.
 */
const empty = { resultReason: '', comment: '', content: '', nextStep: '' };
const passed: api.SaveMyNoteBody = { draft: false, result: 'pass', ...empty };

const notesOf = async (id: string) => unwrapHrmDetail((await api.listInterviewNotes(id)).data)!;
const get = async (id: string) => unwrapHrmDetail((await api.getInterview(id)).data)!;
const refusal = (code: string, status = 409) => ({ status, code });

beforeAll(startBackEnd);
afterAll(stopBackEnd);
beforeEach(async () => {
  await resetBackEnd();
  await signInAs(manager);
});

test('an ended interview needs a result until one is recorded, however old it is', async () => {
  const waitingFor = async () =>
    (await api.listInterviews({ mine: true, needsResult: true })).items.map(({ id }) => id);
  // The order counts here. Afterwards interview 5 gets a recorded result and leaves the list,
  // while a draft for interview 6 isn't a result and keeps it there.
  expect(await waitingFor()).toEqual([interview(13), halfSaid, waiting]);
  await api.saveMyInterviewNote(waiting, passed);
  await api.saveMyInterviewNote(halfSaid, { ...passed, draft: true });
  expect(await waitingFor()).toEqual([interview(13), halfSaid]);
});

test('others’ notes stay hidden until one’s own is recorded, which can’t become a draft again', async () => {
  // The caller's own draft is visible, and the colleague's note is merely counted. Recording the
  // own note turns one item and one hidden into two items and none hidden.
  expect(await notesOf(halfSaid)).toMatchObject({ items: [{ mine: true, status: 'draft' }], hiddenCount: 1 });
  await api.saveMyInterviewNote(halfSaid, passed);
  expect(await notesOf(halfSaid)).toMatchObject({ items: [{ mine: true }, { result: 'pass' }], hiddenCount: 0 });
  await expect(api.saveMyInterviewNote(halfSaid, { draft: true, ...empty })).rejects.toMatchObject(
    refusal('RECRUIT_NOTE_ALREADY_RECORDED'),
  );
});

test('a result before the planned start must be confirmed once', async () => {
  await expect(api.saveMyInterviewNote(later, { draft: true, ...empty })).rejects.toMatchObject(
    refusal('RECRUIT_INTERVIEW_EARLY_CONFIRM'),
  );
  await api.saveMyInterviewNote(later, { ...passed, confirmEarly: true });
  // Sent without confirmEarly: the confirmed save before it already settled that, and a recorded
  // result may still be changed.
  await api.saveMyInterviewNote(later, { ...passed, result: 'fail' });
  expect(await get(later)).toMatchObject({ myResult: 'fail', actualStartAt: expect.any(String) });
});

test('an interview with a result can’t become a no-show, and a repeated no-show keeps its reason', async () => {
  await expect(api.markInterviewNoShow(judged, {})).rejects.toMatchObject({ status: 409 });
  await api.markInterviewNoShow(running, { reason: 'Không nghe máy' });
  // A missing reason must not wipe the one stored by the first call.
  await api.markInterviewNoShow(running, {});
  expect(await get(running)).toMatchObject({ status: 'no_show', statusReason: 'Không nghe máy' });
  await expect(api.saveMyInterviewNote(running, passed)).rejects.toMatchObject(
    refusal('RECRUIT_INTERVIEW_NOT_EDITABLE'),
  );
});

test('a recording counts only once its file was sent with the signed headers', async () => {
  const file = { fileName: 'ghi-am.m4a', contentType: 'audio/mp4', sizeBytes: 4 };
  // Opens a recording and asks for an upload ticket, but leaves sending and completing to the
  // caller, so that the test can skip a step or mix the steps of two attempts.
  const begin = async (replace?: true) => {
    const start = await api.startInterviewRecording(waiting, { consentConfirmed: true, replace });
    const ticket = await api.presignRecruitUpload({ kind: 'recording', ownerType: 'interview_session', ...file });
    const { uploadUrl, method, headers, s3Key } = unwrapHrmDetail(ticket.data)!;
    const send = (more?: Record<string, string>) =>
      fetch(uploadUrl, { method, headers: { ...headers, ...more }, body: new Uint8Array(4) });
    const { recordingId } = unwrapHrmDetail(start.data)!;
    return { send, complete: () => api.completeInterviewRecording(waiting, recordingId, { ...file, s3Key }) };
  };
  const count = async () => unwrapHrmDetail((await api.listInterviewRecordings(waiting)).data)!.items!.length;

  const first = await begin();
  // Even the file's own type is refused when it's put over the signed headers. The upload failed,
  // so completing the recording gives 422.
  expect((await first.send({ 'Content-Type': 'audio/mp4' })).status).toBe(403);
  await expect(first.complete()).rejects.toMatchObject({ status: 422 });
  const second = await begin();
  await second.send();
  // The second attempt's file has arrived by now, but that doesn't make the first attempt
  // complete.
  await expect(first.complete()).rejects.toMatchObject({ status: 422 });
  await second.complete();
  await expect(begin()).rejects.toMatchObject(refusal('RECRUIT_RECORDING_EXISTS'));
  const third = await begin(true);
  // A replacement under way isn't listed as a second recording; the count stays at one before and
  // after its upload.
  expect(await count()).toBe(1);
  await third.send();
  await third.complete();
  expect(await count()).toBe(1);
});

test('registering a known phone number returns its open application, with a warning', async () => {
  const body: api.CreateApplicationBody = {
    candidate: { fullName: 'Cao Thị Mỹ Lệ', contact: '0977123456', phone: '0977123456' },
    consent: { use: { method: 'signed_paper' }, keep: false },
    jobTitleId: uuid(1, 3),
  };
  const first = (await api.createApplication(body)).data;
  expect(first).toMatchObject({ data: { pendingClaim: true } });
  expect(first.message).toBeUndefined();
  const again = (await api.createApplication(body)).data;
  expect(again).toMatchObject({ data: { id: first.data!.id }, message: expect.stringContaining('Cao Thị Mỹ Lệ') });
  // Typed without accents and in lower case, 'my le' must still find 'Mỹ Lệ'. A total of 1 shows
  // that registering twice made one application.
  const found = await api.listApplications({ ownerId: 'all', limit: 20, q: 'my le' });
  expect(found).toEqual({
    items: [
      {
        id: first.data!.id,
        jobTitleId: uuid(1, 3),
        candidate: { id: expect.any(String), fullName: 'Cao Thị Mỹ Lệ', anonymized: false },
      },
    ],
    total: 1,
  });
});

test('only recruitment staff see interviews, and only the interviewers save notes', async () => {
  await signInAs(waiter);
  // Someone without recruitment rights gets an empty list of codes here, not an error.
  expect(unwrapHrmDetail((await api.getMyRecruitmentAccess()).data)).toEqual({ codes: [] });
  await expect(api.getInterview(later)).rejects.toMatchObject({ status: 403 });
  await signInAs(recruiter);
  // The recruiter is in charge of this candidate, but not one of the interviewers.
  expect(await get(interview(14))).toMatchObject({ myNote: null });
  await expect(api.saveMyInterviewNote(interview(14), passed)).rejects.toMatchObject({ status: 403 });
});
