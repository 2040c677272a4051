import type { Context } from 'hono';
import { refuseHrm } from './answers';
import { interviews, type Application, type InterviewRecord } from './data/hrmRecruitment';
import { forbidden, myId, notFound } from './hrmAnswers';

const conflict = (c: Context, code: string, message: string) => refuseHrm(c, `RECRUIT_${code}`, message, 409);

const isParty = (c: Context, { participantIds, application }: InterviewRecord) =>
  participantIds.includes(myId(c)) || application.ownerId === myId(c);

/** The interview of the path, for those who hold it and whoever is in charge of the candidate; else the refusal. */
export function interviewOf(c: Context): InterviewRecord | Response {
  const interview = interviews.value.find(({ id }) => id === c.req.param('id'));
  if (!interview) return notFound(c, 'buổi phỏng vấn');
  return isParty(c, interview) ? interview : forbidden(c);
}

/** The same, for its interviewers only. */
export function heldInterviewOf(c: Context): InterviewRecord | Response {
  const interview = interviewOf(c);
  return interview instanceof Response || interview.participantIds.includes(myId(c)) ? interview : forbidden(c);
}

export function refuseClosed(c: Context, { candidate, isClosed }: Application): Response | undefined {
  if (candidate.anonymized) return conflict(c, 'CANDIDATE_ANONYMIZED', 'Thông tin ứng viên đã được xoá');
  return isClosed ? conflict(c, 'APPLICATION_CLOSED', 'Lần ứng tuyển này đã đóng') : undefined;
}

/** Nothing new comes to an interview that was called off, or whose candidate stayed away or is gone. */
export const refuseEnded = (c: Context, { status, application }: InterviewRecord): Response | undefined =>
  refuseClosed(c, application) ??
  (status === 'scheduled'
    ? undefined
    : conflict(c, 'INTERVIEW_NOT_EDITABLE', 'Buổi phỏng vấn này không còn nhận thay đổi'));

export { conflict as refuseRecruit };
