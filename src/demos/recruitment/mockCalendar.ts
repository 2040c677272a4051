/*
 * Turns the demo's interviews into what a calendar displays: a status for the viewer, summaries of
 * a period, and card texts. Nothing is stored here; each function derives its result from the data
 * passed in, with `data.nowIso` as the current time. `viewerStatus` refines the bucket from
 * `mockInterviews`, and both the summary and the card build on it, so the two agree on the status
 * of an interview. `matchesFilter` also serves the demo's list.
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
} from '@/features/recruitment/calendarRules';
import type { MeetMode } from '@/features/recruitment/interviewFilter';
import { addMinutesIso, hhmm, whenText } from '@/features/recruitment/interviewTimes';
import type { SessionView } from '@/features/recruitment/liveCalendar';
import { VIEWER_STATUS_LABEL, type ViewerStatus } from '@/features/recruitment/viewerStatuses';
import type { InterviewFilter } from './demoFilter';
import type { MockInterview, RecruitMockData } from './demoModel';
import {
  applicationOf,
  cancelReasonOf,
  candidateName,
  durationOf,
  interviewBucket,
  lastMove,
  myInterviews,
  myRecord,
  personName,
  unitName,
} from './mockInterviews';

// What the calendar shows of the demo's interviews. `liveCalendar` does the same for the live ones.

const started = ({ startIso }: MockInterview) => ({ startAt: startIso });

/**
 * Splits the bucket 'da-qua' by the viewer's own result and passes the other buckets through. A
 * finished record with the result 'khong-dat' gives 'khong-dat'; one without a result falls back
 * to 'can-ghi'.
 */
export function viewerStatus(interview: MockInterview, me: string, now: string): ViewerStatus {
  const bucket = interviewBucket(interview, me, now);
  return bucket === 'da-qua' ? (myRecord(interview, me)?.result ?? 'can-ghi') : bucket;
}

/**
 * An interview without a positive length of its own ends after the default one: with 30 minutes, a
 * start at 10:59 gives 11:29.
 */
export const endIsoOf = (interview: MockInterview): string => addMinutesIso(interview.startIso, durationOf(interview));

/**
 * A link wins over any place. A missing or blank place counts as the store, and so does a text
 * that names another store, because only its beginning is compared.
 */
export function meetMode({ link, place }: MockInterview): MeetMode {
  if (link) return 'truc-tuyen';
  const where = place?.trim();
  return where && !where.startsWith('Tại cửa hàng') ? 'van-phong' : 'cua-hang';
}

/**
 * An interview has to pass every condition, and a condition that is switched off lets it through.
 * If the application can't be found, the interview fails a filter by store or by open
 * applications, but can still pass the others. `showCancelled` isn't checked here: callers have to
 * deal with it themselves, as `summarizePeriod` and `demoList` do.
 */
export function matchesFilter(data: RecruitMockData, interview: MockInterview, filter: InterviewFilter): boolean {
  const application = applicationOf(data, interview);
  return (
    (filter.unitId === null || application?.unitId === filter.unitId) &&
    filter.modes[meetMode(interview)] &&
    (!filter.onlyOpen || !!application?.open) &&
    (!filter.onlyRecording || interview.recordings.length > 0) &&
    (!filter.onlyWalkIn || interview.kind === 'khong-hen')
  );
}

export const summarizePeriod = (
  data: RecruitMockData,
  me: string,
  period: CalendarPeriod,
  filter: InterviewFilter,
  chosen: readonly ViewerStatus[],
): PeriodSummary<MockInterview> =>
  summarizeInterviews(
    myInterviews(data, me)
      .filter(({ startIso }) => startsWithin(period, startIso))
      .sort((a, b) => byStart(started(a), started(b))),
    {
      // The rules are passed in as functions, so the shared summary needs to know nothing of the
      // demo's data.
      matches: (interview) => matchesFilter(data, interview, filter),
      statusOf: (interview) => viewerStatus(interview, me, data.nowIso),
      showCancelled: filter.showCancelled,
      chosen,
    },
  );

