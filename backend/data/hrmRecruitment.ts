/*
 * Builds the recruitment data, applications with their candidates and interviews with notes and
 * recordings, and turns these records into what one reader gets to see. An interview keeps a
 * reference to its application, so closing the application or erasing the candidate on that object
 * counts at once for the interview. The lookups by author and by status feed both the check for an
 * outstanding result and shownInterview, which reduces notes and recordings to counts and the
 * reader's own result. Start and length are stored; the end is calculated from them.
 */
import type {
  Interview,
  InterviewNote,
  InterviewRecording,
  NoteResult,
  RecruitUploadedFile,
} from '@/features/recruitment/recruitmentApi';
import { held } from '../held';
import { storePicture, storeSound } from '../services/objectStore';
import { at, employeeOf, jobTitles, uuid, vnDay } from './hrmEmployees';

const MINUTE = 60_000;
/**
 * Counted in minutes, unlike MINUTE, which is in milliseconds: minutesFromNow takes minutes, so 2
 * * HOUR means 120 of them.
 */
const HOUR = 60;

type Candidate = {
  id: string;
  fullName: string;
  phone: string;
  /** Their data has been erased. */
  anonymized: boolean;
  cv: { id: string; s3Key: string; fileName: string }[];
};

export type Application = {
  id: string;
  candidate: Candidate;
  jobTitleId: string;
  /** The person in charge; null until the HR department takes the application over. */
  ownerId: string | null;
  isClosed: boolean;
};

type StoredFile = RecruitUploadedFile & { id: string };

/**
 * The texts are required here, so an empty field is '' and not undefined. A draft made by noteOf
 * has neither a result nor a recording time.
 */
type NoteRecord = Required<Pick<InterviewNote, 'status' | 'resultReason' | 'comment' | 'content' | 'nextStep'>> & {
  authorId: string;
  /**
   * Differs from authorId when someone else entered the note; shownNote then reports it as done on
   * behalf of the author.
   */
  enteredById: string;
  result?: NoteResult;
  updatedAt: string;
  recordedAt: string | null;
  attachments: StoredFile[];
};

type RecordingRecord = {
  id: string;
  recorderId: string;
  consentConfirmedAt: string;
  recordedAt: string;
  /** Missing until the file has been sent. */
  file?: RecruitUploadedFile;
};

export type InterviewRecord = Pick<
  Interview,
  'id' | 'status' | 'startAt' | 'durationMinutes' | 'format' | 'location' | 'note' | 'statusReason' | 'actualStartAt'
> & {
  application: Application;
  walkIn: boolean;
  rescheduled: boolean;
  participantIds: string[];
  notes: NoteRecord[];
  recordings: RecordingRecord[];
};

export const now = () => new Date().toISOString();
/** The given number of minutes from now, as a full minute. */
const minutesFromNow = (minutes: number) => new Date(Math.floor(Date.now() / MINUTE + minutes) * MINUTE).toISOString();
/**
 * The end in milliseconds: 09:00 with 30 minutes gives 09:30.
 */
const endOf = ({ startAt, durationMinutes }: Pick<InterviewRecord, 'startAt' | 'durationMinutes'>) =>
  Date.parse(startAt) + durationMinutes * MINUTE;

const MANAGER = uuid(4);
const SUPERVISOR = uuid(9);
const RECRUITER = uuid(6);

/**
 * Positions in jobTitles counted from 1, which is why titleId and inGroup subtract 1.
 */
const [WAITER, CASHIER, STOREKEEPER, KITCHEN] = [1, 2, 5, 7];
const titleId = (number: number) => jobTitles[number - 1]!.id;
const inGroup = (number: number, groupName: string | null) => ({ ...jobTitles[number - 1]!, groupName });
/** The job titles that candidates can apply for. */
export const offeredTitles = [
  inGroup(WAITER, 'Khối phục vụ'),
  inGroup(CASHIER, 'Khối phục vụ'),
  inGroup(KITCHEN, 'Khối bếp'),
  inGroup(STOREKEEPER, null),
];

