/*
 * Checks that the interview screens and the service agree on what a person may do. For each of
 * fourteen interviews it loads the data through the API, has the app's own view functions decide
 * what to offer, and carries that out; for most actions that aren't offered, it expects a refusal.
 * The counts at the end keep a test from passing merely because nothing was offered.
 */
import { noteBodyOf, noteValuesOf } from '@/features/recruitment/record/noteValues';
import { recordingView } from '@/features/recruitment/record/recordingView';
import { recordView } from '@/features/recruitment/record/recordView';
import * as api from '@/features/recruitment/recruitmentApi';
import { sheetView } from '@/features/recruitment/sheet/sheetView';
import { unwrapHrmDetail } from '@/utils/hrm/hrmEnvelope';
import { resetBackEnd, signInAs, startBackEnd, stopBackEnd } from '../test/backEnd';
import { uuid } from './data/hrmEmployees';

const [manager, recruiter] = [4, 6];

// The data is reset inside each test rather than before each one here; both tests change the
// interviews, so every person needs a fresh set.
beforeAll(startBackEnd);
afterAll(stopBackEnd);

test.each([manager, recruiter])('the service accepts each no-show the sheet offers to person %s', async (person) => {
  await resetBackEnd();
  await signInAs(person);
  const seen = { offered: 0, refused: 0 };
  for (let number = 1; number <= 14; number++) {
    // Includes interviews in which the recruiter takes no part.
    const id = uuid(number, 53);
    const interview = unwrapHrmDetail((await api.getInterview(id)).data)!;
    // What is offered depends on the current time, so the view gets the real clock.
    const { canMarkNoShow, noShowHint } = sheetView(interview, { isOutOfScope: false, nowMs: Date.now() });
    const notes = unwrapHrmDetail((await api.listInterviewNotes(id)).data)!;
    // The record screen offers no more than the sheet.
    if (recordView(interview, notes).canMarkNoShow) expect(canMarkNoShow).toBe(true);
    // A function, so that nothing is sent until one of the branches below calls it.
    const mark = () => api.markInterviewNoShow(id, {});
    if (canMarkNoShow) expect((await mark()).data.data).toMatchObject({ status: 'no_show' });
    // A hint stands for a no-show that can't be marked, so the service must refuse it with 409.
    if (noShowHint) await expect(mark()).rejects.toMatchObject({ status: 409 });
    seen.offered += Number(canMarkNoShow);
    seen.refused += Number(!!noShowHint);
  }
  // Twelve of the fourteen interviews at most are counted here; the others have neither the button
  // nor the hint.
  expect(seen).toEqual({ offered: 6, refused: 6 });
});

const results = ['pass', 'fail', 'need_more'] as const;
const photo = { fileName: 'phieu.jpg', contentType: 'image/jpeg', sizeBytes: 3 };
const take = { fileName: 'ghi-am.m4a', contentType: 'audio/mp4', sizeBytes: 3 };

/** Uploads a file as the app does, and returns the body that registers it. */
async function store(request: api.RecruitPresignRequest) {
  // The first request only yields an address and a key. The file then goes to that address with
  // the given method and headers, and its three bytes match `sizeBytes`.
  const { uploadUrl, method, headers, s3Key } = unwrapHrmDetail((await api.presignRecruitUpload(request)).data)!;
  await fetch(uploadUrl, { method, headers: headers!, body: new Uint8Array(3) });
  // `kind` and `ownerType` are only for requesting the upload; the body that registers the file
  // has the remaining fields and the key.
  const { kind: _kind, ownerType: _ownerType, ...file } = request;
  return { ...file, s3Key };
}

test.each([manager, recruiter])('the service accepts what the record screen offers to person %s', async (person) => {
  await resetBackEnd();
  await signInAs(person);
  // Counts by name of action: draft, three results, change, recording, replacement, deletion and
  // sheet, nine in all.
  const seen: Record<string, number> = {};
  /** Does what is offered. If it isn't, checks that the service would refuse it. */
  const check = async (name: string, isOffered: boolean, act: () => Promise<unknown>, refusal = 409) => {
    // Actions that aren't offered are sent anyway and must fail with the expected status. They
    // aren't counted.
    if (!isOffered) return expect(act()).rejects.toMatchObject({ status: refusal });
    seen[name] = (seen[name] ?? 0) + 1;
    await act();
  };
  for (let number = 1; number <= 14; number++) {
    const id = uuid(number, 53);
    // Loads the interview and notes anew, because the view depends on what the steps before have
    // saved.
    const look = async () => {
      const interview = unwrapHrmDetail((await api.getInterview(id)).data)!;
      const notes = unwrapHrmDetail((await api.listInterviewNotes(id)).data)!;
      return { interview, ...recordView(interview, notes) };
    };
    let view = await look();
    // The screen tells people who aren't interviewers that they take no part.
    if (view.interview.myNote === null) continue;
    // Starts from the values already in the person's note and replaces only the result. `view` is
    // read at the time of the call, so a later save uses the reloaded note.
    const save = (draft: boolean, result?: api.NoteResult) =>
      api.saveMyInterviewNote(id, { ...noteBodyOf({ ...noteValuesOf(view.mine), result }, draft), confirmEarly: true });
    // Has to come before the results: once a result is recorded, a draft is no longer offered.
    await check('draft', view.editable && !view.isRecorded, () => save(true));
    for (const result of results) await check(result, view.editable, () => save(false, result));
    // Without reloading, the view wouldn't know that a result has been recorded, and 'change'
    // would count as not offered.
    view = await look();
    await check('change', view.editable && view.isRecorded, () => save(false, 'pass'));

    const recordings = async () => unwrapHrmDetail((await api.listInterviewRecordings(id)).data)!.items!;
    // `own` is this person's recording, if there is one. It is looked up again each time, since
    // every step below can change it.
    const offers = async (isReplacing: boolean) => {
      const own = (await recordings()).find(({ mine }) => mine);
      const facts = { editable: view.editable, closed: view.isClosed, isReplacing, hasTake: false, isUploading: false };
      return { own, ...recordingView({ own, ...facts }) };
    };
    // The order matters: starting gives the id, the file is uploaded, and completing ties the two
    // together. `replace` is left out of the body unless it is true.
    const record = async (replace: boolean) => {
      const body = { consentConfirmed: true, ...(replace && { replace }) } as const;
      const { recordingId } = unwrapHrmDetail((await api.startInterviewRecording(id, body)).data)!;
      const file = await store({ kind: 'recording', ownerType: 'interview_session', ...take });
      return api.completeInterviewRecording(id, recordingId, file);
    };
    const first = await offers(false);
    await check('recording', first.canAdd, () => record(false));
    // Asks again as if the person had chosen to replace the recording; the view itself decides
    // whether the request has to say so.
    const second = await offers(true);
    await check('replacement', second.canAdd, () => record(second.replaces));
    const third = await offers(false);
    if (third.canListen) await api.getInterviewRecordingDownloadUrl(id, third.own!.id);
    // Deletion comes last because the replacement and the download need the recording. It is only
    // tried when offered.
    if (third.canDelete) await check('deletion', true, () => api.deleteInterviewRecording(id, third.own!.id));

    // The sheet is attached to the person's own note, so it is skipped when they have none.
    const authorId = view.mine?.author?.employeeId;
    if (authorId)
      await check('sheet', view.editable, async () =>
        api.attachInterviewNoteSheet(
          id,
          authorId,
          await store({ kind: 'evaluation_sheet', ownerType: 'interview_note', ...photo }),
        ),
      );
  }
  // Each action was offered at least once.
  expect(Object.keys(seen)).toHaveLength(9);
});
