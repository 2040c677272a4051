import type { Context } from 'hono';
import { refuseHrm } from './answers';
import { interviews, type Application, type InterviewRecord } from './data/hrmRecruitment';
import { forbidden, myId, notFound } from './hrmAnswers';

const conflict = (c: Context, code: string, message: string) => refuseHrm(c, `RECRUIT_${code}`, message, 409);

const isParty = (c: Context, { participantIds, application }: InterviewRecord) =>
  participantIds.includes(myId(c)) || application.ownerId === myId(c);

/** The interview in the path, or a refusal: only interviewers and the person in charge of the candidate may see it. */
export function interviewOf(c: Context): InterviewRecord | Response {
  const interview = interviews.value.find(({ id }) => id === c.req.param('id'));
  if (!interview) return notFound(c, 'buổi phỏng vấn');
  return isParty(c, interview) ? interview : forbidden(c);
}

/** As `interviewOf`, but only for the interviewers. */
export function heldInterviewOf(c: Context): InterviewRecord | Response {
  const interview = interviewOf(c);
  return interview instanceof Response || interview.participantIds.includes(myId(c)) ? interview : forbidden(c);
}

export function refuseClosed(c: Context, { candidate, isClosed }: Application): Response | undefined {
  if (candidate.anonymized) return conflict(c, 'CANDIDATE_ANONYMIZED', 'Thông tin ứng viên đã được xoá');
  return isClosed ? conflict(c, 'APPLICATION_CLOSED', 'Lần ứng tuyển này đã đóng') : undefined;
}

/** Refuses changes after a cancellation or no-show, or if the application is closed or the candidate's data erased. */
export const refuseEnded = (c: Context, { status, application }: InterviewRecord): Response | undefined =>
  refuseClosed(c, application) ??
  (status === 'scheduled'
    ? undefined
    : conflict(c, 'INTERVIEW_NOT_EDITABLE', 'Buổi phỏng vấn này không còn nhận thay đổi'));

export { conflict as refuseRecruit };
