/*
 * Checks the rules for live interviews against one fixed moment: buckets, order, period summaries,
 * empty weeks, the current-time line, links and filter tags. `at` builds the interviews, giving
 * each a new id, and `ids` reduces lists to those ids so that order and membership can be
 * compared. The functions get the moment as an argument, so the clock of the machine plays no
 * part.
 */
import { weekPeriod } from '@/utils/calendarDays';
import { nowLineIndex } from './calendarRules';
import { DEFAULT_LIVE_FILTER, liveFilterTags, removeLiveTag } from './interviewFilter';
import { liveEmptyWeekText, liveSessionView, summarizeLivePeriod } from './liveCalendar';
import { asLink, findOpenInterviewToday, groupByDay, liveBucketOf, sortLive } from './liveInterviews';
import type { Interview } from './recruitmentApi';
import { sheetView } from './sheet/sheetView';
import { statusShown, statusTags, toggleStatus } from './viewerStatuses';

/**
 * Noon on a Friday, so its week runs from Monday 21 to Sunday 27 September. The written offset
 * keeps the moment the same in any time zone.
 */
const now = Date.parse('2026-09-25T12:00:00+07:00');

/**
 * Shared by all tests. Rows of a `test.each` table take their ids when the file loads, so no test
 * should rely on a fixed number.
 */
let lastId = 0;
/** An interview of half an hour that starts at this time in Vietnam. */
const at = (start: string, more: Partial<Interview> = {}): Interview => {
  // The overrides are spread last and win, but nothing is recalculated: a new `endAt` leaves
  // `durationMinutes` at 30.
  const startMs = Date.parse(`${start}:00+07:00`);
  return {
    id: String(++lastId),
    applicationId: 'a',
    status: 'scheduled',
    startAt: new Date(startMs).toISOString(),
    endAt: new Date(startMs + 1_800_000).toISOString(),
    durationMinutes: 30,
    format: 'store',
    participantCount: 2,
    recordedCount: 0,
    myNote: 'none',
    ...more,
  };
};
const ids = (interviews: readonly Interview[]) => interviews.map(({ id }) => id);

// The third value says whether the interview is put into `needsResult`. The rows at 11:45 and
// 11:30 mark the border: the first ends at 12:15 and still counts as upcoming, the second ends
// exactly at 12:00 and is already past.
test.each([
  ['cancelled, even if a result is missing', at('2026-09-25T09:00', { status: 'cancelled' }), true, 'da-huy'],
  ['the candidate didn’t come', at('2026-09-25T09:00', { status: 'no_show' }), true, 'khong-den'],
  ['over, and a result is missing', at('2026-09-01T09:00'), true, 'can-ghi'],
  ['in progress', at('2026-09-25T11:45'), false, 'sap-toi'],
  ['ending at this moment', at('2026-09-25T11:30'), false, 'da-qua'],
  ['over, and no result is missing', at('2026-09-25T09:00', { myNote: 'draft' }), false, 'da-qua'],
])('the bucket of an interview: %s', (_, interview, waits, bucket) => {
  const needsResult = new Set(waits ? [interview.id] : []);
  expect(liveBucketOf(interview, now, needsResult)).toBe(bucket);
  // Of these buckets only `can-ghi` offers an action. The last row has a draft but isn't waiting,
  // so it offers none.
  expect(liveSessionView(interview, now, needsResult).action).toBe(bucket === 'can-ghi' ? 'Ghi kết quả' : undefined);
});

test('fields that the service leaves out never show as undefined or NaN', () => {
  // Keys set to undefined still replace the defaults when spread, which imitates fields that are
  // absent.
  const sparse = { durationMinutes: undefined, participantCount: undefined, recordedCount: 1 } as Partial<Interview>;
  const interview = at('2026-09-25T09:00', sparse);
  const view = liveSessionView(interview, now, new Set([interview.id]));
  // `JSON.stringify` drops properties that are undefined and writes a numeric NaN as null, so a
  // match can only come from inside a text, such as a share built from a missing count.
  expect(JSON.stringify([view, sheetView(interview, { isOutOfScope: false, nowMs: now })])).not.toMatch(
    /undefined|NaN/,
  );
});

test('interviews that wait for a result are listed earliest first, past interviews latest first', () => {
  // `two` and `same` start at the same time, so they show what happens to ties.
  const [one, two, same] = [at('2026-09-24T09:00'), at('2026-09-25T09:00'), at('2026-09-25T09:00')];
  expect(ids(sortLive([two, same, one], 'can-ghi'))).toEqual(ids([one, two, same]));
  // Tied interviews keep their given order here too, so latest first is not simply the other list
  // reversed.
  expect(ids(sortLive([one, two, same], 'da-qua'))).toEqual(ids([two, same, one]));
  expect(groupByDay([one, two, same]).map(({ items }) => ids(items))).toEqual([ids([one]), ids([two, same])]);
});

