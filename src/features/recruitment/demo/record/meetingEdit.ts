import { DEFAULT_DURATION_MIN, vnDayDiff, vnHourMinute, vnIsoAt } from '../../interviewTimes';
import { LENGTHS } from '../../kit/LengthField';
import type { MockApplication, MockInterview, RecruitMockData } from '../demoModel';
import { unitName } from '../mockInterviews';

/** When, how long and where a walk-in was met, as the form has it. */
export type MeetingEdit = {
  /** Counted from the demo's day. */
  dayOffset: number;
  /** By Vietnam's clock. */
  minuteOfDay: number;
  durationMin: number;
  /** A length by steps, not one of the usual ones. */
  isOtherLength: boolean;
  place: string;
};

export function newMeetingEdit(data: RecruitMockData, me: string, interview: MockInterview | undefined): MeetingEdit {
  const { startIso = data.nowIso, durationMin = DEFAULT_DURATION_MIN, place } = interview ?? {};
  const { hour, minute } = vnHourMinute(startIso);
  return {
    dayOffset: vnDayDiff(data.nowIso, startIso),
    minuteOfDay: hour * 60 + minute,
    durationMin,
    isOtherLength: !LENGTHS.some(({ value }) => value === durationMin),
    place: place ?? `Tại cửa hàng ${unitName(data, data.people.find(({ id }) => id === me)?.unitId)}`,
  };
}

export const startOf = (nowIso: string, { dayOffset, minuteOfDay }: MeetingEdit): string =>
  vnIsoAt(nowIso, dayOffset, Math.floor(minuteOfDay / 60), minuteOfDay % 60);

export const hasMeetingChanged = (interview: MockInterview, nowIso: string, edit: MeetingEdit): boolean =>
  startOf(nowIso, edit) !== interview.startIso ||
  edit.place !== (interview.place ?? '') ||
  edit.durationMin !== interview.durationMin;

/** The meeting as it will be saved, for the form's header. */
export const editedMeeting = (
  nowIso: string,
  me: string,
  { id: applicationId }: MockApplication,
  interview: MockInterview | undefined,
  edit: MeetingEdit,
): MockInterview => ({
  id: '',
  applicationId,
  kind: 'khong-hen',
  startIso: startOf(nowIso, edit),
  durationMin: edit.durationMin,
  place: edit.place,
  participantIds: interview?.participantIds ?? [me],
  ...(interview?.note !== undefined && { note: interview.note }),
  cancelled: false,
  changes: [],
  createdById: me,
  recordings: [],
  records: [],
});