type Person = [name: string, title: number, more?: { closed?: true; anonymized?: true; cv?: number }];
/**
 * The order matters: a person's position, counted from 1, goes into the ids, the phone number and
 * the CV names, and the interviews below pick applications by it. A person inserted in the middle
 * would move later interviews to other candidates.
 */
const wishes: Person[] = [
  ['Nguyễn Hoàng Bảo Trâm', WAITER, { cv: 2 }],
  ['Tôn Thất Nguyễn Phúc Khánh Minh Đăng', KITCHEN, { cv: 1 }],
  ['Lê Thị Cẩm Tú', CASHIER],
  ['Phạm Gia Bảo', WAITER, { cv: 1 }],
  ['Trần Ngọc Phương Linh', CASHIER],
  ['Huỳnh Tấn Phát', STOREKEEPER],
  ['Võ Thị Thanh Hằng', WAITER, { cv: 1 }],
  ['Đinh Công Vinh', KITCHEN],
  ['Bùi Thị Ngọc Ánh', WAITER],
  ['Ngô Đức Thắng', WAITER, { closed: true }],
  ['Ứng viên đã xoá', WAITER, { closed: true, anonymized: true }],
  ['Đặng Hữu Nghĩa', KITCHEN],
  ['Mai Thị Hồng Đào', WAITER],
  ['Lương Thế Anh', CASHIER],
];

/**
 * A missing count gives no files. The first file is named .jpg and later ones .pdf, so person 1
 * with two files gets cv-1-1.jpg and cv-1-2.pdf, with the numbers 10 and 11. These numbers stay
 * distinct up to ten files a person.
 */
const cvOf = (person: number, count = 0) =>
  Array.from({ length: count }, (_, index) => {
    const fileName = `cv-${person}-${index + 1}.${index ? 'pdf' : 'jpg'}`;
    return { id: uuid(person * 10 + index, 52), fileName, s3Key: storePicture(`cv/${fileName}`, fileName, 'Hồ sơ') };
  });

export const applications = held<Application[]>(() =>
  wishes.map(([fullName, title, { closed = false, anonymized = false, cv } = {}], index) => ({
    id: uuid(index + 1, 50),
    candidate: {
      id: uuid(index + 1, 51),
      fullName,
      phone: `09340000${String(index + 1).padStart(2, '0')}`,
      anonymized,
      cv: cvOf(index + 1, cv),
    },
    jobTitleId: titleId(title),
    ownerId: RECRUITER,
    isClosed: closed,
  })),
);

/**
 * The result decides the state: with one, the note is recorded as of now; without one, it is a
 * draft. The texts are spread last and can replace any of these defaults, the times included.
 */
export const noteOf = (authorId: string, result?: NoteResult, texts: Partial<NoteRecord> = {}): NoteRecord => ({
  authorId,
  enteredById: authorId,
  status: result ? 'recorded' : 'draft',
  result,
  resultReason: '',
  comment: '',
  content: '',
  nextStep: '',
  updatedAt: now(),
  recordedAt: result ? now() : null,
  attachments: [],
  ...texts,
});

/**
 * A string is taken as the finished id, while a number is turned into one. The empty lists are
 * made anew on each call, so interviews don't share them by default, and whatever stands in more
 * wins over the defaults.
 */
export const newInterview = (
  number: string | number,
  application: Application,
  startAt: string,
  more: Partial<InterviewRecord> = {},
): InterviewRecord => ({
  id: typeof number === 'string' ? number : uuid(number, 53),
  application,
  status: 'scheduled',
  startAt,
  durationMinutes: 30,
  format: 'store',
  location: null,
  note: null,
  actualStartAt: null,
  walkIn: false,
  rescheduled: false,
  participantIds: [MANAGER, RECRUITER],
  notes: [],
  recordings: [],
  ...more,
});

const said = {
  resultReason: 'Nhanh nhẹn, từng làm quán đông khách',
  comment: 'Chào hỏi tự nhiên, nhìn thẳng khi nói chuyện.',
  content: 'Hỏi về ca tối và cuối tuần: làm được cả hai.',
  nextStep: 'Hẹn thử việc một buổi tối',
};

