/*
 * Serves the people who hold interviews: they register candidates, look up applications, add
 * interviews and write notes about them. The routes work on two shared lists, applications and
 * interviews, and each interview carries its application, participants and notes. Registration
 * order matters, as the permission check guards only what is added after it. One local route lets
 * tests change the same records the way a recruiter would.
 */
import { randomUUID } from 'node:crypto';
import type { Context, Hono } from 'hono';
import { z } from 'zod';
import { normalizeVi } from '@/utils/text';
import { hrmPage, ok, refuseHrm } from '../answers';
import {
  applications,
  guides,
  interviews,
  kept,
  needsResultOf,
  newInterview,
  noteBy,
  noteOf,
  now,
  offeredTitles,
  recordedNotes,
  shownInterview,
  shownNote,
  type Application,
} from '../data/hrmRecruitment';
import { forbidden, holds, myId, notFound } from '../hrmAnswers';
import { heldInterviewOf, interviewOf, refuseClosed, refuseEnded, refuseRecruit } from '../recruitAnswers';
import { bodyOf, fields, queryOf } from '../requests';
import { me } from '../session';
import { viewAddress } from './objectStore';

const ROOT = '/hrm-recruitment/v1';
const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;

/**
 * A switch in a query is either the text true or left out; false is refused.
 */
const on = z.literal('true').optional();
const limit = z.string().regex(/^\d+$/).optional();
const text = z.string().max(5000);

function addApplications(app: Hono) {
  // The phone number has ten digits, with 3, 5, 7, 8 or 9 after the leading 0, and no spaces or
  // country code.
  const person = fields({
    fullName: z.string().trim().min(1),
    contact: z.string(),
    phone: z.string().regex(/^0[35789]\d{8}$/),
  });
  // The contact has to repeat the phone number. The job title must be one on offer, which the
  // guide route relies on later.
  const registration = fields({
    candidate: person.refine(({ contact, phone }) => contact === phone),
    consent: fields({ use: fields({ method: z.enum(['signed_paper', 'message', 'form']) }), keep: z.boolean() }),
    jobTitleId: z.enum(offeredTitles.map(({ id }) => id)),
  });

  const isMine = (c: Context, { ownerId }: Application) => ownerId === myId(c);
  // pendingClaim is true for anybody but the owner, so also while ownerId is null. The status can
  // be fixed because both callers pass an open application.
  const created = (c: Context, application: Application, more?: object) =>
    ok(c, { id: application.id, status: 'open', pendingClaim: !isMine(c, application) }, more);

  app.post(`${ROOT}/applications`, async (c) => {
    const { candidate, jobTitleId } = await bodyOf(c, registration);
    const known = applications.value.filter((each) => each.candidate.phone === candidate.phone);
    const open = known.find(({ isClosed }) => !isClosed);
    // The phone number identifies the candidate. If they have an open application, it is returned
    // in place of a second one, so sending the form again adds nothing, and the job title just
    // chosen is ignored.
    if (open) {
      const message = `Số điện thoại này là của ${open.candidate.fullName}, đang có lần ứng tuyển mở.`;
      return created(c, open, { message });
    }
    const { fullName, phone } = candidate;
    // A returning candidate keeps the stored person, including the earlier name and CVs. Old and
    // new applications then share one candidate object, so anonymizing it shows in both.
    const application: Application = {
      id: randomUUID(),
      candidate: known[0]?.candidate ?? { id: randomUUID(), fullName, phone, anonymized: false, cv: [] },
      jobTitleId,
      // Recruiters are in charge of the candidates they register. Those registered by managers wait for a recruiter.
      ownerId: holds(c, 'staff.hrm.team') ? null : myId(c),
      isClosed: false,
    };
    applications.value.push(application);
    return created(c, application);
  });

  app.get(`${ROOT}/applications`, (c) => {
    const { q = '' } = queryOf(c, fields({ ownerId: z.literal('all'), limit, q: z.string().min(1).optional() }));
    // Name and search text both go through normalizeVi, so they are compared in the same form.
    const found = applications.value.filter(
      ({ candidate, isClosed }) => !isClosed && normalizeVi(candidate.fullName).includes(normalizeVi(q)),
    );
    return hrmPage(
      c,
      found.map(({ id, jobTitleId, ownerId, candidate: { cv: _cv, ...candidate } }) => ({
        id,
        jobTitleId,
        ownerId,
        candidate,
      })),
    );
  });

  const applicationOf = (c: Context) => applications.value.find(({ id }) => id === c.req.param('id'));
  app.get(`${ROOT}/applications/:id`, (c) => {
    const application = applicationOf(c);
    if (!application) return notFound(c, 'lần ứng tuyển');
    // Takes the candidate out and returns only the id and name of each CV, so the storage keys
    // stay on the server.
    const { candidate, ...rest } = application;
    return ok(c, { ...rest, attachments: candidate.cv.map(({ id, fileName }) => ({ id, fileName })) });
  });
  app.get(`${ROOT}/applications/:id/interview-guide`, (c) => {
    const application = applicationOf(c);
    if (!application) return notFound(c, 'lần ứng tuyển');
    // Holds only while the title of each application is still on offer. Removing a title in use
    // would make the next line throw.
    const title = offeredTitles.find(({ id }) => id === application.jobTitleId)!;
    // A title without a guide isn't an error: the answer has hasGuide false and null as its
    // content, and leaves out the update fields.
    const contentHtml = guides[title.id];
    return ok(c, {
      hasGuide: !!contentHtml,
      contentHtml: contentHtml ?? null,
      jobTitleName: title.name,
      ...(contentHtml && { updatedAt: '2026-08-12T03:15:00.000Z', updatedByName: 'Tôn Nữ Hoàng Diệu Linh' }),
    });
  });

  app.get(`${ROOT}/candidates/:id/attachments/:file/download-url`, (c) => {
    const { id, file } = c.req.param();
    // Several applications may belong to one candidate; the first match is enough to reach the
    // person.
    const candidate = applications.value.find((each) => each.candidate.id === id)?.candidate;
    // Anonymizing hides the CVs without deleting them, and the answer is the same as for an
    // unknown file.
    const cv = candidate?.anonymized ? undefined : candidate?.cv.find((each) => each.id === file);
    if (!cv) return notFound(c, 'hồ sơ');
    return ok(c, { url: viewAddress(c, cv.s3Key, Date.now() + 5 * MINUTE), fileName: cv.fileName });
  });
}

