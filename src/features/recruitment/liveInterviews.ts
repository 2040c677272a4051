import { parseInstant } from '@/utils/vietnamTime';
import { byStart } from './calendarRules';
import { vnDayKey } from './interviewTimes';
import type { Interview } from './recruitmentApi';

const HOUR = 3_600_000;
const WINDOW = 30 * 24 * HOUR;

/** Where an interview stands for the person who looks at it. */
export const LIVE_BUCKETS = ['can-ghi', 'sap-toi', 'da-qua', 'khong-den', 'da-huy'] as const;
export type LiveBucket = (typeof LIVE_BUCKETS)[number];
export const LIVE_BUCKET_LABEL: Record<LiveBucket, string> = {
  'can-ghi': 'Cần ghi kết quả',
  'sap-toi': 'Sắp tới',
  'da-qua': 'Đã qua',
  'khong-den': 'Ứng viên không đến',
  'da-huy': 'Đã huỷ',
};

export const LIST_TABS = ['can-ghi', 'sap-toi', 'da-qua', 'da-huy'] as const;
export type ListTab = (typeof LIST_TABS)[number];

/** Who didn't come has passed, too. */
export const listTabOf = (bucket: LiveBucket): ListTab => (bucket === 'khong-den' ? 'da-qua' : bucket);

export const FORMAT_LABEL: Record<Interview['format'], string> = {
  store: 'Tại cửa hàng',
  office: 'Tại văn phòng',
  online: 'Trực tuyến',
};

/** "1 trên 2 người"; nothing where the service tells no numbers. */
export const recordedShare = (recordedCount: number, participantCount: number): string | undefined =>
  [recordedCount, participantCount].every(Number.isFinite)
    ? `${recordedCount} trên ${participantCount} người`
    : undefined;

/** The ids of interviews that wait for the reader's result: only the service can tell. */
export type NeedsResult = ReadonlySet<string>;

export function liveBucketOf({ id, status, endAt }: Interview, nowMs: number, needsResult?: NeedsResult): LiveBucket {
  if (status === 'cancelled') return 'da-huy';
  if (status === 'no_show') return 'khong-den';
  if (needsResult?.has(id)) return 'can-ghi';
  return parseInstant(endAt) > nowMs ? 'sap-toi' : 'da-qua';
}

/** What is to come or to do begins with the earliest, what has been with the latest. */
export const sortLive = (interviews: readonly Interview[], bucket: LiveBucket): Interview[] =>
  [...interviews].sort(bucket === 'sap-toi' || bucket === 'can-ghi' ? byStart : (a, b) => byStart(b, a));

export type DayGroup = { dayKey: string; startAt: string; items: Interview[] };

/** Neighbours of one day, in their order. */
export function groupByDay(sorted: readonly Interview[]): DayGroup[] {
  const groups: DayGroup[] = [];
  for (const interview of sorted) {
    const dayKey = vnDayKey(interview.startAt);
    const last = groups.at(-1);
    if (last?.dayKey === dayKey) last.items.push(interview);
    else groups.push({ dayKey, startAt: interview.startAt, items: [interview] });
  }
  return groups;
}

/** 30 days each way of the full hour, so that within it the list stays the same entry of the cache. */
export function defaultWindow(nowMs: number): { from: string; to: string } {
  const hour = Math.floor(nowMs / HOUR) * HOUR;
  return { from: new Date(hour - WINDOW).toISOString(), to: new Date(hour + WINDOW).toISOString() };
}

/** A place that is a web address; null for any other. */
export function asLink(place: string | null | undefined): string | null {
  const text = place?.trim() ?? '';
  if (/^https?:\/\//i.test(text)) return text;
  return /^www\./i.test(text) ? `https://${text}` : null;
}

/** The appointment that the applicant has today, or is at. */
export function findOpenInterviewToday(
  interviews: readonly Interview[],
  applicationId: string,
  nowMs: number,
): Interview | undefined {
  const today = vnDayKey(new Date(nowMs).toISOString());
  const isNow = ({ startAt, endAt }: Interview) => parseInstant(startAt) <= nowMs && nowMs < parseInstant(endAt);
  return interviews.find(
    (each) =>
      each.applicationId === applicationId &&
      each.status === 'scheduled' &&
      (vnDayKey(each.startAt) === today || isNow(each)),
  );
}
