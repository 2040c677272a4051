import { enabledIf, useHrmDetailQuery, useHrmQuery, type HrmReadOptions } from '@/services/hrm/hrmRequest';
import { queryClient } from '@/services/query/queryClient';
import { useAppMutation } from '@/services/query/useAppMutation';
import type { HrmApiError } from '@/services/apis/apiErrors';
import { unwrapHrmDetail } from '@/utils/hrm/hrmEnvelope';
import { NOTE_ERR, splitNotes } from './interviewNotes';
import * as api from './recruitmentApi';

type Interview = api.Interview;

/** Only interviews with a recording; only those whose application is still open. */
type InterviewFlags = { hasRecording?: boolean; openOnly?: boolean };

const root = ['hrm', 'recruitment', 'interviews'];
const flagsOf = ({ hasRecording, openOnly }: InterviewFlags = {}) => [!!hasRecording, !!openOnly];

export const interviewKeys = {
  all: root,
  mine: (from: string, to: string, flags?: InterviewFlags) => [...root, 'mine', from, to, ...flagsOf(flags)],
  needsResult: (flags?: InterviewFlags) => [...root, 'needs-result', ...flagsOf(flags)],
  detail: (id: string) => [...root, 'detail', id],
  notes: (id: string) => [...root, 'notes', id],
};

export const interviewGuideKeys = {
  byApplication: (applicationId: string) => ['hrm', 'recruitment', 'interview-guide', applicationId],
};

/** The most interviews that one request returns. */
export const MY_INTERVIEWS_LIMIT = 100;

const sentFlags = ({ hasRecording, openOnly }: InterviewFlags = {}) => ({
  hasRecording: hasRecording || undefined,
  openOnly: openOnly || undefined,
});

/** The signed-in person's interviews between two instants. */
export const useMyInterviewsQuery = (from: string, to: string, flags?: InterviewFlags, options?: HrmReadOptions) =>
  useHrmQuery(
    interviewKeys.mine(from, to, flags),
    () => api.listInterviews({ mine: true, from, to, limit: MY_INTERVIEWS_LIMIT, ...sentFlags(flags) }),
    { keepData: false, ...options },
  );

/** All interviews that wait for a result from the person signed in, however old. */
export const useNeedsResultInterviewsQuery = (flags?: InterviewFlags, options?: HrmReadOptions) =>
  useHrmQuery(
    interviewKeys.needsResult(flags),
    () => api.listInterviews({ needsResult: true, mine: true, limit: MY_INTERVIEWS_LIMIT, ...sentFlags(flags) }),
    { keepData: false, ...options },
  );

const ofOne = { keepData: false, staleTime: 0 };

/** An interview from a list, so that its sheet shows it at once, without a request. */
type KnownInterview = { initialData?: Interview; initialDataUpdatedAt?: number };

export const useInterviewQuery = (id: string, options?: HrmReadOptions & KnownInterview) =>
  useHrmDetailQuery(interviewKeys.detail(id), () => api.getInterview(id), {
    ...ofOne,
    ...enabledIf(id, options),
  });

export const useInterviewNotesQuery = (id: string, options?: HrmReadOptions) =>
  useHrmDetailQuery(interviewKeys.notes(id), () => api.listInterviewNotes(id), { ...ofOne, ...enabledIf(id, options) });

export const useInterviewGuideQuery = (applicationId: string, enabled = true) =>
  useHrmDetailQuery(
    interviewGuideKeys.byApplication(applicationId),
    () => api.getApplicationInterviewGuide(applicationId),
    { keepData: false, staleTime: 60_000, ...enabledIf(applicationId, { enabled }) },
  );

/** The screens themselves tell people whether a write has succeeded. */
export const silentWrite = { showToastSuccess: false, showToastError: false, showLoading: false };

export const invalidateInterviews = () => queryClient.invalidateQueries({ queryKey: interviewKeys.all });

export const useCreateInterviewMutation = () =>
  useAppMutation<Interview | null, { applicationId: string; body: api.CreateInterviewBody }, unknown, HrmApiError>({
    ...silentWrite,
    mutationFn: async ({ applicationId, body }) =>
      unwrapHrmDetail((await api.createInterview(applicationId, body)).data),
    onSuccess: invalidateInterviews,
  });

export const useMarkNoShowMutation = () =>
  useAppMutation<Interview | null, { id: string; reason?: string }, unknown, HrmApiError>({
    ...silentWrite,
    mutationFn: async ({ id, reason }) =>
      unwrapHrmDetail((await api.markInterviewNoShow(id, reason ? { reason } : {})).data),
    onSuccess: (interview) => {
      if (interview) queryClient.setQueryData(interviewKeys.detail(interview.id), interview);
      return invalidateInterviews();
    },
    onError: ({ status }) => (status === 409 ? invalidateInterviews() : undefined),
  });

/** Error codes that show that the screen is out of date. */
const outdated: unknown[] = [
  'RECRUIT_INTERVIEW_NOT_EDITABLE',
  'RECRUIT_NOTE_ALREADY_RECORDED',
  NOTE_ERR.applicationClosed,
  NOTE_ERR.candidateAnonymized,
];

export const useSaveMyNoteMutation = (interviewId = '') =>
  useAppMutation<api.InterviewNote | null, { id: string; body: api.SaveMyNoteBody }, unknown, HrmApiError>({
    ...silentWrite,
    // Saves of one note run one after another: a late save from a form that was left must not overwrite a newer one.
    scope: { id: `own note ${interviewId}` },
    mutationFn: async ({ id, body }) => unwrapHrmDetail((await api.saveMyInterviewNote(id, body)).data),
    onSuccess: (note, { id }) => {
      // Updates the cached notes, in case they can't be fetched again just now.
      if (note?.mine)
        queryClient.setQueryData<api.InterviewNotes | null>(
          interviewKeys.notes(id),
          (known) => known && { ...known, items: [note, ...splitNotes(known.items).others] },
        );
      return invalidateInterviews();
    },
    onError: ({ status, code }) => (status === 409 && outdated.includes(code) ? invalidateInterviews() : undefined),
  });
