import type { HrmApiError } from '@/services/apis/apiErrors';
import type { InterviewNote, NoteResult } from './recruitmentApi';

/** The results of an interview, in the order of their boxes; `visKey` names their colours in `RESULT_VIS`. */
export const NOTE_RESULTS = [
  { key: 'pass', label: 'Đạt', icon: 'solar:check-circle-bold-duotone', visKey: 'dat' },
  { key: 'fail', label: 'Không đạt', icon: 'solar:close-circle-bold-duotone', visKey: 'khong-dat' },
  { key: 'need_more', label: 'Cần đánh giá thêm', icon: 'solar:history-bold-duotone', visKey: 'can-danh-gia-them' },
] as const satisfies { key: NoteResult; label: string; icon: string; visKey: string }[];

/** Error codes that the screens handle by name. */
export const NOTE_ERR = {
  earlyConfirm: 'RECRUIT_INTERVIEW_EARLY_CONFIRM',
  applicationClosed: 'RECRUIT_APPLICATION_CLOSED',
  candidateAnonymized: 'RECRUIT_CANDIDATE_ANONYMIZED',
};

/** Why nothing can be written any more: the application is closed, or the candidate's data erased. */
export type ClosedKind = 'closed' | 'anonymized';

export function closedKindOf(error: HrmApiError | null | undefined): ClosedKind | null {
  if (error?.status !== 409) return null;
  if (error.code === NOTE_ERR.applicationClosed) return 'closed';
  return error.code === NOTE_ERR.candidateAnonymized ? 'anonymized' : null;
}

/** The note of the person signed in, and those of others in the service's order. */
export const splitNotes = (items: readonly InterviewNote[] | null | undefined) => ({
  mine: items?.find(({ mine }) => mine),
  others: (items ?? []).filter(({ mine }) => !mine),
});

export const fullNameOf = (person: { fullName?: string | null } | null | undefined): string =>
  person?.fullName || 'Không rõ tên';
