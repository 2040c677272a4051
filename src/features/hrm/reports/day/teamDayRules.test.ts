/*
 * Checks the rules that turn a shift, its recorded times and a clock into a status with two lines
 * of text. Tables of single cases pin down the minute at which each status changes, first for
 * today and then for a past day. The tests after them cover missing fields, sorting, the table
 * cell, the filter and the headline. At the end, seeded random days go through both the rows and
 * the coverage model, and the totals of each have to add up to the number of planned shifts.
 */
import { coverageEntries } from '../../coverage/coverageEntries';
import { buildCoverage, employeesAt, BIN_MIDDLE } from '../../coverage/coverageModel';
import { hhmmToMin, minToHm, shiftParts, type Phase } from '../../coverage/dayMinutes';
import { DAY, instant, scheduled, testShift } from '../../coverage/testShifts';
import type { Shift } from '../../shifts/shiftsApi';
import {
  countByKind,
  durationText,
  parseTeamDayFilter,
  teamDayHeadline,
  teamDayRowOf,
  teamDayRows,
  teamDaySections,
  teamDayTableStatus,
} from './teamDayRules';

type Times = Parameters<typeof testShift>[1];

/**
 * Builds the row of one shift as seen at `now`. The time has to parse and the shift needs readable
 * hours, because `teamDayRowOf` gives null without them and the assertion hides that from the type
 * checker.
 */
const rowAt = (now: string, shift: Shift, phase: Phase = 'today') =>
  teamDayRowOf(scheduled(shift).row, shift, DAY, phase, hhmmToMin(now)!)!;
/**
 * Joins status and texts into one string for the tables. A missing second line becomes an empty
 * string, which is why some expected values end in a bar. Tones are not compared.
 */
const said = ({ kind, line1, line2 }: ReturnType<typeof rowAt>) => [kind, line1.text, line2?.text ?? null].join('|');

const ONE = '08:00-17:00';
/**
 * In minutes of the day the parts are 600 to 840 and 1020 to 1320, so the break lasts from 14:00
 * to 17:00.
 */
const SPLIT = '10:00-14:00 17:00-22:00';