function addInterviews(app: Hono) {
  app.get(`${ROOT}/interviews`, (c) => {
    // By default Zod takes only UTC times ending in Z here, which the text comparison with startAt
    // needs.
    const instant = z.iso.datetime().optional();
    const asked = queryOf(
      c,
      fields({
        mine: z.literal('true'),
        from: instant,
        to: instant,
        limit,
        needsResult: on,
        hasRecording: on,
        openOnly: on,
      }),
    );
    // Times are compared as text. Without an upper bound, '9' stands in, as it sorts after a year
    // such as '2026'.
    const { from = '', to = '9', needsResult, hasRecording, openOnly } = asked;
    // Finds only interviews the caller takes part in. Both bounds are inclusive, and a switch that
    // is left out doesn't restrict anything.
    const found = interviews.value.filter(
      (interview) =>
        interview.participantIds.includes(myId(c)) &&
        from <= interview.startAt &&
        interview.startAt <= to &&
        (!needsResult || needsResultOf(interview, myId(c))) &&
        (!hasRecording || kept(interview).length > 0) &&
        (!openOnly || !interview.application.isClosed),
    );
    // filter has made a new array, so sorting it leaves the shared list in its own order.
    const byStart = found.sort((a, b) => a.startAt.localeCompare(b.startAt));
    return hrmPage(
      c,
      byStart.map((interview) => shownInterview(interview, myId(c))),
    );
  });

  app.get(`${ROOT}/interviews/:id`, (c) => {
    // The result is either the interview or a finished refusal, so it must be tested for Response
    // before use.
    const interview = interviewOf(c);
    return interview instanceof Response ? interview : ok(c, shownInterview(interview, myId(c)));
  });

  const meeting = fields({
    startAt: z.iso.datetime(),
    durationMinutes: z.number().int().min(5).max(480),
    format: z.literal('store'),
    location: z.string().min(1).max(500).optional(),
    participantEmployeeIds: z.array(z.string()),
    walkIn: z.literal(true),
  });
  app.post(`${ROOT}/applications/:id/interviews`, async (c) => {
    const { participantEmployeeIds, startAt, ...asked } = await bodyOf(c, meeting);
    const application = applications.value.find(({ id }) => id === c.req.param('id'));
    if (!application) return notFound(c, 'lần ứng tuyển');
    const refused = refuseClosed(c, application);
    if (refused) return refused;
    // Positive for a start in the past. A start 30 seconds ahead gives -30,000 and passes, while
    // one two minutes ahead or eight days ago is refused.
    const age = Date.now() - Date.parse(startAt);
    // The phone's clock may be a little fast.
    if (age < -MINUTE || age > 7 * DAY)
      return refuseHrm(c, 'RECRUIT_INTERVIEW_START_INVALID', 'Chỉ ghi được buổi gặp trong 7 ngày qua', 422);
    // The caller always takes part, and the Set drops repeated ids: if e1 sends [e2, e1, e2], the
    // result is [e1, e2].
    const participantIds = [...new Set([myId(c), ...participantEmployeeIds])];
    const interview = newInterview(randomUUID(), application, startAt, { ...asked, participantIds });
    interviews.value.push(interview);
    return ok(c, shownInterview(interview, myId(c)));
  });

  app.post(`${ROOT}/interviews/:id/no-show`, async (c) => {
    const { reason } = await bodyOf(c, fields({ reason: z.string().trim().min(1).optional() }));
    const interview = interviewOf(c);
    if (interview instanceof Response) return interview;
    // An interview already marked as no-show passes this check, so repeating the request can
    // succeed.
    if (interview.status === 'cancelled')
      return refuseRecruit(c, 'INTERVIEW_NOT_EDITABLE', 'Buổi phỏng vấn này đã bị huỷ');
    if (recordedNotes(interview).length)
      return refuseRecruit(c, 'INTERVIEW_HAS_RESULT', 'Buổi đã có nhận xét chính thức');
    // If the request is sent again because its answer got lost, the first reason stays.
    if (interview.status === 'scheduled') Object.assign(interview, { status: 'no_show', statusReason: reason ?? null });
    return ok(c, shownInterview(interview, myId(c)));
  });
}

