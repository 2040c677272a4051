/*
 * Checks the demo's time texts, urgency levels and parsing of typed numbers with tables of cases,
 * mostly on either side of a limit. Moments are built as minutes from a fixed start or from a
 * seeded task's deadline.
 */
import {
  buildSeed,
  describeReviewLeft,
  describeWaited,
  findTask,
  opsAgo,
  opsMeasure,
  opsMinutes,
  opsSpan,
  opsUrgency,
  opsWhen,
} from '.';

const START = '2026-01-05T06:00:00+07:00';
/**
 * The result is in UTC while `START` carries +07:00, so the cases also mix both spellings of time.
 */
const minutesFrom = (at: string, minutes: number) => new Date(Date.parse(at) + minutes * 60_000).toISOString();

test.each([
  [59.4, '59 phút'],
  [59.5, '1 giờ'],
  [1439, '23 giờ'],
  [1440, '1 ngày'],
  [-5, '0 phút'],
])('%s minutes are %s', (minutes, text) => expect(opsSpan(minutes)).toBe(text));

// 23:30Z on 5 January is 06:30 on the 6th in Vietnam, so the date appears. Without a reference the
// time is its own reference, and no date is needed.
test.each([
  ['2026-01-05T11:30:00+07:00', START, '11:30'],
  ['2026-01-05T23:30:00Z', START, '06:30 06/01'],
  ['2026-01-05T23:30:00Z', '', '06:30'],
  ['', START, ''],
])('%s beside %s reads "%s"', (at, reference, text) => expect(opsWhen(at, reference)).toBe(text));

test.each([
  [0.5, 'vừa xong'],
  [-3, 'vừa xong'],
  [90, '1 giờ trước'],
])('%s minutes ago: %s', (minutes, text) => expect(opsAgo(START, minutesFrom(START, minutes))).toBe(text));

describe('urgency', () => {
  const data = buildSeed(Date.parse(START));
  const task = findTask(data, 'CV-01')!;
  const waiting = findTask(data, 'CV-03')!;

  // Minutes count from the deadline: -60 is the first moment called soon, and 0 is not late yet.
  test.each([
    [task, -61, 'normal', ''],
    [task, -60, 'soon', 'còn 1 giờ'],
    [task, 0, 'soon', 'còn 0 phút'],
    [task, 1, 'overdue', '1 phút'],
    [waiting, -180, 'overdue', 'còn 3 giờ'],
    [{ ...task, status: 'xong' as const }, 60, 'normal', ''],
  ])('%# %s', (of, minutes, level, detail) => {
    expect(opsUrgency(of, minutesFrom(of.deadlineIso, minutes))).toMatchObject({ level, detail });
  });

  test('an important task without a holder is called overdue once it is late', () => {
    expect(opsUrgency(waiting, minutesFrom(waiting.deadlineIso, 1)).label).toBe('Quá hạn');
  });
});

test.each([
  [0, '0 phút'],
  [60, '1 giờ'],
  [135, '2 giờ 15 phút'],
  [1500, '25 giờ'],
])('a wait of %s minutes: %s', (minutes, text) => expect(describeWaited(minutes)).toBe(text));

test.each([
  ['', 0],
  ['45 phút', 45],
  ['1234567', 12345],
])('a field for minutes with "%s" holds %s', (typed, minutes) => expect(opsMinutes(typed)).toBe(minutes));

// `Number` alone would read "0x10" as 16, "1e3" as 1000 and a blank as 0.
test.each([
  ['4,5', 4.5],
  [' -18 ', -18],
  ['.5', 0.5],
  ['4,5,6', undefined],
  ['0x10', undefined],
  ['1e3', undefined],
  ['abc', undefined],
  [' ', undefined],
])('the measurement "%s" is %s', (typed, measure) => expect(opsMeasure(typed)).toBe(measure));

test.each([
  [-5, 'quá hạn duyệt 5 phút'],
  [59, 'còn 59 phút'],
  [60, 'còn 1 giờ 0 phút'],
])('with %s minutes to its deadline a review is "%s"', (minutes, text) =>
  expect(describeReviewLeft(minutes)).toBe(text),
);