// Neighbouring cases a minute apart fix the strict comparisons. At 08:15 the person is 15 minutes
// over and not yet overdue, at 08:16 they are. A missing check-out shows from 17:31, not at 17:30,
// which is exactly 30 minutes after the end. In the last case only the check-in to part 2 exists,
// and it is measured from the start of part 1: 1018 − 600 = 418 minutes late.
test.each<[now: string, window: string, times: Times, expected: string]>([
  ['08:15', ONE, {}, 'toi|Vào lúc 08:00|'],
  ['08:16', ONE, {}, 'chua|Chưa vào|quá 16′'],
  ['16:59', ONE, {}, 'chua|Chưa vào|quá 8g59′'],
  ['17:00', ONE, {}, 'vang|Không vào ca|'],
  // A check-in counts from the next minute on.
  ['08:20', ONE, { in: '08:20' }, 'chua|Chưa vào|quá 20′'],
  ['08:21', ONE, { in: '08:20' }, 'muon|Vào 08:20|trễ 20′'],
  ['09:00', ONE, { in: '08:15' }, 'dang|Vào 08:15|'],
  ['17:30', ONE, { in: '07:55' }, 'dang|Vào 07:55|'],
  ['17:31', ONE, { in: '07:55' }, 'thieu|Vào 07:55|chưa chấm ra'],
  ['17:31', ONE, { in: '08:30' }, 'muon|Vào 08:30|trễ 30′ · chưa chấm ra'],
  ['17:10', ONE, { in: '07:55', out: '17:02' }, 'xong|Vào 07:55|Ra 17:02'],
  ['17:10', ONE, { in: '08:30', out: '17:02' }, 'muon|Vào 08:30 · Ra 17:02|trễ 30′'],

  ['10:15', SPLIT, {}, 'toi|Vào lúc 10:00|'],
  ['13:59', SPLIT, {}, 'chua|Chưa vào|quá 3g59′'],
  ['14:00', SPLIT, {}, 'chua|Không vào phần 1|phần 2 lúc 17:00'],
  ['17:15', SPLIT, {}, 'chua|Không vào phần 1|phần 2 lúc 17:00'],
  ['17:16', SPLIT, {}, 'chua|Chưa vào|quá 16′ phần 2'],
  ['22:00', SPLIT, {}, 'vang|Không vào ca|'],
  ['12:00', SPLIT, { in: '09:55' }, 'dang|Vào 09:55|'],
  ['15:00', SPLIT, { in: '09:55', out1: '14:01' }, 'giua|Vào 09:55 · Ra 14:01|vào lại lúc 17:00'],
  // Before the check-in to part 2, the latest check-out is that of part 1.
  ['15:00', SPLIT, { in: '09:55', out: '14:01' }, 'giua|Vào 09:55 · Ra 14:01|vào lại lúc 17:00'],
  ['15:00', SPLIT, { in: '10:40', out1: '14:01' }, 'muon|Vào 10:40 · Ra 14:01|trễ 40′ · vào lại 17:00'],
  ['17:16', SPLIT, { in: '10:40', out1: '14:01' }, 'chua|Chưa vào phần 2|quá 16′'],
  ['22:00', SPLIT, { in: '10:40', out1: '14:01' }, 'thieu|Vào 10:40 · Ra 14:01|không vào phần 2'],
  ['18:00', SPLIT, { in: '09:55', out1: '14:01', in2: '16:58' }, 'dang|Vào 09:55|phần 2 từ 16:58'],
  ['22:31', SPLIT, { in: '09:55', out1: '14:01', in2: '16:58' }, 'thieu|Vào 09:55|chưa chấm ra'],
  ['22:31', SPLIT, { in: '10:16', out1: '14:01', in2: '16:58' }, 'muon|Vào 10:16|trễ 16′ · chưa chấm ra'],
  ['22:10', SPLIT, { in: '09:55', out1: '14:01', in2: '16:58', out: '22:04' }, 'xong|Vào 09:55|Ra 22:04'],
  ['18:00', SPLIT, { in2: '16:58' }, 'muon|Vào 16:58|trễ 418′'],
])('what is shown today at %s of a shift %s with the times %j', (now, window, times, expected) =>
  expect(said(rowAt(now, testShift(window, times)))).toBe(expected),
);

// The clock is passed as 00:00, before any of these shifts starts, so a rule that looked at the
// time before the phase would give a wrong status here.
test.each<[string, Times, Partial<Shift>, string]>([
  [ONE, {}, {}, 'vang|Không vào ca|'],
  [ONE, { in: '07:58' }, {}, 'thieu|Vào 07:58|chưa chấm ra'],
  // A check-in after the planned end, without a check-out, is no time at work.
  [ONE, { in: '17:05' }, {}, 'vang|Không vào ca|'],
  [ONE, { in: '07:58' }, { state: 'leave' }, 'nghi|Nghỉ phép|'],
  [ONE, {}, { state: 'business_trip_full_day' }, 'nghi|Công tác|'],
  [SPLIT, { in: '09:55', out1: '14:01' }, {}, 'thieu|Vào 09:55 · Ra 14:01|không vào phần 2'],
  // The service's flag decides, even against the times: somebody may have corrected it.
  [ONE, { in: '08:30', out: '17:00' }, { flags: { late_check_in: false } }, 'xong|Vào 08:30|Ra 17:00'],
  [ONE, { in: '07:59', out: '17:00' }, { flags: { late_check_in: true } }, 'muon|Vào 07:59 · Ra 17:00|trễ 1′'],
])('what is shown on a past day of a shift %s with the times %j and %j', (window, times, more, expected) =>
  expect(said(rowAt('00:00', testShift(window, times, more), 'past'))).toBe(expected),
);