function addNotes(app: Hono) {
  app.get(`${ROOT}/interviews/:id/notes`, (c) => {
    const interview = interviewOf(c);
    if (interview instanceof Response) return interview;
    const mine = noteBy(interview, myId(c));
    // Compares objects, not ids, so noteBy and recordedNotes have to hand out the stored notes and
    // not copies.
    const others = recordedNotes(interview).filter((note) => note !== mine);
    // Participants see the notes of others only once their own is recorded; a draft isn't enough.
    // With a draft and two recorded notes by others, they get one item and a hiddenCount of 2.
    // Somebody who doesn't take part sees the recorded notes at once.
    const mayRead = mine?.status === 'recorded' || !interview.participantIds.includes(myId(c));
    const shown = [...(mine ? [mine] : []), ...(mayRead ? others : [])];
    return ok(c, {
      items: shown.map((note) => shownNote(interview, note, myId(c))),
      hiddenCount: mayRead ? 0 : others.length,
    });
  });

  // The texts must all be sent, even if empty. Only a draft may leave out the result, which is
  // checked in the route because it depends on draft.
  const saved = fields({
    draft: z.boolean(),
    result: z.enum(['pass', 'fail', 'need_more']).optional(),
    resultReason: text,
    comment: text,
    content: text,
    nextStep: text,
    confirmEarly: z.literal(true).optional(),
  });
  app.put(`${ROOT}/interviews/:id/notes/me`, async (c) => {
    const { draft, confirmEarly, ...said } = await bodyOf(c, saved);
    const interview = heldInterviewOf(c);
    if (interview instanceof Response) return interview;
    const refused = refuseEnded(c, interview);
    if (refused) return refused;
    const before = noteBy(interview, myId(c));
    // A recorded note can still be corrected, but only by recording it again.
    if (draft && before?.status === 'recorded')
      return refuseRecruit(c, 'NOTE_ALREADY_RECORDED', 'Nhận xét đã ghi không chuyển lại thành nháp được');
    if (!draft && !said.result) return refuseHrm(c, 'RECRUIT_NOTE_RESULT_REQUIRED', 'Cần chọn kết quả', 422);
    // The actual start counts if there is one. Saving earlier, even a draft, needs confirmEarly,
    // which then sets the actual start to now, so the next save isn't asked again.
    if (Date.now() < Date.parse(interview.actualStartAt ?? interview.startAt)) {
      if (!confirmEarly) return refuseRecruit(c, 'INTERVIEW_EARLY_CONFIRM', 'Chưa tới giờ phỏng vấn');
      // Every check that can refuse the request comes before this line, so a refused save changes
      // nothing.
      interview.actualStartAt = now();
    }
    // The new note replaces the old object, so attachments have to be carried over. A correction
    // keeps the first recordedAt; after a draft it is null, and the current time is used.
    const note = noteOf(myId(c), said.result, {
      ...said,
      status: draft ? 'draft' : 'recorded',
      recordedAt: draft ? null : (before?.recordedAt ?? now()),
      attachments: before?.attachments ?? [],
    });
    // Removes the caller's earlier note, if any, so that saving again doesn't add a second one.
    interview.notes = [...interview.notes.filter((each) => each !== before), note];
    return ok(c, shownNote(interview, note, myId(c)));
  });
}

