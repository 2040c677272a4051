/*
 * Tests the demo's rules on small handmade data rather than on the seed: states and order of
 * interviews, writes and their refusals, recording time, places, filters, and the texts of
 * calendar and sheet. The builders at the top supply complete objects with defaults, and each test
 * overrides just the properties it is about. Times are fixed around one `nowIso`, so no test
 * depends on the real clock. Writes are chained by passing the data of one result to the next
 * call.
 */
import { weekPeriod } from '@/utils/calendarDays';
import { DEFAULT_FILTER, filterTags, removeFilterTag } from './demoFilter';
import type { MockInterview, MockRecord, MockRecordFields, MockRuleResult, RecruitMockData } from './demoModel';
import { emptyWeekText, matchesFilter, sessionView, summarizePeriod } from './mockCalendar';
import { interviewBucket, interviewersText, meetingPlace, sortInterviews } from './mockInterviews';
import { deleteRecording, recordWalkIn, saveMyRecord, saveRecording, updateWalkInMeta } from './mockWrites';
import * as recorder from './recordingSession';
import { sessionDetail } from './sessionDetail';

/**
 * Reads the text as Vietnamese time and returns it in UTC: '2026-09-25T11:00' becomes
 * '2026-09-25T04:00:00.000Z'.
 */
const vn = (text: string) => new Date(`${text}:00+07:00`).toISOString();
const nowIso = vn('2026-09-25T11:00');

/**
 * Has no `result` on purpose of the rules tested below: such fields can be saved as a draft but
 * not as a finished record.
 */
const fields: MockRecordFields = { reason: '', comment: '', content: '', nextStep: '', photos: [] };
/**
 * By default a finished, positive record that its author entered. `more` comes last and can
 * override any of this.
 */
const record = (authorId: string, more: Partial<MockRecord> = {}): MockRecord => ({
  ...fields,
  authorId,
  enteredById: authorId,
  updatedById: authorId,
  status: 'da-ghi',
  result: 'dat',
  updatedIso: nowIso,
  ...more,
});
/**
 * Has no length, so the default of 30 minutes applies, and its creator isn't one of the
 * participants.
 */
const interview = (id: string, startIso: string, more: Partial<MockInterview> = {}): MockInterview => ({
  id,
  applicationId: 'a',
  kind: 'hen-truoc',
  startIso,
  participantIds: ['me', 'minh'],
  cancelled: false,
  changes: [],
  createdById: 'lan',
  recordings: [],
  records: [],
  ...more,
});
/**
 * Application 'a' is open and belongs to the store of `me`; 'b' is closed and belongs to the other
 * store. Each call builds fresh objects, so tests can't affect one another through them.
 */
const data = (...interviews: MockInterview[]): RecruitMockData => ({
  nowIso,
  units: [
    { id: 'r1', name: 'VELM Biển Xanh' },
    { id: 'r2', name: 'VELM Nướng' },
  ],
  people: [
    { id: 'me', name: 'An', title: '', unitId: 'r1' },
    { id: 'minh', name: 'Minh', title: '', unitId: 'r1' },
    { id: 'lan', name: 'Lan', title: '', unitId: 'r2' },
  ],
  requisitions: [],
  candidates: [{ id: 'c', name: 'Tú' }],
  applications: [
    { id: 'a', candidateId: 'c', unitId: 'r1', position: 'Phục vụ bàn', ownerId: 'lan', open: true },
    { id: 'b', candidateId: 'c', unitId: 'r2', position: 'Phụ bếp', ownerId: 'lan', open: false },
  ],
  interviews,
  titles: [],
  guides: {},
});
/**
 * Started one minute before `nowIso`, just enough to be waiting for its result.
 */
const past = interview('past', vn('2026-09-25T10:59'));
const errorOf = (result: MockRuleResult) => (result.ok ? undefined : result.error);
/**
 * Throws the refusal's own message, so an unexpected error shows its reason in the test output.
 * The id comes from the result, which also works for a newly created interview.
 */
const written = (result: MockRuleResult) => {
  if (!result.ok) throw new Error(result.error);
  return result.data.interviews.find(({ id }) => id === result.interviewId)!;
};

test('an interview waits for its result from its start until the result is recorded', () => {
  const draft = interview('draft', past.startIso, { records: [record('me', { status: 'nhap' })] });
  const done = interview('done', past.startIso, { records: [record('me')] });
  const gone = interview('gone', past.startIso, { records: [record('me')], cancelled: true });
  const next = interview('next', vn('2026-09-25T11:01'));
  // Deliberately out of order, so that the sorting below has something to do.
  const all = [gone, done, next, draft, past];
  expect(all.map((each) => interviewBucket(each, 'me', nowIso))).toEqual([
    'da-huy',
    'da-qua',
    'sap-toi',
    'can-ghi',
    'can-ghi',
  ]);
  // 'draft' and 'past' start at the same time and stay in the order in which they were given.
  expect(sortInterviews(all, 'me', nowIso).map(({ id }) => id)).toEqual(['draft', 'past', 'next', 'done', 'gone']);
});

