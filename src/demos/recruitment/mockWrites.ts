/*
 * Applies the demo's changes to its data: saving a person's record, recording or editing a
 * walk-in, and adding or deleting an audio recording. Each function looks up the interview, checks
 * the rules in turn and returns the first refusal, or else passes a changed copy to
 * `withInterview`. `recordWalkIn` is built from the other two saves and hands the data of each
 * step to the next. Callers have to continue with the returned data, because the data they passed
 * in stays as it was.
 */
import { parseInstant } from '@/utils/vietnamTime';
import { DEFAULT_DURATION_MIN, MAX_DURATION_MIN, MIN_DURATION_MIN } from '@/features/recruitment/interviewTimes';
import type { MockInterview, MockRecordFields, MockRecordStatus, MockRuleResult, RecruitMockData } from './demoModel';
import {
  canEditWalkInMeta,
  isParticipant,
  isValidDuration,
  myRecord,
  myRecording,
  walkInScope,
} from './mockInterviews';

// Each write returns new data or an error message, and never changes the data that it is given.

const refuse = (error: string): MockRuleResult => ({ ok: false, error });

const NOT_FOUND = 'Không tìm thấy buổi phỏng vấn.';
const NO_RESULT = 'Chọn kết quả của buổi trước khi ghi.';

const interviewIn = ({ interviews }: RecruitMockData, id: string) => interviews.find((each) => each.id === id);

/**
 * Replaces the interview with the same id and keeps its position; the others are reused as they
 * are. An id that isn't in the list would change nothing and still report success, so callers look
 * the interview up first.
 */
const withInterview = (data: RecruitMockData, changed: MockInterview): MockRuleResult => ({
  ok: true,
  interviewId: changed.id,
  data: { ...data, interviews: data.interviews.map((each) => (each.id === changed.id ? changed : each)) },
});

type RecordRequest = { interviewId: string; meId: string; fields: MockRecordFields; status: MockRecordStatus };

export function saveMyRecord(
  data: RecruitMockData,
  { interviewId, meId, fields, status }: RecordRequest,
): MockRuleResult {
  const interview = interviewIn(data, interviewId);
  if (!interview) return refuse(NOT_FOUND);
  if (!isParticipant(interview, meId)) return refuse('Bạn không tham gia buổi này nên không ghi được.');
  if (interview.cancelled) return refuse('Buổi đã huỷ, không ghi kết quả.');
  // Only a finished record needs a result; a draft may be saved without one.
  if (status === 'da-ghi' && !fields.result) return refuse(NO_RESULT);
  const before = myRecord(interview, meId);
  const { result, reason, comment, content, nextStep, photos } = fields;
  // Built anew rather than merged with the earlier record. A draft without a result therefore also
  // removes a result that was saved before.
  const record = {
    authorId: meId,
    // Stays the person who first entered the record.
    enteredById: before?.enteredById ?? meId,
    updatedById: meId,
    status,
    ...(result && { result }),
    reason,
    comment,
    content,
    nextStep,
    photos,
    updatedIso: data.nowIso,
  };
  // An existing record is replaced where it stands, which keeps the order of the records and at
  // most one for each author.
  const records = before
    ? interview.records.map((each) => (each === before ? record : each))
    : [...interview.records, record];
  return withInterview(data, { ...interview, records });
}

/** Refuses a start in the future and an invalid length. Returns undefined if both are fine. */
function refuseTimes({ nowIso }: RecruitMockData, startIso: string, minutes: number): MockRuleResult | undefined {
  // A start exactly at the current time is accepted.
  if (parseInstant(startIso) > parseInstant(nowIso)) return refuse('Giờ gặp không được ở sau thời điểm hiện tại.');
  if (!isValidDuration(minutes)) return refuse(`Thời lượng phải từ ${MIN_DURATION_MIN} tới ${MAX_DURATION_MIN} phút.`);
  return undefined;
}

type Meta = { startIso: string; durationMin?: number; place: string };
/**
 * Returns an object to spread: a blank text adds no `place` key at all, instead of an empty one.
 */
const placeOf = (text: string) => (text.trim() ? { place: text.trim() } : {});

type WalkInRequest = Meta & {
  applicationId: string;
  meId: string;
  fields: MockRecordFields;
  status: MockRecordStatus;
  recording?: { durationSec: number; consent: boolean };
};

