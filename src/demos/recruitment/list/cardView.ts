/*
 * Turns an interview into the texts and flags that its card displays, without any React.
 * `cardView` finds the application and the bucket first, and the helpers build the pill and the
 * place from them. Everything is seen from one person's side and measured against the demo's
 * `nowIso`, so equal input gives the same card whatever the real time is.
 */
import { joinWithDots } from '@/utils/joinWithDots';
import { ddmm, relativeText, timeRangeText, whenText } from '@/features/recruitment/interviewTimes';
import { VIEWER_STATUS_LABEL, type ViewerStatus } from '@/features/recruitment/viewerStatuses';
import type { MockInterview, RecruitMockData } from '../demoModel';
import {
  applicationOf,
  cancelReasonOf,
  candidateName,
  durationOf,
  interviewBucket,
  type InterviewBucket,
  lastMove,
  myRecord,
  personName,
  RESULT_LABEL,
  unitName,
} from '../mockInterviews';

/**
 * `tail` is the lighter text after the pill, and the card leaves it out when it is missing or
 * empty.
 */
type Mark = { /** Decides the colours. */ status: ViewerStatus; text: string; tail?: string };

export type CardView = {
  bucket: InterviewBucket;
  candidate: string;
  relative: string;
  subtitle: string;
  mode: 'khong-hen' | 'truc-tuyen' | 'truc-tiep';
  time: string;
  place: string;
  hasRecording: boolean;
  mark?: Mark;
  /** The label of the strip that opens the record screen. Only for interviews that wait for a result. */
  action?: string;
};

/**
 * Returns something falsy when there is nothing to point out, and the card then shows no pill.
 */
function markOf(data: RecruitMockData, interview: MockInterview, me: string, bucket: InterviewBucket) {
  const mine = myRecord(interview, me);
  const move = lastMove(interview);
  const reason = cancelReasonOf(interview);
  switch (bucket) {
    case 'da-huy':
      return { status: bucket, text: 'Đã huỷ', tail: reason };
    case 'can-ghi':
      // Any record by this person counts as a draft here, and the tail tells when it was last
      // saved. `cardView` makes the same test for the label of the strip, so the two must change
      // together.
      return mine
        ? { status: bucket, text: 'Nháp', tail: `lưu ${whenText(mine.updatedIso)}` }
        : { status: bucket, text: VIEWER_STATUS_LABEL[bucket] };
    case 'da-qua':
      // Without a record, or with one that has no result, there is no pill. The colour follows the
      // result, not the bucket. A tail names the person who entered it, but only if that was
      // someone else.
      return (
        mine?.result && {
          status: mine.result,
          text: RESULT_LABEL[mine.result],
          tail: mine.enteredById === me ? undefined : `${personName(data, mine.enteredById)} ghi thay`,
        }
      );
    case 'sap-toi':
      // An upcoming interview gets a pill only if it was moved, and the tail gives the time before
      // the last move.
      return move && { status: bucket, text: 'Đổi giờ', tail: `giờ cũ ${whenText(move.fromIso)}` };
  }
}

function placeOf(data: RecruitMockData, interview: MockInterview): string {
  // The link wins over a place, even for a walk-in interview, where the mode ignores the link.
  if (interview.link) return interview.link;
  const own = `Tại cửa hàng ${unitName(data, applicationOf(data, interview)?.unitId)}`;
  // The unit already stands in the card's subtitle, so the exact text 'Tại cửa hàng' plus that
  // unit's name is cut to 'Tại cửa hàng'. Any other place stays as written, and an empty one
  // becomes a dash.
  return interview.place === own ? 'Tại cửa hàng' : interview.place || '—';
}

export function cardView(data: RecruitMockData, interview: MockInterview, me: string): CardView {
  const { startIso, kind, link, recordings } = interview;
  const application = applicationOf(data, interview);
  // Worked out once and shared by the pill and the strip, so the two can't disagree about the
  // state.
  const bucket = interviewBucket(interview, me, data.nowIso);
  const isWalkIn = kind === 'khong-hen';
  return {
    bucket,
    candidate: candidateName(data, application),
    relative: relativeText(startIso, data.nowIso),
    subtitle: `${application?.position ?? '—'} · ${unitName(data, application?.unitId)}`,
    mode: isWalkIn ? kind : link ? 'truc-tuyen' : 'truc-tiep',
    time: `${timeRangeText(startIso, durationOf(interview))} · ${ddmm(startIso)}`,
    place: joinWithDots(isWalkIn && 'Không hẹn trước', placeOf(data, interview)),
    hasRecording: recordings.length > 0,
    mark: markOf(data, interview, me, bucket),
    action: bucket === 'can-ghi' ? (myRecord(interview, me) ? 'Viết tiếp bản nháp' : 'Ghi kết quả') : undefined,
  };
}
