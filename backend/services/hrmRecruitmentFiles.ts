/*
 * Attaches audio recordings and photos of evaluation sheets to interviews. A client announces a
 * file to get its upload address, uploads it, and then reports its key and size, which must match
 * what is stored. A recording also needs a start call, which adds an entry without a file for the
 * complete call to fill in. A sheet goes into the caller's existing note instead.
 */
import { randomUUID } from 'node:crypto';
import type { Context, Hono } from 'hono';
import { z } from 'zod';
import { ok, refuseHrm } from '../answers';
import { kept, noteBy, now, recordedNotes, shownRecording, type InterviewRecord } from '../data/hrmRecruitment';
import { done, forbidden, myId, notFound } from '../hrmAnswers';
import { heldInterviewOf, interviewOf, refuseClosed, refuseEnded, refuseRecruit } from '../recruitAnswers';
import { bodyOf, fields } from '../requests';
import { signedAddress, storedSize, viewAddress } from './objectStore';

const ROOT = '/hrm-recruitment/v1';
const MEGABYTE = 1024 * 1024;

const sounds = ['audio/mp4', 'audio/x-m4a', 'audio/m4a', 'audio/mpeg', 'audio/wav', 'audio/x-wav', 'audio/webm'];
/**
 * Builds the check for a number of bytes, limit included: size(10) accepts 1 to 10,485,760.
 */
const size = (megabytes: number) =>
  z
    .number()
    .int()
    .min(1)
    .max(megabytes * MEGABYTE);
const file = { fileName: z.string().min(1), contentType: z.string().min(1) };
/**
 * The kind decides the owner type, content types and size limit together. contentType has to
 * follow the spread of file, as it replaces the looser check in there.
 */
const announced = z.union([
  fields({
    ...file,
    kind: z.literal('recording'),
    ownerType: z.literal('interview_session'),
    contentType: z.enum(sounds),
    sizeBytes: size(100),
  }),
  fields({
    ...file,
    kind: z.literal('evaluation_sheet'),
    ownerType: z.literal('interview_note'),
    contentType: z.enum(['image/jpeg', 'image/png']),
    sizeBytes: size(10),
  }),
]);
const sheet = fields({ ...file, s3Key: z.string(), sizeBytes: size(10) });
const sound = fields({
  ...file,
  s3Key: z.string(),
  sizeBytes: size(100),
  durationSeconds: z.number().int().min(1).optional(),
});

/**
 * Undefined means the stored size equals the reported one, so callers can chain this with ??. An
 * upload that broke off is refused like one that never arrived.
 */
const refuseMissing = (c: Context, { s3Key, sizeBytes }: z.infer<typeof sheet>) =>
  storedSize(s3Key) === sizeBytes
    ? undefined
    : refuseHrm(c, 'RECRUIT_FILE_NOT_FOUND', 'Chưa nhận được đủ tệp đã báo', 422);

const address = (c: Context, s3Key: string) => ok(c, { url: viewAddress(c, s3Key, Date.now() + 5 * 60_000) });

