/*
 * Extends the demo data with any number of past interviews for one person, each with its own
 * candidate, application and finished record. Everything is derived from the loop index and the
 * demo's fixed now, so the same call gives the same entries. The ids carry the person and the
 * index, which is how a repeated call recognises what is already there. The input isn't changed:
 * the three growing lists are copied first.
 */
import { addMinutesIso, DEFAULT_DURATION_MIN } from '@/features/recruitment/interviewTimes';
import type { MockApplication, MockInterview, MockResult, RecruitMockData } from '../demoModel';
import { DEMO_NOW_ISO, RECRUITER, titleIdFor } from './seedPeople';

const FAMILY_NAMES = ['Nguyễn', 'Trần', 'Lê', 'Phạm', 'Hoàng', 'Huỳnh', 'Phan', 'Vũ', 'Võ', 'Đặng'];
const MIDDLE_NAMES = ['Thị', 'Văn', 'Minh', 'Ngọc', 'Quốc', 'Thanh', 'Hữu', 'Bảo'];
const GIVEN_NAMES = [
  ...['Anh', 'Bảo', 'Chi', 'Diễm', 'Đức', 'Hà', 'Hiếu', 'Khang'],
  ...['Linh', 'Ngân', 'Nhi', 'Phong', 'Quỳnh', 'Tâm', 'Thịnh', 'Vy'],
];
const pick = <T>(list: readonly T[], index: number) => list[index % list.length]!;

const RESULTS: readonly (readonly [MockResult, string])[] = [
  ['dat', 'Đáp ứng yêu cầu vị trí.'],
  ['khong-dat', 'Chưa phù hợp giờ làm.'],
  ['can-danh-gia-them', 'Cần gặp thêm để chốt ca.'],
];

/**
 * In minutes, the unit that addMinutesIso takes.
 */
const HOUR = 60;
const DAY = 24 * HOUR;

/** Adds past interviews with results recorded by this person. Those added before are not added again. */
export function buildBulk(data: RecruitMockData, me: string, count: number): RecruitMockData {
  const person = data.people.find(({ id }) => id === me);
  // For an unknown person the very same object comes back, not a copy.
  if (!person) return data;
  const { unitId } = person;
  const requisition = data.requisitions.find((each) => each.unitId === unitId);
  const position = requisition?.position ?? 'Phục vụ bàn';
  const known = new Set(data.interviews.map(({ id }) => id));

  const candidates = [...data.candidates];
  const applications = [...data.applications];
  const interviews = [...data.interviews];
  for (let i = 0; i < count; i++) {
    const key = `bulk-${me}-${i}`;
    // A later call with a higher count therefore adds only the missing indexes.
    if (known.has(`iv-${key}`)) continue;
    // The steps 3 and 7 share no factor with the list lengths 8 and 16, so every entry gets used.
    // Index 5 takes entries 5, 7 and 3, and full names repeat after 80.
    const names = [pick(FAMILY_NAMES, i), pick(MIDDLE_NAMES, 3 * i), pick(GIVEN_NAMES, 7 * i)];
    // Indexes divisible by three are closed, so 30 new applications leave 20 open.
    const application: MockApplication = {
      id: `a-${key}`,
      candidateId: `c-${key}`,
      ...(requisition && { requisitionId: requisition.id }),
      unitId,
      position,
      ...titleIdFor(position),
      ownerId: RECRUITER,
      ...(i % 3 ? { open: true } : { open: false, closedOutcome: 'Không đạt' }),
    };
    // Two interviews share a day, three hours apart, starting eight days back. Index 29 gives 3
    // hours minus 22 days: from 04:00 UTC on the 25th to 07:00 UTC on the 3rd.
    const startIso = addMinutesIso(DEMO_NOW_ISO, (i % 2) * 3 * HOUR - (8 + Math.floor(i / 2)) * DAY);
    const [result, reason] = pick(RESULTS, i);
    const interview: MockInterview = {
      id: `iv-${key}`,
      applicationId: application.id,
      kind: i % 5 ? 'hen-truoc' : 'khong-hen',
      startIso,
      durationMin: DEFAULT_DURATION_MIN,
      place: `Tại cửa hàng ${data.units.find(({ id }) => id === unitId)?.name ?? ''}`,
      participantIds: [me],
      cancelled: false,
      changes: [],
      createdById: RECRUITER,
      recordings: [],
      records: [
        {
          authorId: me,
          enteredById: me,
          updatedById: me,
          status: 'da-ghi',
          result,
          reason,
          comment: 'Ghi nhanh sau buổi gặp.',
          content: '',
          nextStep: '',
          photos: [],
          updatedIso: addMinutesIso(startIso, HOUR),
        },
      ],
    };
    candidates.push({ id: application.candidateId, name: names.join(' ') });
    applications.push(application);
    interviews.push(interview);
  }
  return { ...data, candidates, applications, interviews };
}