test('missing fields of a shift don’t matter as long as its hours are known, and a late threshold of 0 counts', () => {
  // With a threshold of 0, minute 481 is already more than 480 + 0. A fallback that treated 0 as
  // missing would fail here.
  expect(said(rowAt('08:01', testShift(ONE, {}, {}, 0)))).toBe('chua|Chưa vào|quá 1′');
  expect(rowAt('08:00', testShift(ONE, {}, { shiftTemplateCode: null }))).toMatchObject({
    code: '—',
    timeText: '08:00–17:00',
    inMin: null,
    workedMin: null,
  });
  // An empty code stays empty, since only null and undefined are replaced by the dash.
  expect(rowAt('08:00', testShift(ONE, {}, { shiftTemplateCode: '' })).code).toBe('');
  // A shift without readable hours is dropped from the list and doesn't stop the others.
  expect(teamDayRows([scheduled(testShift(''))], DAY, 'today', 0)).toEqual([]);
  // The state `absent` decides even an hour before the start, when the times alone would give "not
  // due yet".
  expect(said(rowAt('07:00', testShift(ONE, {}, { state: 'absent' })))).toBe('vang|Không vào ca|');
});

test('rows are sorted by start, then by name in Vietnamese order', () => {
  const names = ['Ông', 'Đạt', 'Dũng', 'Ân', 'An'];
  // "Zét" would come last by name, so its first place proves that the start time is compared
  // first.
  const items = [
    scheduled(testShift('06:00-10:00'), { employeeName: 'Zét' }),
    ...names.map((employeeName) => scheduled(testShift(ONE), { employeeName })),
  ];
  const rows = teamDayRows(items, DAY, 'today', 0);
  // A plain comparison of character codes would put "Đạt" and "Ông" elsewhere; the order expected
  // here has Ân right after An and Đ after D.
  expect(rows.map(({ employeeName }) => employeeName)).toEqual(['Zét', 'An', 'Ân', 'Dũng', 'Đạt', 'Ông']);
});

test('the table’s status doesn’t repeat the times of the columns beside it', () => {
  const cell = (now: string, times: Times) => {
    const { main, sub } = teamDayTableStatus(rowAt(now, testShift(ONE, times)));
    return [main.text, sub?.text];
  };
  // For somebody at work the cell gives the planned end, because the check-in already has a column
  // of its own.
  expect(cell('09:00', { in: '08:00' })).toEqual(['Đến 17:00', undefined]);
  expect(cell('18:00', { in: '08:00', out: '17:05' })).toEqual(['Đủ 9g05′', undefined]);
  expect(cell('09:00', { in: '08:20' })).toEqual(['Trễ 20′', undefined]);
  expect(cell('09:00', {})).toEqual(['Chưa vào', 'quá 1g']);
  // 59.6 is rounded to 60 before it is split into hours and minutes, so it reads "1g" and not
  // "60′". Negative durations become 0.
  expect([75, 605, 60, 5, -3, 59.6].map(durationText)).toEqual(['1g15′', '10g05′', '1g', '5′', '0′', '1g']);
  // "constructor" is a property that plain objects inherit, so a careless lookup would find
  // something for it.
  expect(['chua', 'CHUA', 'constructor', '', undefined].map(parseTeamDayFilter)).toEqual([
    'chua',
    'all',
    'all',
    'all',
    'all',
  ]);
});

test('the headline of a past day includes counts of 0, today’s leaves them out', () => {
  const items = [scheduled(testShift(ONE, { in: '08:00', out: '17:00' }))];
  const headline = (phase: Phase) => teamDayHeadline(teamDayRows(items, DAY, phase, 600), phase);
  // The three figures of 0 stay for a past day, and "1/1" sets those present against those
  // planned.
  expect(headline('past')).toBe('Có mặt 1/1 · Vắng 0 · Đi muộn 0 · Thiếu chấm ra 0');
  expect(headline('today')).toBe('Có mặt 1');
});