function addRecordings(app: Hono) {
  const path = `${ROOT}/interviews/:id/recordings`;
  // Includes entries that were started but not completed; those have no file yet.
  const mineOf = (c: Context, interview: InterviewRecord) =>
    interview.recordings.filter(({ recorderId }) => recorderId === myId(c));

  app.get(path, (c) => {
    const interview = heldInterviewOf(c);
    if (interview instanceof Response) return interview;
    return ok(c, { items: kept(interview).map((recording) => shownRecording(recording, myId(c))) });
  });

  app.post(`${path}/start`, async (c) => {
    // Both flags can only be true or, for replace, left out, so no recording starts without
    // confirmed consent.
    const { replace } = await bodyOf(
      c,
      fields({ consentConfirmed: z.literal(true), replace: z.literal(true).optional() }),
    );
    const interview = heldInterviewOf(c);
    if (interview instanceof Response) return interview;
    const refused = refuseEnded(c, interview);
    if (refused) return refused;
    const mine = mineOf(c, interview);
    // Only a completed recording stands in the way, and replace gets past it. The old file stays
    // listed until the new one is complete, so an upload that fails doesn't lose it.
    if (!replace && mine.some((each) => each.file))
      return refuseRecruit(c, 'RECORDING_EXISTS', 'Bạn đã có bản ghi âm cho buổi này');
    const recording = { id: randomUUID(), recorderId: myId(c), consentConfirmedAt: now(), recordedAt: now() };
    // Drops the caller's earlier recordings that were started but never completed.
    interview.recordings = [...interview.recordings.filter((each) => each.file || !mine.includes(each)), recording];
    return ok(c, { recordingId: recording.id });
  });

  app.post(`${path}/:recording/complete`, async (c) => {
    const sent = await bodyOf(c, sound);
    const interview = heldInterviewOf(c);
    if (interview instanceof Response) return interview;
    // The stored size is looked up only if the interview still accepts changes.
    const refused = refuseEnded(c, interview) ?? refuseMissing(c, sent);
    if (refused) return refused;
    const mine = mineOf(c, interview);
    const recording = mine.find(({ id }) => id === c.req.param('recording'));
    // The entry may have been dropped by a later start, or its file is already set. Sending the
    // same completion twice is therefore refused the second time.
    if (!recording || recording.file) return refuseRecruit(c, 'RECORDING_NOT_PENDING', 'Lượt tải lên này đã hết hạn');
    recording.file = sent;
    // Now the new recording takes the place of the caller's others. If they had r1 and just
    // completed r2, while a colleague has r3, then r2 and r3 remain.
    interview.recordings = interview.recordings.filter((each) => each === recording || !mine.includes(each));
    return ok(c, shownRecording(recording, myId(c)));
  });

  app.get(`${path}/:recording/download-url`, (c) => {
    const interview = heldInterviewOf(c);
    if (interview instanceof Response) return interview;
    const recording = kept(interview).find(({ id }) => id === c.req.param('recording'));
    // The assertion needs kept to return only recordings that have a file.
    return recording ? address(c, recording.file!.s3Key) : notFound(c, 'bản ghi âm');
  });

  app.delete(`${path}/:recording`, (c) => {
    const interview = heldInterviewOf(c);
    if (interview instanceof Response) return interview;
    // Looks only at the application, whereas starting and completing a recording go through
    // refuseEnded.
    const refused = refuseClosed(c, interview.application);
    if (refused) return refused;
    // Searches the caller's own recordings only, so a colleague's is answered as not found.
    const recording = mineOf(c, interview).find(({ id }) => id === c.req.param('recording'));
    if (!recording) return notFound(c, 'bản ghi âm');
    interview.recordings = interview.recordings.filter((each) => each !== recording);
    return done(c);
  });
}

function addSheets(app: Hono) {
  const path = `${ROOT}/interviews/:id/notes/:author/attachments`;

  app.post(path, async (c) => {
    const sent = await bodyOf(c, sheet);
    const interview = heldInterviewOf(c);
    if (interview instanceof Response) return interview;
    // The address names an author, but sheets can be added only to the caller's own note.
    if (c.req.param('author') !== myId(c)) return forbidden(c);
    const note = noteBy(interview, myId(c));
    // The note has to be saved before its sheets, though a draft is enough.
    if (!note) return notFound(c, 'nhận xét');
    const refused = refuseEnded(c, interview) ?? refuseMissing(c, sent);
    if (refused) return refused;
    const attachment = { id: randomUUID(), ...sent };
    // Goes into the stored note right away; saving the note again later keeps the list.
    note.attachments.push(attachment);
    return ok(c, { id: attachment.id, fileName: sent.fileName, sizeBytes: sent.sizeBytes });
  });

  app.get(`${path}/:sheet/download-url`, (c) => {
    const interview = interviewOf(c);
    if (interview instanceof Response) return interview;
    const { author, sheet: id } = c.req.param();
    // Authors can open the sheets of their own draft, while everybody else reaches only those of
    // recorded notes.
    const readable = author === myId(c) ? interview.notes : recordedNotes(interview);
    const found = readable.find(({ authorId }) => authorId === author)?.attachments.find((each) => each.id === id);
    return found ? address(c, found.s3Key) : notFound(c, 'phiếu đánh giá');
  });
}

/** Recordings of interviews, and photos of paper evaluation sheets. */
export default function hrmRecruitmentFiles(app: Hono) {
  app.post(`${ROOT}/uploads/presign`, async (c) => {
    // The announced size is checked against its limit here but not passed on; the real size is
    // compared after the upload.
    const { kind, fileName, contentType } = await bodyOf(c, announced);
    return ok(c, signedAddress(c, kind, fileName, contentType));
  });
  addRecordings(app);
  addSheets(app);
}
