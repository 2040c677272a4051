/*
 * Turns the interviews from the service into what the calendar shows. Each interview gets a status
 * that depends on the present moment and on the reader's own result; the summary of a period, its
 * counts and the view of a single session all go by that status. Other functions group interviews
 * by day, place the line of the present and word an empty week. All of them are pure: the time
 * comes in as `nowMs`, and the lists passed in are not reordered.
 */
import type { CalendarPeriod } from '@/utils/calendarDays';
import { joinPresent } from '@/utils/joinPresent';
import { parseInstant } from '@/utils/vietnamTime';
import type { LiveInterviewFilter, MeetMode } from './interviewFilter';
import { hhmm, longDayText, vnDayKey, weekLabel } from './interviewTimes';
import { byStart, FORMAT_LABEL, liveBucketOf, type NeedsResult, type Started } from './liveInterviews';
import type { Interview, NoteResult } from './recruitmentApi';
import {
  emptyChipCounts,
  statusShown,
  VIEWER_STATUS_LABEL,
  type ChipCounts,
  type ViewerStatus,
} from './viewerStatuses';

const statusOfResult: Record<NoteResult, ViewerStatus> = {
  pass: 'dat',
  fail: 'khong-dat',
  need_more: 'can-danh-gia-them',
};

/** The bucket; of what has passed the reader's own result. */
export function liveViewerStatus(interview: Interview, nowMs: number, needsResult: NeedsResult): ViewerStatus {
  const bucket = liveBucketOf(interview, nowMs, needsResult);
  // The reader's result replaces only the bucket 'da-qua': with `myResult` 'fail' such an
  // interview becomes 'khong-dat', without a result it stays 'da-qua'. In any other bucket the
  // result is ignored.
  return (bucket === 'da-qua' && interview.myResult && statusOfResult[interview.myResult]) || bucket;
}

const modeOfFormat: Record<Interview['format'], MeetMode> = {
  store: 'cua-hang',
  office: 'van-phong',
  online: 'truc-tuyen',
};
export const liveMeetMode = ({ format }: Interview): MeetMode => modeOfFormat[format];

/** The service applies the rest of the filter. */
export const matchesLiveFilter = (interview: Interview, { modes, onlyWalkIn }: LiveInterviewFilter): boolean =>
  !!modes[liveMeetMode(interview)] && (!onlyWalkIn || !!interview.walkIn);

export type PeriodSummary<T> = {
  /** All of the period, earliest first. */
  inPeriod: T[];
  /** Those that pass the filter and the chosen statuses. */
  visible: T[];
  /** Of those that pass the filter. */
  chipCounts: ChipCounts;
  /** How many show when no status is chosen. */
  allCount: number;
};

/**
 * Narrows the list in steps, period, then filter, then statuses, and keeps each stage, because the
 * counts need the interviews that the chosen statuses hide.
 */
export function summarizeLivePeriod(
  interviews: readonly Interview[],
  nowMs: number,
  needsResult: NeedsResult,
  { startKey, endKey }: CalendarPeriod,
  filter: LiveInterviewFilter,
  chosen: readonly ViewerStatus[],
): PeriodSummary<Interview> & { matched: Interview[] } {
  // The day keys are compared as text, and both ends belong to the period. `filter` has already
  // made a new array, so sorting it in place leaves the caller's list alone.
  const inPeriod = interviews
    .filter(({ startAt }) => startKey <= vnDayKey(startAt) && vnDayKey(startAt) <= endKey)
    .sort(byStart);
  const matched = inPeriod.filter((interview) => matchesLiveFilter(interview, filter));
  const chipCounts = emptyChipCounts();
  // Counts before `showCancelled` and the chosen statuses are applied, so a chip can count
  // interviews that are not visible.
  for (const interview of matched) chipCounts[liveViewerStatus(interview, nowMs, needsResult)]++;
  // With an empty list of statuses this gives `allCount`, in which `showCancelled` still has its
  // say.
  const shownUnder = (statuses: readonly ViewerStatus[]) =>
    matched.filter((each) => statusShown(liveViewerStatus(each, nowMs, needsResult), statuses, filter.showCancelled));
  return { inPeriod, matched, visible: shownUnder(chosen), chipCounts, allCount: shownUnder([]).length };
}

/** A list for each day, earliest first; whatever lies on another day is left out. */
export function groupLiveByDay<T extends Started>(
  interviews: readonly T[],
  days: readonly string[],
): Record<string, T[]> {
  // Each day asked for gets a list, if only an empty one, so callers can read any of `days`
  // without a check.
  const groups: Record<string, T[]> = Object.fromEntries(days.map((day) => [day, []]));
  for (const interview of [...interviews].sort(byStart)) groups[vnDayKey(interview.startAt)]?.push(interview);
  return groups;
}

