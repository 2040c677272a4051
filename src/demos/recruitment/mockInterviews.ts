/*
 * Answers what an interview means for one person: which bucket it falls into, which record and
 * recording are theirs, what they may edit, and how place, people and time read on screen. These
 * are lookups and rules without state; the current time is passed in or read from `data.nowIso`.
 * `interviewBucket` is the base for sorting and for `needsRecord`, while `interviewHeader`
 * combines the lookups and text helpers into one view. The writing functions use the same
 * permission rules, so a screen and a write can't disagree about them.
 */
import { parseInstant } from '@/utils/vietnamTime';
import {
  DEFAULT_DURATION_MIN,
  MAX_DURATION_MIN,
  MIN_DURATION_MIN,
  movedFromText,
  rangeWithDuration,
  vnDayDiff,
  weekdayDate,
} from '@/features/recruitment/interviewTimes';
import type { MockApplication, MockChange, MockInterview, MockRecord, MockResult, RecruitMockData } from './demoModel';

// What the demo's interviews mean for one person, whose id is `me`.

export const RESULT_LABEL: Record<MockResult, string> = {
  dat: 'Đạt',
  'khong-dat': 'Không đạt',
  'can-danh-gia-them': 'Cần đánh giá thêm',
};

/**
 * The keys double as the type of the mode that `meetingPlace` returns. The calendar's `meetMode`
 * has its own set: a link is 'goi-video' here and 'truc-tuyen' there.
 */
export const MEETING_MODE_LABEL = {
  'tai-cua-hang': 'Tại cửa hàng',
  'gap-truc-tiep': 'Gặp trực tiếp',
  'goi-video': 'Gọi video',
};

type MaybeApplication = MockApplication | undefined;

// Names and related records

const nameIn = (list: readonly { id: string; name: string }[], id: string | undefined) =>
  list.find((each) => each.id === id)?.name ?? '—';

/**
 * An unknown id gives "—" instead of an error, here and in the two functions below.
 */
export const personName = ({ people }: RecruitMockData, id: string): string => nameIn(people, id);
export const unitName = ({ units }: RecruitMockData, id: string | undefined): string => nameIn(units, id);
export const candidateName = ({ candidates }: RecruitMockData, application: MaybeApplication): string =>
  nameIn(candidates, application?.candidateId);

/**
 * Undefined if no application has the id, which is why the functions that take an application
 * accept undefined.
 */
export const applicationOf = (data: RecruitMockData, { applicationId }: MockInterview) =>
  data.applications.find(({ id }) => id === applicationId);
export const titleOf = (data: RecruitMockData, application: MaybeApplication) =>
  data.titles.find(({ id }) => id === application?.titleId);
/**
 * `Object.hasOwn` keeps a title id that equals an inherited property name, such as "constructor",
 * from returning something that isn't a guide.
 */
export const guideFor = (data: RecruitMockData, application: MaybeApplication) =>
  application?.titleId !== undefined && Object.hasOwn(data.guides, application.titleId)
    ? data.guides[application.titleId]
    : undefined;

export const isParticipant = ({ participantIds }: MockInterview, id: string): boolean => participantIds.includes(id);
/**
 * `filter` creates a new array, so callers can sort the result without reordering the data.
 */
export const myInterviews = ({ interviews }: RecruitMockData, me: string): MockInterview[] =>
  interviews.filter((interview) => isParticipant(interview, me));
/**
 * Takes the first match, which relies on each person having at most one record per interview.
 * `saveMyRecord` keeps that rule by replacing an existing record.
 */
export const myRecord = ({ records }: MockInterview, me: string) => records.find(({ authorId }) => authorId === me);
export const myRecording = ({ recordings }: MockInterview, me: string) =>
  recordings.find(({ recordedById }) => recordedById === me);

// The state of an interview

/** In the order of lists and tabs. */
export const INTERVIEW_BUCKETS = ['can-ghi', 'sap-toi', 'da-qua', 'da-huy'] as const;
export type InterviewBucket = (typeof INTERVIEW_BUCKETS)[number];

/** In the demo, an interview waits for its result as soon as it has started. */
export function interviewBucket(interview: MockInterview, me: string, now: string): InterviewBucket {
  // Cancellation is checked first and so wins over the time and over a finished record.
  if (interview.cancelled) return 'da-huy';
  // The comparison is strict: at 11:00, an interview that starts at 11:00 has already begun, and
  // one at 11:01 is still to come.
  if (parseInstant(interview.startIso) > parseInstant(now)) return 'sap-toi';
  // Only the person's own finished record counts. With a draft, or with records by others alone,
  // the interview keeps waiting.
  return myRecord(interview, me)?.status === 'da-ghi' ? 'da-qua' : 'can-ghi';
}

export const needsRecord = (interview: MockInterview, me: string, now: string): boolean =>
  interviewBucket(interview, me, now) === 'can-ghi';

/** Sorted by bucket. Interviews to come or to record are then sorted earliest first, the others latest first. */
export function sortInterviews(interviews: readonly MockInterview[], me: string, now: string): MockInterview[] {
  const startOf = ({ startIso }: MockInterview) => parseInstant(startIso);
  // Each interview belongs to exactly one bucket, so joining the buckets neither loses nor repeats
  // any. Interviews with the same start keep their given order, because the sort is stable.
  return INTERVIEW_BUCKETS.flatMap((bucket) => {
    const direction = bucket === 'can-ghi' || bucket === 'sap-toi' ? 1 : -1;
    return interviews
      .filter((interview) => interviewBucket(interview, me, now) === bucket)
      .sort((a, b) => direction * (startOf(a) - startOf(b)));
  });
}