test('a changed record keeps its position and the person who first entered it', () => {
  const before = data({ ...past, records: [record('me', { enteredById: 'lan' }), record('minh')] });
  // Without a result, the same request is refused as finished and accepted as a draft.
  const request = { interviewId: 'past', meId: 'me', fields };
  expect(errorOf(saveMyRecord(before, { ...request, status: 'da-ghi' }))).toBe('Chọn kết quả của buổi trước khi ghi.');
  const { records } = written(saveMyRecord(before, { ...request, status: 'nhap' }));
  // Index 0 shows that the record was replaced where it stood, not moved behind the colleague's.
  expect(records[0]).toMatchObject({ authorId: 'me', enteredById: 'lan', updatedById: 'me', status: 'nhap' });
  expect(records).toHaveLength(2);
  // The data passed in still holds the finished record, so the write worked on a copy.
  expect(before.interviews[0]!.records[0]!.status).toBe('da-ghi');
});

test.each([
  [{ durationMin: 5 }, undefined],
  [{ durationMin: 481 }, 'Thời lượng phải từ 5 tới 480 phút.'],
  [{ durationMin: 30.5 }, 'Thời lượng phải từ 5 tới 480 phút.'],
  [{ startIso: vn('2026-09-25T11:01') }, 'Giờ gặp không được ở sau thời điểm hiện tại.'],
  [{ applicationId: 'b' }, 'Lần ứng tuyển này không thuộc phạm vi bạn được xem.'],
  [{ recording: { durationSec: 3, consent: false } }, 'Đánh dấu ứng viên đã đồng ý trước khi ghi âm.'],
])('a walk-in with %j gets the error %j', (more, error) => {
  const request = {
    applicationId: 'a',
    meId: 'me',
    startIso: past.startIso,
    place: ' ',
    fields,
    status: 'nhap' as const,
  };
  // `more` is spread last and replaces one property of a request that would otherwise be accepted.
  const result = recordWalkIn(data(past), { ...request, ...more });
  expect(errorOf(result)).toBe(error);
  // The 2 in the id is the number of interviews after adding the walk-in to the one already there.
  if (!error) expect(written(result)).toMatchObject({ id: `iv-walk-2-${Date.parse(nowIso)}`, createdById: 'me' });
});

test('a walk-in can be changed only by the person who recorded it, and a blank place is removed', () => {
  const walkIn = interview('w', past.startIso, {
    kind: 'khong-hen',
    createdById: 'me',
    place: 'Quán',
    durationMin: 45,
  });
  // Leaves out the length, which therefore has to stay at 45, and sends a blank place.
  const change = { interviewId: 'w', startIso: past.startIso, place: ' ' };
  expect(updateWalkInMeta(data(walkIn), { ...change, meId: 'minh' }).ok).toBe(false);
  const changed = written(updateWalkInMeta(data(walkIn), { ...change, meId: 'me' }));
  expect(changed.durationMin).toBe(45);
  // Checks the key itself, since a `place` set to undefined would also read as missing.
  expect('place' in changed).toBe(false);
});

test('a new recording replaces the person’s earlier one', () => {
  const request = { interviewId: 'past', meId: 'me', consent: true };
  const first = saveRecording(data(past), { ...request, durationSec: 12.6 });
  const [one] = written(first).recordings;
  // 12.6 seconds are rounded to 13.
  expect(one!.durationSec).toBe(13);
  const second = saveRecording(first.ok ? first.data : data(), { ...request, durationSec: 5 });
  expect(written(second).recordings).toHaveLength(1);
  // Both recordings are made at the same `nowIso`, so only the number at the end tells their ids
  // apart: 0 for the first, 2 for the second.
  expect(written(second).recordings[0]!.id).not.toBe(one!.id);
  expect(written(deleteRecording(second.ok ? second.data : data(), request)).recordings).toEqual([]);
});

test('pauses don’t count as recorded time, and nothing is recorded without consent', () => {
  expect(recorder.startRecordingSession(false, 0)).toBeUndefined();
  const paused = recorder.pauseRecordingSession(recorder.startRecordingSession(true, 0)!, 1400);
  // `toBe` expects the very same object: pausing a paused session does nothing.
  expect(recorder.pauseRecordingSession(paused, 9000)).toBe(paused);
  expect(recorder.finishRecordingSession(paused, 9000)).toBe(1);
  // 1400 ms before the pause and 1100 ms after it make 2500 ms, which gives 3 seconds. The 7600 ms
  // between the two calls of pause and resume aren't counted.
  expect(recorder.finishRecordingSession(recorder.resumeRecordingSession(paused, 9000), 10_100)).toBe(3);
});

