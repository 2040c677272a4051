import { hrmService, type HrmListParams } from '@/services/hrm/hrmRequest';
import { readHrmTotal, unwrapHrmList, type HrmDetailEnvelope } from '@/utils/hrm/hrmEnvelope';
import { pathSegment } from '@/utils/pathSegment';
import { onlyWithFields } from '@/utils/onlyWithFields';

// Times are ISO instants.

/** What the person signed in may do in recruitment. The permissions of their profile don't decide this. */
export type RecruitmentAccess = { codes?: string[] | null };

/** `total` counts all pages; null when the service doesn't say. */
export type RecruitListResult<T> = { items: T[]; total: number | null };

export type NoteResult = 'pass' | 'fail' | 'need_more';
type Named = { fullName?: string | null };

export type Interview = {
  id: string;
  applicationId: string;
  status: 'scheduled' | 'cancelled' | 'no_show';
  /** Why it was cancelled, or nobody came. */
  statusReason?: string | null;
  /** As planned. */
  startAt: string;
  endAt: string;
  /** When they really met. */
  actualStartAt?: string | null;
  durationMinutes: number;
  format: 'store' | 'office' | 'online';
  /** A place or a link. */
  location?: string | null;
  note?: string | null;
  /** Met without an appointment. */
  walkIn?: boolean;
  /** Its time was moved. */
  rescheduled?: boolean;
  candidate?: ({ id: string } & Named) | null;
  jobTitle?: { name?: string | null } | null;
  /** The interviewers. */
  participants?: Named[] | null;
  participantCount: number;
  /** How many of them have recorded a result. */
  recordedCount: number;
  /** The state of the signed-in person's own note; null if they don't take part. */
  myNote: 'none' | 'draft' | 'recorded' | null;
  myResult?: NoteResult | null;
  hasRecording?: boolean;
  /** The candidate's data has been erased. */
  anonymized?: boolean;
  applicationClosed?: boolean;
};

export type CreateInterviewBody = {
  startAt: string;
  durationMinutes: number;
  format: 'store';
  location?: string;
  participantEmployeeIds: string[];
  walkIn: true;
};

/** A photo of a paper evaluation sheet. */
export type NoteAttachment = { id: string; fileName: string; sizeBytes: number };

/** What one interviewer says of an interview. */
export type InterviewNote = {
  id: string;
  /** The author is the person signed in. */
  mine: boolean;
  author?: ({ employeeId: string } & Named) | null;
  enteredBy?: Named | null;
  /** Somebody else has entered the note for its author. */
  onBehalf?: boolean;
  status: 'draft' | 'recorded';
  result?: NoteResult | null;
  resultReason?: string | null;
  comment?: string | null;
  content?: string | null;
  nextStep?: string | null;
  updatedAt?: string | null;
  recordedAt?: string | null;
  attachments?: NoteAttachment[] | null;
};

/** `hiddenCount`: how many notes of others the service hides until the person signed in has recorded theirs. */
export type InterviewNotes = { items?: InterviewNote[] | null; hiddenCount?: number | null };

export type SaveMyNoteBody = {
  draft: boolean;
  /** Only a draft may lack it. */
  result?: NoteResult;
  resultReason: string;
  comment: string;
  content: string;
  nextStep: string;
  /** The person has confirmed a result before the planned start. */
  confirmEarly?: true;
};

export type InterviewRecording = {
  id: string;
  /** Made or uploaded by the person signed in. */
  mine: boolean;
  recorder?: Named | null;
  recordedAt?: string | null;
  consentConfirmedAt?: string | null;
};

type RecordingStart = {
  consentConfirmed: true;
  /** Replaces the person's earlier recording. */ replace?: true;
};

export type RecruitPresignRequest = {
  fileName: string;
  contentType: string;
  sizeBytes: number;
} & ({ kind: 'recording'; ownerType: 'interview_session' } | { kind: 'evaluation_sheet'; ownerType: 'interview_note' });

/** Where and how to upload a file. Only these headers may be sent. Later requests name the file by its `s3Key`. */
export type RecruitUploadTicket = {
  uploadUrl: string;
  method: string;
  headers?: Record<string, string> | null;
  s3Key: string;
};

/** Registers a file that has been sent. */
export type RecruitUploadedFile = {
  s3Key: string;
  fileName: string;
  contentType: string;
  sizeBytes: number;
  durationSeconds?: number;
};

/** A candidate's application for a position. */
export type RecruitApplication = {
  id: string;
  jobTitleId: string;
  candidate: { id: string; fullName: string; anonymized: boolean };
};

export type ConsentMethod = 'signed_paper' | 'message' | 'form';

/** Registers a candidate who has come without an appointment. */
export type CreateApplicationBody = {
  candidate: { fullName: string; contact: string; phone: string };
  /** The candidate's consent to the use of their data, and to keeping the data if they aren't hired. */
  consent: { use: { method: ConsentMethod }; keep: boolean };
  jobTitleId: string;
};

/** `pendingClaim` false: the person who created the application is in charge. Else the HR department takes it over. */
export type NewApplication = { id?: string; pendingClaim?: boolean };