/** Saves the meeting, its record and its recording, or nothing if one of them is refused. */
export function recordWalkIn(data: RecruitMockData, request: WalkInRequest): MockRuleResult {
  // After this, `record` holds just `fields` and `status`, the part that `saveMyRecord` needs.
  const { applicationId, meId, startIso, durationMin = DEFAULT_DURATION_MIN, place, recording, ...record } = request;
  if (!walkInScope(data, meId).some(({ id }) => id === applicationId))
    return refuse('Lần ứng tuyển này không thuộc phạm vi bạn được xem.');
  const refused = refuseTimes(data, startIso, durationMin);
  if (refused) return refused;
  // Uses the count after adding: with one interview in the data, the id starts with "iv-walk-2-".
  // The count keeps walk-ins apart that are added one after another at the same `nowIso`.
  const interviewId = `iv-walk-${data.interviews.length + 1}-${Date.parse(data.nowIso)}`;
  const interview: MockInterview = {
    id: interviewId,
    applicationId,
    kind: 'khong-hen',
    startIso,
    durationMin,
    ...placeOf(place),
    participantIds: [meId],
    cancelled: false,
    changes: [],
    createdById: meId,
    recordings: [],
    records: [],
  };
  // The interview has to be in the data already, since `saveMyRecord` looks it up by id. It is
  // added to a copy, so a refusal leaves no meeting without a record behind.
  const saved = saveMyRecord(
    { ...data, interviews: [...data.interviews, interview] },
    { interviewId, meId, ...record },
  );
  // Works on `saved.data`, the only data that contains the new meeting. If the recording is
  // refused, just the error is returned and the meeting is dropped with it.
  return saved.ok && recording ? saveRecording(saved.data, { interviewId, meId, ...recording }) : saved;
}

export function updateWalkInMeta(
  data: RecruitMockData,
  { interviewId, meId, startIso, durationMin, place }: Meta & { interviewId: string; meId: string },
): MockRuleResult {
  const interview = interviewIn(data, interviewId);
  if (!interview || !canEditWalkInMeta(interview, meId))
    return refuse('Chỉ sửa được giờ, thời lượng và địa điểm của buổi gặp không hẹn trước do bạn ghi.');
  // A length that isn't given keeps the present one: a meeting of 45 minutes stays at 45. The
  // default applies only if there is none either.
  const minutes = durationMin ?? interview.durationMin ?? DEFAULT_DURATION_MIN;
  const refused = refuseTimes(data, startIso, minutes);
  if (refused) return refused;
  // The old place is taken out first. Otherwise it would survive a blank new one, for which
  // `placeOf` adds nothing.
  const { place: _place, ...rest } = interview;
  return withInterview(data, { ...rest, startIso, durationMin: minutes, ...placeOf(place) });
}

type Recording = { interviewId: string; meId: string; durationSec: number; consent: boolean };

export function saveRecording(
  data: RecruitMockData,
  { interviewId, meId, durationSec, consent }: Recording,
): MockRuleResult {
  const interview = interviewIn(data, interviewId);
  if (!interview) return refuse(NOT_FOUND);
  if (!isParticipant(interview, meId)) return refuse('Bạn không tham gia buổi này nên không ghi âm được.');
  if (interview.cancelled) return refuse('Buổi đã huỷ, không ghi âm.');
  if (!consent) return refuse('Đánh dấu ứng viên đã đồng ý trước khi ghi âm.');
  // Written as a negation so that NaN is refused as well as zero and negative lengths.
  if (!(durationSec > 0)) return refuse('Bản ghi chưa có nội dung — ghi ít nhất một giây.');
  const { recordings } = interview;
  const before = myRecording(interview, meId);
  // Keeps the id of a replacement different from the one it replaces, even at the same `nowIso`:
  // the first recording of an interview gets 0, its replacement 1 + 1 = 2.
  const number = recordings.length + (before ? 1 : 0);
  const recording = {
    id: `rec-${interviewId}-${meId}-${Date.parse(data.nowIso)}-${number}`,
    recordedById: meId,
    recordedIso: data.nowIso,
    durationSec: Math.round(durationSec),
    consent: true as const,
  };
  // Removes the person's earlier recording and adds the new one at the end, so each person has at
  // most one. Recordings by others stay.
  return withInterview(data, {
    ...interview,
    recordings: [...recordings.filter((each) => each !== before), recording],
  });
}

export function deleteRecording(
  data: RecruitMockData,
  { interviewId, meId }: { interviewId: string; meId: string },
): MockRuleResult {
  const interview = interviewIn(data, interviewId);
  if (!interview) return refuse(NOT_FOUND);
  // Looks only for the person's own recording, so nobody can delete someone else's. Unlike saving,
  // deleting is also possible after the interview was cancelled.
  const mine = myRecording(interview, meId);
  if (!mine) return refuse('Bạn chưa có bản ghi âm ở buổi này.');
  return withInterview(data, { ...interview, recordings: interview.recordings.filter((each) => each !== mine) });
}
