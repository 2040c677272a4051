/*
 * Gives each interview the status its viewer sees, checks the local part of the filter, sums up a
 * period and builds the texts for one interview. `liveViewerStatus` is the common base: the
 * summary and the session view both take their status from it. Callers should pass both the same
 * `nowMs` and `needsResult`, or a session's label and the counts could disagree.
 */
import type { CalendarPeriod } from '@/utils/calendarDays';
import { joinWithDots } from '@/utils/joinWithDots';
import {
  byStart,
  emptyWeekOf,
  type EmptyWeekText,
  startsWithin,
  type PeriodSummary,
  summarizeInterviews,
} from './calendarRules';
import type { LiveInterviewFilter, MeetMode } from './interviewFilter';
import { hhmm, vnDayKey, weekLabel } from './interviewTimes';
import { defaultWindow, FORMAT_LABEL, liveBucketOf, type NeedsResult, recordedShare } from './liveInterviews';
import type { Interview, NoteResult } from './recruitmentApi';
import { VIEWER_STATUS_LABEL, type ViewerStatus } from './viewerStatuses';

const statusOfResult: Record<NoteResult, ViewerStatus> = {
  pass: 'dat',
  fail: 'khong-dat',
  need_more: 'can-danh-gia-them',
};

/** The bucket of the interview or, if it is over, the result that the person signed in has recorded. */
export function liveViewerStatus(interview: Interview, nowMs: number, needsResult: NeedsResult): ViewerStatus {
  const bucket = liveBucketOf(interview, nowMs, needsResult);
  // A past interview with the result `pass` becomes `dat`. Without a result, or in any other
  // bucket, the bucket itself is the status, so a recorded result doesn't hide that an interview
  // was cancelled.
  return (bucket === 'da-qua' && interview.myResult && statusOfResult[interview.myResult]) || bucket;
}

/**
 * The Record type makes the compiler ask for a mode whenever a format is added.
 */
const modeOfFormat: Record<Interview['format'], MeetMode> = {
  store: 'cua-hang',
  office: 'van-phong',
  online: 'truc-tuyen',
};
export const liveMeetMode = ({ format }: Interview): MeetMode => modeOfFormat[format];

/** Checks only these parts of the filter: the service applies `onlyOpen` and `onlyRecording`. */
export const matchesLiveFilter = (interview: Interview, { modes, onlyWalkIn }: LiveInterviewFilter): boolean =>
  !!modes[liveMeetMode(interview)] && (!onlyWalkIn || !!interview.walkIn);

export function summarizeLivePeriod(
  interviews: readonly Interview[],
  nowMs: number,
  needsResult: NeedsResult,
  period: CalendarPeriod,
  filter: LiveInterviewFilter,
  chosen: readonly ViewerStatus[],
): PeriodSummary<Interview> {
  // `filter` returns a new array, so sorting it leaves the caller's readonly list in its order.
  return summarizeInterviews(interviews.filter(({ startAt }) => startsWithin(period, startAt)).sort(byStart), {
    matches: (interview) => matchesLiveFilter(interview, filter),
    statusOf: (interview) => liveViewerStatus(interview, nowMs, needsResult),
    showCancelled: filter.showCancelled,
    chosen,
  });
}

export function liveEmptyWeekText(
  interviews: readonly Interview[],
  week: CalendarPeriod,
  nowMs: number,
): EmptyWeekText {
  // A week that lies only partly inside the window counts as not loaded, because calling it empty
  // could be wrong. With today at 25 September the window ends in late October, so the week of 2
  // to 8 November gets this text.
  const { from, to } = defaultWindow(nowMs);
  // Interviews outside these days have not been fetched.
  if (week.startKey < vnDayKey(from) || week.endKey > vnDayKey(to))
    return {
      title: `${weekLabel(week.startKey)} chưa được tải đủ`,
      sub: 'App chỉ tải buổi trong 30 ngày trước và sau hôm nay.',
    };
  // Cancelled interviews are left out so that none is named as the nearest one.
  return emptyWeekOf(
    interviews.filter(({ status }) => status !== 'cancelled'),
    week,
  );
}

/** What the calendar shows of one interview. */
export type SessionView = {
  status: ViewerStatus;
  /**
   * Differs from the status's own label when a draft is waiting.
   */
  pillLabel: string;
  isDraft: boolean;
  start: string;
  end: string;
  candidate: string;
  position: string;
  /**
   * A walk-in has its own icon in place of that of its meeting mode.
   */
  placeIcon: MeetMode | 'khong-hen';
  placeText: string;
  hasRecording: boolean;
  meta: string;
  moved?: string;
  draftSaved?: string;
  othersDone?: string;
  enteredBy?: string;
  cancelReason?: string;
  closed?: string;
  /** A button's label for what the person signed in still has to do. */
  action?: string;
};

export function liveSessionView(interview: Interview, nowMs: number, needsResult: NeedsResult): SessionView {
  const { startAt, endAt, candidate, jobTitle, walkIn, location, format, note, participants } = interview;
  const { durationMinutes, participantCount, recordedCount, statusReason, anonymized, applicationClosed } = interview;
  const status = liveViewerStatus(interview, nowMs, needsResult);
  const isWaiting = status === 'can-ghi';
  // A draft counts only while a result is awaited; a draft on an interview that no longer waits
  // changes neither the label nor the action.
  const isDraft = isWaiting && interview.myNote === 'draft';
  // `||` and not `??`, so that a location of nothing but spaces also falls back to the format's
  // label.
  const place = location?.trim() || FORMAT_LABEL[format];
  const interviewers = participants?.length ?? 0;
  // Used below only if someone has recorded and the share isn't empty, which keeps a missing count
  // out of the text.
  const share = recordedShare(recordedCount, participantCount);
  // If the candidate's data were deleted and the application is closed too, `closed` names the
  // deletion.
  return {
    status,
    isDraft,
    pillLabel: isDraft ? 'Nháp' : VIEWER_STATUS_LABEL[status],
    start: hhmm(startAt),
    end: hhmm(endAt),
    candidate: candidate?.fullName || '—',
    position: jobTitle?.name || '—',
    placeIcon: walkIn ? 'khong-hen' : liveMeetMode(interview),
    placeText: walkIn ? `Không hẹn trước · ${place}` : place,
    hasRecording: interview.hasRecording === true,
    meta: joinWithDots(
      !!durationMinutes && `${durationMinutes} phút`,
      interviewers > 1 && `${interviewers} người tham gia`,
      note?.trim(),
    ),
    moved: interview.rescheduled && status !== 'da-huy' ? 'Đã đổi giờ' : undefined,
    othersDone: isWaiting && recordedCount > 0 && share ? `${share} đã ghi` : undefined,
    cancelReason: statusReason
      ? `${status === 'khong-den' ? 'Lý do không đến' : 'Lý do huỷ'}: ${statusReason}`
      : undefined,
    closed: anonymized ? 'Thông tin ứng viên đã được xoá' : applicationClosed ? 'Lần ứng tuyển đã đóng' : undefined,
    action: isWaiting ? (isDraft ? 'Viết tiếp bản nháp' : 'Ghi kết quả') : undefined,
  };
}
