import { DEFAULT_DURATION_MIN, vnDayDiff, vnHourMinute, vnIsoAt } from '@/features/recruitment/interviewTimes';
import { LENGTHS } from '@/features/recruitment/kit/LengthField';
import type { MockApplication, MockInterview, RecruitMockData } from '../demoModel';
import { unitName } from '../mockInterviews';

/** The form's values for when, how long and where a walk-in took place. */
export type MeetingEdit = {
  /** In days from the demo's today. */
  dayOffset: number;
  /** In Vietnam's time. */
  minuteOfDay: number;
  durationMin: number;
  /** The length is set in steps instead of choosing one of the usual lengths. */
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
