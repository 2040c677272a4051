/*
 * Turns an interview into what its sheet displays: the detail rows, a sentence, the record
 * button's label, and whether a no-show or the CV is offered. It is computed from the arguments
 * alone, with the time passed in, so it can be tested without rendering. Being out of scope takes
 * away the actions but leaves the rows and the sentence.
 */
import { hhmm, longDayText } from '../interviewTimes';
import { asLink, FORMAT_LABEL, liveBucketOf, type LiveBucket, recordedShare } from '../liveInterviews';
import type { Interview } from '../recruitmentApi';

export type LiveDetailRow = {
  key: 'when' | 'day' | 'duration' | 'format' | 'location' | 'participants' | 'note' | 'recorded' | 'reason';
  label: string;
  value: string;
  /** Opened by a tap. */
  link?: string | null;
};

type Facts = {
  /** The service no longer lets the person see the interview. */
  isOutOfScope: boolean;
  nowMs: number;
};

type SheetView = {
  bucket: LiveBucket;
  rows: LiveDetailRow[];
  sentence?: string;
  /** Why the candidate can't be marked as a no-show. */
  noShowHint?: string;
  /** The label of the button that opens the record screen; undefined if there is no such button. */
  recordLabel?: string;
  canMarkNoShow: boolean;
  showsCv: boolean;
};

function rowsOf(interview: Interview): LiveDetailRow[] {
  const { startAt, endAt, durationMinutes, status, format, location, note, myNote, recordedCount, participantCount } =
    interview;
  // People without a name are dropped: `[{ fullName: 'An' }, null]` gives "An". No list or no
  // names at all gives an empty value, and so no row.
  const names = interview.participants?.flatMap((person) => person?.fullName || []).join(', ');
  // Gives an array of one row, or an empty one for an empty value, so that the spreads below skip
  // missing facts. A duration of 0 is skipped too.
  const row = (key: LiveDetailRow['key'], label: string, value: string | null | undefined | false): LiveDetailRow[] =>
    value ? [{ key, label, value }] : [];
  // The order here is the order on the screen. `myNote` null hides the recorded share, as it also
  // hides the CV and the record button.
  return [
    ...row('when', 'Giờ gặp', `${hhmm(startAt)}–${hhmm(endAt)}`),
    ...row('day', 'Ngày', longDayText(startAt)),
    ...row('duration', 'Thời lượng', !!durationMinutes && `${durationMinutes} phút`),
    ...row('format', 'Hình thức', FORMAT_LABEL[format]),
    ...row('location', format === 'online' ? 'Đường dẫn' : 'Nơi gặp', location).map((each) => ({
      ...each,
      link: asLink(location),
    })),
    ...row('participants', 'Người tham gia', names),
    ...row('note', 'Ghi chú', note),
    ...row('recorded', 'Đã ghi', myNote !== null && recordedShare(recordedCount, participantCount)),
    ...row('reason', status === 'no_show' ? 'Lý do không đến' : 'Lý do huỷ', interview.statusReason),
  ];
}

function sentenceOf({ status, walkIn }: Interview): string | undefined {
  if (status === 'no_show') return 'Ứng viên không đến — khác với huỷ buổi, không phải kết quả đánh giá.';
  if (status === 'cancelled') return 'Buổi này đã bị huỷ.';
  return walkIn ? 'Buổi gặp không hẹn trước, ghi tại chỗ.' : undefined;
}

function recordLabelOf({ status, myNote }: Interview): string | undefined {
  // Once the interview is no longer scheduled, a note can only be read, and only if it was
  // recorded; a draft gets no button.
  if (status !== 'scheduled') return myNote === 'recorded' ? 'Xem nhận xét đã ghi' : undefined;
  return myNote
    ? { none: 'Ghi kết quả', draft: 'Viết tiếp bản nháp', recorded: 'Sửa nhận xét đã ghi' }[myNote]
    : undefined;
}

/** What an interview's sheet says and offers. */
export function sheetView(interview: Interview, { isOutOfScope, nowMs }: Facts): SheetView {
  const isOpen = interview.status === 'scheduled' && !isOutOfScope;
  // Counts the notes of all participants, not just the person's own: with `myNote` 'draft' and a
  // `recordedCount` of 1, the no-show is ruled out and the hint says why.
  const isRecorded = interview.recordedCount > 0;
  return {
    bucket: liveBucketOf(interview, nowMs),
    rows: rowsOf(interview),
    sentence: sentenceOf(interview),
    noShowHint:
      isOpen && isRecorded ? 'Buổi đã có nhận xét chính thức nên không thể đánh dấu ứng viên không đến.' : undefined,
    recordLabel: isOutOfScope ? undefined : recordLabelOf(interview),
    canMarkNoShow: isOpen && !isRecorded,
    showsCv: !isOutOfScope && interview.myNote !== null,
  };
}