function recordingOf(recorderId: string, recordedAt: string): RecordingRecord {
  const [s3Key, fileName] = ['recording/first', 'phong-van.mp3'];
  const file = { s3Key, fileName, contentType: 'audio/mpeg', sizeBytes: storeSound(s3Key, fileName) };
  return { id: uuid(1, 54), recorderId, consentConfirmedAt: recordedAt, recordedAt, file };
}

/** Interviews in all states around now; the manager and the recruiter share most of them. */
export const interviews = held<InterviewRecord[]>(() => {
  const of = (number: number) => applications.value[number - 1]!;
  const day = (days: number, clock: string) => new Date(at(vnDay(days), clock)).toISOString();
  // Each pair becomes a note dated 17:30 of that day. The times are given explicitly since noteOf
  // would otherwise use the present; an author without a result gets a draft with the same texts.
  const recorded = (days: number, ...results: [author: string, result?: NoteResult][]) =>
    results.map(([author, result]) => {
      const when = day(days, '17:30');
      return noteOf(author, result, { ...said, updatedAt: when, recordedAt: result ? when : null });
    });
  // The cases differ in what needsResultOf says right after they are made. Number 2 began 10
  // minutes ago and lasts 45, so nobody owes a result yet; number 5 ended about 90 minutes ago
  // without notes, so both participants do. The application of number 10 is closed and the
  // candidate of number 11 erased, which ends the duty even where a result is missing.
  return [
    newInterview(1, of(1), minutesFromNow(2 * HOUR), { location: 'Tại cửa hàng Velm Nguyễn Huệ, bàn cạnh cửa sổ' }),
    newInterview(2, of(2), minutesFromNow(-10), { durationMinutes: 45, note: 'Mang theo giấy khám sức khoẻ' }),
    newInterview(3, of(3), day(1, '09:00'), { format: 'office', location: 'Văn phòng Velm, phòng họp 2' }),
    newInterview(4, of(4), day(3, '14:30'), {
      format: 'online',
      location: 'https://meet.velm.example/phong-van-4',
      rescheduled: true,
    }),
    newInterview(5, of(5), minutesFromNow(-2 * HOUR)),
    newInterview(6, of(6), day(-1, '10:00'), { notes: recorded(-1, [MANAGER], [RECRUITER, 'pass']) }),
    newInterview(7, of(7), day(-3, '15:00'), {
      participantIds: [MANAGER, RECRUITER, SUPERVISOR],
      notes: recorded(-3, [MANAGER, 'pass'], [RECRUITER, 'need_more'], [SUPERVISOR, 'pass']),
      recordings: [recordingOf(MANAGER, day(-3, '15:02'))],
    }),
    newInterview(8, of(8), day(-5, '09:30'), { notes: recorded(-5, [MANAGER, 'fail'], [RECRUITER, 'fail']) }),
    newInterview(9, of(9), day(-2, '16:00'), { status: 'no_show', statusReason: 'Gọi hai lần không nghe máy' }),
    newInterview(10, of(10), day(-12, '08:30'), { notes: recorded(-12, [MANAGER, 'pass'], [RECRUITER]) }),
    newInterview(11, of(11), day(-20, '08:30'), { notes: recorded(-20, [RECRUITER, 'need_more']) }),
    newInterview(12, of(12), day(2, '10:00'), { status: 'cancelled', statusReason: 'Ứng viên đã nhận việc nơi khác' }),
    // Older than what the lists ask for, and still without a result.
    newInterview(13, of(13), day(-45, '10:00')),
    newInterview(14, of(14), day(-1, '17:00'), {
      walkIn: true,
      location: 'Velm Nguyễn Huệ',
      participantIds: [MANAGER],
      notes: recorded(-1, [MANAGER, 'need_more']),
    }),
  ];
});

const named = (employeeId: string) => ({ fullName: employeeOf(employeeId)?.fullName ?? '' });