export type RecruitJobTitle = { id: string; name: string; groupName?: string | null };

export type InterviewGuide = {
  hasGuide: boolean;
  /** Written by the HR department. Has to be sanitized before it is shown. */
  contentHtml?: string | null;
  jobTitleName?: string | null;
  updatedAt?: string | null;
  updatedByName?: string | null;
};

const ROOT = '/hrm-recruitment/v1';

// For reference data, which say nothing about candidates.
const reference = hrmService(ROOT);
// For everything else: crash reports must not contain what these requests say about candidates.
const { getList, getDetail, post, put, remove } = hrmService(ROOT, undefined, { redactReportBody: true });

const interview = (id: string) => `/interviews/${pathSegment(id)}`;
const recording = (id: string, recordingId: string) => `${interview(id)}/recordings/${pathSegment(recordingId)}`;
const application = (id: string) => `/applications/${pathSegment(id)}`;
const sheets = (id: string, authorEmployeeId: string) =>
  `${interview(id)}/notes/${pathSegment(authorEmployeeId)}/attachments`;

export const getMyRecruitmentAccess = () => reference.getDetail<RecruitmentAccess>('/me/access');

export const getRecruitJobTitles = () =>
  reference.getDetail<{ items?: RecruitJobTitle[] | null }>('/reference/job-titles');

export const getApplicationInterviewGuide = (applicationId: string) =>
  reference.getDetail<InterviewGuide>(`${application(applicationId)}/interview-guide`);

export async function listInterviews(params: HrmListParams): Promise<RecruitListResult<Interview>> {
  const { data } = await getList<Interview>('/interviews', params);
  return { items: onlyWithFields(unwrapHrmList(data), 'id'), total: readHrmTotal(data) ?? null };
}

export const getInterview = (id: string) => getDetail<Interview>(interview(id));

export const createInterview = (applicationId: string, body: CreateInterviewBody) =>
  post<Interview>(`${application(applicationId)}/interviews`, body);

export const markInterviewNoShow = (id: string, body: { reason?: string }) =>
  post<Interview>(`${interview(id)}/no-show`, body);

export const saveMyInterviewNote = (id: string, body: SaveMyNoteBody) =>
  put<InterviewNote>(`${interview(id)}/notes/me`, body);

export const listInterviewNotes = (id: string) => getDetail<InterviewNotes>(`${interview(id)}/notes`);

export const listInterviewRecordings = (id: string) =>
  getDetail<{ items?: InterviewRecording[] | null }>(`${interview(id)}/recordings`);

export const startInterviewRecording = (id: string, body: RecordingStart) =>
  post<{ recordingId: string }>(`${interview(id)}/recordings/start`, body);

export const presignRecruitUpload = (body: RecruitPresignRequest) =>
  post<RecruitUploadTicket>('/uploads/presign', body);

export const completeInterviewRecording = (id: string, recordingId: string, file: RecruitUploadedFile) =>
  post<InterviewRecording>(`${recording(id, recordingId)}/complete`, file);

export const getInterviewRecordingDownloadUrl = (id: string, recordingId: string) =>
  getDetail<{ url: string }>(`${recording(id, recordingId)}/download-url`);

export const deleteInterviewRecording = (id: string, recordingId: string) => remove(recording(id, recordingId));

export const attachInterviewNoteSheet = (
  id: string,
  authorEmployeeId: string,
  file: Omit<RecruitUploadedFile, 'durationSeconds'>,
) => post<NoteAttachment>(sheets(id, authorEmployeeId), file);

export const getInterviewNoteSheetDownloadUrl = (id: string, authorEmployeeId: string, attachmentId: string) =>
  getDetail<{ url: string }>(`${sheets(id, authorEmployeeId)}/${pathSegment(attachmentId)}/download-url`);

/** The answer may also carry a warning, in `message`. */
export const createApplication = (
  body: CreateApplicationBody,
): Promise<{ data: HrmDetailEnvelope<NewApplication> & { message?: string } }> => post('/applications', body);

export async function listApplications(params: HrmListParams): Promise<RecruitListResult<RecruitApplication>> {
  const { data } = await getList<RecruitApplication>('/applications', params);
  // Drops what no screen needs: the service sends more about the candidates.
  const items = onlyWithFields(unwrapHrmList(data), 'id').flatMap(({ id, jobTitleId, candidate }) =>
    candidate
      ? {
          id,
          jobTitleId,
          candidate: { id: candidate.id, fullName: candidate.fullName, anonymized: candidate.anonymized },
        }
      : [],
  );
  return { items, total: readHrmTotal(data) ?? null };
}

/** The application with the candidate's CV files. */
export const getApplicationCv = (applicationId: string) =>
  getDetail<{ attachments?: { id: string }[] | null }>(application(applicationId));

export const getCandidateCvDownloadUrl = (candidateId: string, attachmentId: string) =>
  getDetail<{ url: string; fileName: string }>(
    `/candidates/${pathSegment(candidateId)}/attachments/${pathSegment(attachmentId)}/download-url`,
  );