describe('on random days', () => {
  // A fixed seed: each run gets the same days.
  let seed = 7;
  // Each call replaces `seed`, so adding or moving a call changes all the days drawn after it. The
  // product stays far below 2^53 and is therefore exact.
  const random = (count: number) => (seed = (seed * 48271) % 2147483647) % count;
  const pick = <T>(list: readonly T[]) => list[random(list.length)]!;
  const windows = [ONE, SPLIT, '22:00-06:00', '06:30-14:30', '18:00-23:00 01:00-03:00', '', 'sáng-chiều'];
  const states = ['scheduled', 'in_progress', 'on_break', 'completed', 'absent', 'missing_checkout', 'missing_part2'];
  const others = ['leave', 'partial_leave', 'business_trip_full_day', 'needs_review', 'bypass_pending', 'cancelled'];
  // Up to 1799 minutes, so a time can fall on the next day; from 1440 on it gets the prefix that
  // `instant` reads as one day later.
  const time = () => {
    const minute = random(1800);
    return (minute >= 1440 ? '+1 ' : '') + minToHm(minute);
  };
  // Each time is present or not independently of the others, so a check-out may precede its
  // check-in or stand alone. The totals have to hold for such data too.
  const randomShift = () => {
    const times: NonNullable<Times> = {};
    for (const each of ['in', 'out', 'out1', 'in2'] as const) if (random(2)) times[each] = time();
    const flags = pick([undefined, null, { late_check_in: true }, { late_check_in: false }]);
    const late = pick([undefined, 0, 15]);
    return testShift(pick(windows), times, { state: pick([...states, ...others]) as never, flags }, late);
  };

  // The clock runs from −100 to 1799, so it also lies before and after the day itself. Each item
  // has its own employee id, which lets the tests count people and shifts alike.
  const days = Array.from({ length: 200 }, (_, day) => ({
    phase: pick(['past', 'today'] as const),
    now: random(1900) - 100,
    items: Array.from({ length: 12 }, (_each, index) => scheduled(randomShift(), { employeeId: `${day}-${index}` })),
  }));
  const isReadable = ({ shift }: (typeof days)[number]['items'][number]) =>
    shift.state !== 'cancelled' && shiftParts(shift).length > 0;
  // Sorted, because rows come back by start time and not in the order of the items.
  const ids = (rows: { employeeId: string }[]) => rows.map(({ employeeId }) => employeeId).sort();

  test('each shift with readable hours has one row unless it is cancelled, and the headline counts them all', () => {
    for (const { phase, now, items } of days) {
      // `teamDayRows` doesn't look for cancelled shifts itself, so they are taken out before the
      // call.
      const live = items.filter(({ shift }) => shift.state !== 'cancelled');
      const rows = teamDayRows(live, DAY, phase, now);
      expect(ids(rows)).toEqual(ids(items.filter(isReadable).map(({ row }) => row)));
      const kinds = teamDaySections(phase).map(({ kind }) => kind);
      for (const { kind } of rows) expect(kinds).toContain(kind);

      // Figures left out of today's headline are 0 and don't change the sum, so the rest must add
      // up to the number of rows.
      const figures = teamDayHeadline(rows, phase).match(/\d+/g)!.map(Number);
      const away = countByKind(rows).get('nghi') ?? 0;
      // A past day's figures: present, planned without those on leave, absent, and two that are part of "present".
      const counted = phase === 'today' ? figures : [figures[0]!, figures[2]!, away];
      expect(counted.reduce((sum, figure) => sum + figure, 0)).toBe(rows.length);
    }
  });

  test('each half hour counts everybody planned for it once', () => {
    for (const { phase, now, items } of days) {
      // Cancelled shifts go in here, unlike in the test above: `coverageEntries` is expected to
      // leave them out.
      const entries = coverageEntries(items, DAY, phase, now);
      expect(entries).toHaveLength(items.filter(isReadable).length);
      for (const bin of buildCoverage(entries, [], phase, now)?.bins ?? []) {
        expect(bin.present + bin.missing + bin.planned).toBe(bin.scheduled);
        expect(bin.scheduled).toBe(employeesAt(entries, bin.startMin + BIN_MIDDLE).size);
      }
    }
  });
});

test('times after midnight go on counting from the day before', () => {
  const shift = testShift('22:00-06:00', { in: '21:55', out: '+1 06:02' });
  expect(instant('+1 06:02')).toBe('2024-05-02T06:02:00+07:00');
  // The check-out at 06:02 is 1440 + 362 = 1802, and from 21:55, which is 1315, that makes 487
  // minutes worked.
  expect(rowAt('00:00', shift, 'past')).toMatchObject({ kind: 'xong', outMin: 1802, endMin: 1800, workedMin: 487 });
});