/**
 * Cancelled interviews are dropped first, so they can't be mentioned as a neighbour of the empty
 * week. The starts are passed on unsorted and not limited to that week.
 */
export const emptyWeekText = (data: RecruitMockData, me: string, week: CalendarPeriod): EmptyWeekText =>
  emptyWeekOf(
    myInterviews(data, me)
      .filter(({ cancelled }) => !cancelled)
      .map(started),
    week,
  );

export const othersOf = (data: RecruitMockData, { participantIds }: MockInterview, me: string) =>
  participantIds.filter((id) => id !== me).map((id) => personName(data, id));

/**
 * Shortens the place if it names the store of the application itself. A different store keeps its
 * full text, since the viewer has to know where to go.
 */
function placeTextOf(data: RecruitMockData, interview: MockInterview): string {
  if (interview.link) return interview.link;
  const place = interview.place?.trim();
  const own = `Tại cửa hàng ${unitName(data, applicationOf(data, interview)?.unitId)}`;
  return !place || place === own ? 'Tại cửa hàng' : place;
}

export const lowerFirst = (text: string) => text.charAt(0).toLowerCase() + text.slice(1);

/**
 * Tells only the last move: after 09:00 to 10:00 to 11:00, the text mentions 10:00.
 */
function movedText(interview: MockInterview): string | undefined {
  const move = lastMove(interview);
  return move && joinWithDots(`Đổi từ ${whenText(move.fromIso)}`, move.reason);
}

/** One interview as the calendar's card. */
export function sessionView(data: RecruitMockData, interview: MockInterview, me: string): SessionView {
  const status = viewerStatus(interview, me, data.nowIso);
  const application = applicationOf(data, interview);
  const mine = myRecord(interview, me);
  const isWaiting = status === 'can-ghi';
  // A draft counts only while the result is awaited. A draft left in a cancelled interview
  // therefore changes neither the label nor the action.
  const isDraft = isWaiting && mine?.status === 'nhap';
  const isWalkIn = interview.kind === 'khong-hen';
  const place = placeTextOf(data, interview);
  const myUnit = data.people.find(({ id }) => id === me)?.unitId;
  const others = othersOf(data, interview, me).join(', ');
  // Counts the finished records of the others, while the text compares them with all participants,
  // the viewer included: one colleague done out of two people gives "1 trên 2".
  const done = interview.records.filter(({ authorId, status: state }) => authorId !== me && state === 'da-ghi').length;
  const cancelReason = status === 'da-huy' && cancelReasonOf(interview);
  return {
    status,
    isDraft,
    pillLabel: isDraft ? 'Nháp' : VIEWER_STATUS_LABEL[status],
    start: hhmm(interview.startIso),
    end: hhmm(endIsoOf(interview)),
    candidate: candidateName(data, application),
    position: application
      ? joinWithDots(application.position, application.unitId !== myUnit && unitName(data, application.unitId))
      : '—',
    placeIcon: isWalkIn ? 'khong-hen' : meetMode(interview),
    placeText: isWalkIn ? `Không hẹn trước · ${place}` : place,
    hasRecording: interview.recordings.length > 0,
    meta: joinWithDots(`${durationOf(interview)} phút`, others && `cùng ${others}`, interview.note?.trim()),
    moved: status === 'da-huy' ? undefined : movedText(interview),
    draftSaved: isDraft ? `Lưu nháp ${whenText(mine.updatedIso)}` : undefined,
    othersDone: isWaiting && done > 0 ? `${done} trên ${interview.participantIds.length} người đã ghi` : undefined,
    enteredBy: mine && mine.enteredById !== me ? `${personName(data, mine.enteredById)} ghi thay` : undefined,
    cancelReason: cancelReason ? `Lý do huỷ: ${cancelReason}` : undefined,
    closed:
      application && !application.open
        ? `Đã đóng: ${lowerFirst(application.closedOutcome ?? 'Lần ứng tuyển đã đóng')}`
        : undefined,
    action: isWaiting ? (isDraft ? 'Viết tiếp bản nháp' : 'Ghi kết quả') : undefined,
  };
}
