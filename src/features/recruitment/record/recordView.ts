/*
 * Turns an interview and its notes into the texts and switches of the record screen. The notes are
 * first split into the person's own and those of others, then the reason for a closed application,
 * if there is one, decides about editing and the notice. The interview and the notes are fetched
 * separately and may disagree for a while, so the own note's state is combined with what the
 * interview says about it. Nothing is stored here: the result depends on the arguments alone.
 */
import { joinWithDots } from '@/utils/joinWithDots';
import { fullNameOf, splitNotes, type ClosedKind } from '../interviewNotes';
import { hhmm, longDayText, whenText } from '../interviewTimes';
import { FORMAT_LABEL, recordedShare } from '../liveInterviews';
import type { Interview, InterviewNote, InterviewNotes } from '../recruitmentApi';

const CLOSED_NOTICE: Record<ClosedKind, string> = {
  anonymized: 'Thông tin ứng viên đã được xoá, chỉ xem được.',
  closed: 'Lần ứng tuyển này đã đóng, chỉ xem được.',
};

/**
 * Erased data come first: if the application is closed as well, the notice is the one about the
 * erasure.
 */
const closedKindIn = ({ anonymized, applicationClosed }: Interview): ClosedKind | undefined =>
  anonymized ? 'anonymized' : applicationClosed ? 'closed' : undefined;

/**
 * A closed application hides the notice about a no-show or a cancelled interview, since either way
 * nothing can be edited.
 */
function stateNoticeOf(closedKind: ClosedKind | undefined, { status }: Interview): string | undefined {
  if (closedKind) return CLOSED_NOTICE[closedKind];
  if (status === 'no_show') return 'Ứng viên không đến — buổi không nhận nhận xét mới.';
  return status === 'cancelled' ? 'Buổi đã huỷ — buổi không nhận nhận xét mới.' : undefined;
}

/** "ghi 14:05 · 25/09" */
function mineLineOf({ onBehalf, author, enteredBy, status, recordedAt, updatedAt }: InterviewNote): string {
  const isRecorded = status === 'recorded';
  // A recorded note shows when it was recorded, or its last update if that time is missing. A
  // draft shows its last update, even if it carries a recording time.
  const when = (isRecorded && recordedAt) || updatedAt;
  return joinWithDots(
    onBehalf && `Tác giả: ${fullNameOf(author)}`,
    onBehalf && `Người nhập: ${fullNameOf(enteredBy)}`,
    when && `${isRecorded ? 'ghi' : 'lưu nháp'} ${whenText(when)}`,
  );
}

/**
 * What the record screen shows and offers. `learned` comes from a refused request and overrides what is fetched later.
 */
export function recordView(interview: Interview, notes: InterviewNotes, learned?: ClosedKind) {
  const { mine, others } = splitNotes(notes.items);
  const closedKind = learned ?? closedKindIn(interview);
  const editable = interview.status === 'scheduled' && !closedKind;
  // Right after a save only the note says "recorded": the interview has yet to be fetched again.
  const isRecorded = mine?.status === 'recorded' || interview.myNote === 'recorded';
  // Adds the person's own note only while the interview doesn't count it yet. With 2 recorded and
  // a note just saved this gives 3; once the interview is fetched again it says 3 itself, and
  // nothing is added.
  const recordedCount = interview.recordedCount + Number(isRecorded && interview.myNote !== 'recorded');
  const share = recordedShare(recordedCount, interview.participantCount);
  const hiddenCount = notes.hiddenCount ?? 0;
  const { startAt, endAt, format, actualStartAt } = interview;
  return {
    mine,
    others,
    isClosed: !!closedKind,
    editable,
    isRecorded,
    canMarkNoShow: editable && !recordedCount && !interview.walkIn,
    timeLine: joinWithDots(`${hhmm(startAt)}–${hhmm(endAt)}`, longDayText(startAt), FORMAT_LABEL[format]),
    metLine: actualStartAt ? `Giờ gặp thực tế: ${hhmm(actualStartAt)}` : undefined,
    countLine: share && `Đã ghi ${share} tham gia`,
    stateNotice: stateNoticeOf(closedKind, interview),
    hiddenNotice:
      hiddenCount > 0
        ? `Còn ${hiddenCount} nhận xét của người khác đang ẩn cho tới khi bạn ghi phần của mình.`
        : undefined,
    mineLine: mine && mineLineOf(mine),
  };
}

export type RecordView = ReturnType<typeof recordView>;