/**
 * Returns the first match, so an author is expected to have one note per interview; the note id in
 * shownNote rests on this too.
 */
export const noteBy = ({ notes }: InterviewRecord, employeeId: string) =>
  notes.find(({ authorId }) => authorId === employeeId);
export const recordedNotes = ({ notes }: InterviewRecord) => notes.filter(({ status }) => status === 'recorded');
/** The recordings whose file has arrived. */
export const kept = ({ recordings }: InterviewRecord) => recordings.filter(({ file }) => file);

/** Whether this interviewer still has to record a result. */
export const needsResultOf = (interview: InterviewRecord, employeeId: string): boolean =>
  interview.status === 'scheduled' &&
  endOf(interview) <= Date.now() &&
  interview.participantIds.includes(employeeId) &&
  noteBy(interview, employeeId)?.status !== 'recorded' &&
  !interview.application.isClosed &&
  !interview.application.candidate.anonymized;

export function shownInterview(interview: InterviewRecord, readerId: string): Interview {
  // Notes and recordings are taken out so that they don't travel along in rest. Any other field of
  // the record does, including one added later.
  const { application, participantIds, notes: _notes, recordings: _recordings, ...rest } = interview;
  const { candidate, jobTitleId } = application;
  // For a participant, myNote is the state of this note or 'none'; for anyone else it is null. The
  // result of a draft is held back until the note is recorded.
  const mine = noteBy(interview, readerId);
  return {
    ...rest,
    applicationId: application.id,
    endAt: new Date(endOf(interview)).toISOString(),
    candidate: { id: candidate.id, fullName: candidate.fullName },
    jobTitle: { name: jobTitles.find(({ id }) => id === jobTitleId)!.name },
    participants: participantIds.map(named),
    participantCount: participantIds.length,
    recordedCount: recordedNotes(interview).length,
    myNote: participantIds.includes(readerId) ? (mine?.status ?? 'none') : null,
    myResult: mine?.status === 'recorded' ? mine.result : undefined,
    hasRecording: kept(interview).length > 0,
    anonymized: candidate.anonymized,
    applicationClosed: application.isClosed,
  };
}

export const shownNote = (interview: InterviewRecord, note: NoteRecord, readerId: string): InterviewNote => {
  const { authorId, enteredById, attachments, ...rest } = note;
  // The id is put together from the interview and the author, as the record has none of its own.
  // Of the person who entered the note only the name is given, which is empty if the employee
  // isn't found.
  return {
    ...rest,
    id: `${interview.id}:${authorId}`,
    mine: authorId === readerId,
    author: { employeeId: authorId, ...named(authorId) },
    enteredBy: named(enteredById),
    onBehalf: enteredById !== authorId,
    attachments: attachments.map(({ id, fileName, sizeBytes }) => ({ id, fileName, sizeBytes })),
  };
};

export const shownRecording = (recording: RecordingRecord, readerId: string): InterviewRecording => {
  const { id, recorderId, recordedAt, consentConfirmedAt } = recording;
  return { id, mine: recorderId === readerId, recorder: named(recorderId), recordedAt, consentConfirmedAt };
};

/**
 * Keyed by job title id. Only two of the offered titles have a guide, so a lookup for the cashier
 * gives undefined.
 */
export const guides: Record<string, string> = {
  [titleId(WAITER)]: `<h2>Mở đầu</h2><p>Chào ứng viên, <b>giới thiệu cửa hàng</b> trong hai phút.</p>
<ol><li>Bạn từng phục vụ ở đâu, ca nào đông nhất?</li><li>Khách phàn nàn món nguội, bạn làm gì?</li></ol>
<h3>Để ý</h3><ul><li>Cách chào và nhìn</li><li>Giờ làm được <i>cuối tuần</i></li></ul>
<p>Bảng lương ở <a href="https://velm.example/luong">trang nội bộ</a>.</p><script>alert('không')</script>`,
  [titleId(KITCHEN)]: '<p>Hỏi về an toàn thực phẩm trước, tay nghề sau.</p>',
};