// Who may do what

export const canEditRecord = (interview: MockInterview, record: MockRecord | undefined, me: string): boolean =>
  !interview.cancelled && isParticipant(interview, me) && (!record || record.authorId === me);

/** The applications for which the person can record a walk-in: the open ones of their own store. */
export function walkInScope({ people, applications }: RecruitMockData, me: string): MockApplication[] {
  // For an unknown person the store is undefined, which matches no application that has a store.
  const person = people.find(({ id }) => id === me);
  return applications.filter(({ open, unitId }) => open && unitId === person?.unitId);
}

/**
 * Both limits are included. With limits of 5 and 480, the lengths 5 and 480 pass, while 481 and
 * 30.5 don't.
 */
export const isValidDuration = (minutes: number): boolean =>
  Number.isInteger(minutes) && MIN_DURATION_MIN <= minutes && minutes <= MAX_DURATION_MIN;

/**
 * Depends on who created the meeting, not on who takes part in it.
 */
export const canEditWalkInMeta = ({ kind, createdById, cancelled }: MockInterview, me: string): boolean =>
  kind === 'khong-hen' && createdById === me && !cancelled;

// Texts

export const durationOf = ({ durationMin = 0 }: Pick<MockInterview, 'durationMin'>): number =>
  durationMin > 0 ? durationMin : DEFAULT_DURATION_MIN;

/**
 * "Last" means the position in `changes`, not the time of the change, so new changes have to be
 * added at the end.
 */
export const lastMove = ({ changes }: MockInterview) =>
  changes.findLast((change): change is Extract<MockChange, { kind: 'doi-gio' }> => change.kind === 'doi-gio');
export const cancelReasonOf = ({ changes }: MockInterview) => changes.find(({ kind }) => kind === 'huy')?.reason;

const AT_STORE = 'Tại cửa hàng ';
type PlaceRow = { label: string; value: string };

/**
 * A link wins over a place. No row is returned if there is nothing to add to the mode: the place
 * is blank or is the application's own store. Another store keeps the mode 'tai-cua-hang' but gets
 * a row with its name.
 */
export function meetingPlace(
  data: RecruitMockData,
  { link, place }: Pick<MockInterview, 'link' | 'place'>,
  application: MaybeApplication,
): { mode: keyof typeof MEETING_MODE_LABEL; row?: PlaceRow } {
  if (link) return { mode: 'goi-video', row: { label: 'Đường dẫn', value: link } };
  const where = place?.trim();
  if (!where) return { mode: 'tai-cua-hang' };
  if (!where.startsWith(AT_STORE)) return { mode: 'gap-truc-tiep', row: { label: 'Nơi gặp', value: where } };
  const store = where.slice(AT_STORE.length).trim();
  return store === unitName(data, application?.unitId)
    ? { mode: 'tai-cua-hang' }
    : { mode: 'tai-cua-hang', row: { label: 'Nơi gặp', value: store } };
}

/** "Bạn và …" if the person takes part. */
export function interviewersText(data: RecruitMockData, participantIds: readonly string[], me: string): string {
  // The person is taken out of the list and put back in front as "Bạn", wherever their id stood.
  // Two people are joined by "và", more by commas, and an empty list gives "—".
  const others = participantIds.filter((id) => id !== me).map((id) => personName(data, id));
  if (!participantIds.includes(me)) return others.join(', ') || '—';
  return others.length === 1 ? `Bạn và ${others[0]}` : ['Bạn', ...others].join(', ');
}

export type InterviewHeaderView = {
  candidate: string;
  position: string;
  unit: string;
  badge?: 'da-huy' | 'khong-hen';
  when: string;
  whenDay: string;
  whenSub?: string;
  whenStrike: boolean;
  mode: string;
  rows: { key: 'place' | 'people' | 'note' | 'cancel'; label: string; value: string; link?: boolean }[];
};

/** The header of the record screen. */
export function interviewHeader(
  data: RecruitMockData,
  interview: MockInterview,
  application: MaybeApplication,
  me: string,
): InterviewHeaderView {
  const { startIso, cancelled, kind, participantIds, note } = interview;
  // The label of this row matters beyond its text: the comparison with 'Đường dẫn' below decides
  // whether the value is marked as a link, so both places have to change together.
  const { mode, row: place } = meetingPlace(data, interview, application);
  // A cancelled interview shows its old time struck through, without a mention of an earlier move.
  const moved = cancelled ? undefined : lastMove(interview);
  const cancelReason = cancelled && cancelReasonOf(interview);
  return {
    candidate: candidateName(data, application),
    position: application?.position ?? '—',
    unit: unitName(data, application?.unitId),
    badge: cancelled ? 'da-huy' : kind === 'khong-hen' ? 'khong-hen' : undefined,
    when: rangeWithDuration(startIso, durationOf(interview)),
    whenDay: vnDayDiff(data.nowIso, startIso) === 0 ? 'Hôm nay' : weekdayDate(startIso),
    whenSub: moved && movedFromText(moved.fromIso, startIso, data.nowIso),
    whenStrike: cancelled,
    mode: MEETING_MODE_LABEL[mode],
    rows: [
      ...(place ? [{ key: 'place' as const, ...place, link: place.label === 'Đường dẫn' }] : []),
      { key: 'people', label: 'Phỏng vấn', value: interviewersText(data, participantIds, me) },
      ...(note?.trim() ? [{ key: 'note' as const, label: 'Ghi chú', value: note.trim() }] : []),
      ...(cancelReason ? [{ key: 'cancel' as const, label: 'Lý do huỷ', value: cancelReason }] : []),
    ],
  };
}