/** For tests: what a recruiter changes while the interviewers work. */
export type RecruiterChange = {
  /** Moves the interview to this many minutes from now. */
  startsIn?: number;
  status?: 'scheduled' | 'cancelled' | 'no_show';
  statusReason?: string;
  isClosed?: boolean;
  anonymized?: boolean;
};

function addRecruiter(app: Hono) {
  app.patch('/local/interviews/:id', async (c) => {
    const { startsIn, isClosed, anonymized, ...more } = await c.req.json<RecruiterChange>();
    const interview = interviews.value.find(({ id }) => id === c.req.param('id'));
    if (!interview) return c.notFound();
    // Zero is a valid value and moves the start to now, so the test is for undefined. With -30 the
    // interview began half an hour ago.
    if (startsIn !== undefined)
      Object.assign(interview, { startAt: new Date(Date.now() + startsIn * MINUTE).toISOString(), rescheduled: true });
    // Here false has to get through as well, since it reopens the application.
    if (isClosed !== undefined) interview.application.isClosed = isClosed;
    if (anonymized !== undefined) interview.application.candidate.anonymized = anonymized;
    // The rest is status and statusReason by its type; a field that wasn't sent keeps its value.
    Object.assign(interview, more);
    return c.body(null, 204);
  });
}

/** Candidates, their interviews, and the interviewers' notes. */
export default function hrmRecruitment(app: Hono) {
  // Stands before the permission check so that people without the interview permission can still
  // ask which recruitment codes they have.
  app.get(`${ROOT}/me/access`, (c) =>
    ok(c, { codes: me(c).permission.filter((code) => code.startsWith('staff.hrm.recruitment.')) }),
  );
  // Covers the routes under ROOT that are registered on the app after this line, so the calls
  // below must stay below.
  app.use(`${ROOT}/*`, (c, next) =>
    holds(c, 'staff.hrm.recruitment.interview') ? next() : Promise.resolve(forbidden(c)),
  );
  app.get(`${ROOT}/reference/job-titles`, (c) => ok(c, { items: offeredTitles }));
  addApplications(app);
  addInterviews(app);
  addNotes(app);
  addRecruiter(app);
}
