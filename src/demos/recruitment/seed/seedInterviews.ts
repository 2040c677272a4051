/*
 * Builds the demo's hand-written interviews from short rows. A row states only what sets its
 * interview apart, and small helpers fill in times, places, records and reschedulings.
 * seedInterviews then turns each row into a full interview by deriving the ids from its key and
 * adding defaults. The times are placed around the demo's now, 11:00 on 25 September in Vietnam,
 * so the rows cover upcoming, unrecorded, finished and cancelled interviews; moving a time across
 * that instant changes where its interview is listed.
 */
import { DEFAULT_DURATION_MIN } from '@/features/recruitment/interviewTimes';
import type { MockInterview, MockRecord, MockResult } from '../demoModel';
import { ME_MANAGER_A as A, ME_MANAGER_B as B, RECRUITER as REC, units } from './seedPeople';

/** The instant of "23 09:30", a day and time of the demo's month in Vietnam. */
const at = (text: string) => {
  // The day needs two digits, as in '08 10:00', because it is pasted into an ISO date.
  const [day, time] = text.split(' ');
  // The fixed offset makes the result independent of the device's time zone: '23 09:30' becomes
  // 2026-09-23T02:30:00.000Z.
  return new Date(`2026-09-${day}T${time}:00+07:00`).toISOString();
};

/**
 * Taken by position, so reordering the units moves the interviews to other places. Each is an
 * object to be spread into a row, which sets its place; a row with a link or an address of its own
 * leaves it out.
 */
const [first, second, third] = units.map(({ name }) => ({ place: `Tại cửa hàng ${name}` }));

/**
 * Starts from a finished record with empty texts that its author entered and last updated. What is
 * passed in more comes last and wins: the row 'hoa' turns its record into a draft this way, and
 * 'my' names the recruiter as the one who entered and updated it.
 */
const record = (authorId: string, updated: string, more: Partial<MockRecord>): MockRecord => ({
  authorId,
  enteredById: authorId,
  updatedById: authorId,
  status: 'da-ghi',
  reason: '',
  comment: '',
  content: '',
  nextStep: '',
  photos: [],
  updatedIso: at(updated),
  ...more,
});
/**
 * The answers in the order of the form's fields. Only the result is required; texts left out at
 * the end become empty strings, so a record never lacks one of them.
 */
const said = (result: MockResult, reason = '', comment = '', content = '', nextStep = '') => ({
  result,
  reason,
  comment,
  content,
  nextStep,
});

/**
 * Gives a row both its start and the change that led to it, so the two can't disagree. For 'lan',
 * a change made on the 23rd at 11:00 moves the start from the 23rd at 15:00 to the 24th at 17:30,
 * and that last time becomes both startIso and toIso. A row using this needs no startIso of its
 * own, and a changes list written after it would replace this one.
 */
const moved = (made: string, from: string, to: string, reason: string) => ({
  startIso: at(to),
  changes: [{ kind: 'doi-gio' as const, atIso: at(made), byId: REC, fromIso: at(from), toIso: at(to), reason }],
});

/**
 * Start, participants and key have no sensible default, so a row must give them; anything else may
 * be left out.
 */
type Row = Partial<MockInterview> & Pick<MockInterview, 'startIso' | 'participantIds'> & { key: string };

