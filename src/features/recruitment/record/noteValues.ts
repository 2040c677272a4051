import { hhmm, vnDayKey, weekdayDate } from '../interviewTimes';
import type { InterviewNote, NoteResult, SaveMyNoteBody } from '../recruitmentApi';

export type NoteValues = {
  result?: NoteResult;
  resultReason: string;
  comment: string;
  content: string;
  nextStep: string;
};

export const noteValuesOf = (mine: InterviewNote | undefined): NoteValues => ({
  result: mine?.result ?? undefined,
  resultReason: mine?.resultReason ?? '',
  comment: mine?.comment ?? '',
  content: mine?.content ?? '',
  nextStep: mine?.nextStep ?? '',
});

const trimmed = ({ resultReason, comment, content, nextStep }: NoteValues) => ({
  resultReason: resultReason.trim(),
  comment: comment.trim(),
  content: content.trim(),
  nextStep: nextStep.trim(),
});

export const noteBodyOf = (values: NoteValues, draft: boolean): SaveMyNoteBody => ({
  draft,
  ...(values.result && { result: values.result }),
  ...trimmed(values),
});

/** Whether both would be saved as the same note: spaces at the ends of a text don't count. */
export const areSameNotes = (one: NoteValues, other: NoteValues): boolean =>
  JSON.stringify(noteBodyOf(one, false)) === JSON.stringify(noteBodyOf(other, false));

/** Asked before a result is saved ahead of the interview's planned start. */
export function earlyQuestion(startAt: string, candidate: string, now: string): string {
  const day = vnDayKey(startAt) === vnDayKey(now) ? 'hôm nay' : weekdayDate(startAt);
  return `Buổi hẹn lúc ${hhmm(startAt)} ${day}, chưa tới giờ. Bạn đã gặp ${candidate} rồi và ghi kết quả bây giờ? Giờ gặp thực tế sẽ lưu là lúc bạn ghi.`;
}