test('a period counts all interviews that pass the filter, and shows those with a chosen status', () => {
  const cancelled = at('2026-09-22T09:00', { status: 'cancelled' });
  const passed = at('2026-09-23T09:00', { myNote: 'recorded', myResult: 'pass' });
  const online = at('2026-09-26T09:00', { format: 'online' });
  const nextWeek = at('2026-09-28T09:00');
  const summary = (filter = DEFAULT_LIVE_FILTER, chosen: Parameters<typeof statusShown>[1] = []) => {
    // Given latest first, so the expected order also proves the sorting. `nextWeek` is on Monday
    // 28, one day after the period ends.
    const all = [nextWeek, online, passed, cancelled];
    const { visible, allCount, chipCounts } = summarizeLivePeriod(
      all,
      now,
      new Set(),
      weekPeriod('2026-09-25'),
      filter,
      chosen,
    );
    return [ids(visible), allCount, chipCounts['da-huy']];
  };
  // Three of the four fall in the week, and one of them is cancelled.
  expect(summary()).toEqual([ids([cancelled, passed, online]), 3, 1]);
  // Hiding cancelled interviews lowers the total to 2, yet their chip still counts 1.
  expect(summary({ ...DEFAULT_LIVE_FILTER, showCancelled: false })).toEqual([ids([passed, online]), 2, 1]);
  // A chosen status narrows what is visible and leaves the total at 3.
  expect(summary(DEFAULT_LIVE_FILTER, ['dat'])).toEqual([ids([passed]), 3, 1]);
  const noOnline = { ...DEFAULT_LIVE_FILTER, modes: { ...DEFAULT_LIVE_FILTER.modes, 'truc-tuyen': false } };
  // A mode that is switched off, unlike a chosen status, lowers the total as well.
  expect(summary(noOnline)).toEqual([ids([cancelled, passed]), 2, 1]);
});

test('an empty week names the next interview after it, or else the last one before it', () => {
  const week = weekPeriod('2026-09-25');
  // The Sunday just before the week. A no-show still counts as an interview that can be named.
  const before = at('2026-09-20T15:00', { status: 'no_show' });
  const after = at('2026-10-05T09:00');
  // Earlier than `after`, so it would be named if cancelled interviews were not passed over.
  const gone = at('2026-09-29T09:00', { status: 'cancelled' });
  const sub = (...all: Interview[]) => liveEmptyWeekText(all, week, now).sub;
  expect(sub(before, after, gone)).toBe('Buổi gần nhất: Thứ Hai 05/10, 09:00.');
  expect(sub(before, gone)).toBe('Buổi gần nhất là Chủ Nhật 20/09, 15:00. Chưa có buổi nào xếp sau đó.');
  expect(sub(gone)).toBe('Chưa có buổi nào xếp cho bạn.');
  // This week has not been fetched, so nothing is known about it.
  expect(liveEmptyWeekText([], weekPeriod('2026-11-05'), now).title).toBe('Tuần 2 – 08/11 chưa được tải đủ');
});

test('the line for the current time is drawn below an interview that starts now', () => {
  // The index is the line's place among the interviews: after the one at 12:00, before the one at
  // 12:01.
  expect(nowLineIndex([at('2026-09-25T12:00'), at('2026-09-25T12:01')], now)).toBe(1);
  // With nothing later, the index equals the length and the line comes last.
  expect(nowLineIndex([at('2026-09-25T09:00')], now)).toBe(1);
});

test('an applicant’s appointment is found if it starts today or is still running', () => {
  const find = (...all: Interview[]) => findOpenInterviewToday(all, 'a', now)?.id;
  // Started yesterday and ends one millisecond after `now`, so only the rule for running
  // interviews can find it.
  const overNight = at('2026-09-24T23:00', { endAt: new Date(now + 1).toISOString() });
  expect(find(overNight)).toBe(overNight.id);
  expect(find(at('2026-09-25T08:00', { status: 'cancelled' }), at('2026-09-26T08:00'))).toBeUndefined();
  // The arguments of `find` are evaluated first, so `lastId` is by then the id of the second
  // interview, the one of applicant `a`.
  expect(find(at('2026-09-25T08:00', { applicationId: 'b' }), at('2026-09-25T08:00'))).toBe(String(lastId));
});

// Spaces are trimmed and a bare www address gets https, while the letters keep their case. Other
// schemes and plain words give null.
test.each([
  [' WWW.velm.example/A ', 'https://WWW.velm.example/A'],
  ['HTTP://velm.example', 'HTTP://velm.example'],
  ['ftp://velm.example', null],
  ['Quầy thu ngân', null],
  [null, null],
])('the place "%s" leads to %s', (place, link) => expect(asLink(place)).toBe(link));

test('each active part of a filter has a tag, and removing the tag resets that part', () => {
  const nothing = { 'cua-hang': false, 'van-phong': false, 'truc-tuyen': false };
  const strict = { modes: nothing, onlyOpen: true, onlyRecording: true, onlyWalkIn: true, showCancelled: false };
  // Five parts differ from the default, so five tags are expected, in this order.
  const tags = liveFilterTags(strict);
  expect(tags.map(({ value }) => value)).toEqual([
    'buổi đã huỷ',
    'không có',
    'lần ứng tuyển đang mở',
    'buổi có ghi âm',
    'gặp không hẹn trước',
  ]);
  // Removes the tags one after another, each from the result of the one before, until the default
  // is reached.
  expect(tags.reduce((filter, { key }) => removeLiveTag(filter, key), strict)).toEqual(DEFAULT_LIVE_FILTER);
  // `toBe` asks for the same object: a key that is no part of the filter must not produce a copy.
  expect(removeLiveTag(strict, 'status')).toBe(strict);
});

test('statuses are chosen one by one, and their tag names them in their usual order', () => {
  // Adds `sap-toi`, then takes `dat` away by toggling it a second time.
  expect(toggleStatus(toggleStatus(['dat'], 'sap-toi'), 'dat')).toEqual(['sap-toi']);
  // Chosen with `dat` first, but the text puts `sap-toi` first.
  expect(statusTags(['dat', 'sap-toi'])[0]!.value).toBe('Sắp tới, Đạt');
});