test.each([
  [{ link: 'meet.example' }, 'goi-video', 'meet.example'],
  [{ place: 'Tại cửa hàng VELM Biển Xanh' }, 'tai-cua-hang', undefined],
  [{ place: 'Tại cửa hàng VELM Nướng' }, 'tai-cua-hang', 'VELM Nướng'],
  [{ place: '12 Lê Lợi' }, 'gap-truc-tiep', '12 Lê Lợi'],
  [{}, 'tai-cua-hang', undefined],
])('a meeting with %j has the mode %s', (where, mode, value) => {
  // Application 'a' supplies the store to compare with, so its own store yields no row while the
  // other one does.
  const place = meetingPlace(data(), where, data().applications[0]);
  expect([place.mode, place.row?.value]).toEqual([mode, value]);
});

test('in the list of interviewers, people see themselves as "Bạn"', () => {
  const text = (...ids: string[]) => interviewersText(data(), ids, 'me');
  expect([text('me'), text('me', 'minh'), text('lan', 'me', 'minh'), text('lan'), text()]).toEqual([
    'Bạn',
    'Bạn và Minh',
    'Bạn, Lan, Minh',
    'Lan',
    '—',
  ]);
});

test('a filter by store has its tag after that of cancelled interviews', () => {
  const filter = { ...DEFAULT_FILTER, unitId: 'r2', showCancelled: false, onlyWalkIn: true };
  expect(filterTags(data(), filter).map(({ value }) => value)).toEqual(['buổi đã huỷ', 'Nướng', 'gặp không hẹn trước']);
  expect(removeFilterTag(filter, 'unit').unitId).toBeNull();
  // The interview's application belongs to 'r1', so a filter for 'r2' drops it.
  expect(matchesFilter(data(), past, { ...DEFAULT_FILTER, unitId: 'r2' })).toBe(false);
});

test('calendar and sheet mention a draft, a changed time and a cancellation', () => {
  // Shared by the move and the cancellation, which add only their `kind` and, for the move, the
  // two times.
  const change = { atIso: nowIso, byId: 'lan', reason: 'Bận' };
  const moved = interview('m', past.startIso, {
    changes: [{ ...change, kind: 'doi-gio', fromIso: vn('2026-09-24T15:00'), toIso: past.startIso }],
    records: [record('me', { status: 'nhap', result: undefined }), record('minh')],
  });
  // The draft by `me` isn't counted in `othersDone`, yet `me` is one of the two people it is
  // compared with.
  expect(sessionView(data(moved), moved, 'me')).toMatchObject({
    pillLabel: 'Nháp',
    moved: 'Đổi từ 15:00 · 24/09 · Bận',
    draftSaved: 'Lưu nháp 11:00 · 25/09',
    othersDone: '1 trên 2 người đã ghi',
    meta: '30 phút · cùng Minh',
  });
  expect(sessionDetail(data(moved), moved, 'me')).toMatchObject({
    sentence: 'Giờ gặp đã qua, bạn mới lưu nháp lúc 11:00 · 25/09.',
    actionLabel: 'Viết tiếp bản nháp',
  });
  const cancelled = interview('x', past.startIso, { cancelled: true, changes: [{ ...change, kind: 'huy' }] });
  const { rows, action } = sessionDetail(data(cancelled), cancelled, 'me');
  // The reason for the cancellation is expected in the last row, and the only action left is to
  // close.
  expect([rows.at(-1), action]).toEqual([expect.objectContaining({ label: 'Huỷ', value: 'Bận' }), 'dong']);
  const failed = interview('f', past.startIso, { records: [record('me', { result: 'khong-dat' })] });
  expect(sessionDetail(data(failed), failed, 'me').sentence).toBe(
    'Bạn đã ghi không đạt. Mở để xem hay sửa phần của mình.',
  );
  const summary = summarizePeriod(data(cancelled, failed), 'me', weekPeriod('2026-09-25'), DEFAULT_FILTER, [
    'khong-dat',
  ]);
  // Choosing a status narrows `visible` alone: the cancelled interview is missing there but still
  // counts in the total and in its own chip.
  expect([summary.visible, summary.allCount, summary.chipCounts['da-huy']]).toEqual([[failed], 2, 1]);
  // That week has no interviews, so the text points to the nearest one. Only the interview that
  // wasn't cancelled can be meant.
  expect(emptyWeekText(data(cancelled, failed), 'me', weekPeriod('2026-09-15')).sub).toContain('Buổi gần nhất: ');
});