/** A function, so that each call returns new objects. */
const rows = (): Row[] => [
  {
    key: 'an',
    startIso: at('23 09:30'),
    durationMin: 45,
    ...first,
    participantIds: [A, REC],
    note: 'Ứng viên từng làm ở chi nhánh khác, hỏi lý do nghỉ.',
    records: [
      record(A, '23 10:20', {
        ...said(
          'dat',
          'Nhanh nhẹn, làm được ca tối.',
          'Nói chuyện rõ ràng, cười tươi. Hợp khu bàn ngoài trời.',
          'Đã hỏi kinh nghiệm phục vụ, cách xử lý khi khách chờ lâu.',
          'Hẹn thử việc ca tối thứ Sáu.',
        ),
        photos: [{ uri: 'demo:phieu-an', name: 'Phiếu đánh giá trang 1' }],
      }),
      record(
        REC,
        '23 11:05',
        said(
          'dat',
          'Đủ yêu cầu của vị trí.',
          'Lý do nghỉ chỗ cũ hợp lý.',
          'Trao đổi về lịch học và ngày nghỉ.',
          'Gửi thư mời thử việc.',
        ),
      ),
    ],
    recordings: [{ id: `rec-an-${A}`, recordedById: A, recordedIso: at('23 09:32'), durationSec: 1450, consent: true }],
  },
  { key: 'chau', startIso: at('24 14:00'), ...first, participantIds: [A] },
  {
    key: 'hoa',
    startIso: at('24 10:00'),
    ...first,
    participantIds: [A],
    records: [record(A, '24 10:40', { status: 'nhap', content: 'Đã hỏi kinh nghiệm, còn thiếu phần ca làm.' })],
  },
  {
    key: 'lan',
    ...moved('23 11:00', '23 15:00', '24 17:30', 'Ứng viên bận thi buổi chiều.'),
    ...first,
    participantIds: [A],
  },
  {
    key: 'hai',
    ...moved('24 12:10', '24 16:00', '27 09:00', 'Cửa hàng có tiệc, quản lý không rảnh.'),
    ...first,
    participantIds: [A],
  },
  {
    key: 'long',
    startIso: at('25 08:30'),
    ...first,
    participantIds: [A],
    cancelled: true,
    changes: [{ kind: 'huy', atIso: at('24 20:00'), byId: REC, reason: 'Ứng viên đã nhận việc nơi khác.' }],
  },
  {
    key: 'khoa',
    startIso: at('26 15:00'),
    link: 'hop.example/velm-khoa',
    participantIds: [A, REC],
    note: 'Ứng viên đang ở quê, gặp qua video.',
  },
  {
    key: 'duyen',
    startIso: at('18 10:00'),
    ...first,
    participantIds: [A],
    records: [
      record(
        A,
        '18 10:45',
        said(
          'dat',
          'Có kinh nghiệm hai năm.',
          'Thuộc quy trình phục vụ, tự tin với khách nước ngoài.',
          'Đã hỏi về ca làm và phương tiện đi lại.',
          'Chờ người phụ trách tuyển liên hệ.',
        ),
      ),
    ],
  },
  {
    key: 'my',
    kind: 'khong-hen',
    startIso: at('20 18:15'),
    ...first,
    participantIds: [A],
    records: [
      record(A, '21 09:00', {
        ...said(
          'can-danh-gia-them',
          'Gặp lúc đông khách, chưa hỏi hết.',
          'Thái độ tốt, còn rụt rè.',
          'Mới hỏi kinh nghiệm và chỗ ở.',
          'Hẹn gặp lại vào buổi sáng.',
        ),
        enteredById: REC,
        updatedById: REC,
      }),
    ],
  },
  {
    key: 'son',
    durationMin: 60,
    ...moved('24 17:40', '25 09:00', '25 14:30', 'Phòng họp buổi sáng đã có người dùng.'),
    place: '27 Nguyễn Thị Minh Khai, Quận 1',
    participantIds: [A, B, REC],
  },
  {
    key: 'giang',
    startIso: at('16 15:00'),
    ...third,
    participantIds: [A],
    records: [
      record(
        A,
        '16 15:50',
        said(
          'can-danh-gia-them',
          'Chưa dùng máy tính tiền bao giờ.',
          'Cẩn thận, tính nhẩm nhanh.',
          'Đã cho làm thử một hoá đơn.',
          'Cho làm quen máy rồi gặp lại.',
        ),
      ),
    ],
  },
  {
    key: 'thao',
    startIso: at('25 09:30'),
    durationMin: 45,
    link: 'hop.example/velm-thao',
    participantIds: [A, REC],
    records: [
      record(A, '25 10:30', said('khong-dat', 'Chưa từng quản lý ca.', 'Hợp với vị trí trưởng nhóm hơn.')),
      record(REC, '25 10:40', said('dat', 'Tiềm năng, có thể kèm thêm.')),
    ],
  },
  {
    key: 'tin',
    startIso: at('26 21:00'),
    ...first,
    participantIds: [A],
    note: 'Gặp sau giờ đông khách.',
  },
  {
    key: 'trang',
    startIso: at('21 15:00'),
    ...first,
    participantIds: [A],
    records: [
      record(
        A,
        '21 15:40',
        said('can-danh-gia-them', 'Chưa chốt được lịch làm.', 'Lanh lợi, cần xếp ca theo lịch học.'),
      ),
    ],
  },
  {
    key: 'viet',
    startIso: at('18 15:00'),
    ...first,
    participantIds: [A, REC],
    records: [record(A, '18 15:50', said('dat', 'Tay nghề vững, nấu thử đạt.'))],
  },
  {
    key: 'yen',
    startIso: at('08 10:00'),
    ...first,
    participantIds: [A],
    records: [record(A, '08 10:40', said('dat', 'Đáp ứng yêu cầu vị trí.'))],
  },
  {
    key: 'binh',
    ...moved('24 09:00', '25 15:00', '26 10:00', 'Ứng viên xin dời sang cuối tuần.'),
    ...second,
    participantIds: [B],
  },
  {
    key: 'dat',
    startIso: at('22 14:00'),
    ...second,
    participantIds: [B],
    records: [
      record(
        B,
        '22 15:00',
        said(
          'khong-dat',
          'Không làm được ca tối.',
          'Khoẻ, nhưng ngại việc nặng.',
          'Đã hỏi ca làm và kinh nghiệm bếp.',
          'Báo người phụ trách tuyển.',
        ),
      ),
    ],
  },
  { key: 'phuc', startIso: at('24 16:00'), ...second, participantIds: [B] },
];

/**
 * The key is taken out of the row and gives both ids: 'an' becomes the interview 'iv-an' of the
 * application 'a-an'. An application with that id therefore has to exist, and a key used twice
 * would give two interviews the same id. The row is spread last so that its values beat the
 * defaults, such as the 45 minutes of 'an' or the kind 'khong-hen' of 'my'. The empty lists are
 * created anew for each interview, so none of them is shared.
 */
export const seedInterviews = (): MockInterview[] =>
  rows().map(({ key, ...interview }) => ({
    id: `iv-${key}`,
    applicationId: `a-${key}`,
    kind: 'hen-truoc',
    durationMin: DEFAULT_DURATION_MIN,
    cancelled: false,
    changes: [],
    createdById: REC,
    recordings: [],
    records: [],
    ...interview,
  }));