/** Before which of the day's interviews the line of the present stands. */
export function liveNowLineIndex(sorted: readonly Started[], nowMs: number): number {
  // Needs a list sorted by start. An interview that starts at this very moment stands above the
  // line: with starts at 9:00, 10:00 and 14:00 the index at 10:00 is 2, and after 14:00 it is 3,
  // the end of the list.
  const index = sorted.findIndex(({ startAt }) => parseInstant(startAt) > nowMs);
  return index < 0 ? sorted.length : index;
}

/**
 * Names the nearest interview outside an empty week: the first one after it or, failing that, the
 * last one before it. With interviews two weeks earlier and three weeks later, the later one is
 * named although the earlier is closer.
 */
export function liveEmptyWeekText(
  interviews: readonly Interview[],
  { startKey, endKey }: CalendarPeriod,
): { title: string; sub: string } {
  // Cancelled interviews don't count as nearest. The order matters for both searches below, which
  // take the first match from the front and from the back.
  const held = interviews.filter(({ status }) => status !== 'cancelled').sort(byStart);
  const after = held.find(({ startAt }) => vnDayKey(startAt) > endKey);
  const nearest = after ?? held.findLast(({ startAt }) => vnDayKey(startAt) < startKey);
  const when = nearest && `${longDayText(nearest.startAt)}, ${hhmm(nearest.startAt)}`;
  return {
    title: `${weekLabel(startKey)} không có buổi nào`,
    sub: after
      ? `Buổi gần nhất: ${when}.`
      : when
        ? `Buổi gần nhất là ${when}. Chưa có buổi nào xếp sau đó.`
        : 'Chưa có buổi nào xếp cho bạn.',
  };
}

/** One interview in the calendar, in words. */
export type SessionView = {
  status: ViewerStatus;
  pillLabel: string;
  isDraft: boolean;
  start: string;
  end: string;
  candidate: string;
  position: string;
  /**
   * A walk-in shows 'khong-hen' here in place of its meeting mode.
   */
  placeIcon: MeetMode | 'khong-hen';
  placeText: string;
  hasRecording: boolean;
  meta: string;
  /**
   * Not set for a cancelled interview, whose new time no longer matters.
   */
  moved?: string;
  draftSaved?: string;
  othersDone?: string;
  enteredBy?: string;
  cancelReason?: string;
  /**
   * Set when the candidate's data has been erased or the application is closed; if both hold, only
   * the erasure is told.
   */
  closed?: string;
  /** What the reader still has to do. */
  action?: string;
};

/**
 * Optional texts stay undefined when they don't apply. Those about work still to be done, `action`
 * and `othersDone`, appear only under the status 'can-ghi'.
 */
export function liveSessionView(interview: Interview, nowMs: number, needsResult: NeedsResult): SessionView {
  const { startAt, endAt, candidate, jobTitle, walkIn, location, format, note, participants } = interview;
  const { durationMinutes, participantCount, recordedCount, statusReason, anonymized, applicationClosed } = interview;
  const status = liveViewerStatus(interview, nowMs, needsResult);
  const isWaiting = status === 'can-ghi';
  // A draft counts only while a result is awaited; under any other status the ordinary label
  // shows.
  const isDraft = isWaiting && interview.myNote === 'draft';
  // `||` rather than `??`, because a location of nothing but spaces is trimmed to an empty text
  // and has to give way to the format's label.
  const place = location?.trim() || FORMAT_LABEL[format];
  const interviewers = participants?.length ?? 0;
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
    meta: joinPresent(`${durationMinutes} phút`, interviewers > 1 && `${interviewers} người tham gia`, note?.trim()),
    moved: interview.rescheduled && status !== 'da-huy' ? 'Đã đổi giờ' : undefined,
    othersDone: isWaiting && recordedCount > 0 ? `${recordedCount} trên ${participantCount} người đã ghi` : undefined,
    cancelReason: statusReason
      ? `${status === 'khong-den' ? 'Lý do không đến' : 'Lý do huỷ'}: ${statusReason}`
      : undefined,
    closed: anonymized ? 'Thông tin ứng viên đã được xoá' : applicationClosed ? 'Lần ứng tuyển đã đóng' : undefined,
    action: isWaiting ? (isDraft ? 'Viết tiếp bản nháp' : 'Ghi kết quả') : undefined,
  };
}
