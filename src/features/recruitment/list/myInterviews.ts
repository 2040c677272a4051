/*
 * Prepares what the list draws: one flat sequence of group headings, day headings and interviews,
 * a count for each tab, and the headline. `mergeInterviews` runs first, in the data hook, and its
 * result reaches `interviewRows` through the screen. An interview's bucket is worked out from the
 * time and `needsResult` on each call, so it can move to another group without a new fetch.
 */
import type { LiveInterviewFilter } from '../interviewFilter';
import { longDayText } from '../interviewTimes';
import { matchesLiveFilter } from '../liveCalendar';
import {
  groupByDay,
  LIST_TABS,
  listTabOf,
  LIVE_BUCKET_LABEL,
  liveBucketOf,
  sortLive,
  type ListTab,
  type LiveBucket,
  type NeedsResult,
} from '../liveInterviews';
import type { Interview } from '../recruitmentApi';
import { inListTab } from '../viewerStatuses';

export type ListTabKey = 'tat-ca' | ListTab;

/** Joins both lists without duplicates. Interviews that wait for a result may be older than those `inWindow`. */
export function mergeInterviews(waiting: readonly Interview[] = [], inWindow: readonly Interview[] = []): Interview[] {
  // The waiting copy wins: waiting 1, 2 and window 2, 3 give 1, 2, 3.
  const ids = new Set(waiting.map(({ id }) => id));
  return [...waiting, ...inWindow.filter(({ id }) => !ids.has(id))];
}

/**
 * The kinds are told apart by the field they carry: `group`, `day` or `interview`. A day's id
 * includes its group, because one day can occur in two groups.
 */
export type InterviewRow =
  | { id: string; group: string; count: number }
  | { id: string; day: string }
  | { id: string; interview: Interview; bucket: LiveBucket };

type Choice = {
  interviews: readonly Interview[];
  nowMs: number;
  needsResult: NeedsResult;
  filter: LiveInterviewFilter;
};

/** The rows of a tab (its groups, their days and interviews), and how many interviews each tab has. */
export function interviewRows({ interviews, nowMs, needsResult, filter }: Choice, tab: ListTabKey) {
  const placed = interviews
    .filter((interview) => matchesLiveFilter(interview, filter))
    .map((interview) => ({ interview, bucket: liveBucketOf(interview, nowMs, needsResult) }));
  // `showCancelled` is applied here, since `matchesLiveFilter` doesn't look at it.
  const inTab = (key: ListTabKey) =>
    placed.filter(({ bucket }) => inListTab(listTabOf(bucket), key, filter.showCancelled));
  const rows = LIST_TABS.flatMap((group): InterviewRow[] => {
    const members = inTab(tab).filter(({ bucket }) => listTabOf(bucket) === group);
    if (!members.length) return [];
    const days = groupByDay(
      sortLive(
        members.map(({ interview }) => interview),
        group,
      ),
    );
    // Three interviews on two days make six rows: one group heading, two day headings and three
    // interviews.
    return [
      { id: group, group: LIVE_BUCKET_LABEL[group], count: members.length },
      ...days.flatMap(({ dayKey, startAt, items }): InterviewRow[] => [
        { id: `${group}:${dayKey}`, day: longDayText(startAt) },
        ...items.map((interview) => ({
          id: interview.id,
          interview,
          bucket: liveBucketOf(interview, nowMs, needsResult),
        })),
      ]),
    ];
  });
  const counts = Object.fromEntries(
    (['tat-ca', ...LIST_TABS] as const).map((key) => [key, inTab(key).length]),
  ) as Record<ListTabKey, number>;
  return { rows, counts };
}

/** `waiting`: how many interviews wait for a result; undefined if that is not known. */
export function headlineOf(waiting: number | undefined, hasInterviews: boolean): string {
  // Must come first: undefined > 0 is false, so an unknown count would otherwise be announced as
  // nothing left to record.
  if (waiting === undefined) return 'Buổi phỏng vấn của bạn';
  if (waiting > 0) return `${waiting} buổi cần ghi kết quả`;
  return hasInterviews ? 'Không còn buổi cần ghi' : 'Chưa có buổi phỏng vấn';
}
