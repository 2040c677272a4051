import { inListTab, VIEWER_STATUS_LABEL } from '@/features/recruitment/viewerStatuses';
import type { InterviewFilter } from '../demoFilter';
import type { MockInterview, RecruitMockData } from '../demoModel';
import { matchesFilter } from '../mockCalendar';
import {
  applicationOf,
  candidateName,
  INTERVIEW_BUCKETS,
  interviewBucket,
  type InterviewBucket,
} from '../mockInterviews';
import { matchesQuery } from './walkInRows';

export type DemoTab = 'tat-ca' | InterviewBucket;

/** How many interviews are shown at first, and how many more after each tap. */
export const PAGE = 10;

type Choice = { filter: InterviewFilter; tab: DemoTab; query: string };

/** `mine` has to be in the order in which the list shows the interviews. */
export function demoList(
  data: RecruitMockData,
  mine: readonly MockInterview[],
  me: string,
  { filter, tab, query }: Choice,
) {
  const pool = mine
    .filter((interview) => matchesFilter(data, interview, filter))
    .map((interview) => ({ interview, bucket: interviewBucket(interview, me, data.nowIso) }));
  const inTab = (key: DemoTab) => pool.filter(({ bucket }) => inListTab(bucket, key, filter.showCancelled));
  const entries = inTab(tab).filter(({ interview }) => {
    const application = applicationOf(data, interview);
    return matchesQuery(query, candidateName(data, application), application?.position ?? '');
  });
  return {
    tabs: (['tat-ca', ...INTERVIEW_BUCKETS] as const).map((key) => ({
      key,
      label: key === 'tat-ca' ? 'Tất cả' : VIEWER_STATUS_LABEL[key],
      count: inTab(key).length,
      warn: key === 'can-ghi',
    })),
    entries,
    /** Only the tab with all interviews has groups. */
    groups: (tab === 'tat-ca' ? INTERVIEW_BUCKETS : []).map((bucket) => ({
      bucket,
      title: VIEWER_STATUS_LABEL[bucket],
      count: entries.filter((entry) => entry.bucket === bucket).length,
    })),
  };
}
