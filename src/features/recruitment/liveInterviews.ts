import { parseInstant } from '@/utils/vietnamTime';
import { byStart } from './calendarRules';
import { vnDayKey } from './interviewTimes';
import type { Interview } from './recruitmentApi';

const HOUR = 3_600_000;
const WINDOW = 30 * 24 * HOUR;

/** The states of an interview for the person signed in. */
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

/** An interview to which the candidate didn't come is listed among the past ones. */
export const listTabOf = (bucket: LiveBucket): ListTab => (bucket === 'khong-den' ? 'da-qua' : bucket);

export const FORMAT_LABEL: Record<Interview['format'], string> = {
  store: 'Tại cửa hàng',
  office: 'Tại văn phòng',
  online: 'Trực tuyến',
};

/** "1 trên 2 người"; undefined if the service sends no numbers. */
export const recordedShare = (recordedCount: number, participantCount: number): string | undefined =>
  [recordedCount, participantCount].every(Number.isFinite)
    ? `${recordedCount} trên ${participantCount} người`
    : undefined;

/** The ids of the interviews that wait for a result from the person signed in. Only the service knows which. */
export type NeedsResult = ReadonlySet<string>;

export function liveBucketOf({ id, status, endAt }: Interview, nowMs: number, needsResult?: NeedsResult): LiveBucket {
  if (status === 'cancelled') return 'da-huy';
  if (status === 'no_show') return 'khong-den';
  if (needsResult?.has(id)) return 'can-ghi';
  return parseInstant(endAt) > nowMs ? 'sap-toi' : 'da-qua';
}

/** Interviews to come or to record are sorted earliest first, all others latest first. */
export const sortLive = (interviews: readonly Interview[], bucket: LiveBucket): Interview[] =>
  [...interviews].sort(bucket === 'sap-toi' || bucket === 'can-ghi' ? byStart : (a, b) => byStart(b, a));

export type DayGroup = { dayKey: string; startAt: string; items: Interview[] };

/** Groups neighbouring interviews of the same day, in their order. */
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

/** 30 days before and after the last full hour: rounded, so that the cache key stays the same for an hour. */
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

/** The applicant's appointment that starts today or is still running. */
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
