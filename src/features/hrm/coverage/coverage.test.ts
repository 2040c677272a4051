/*
 * Tests the way from shift data to what the coverage screen shows: times to minutes, shifts to
 * entries with a status, entries to half hours and lanes, and those to texts and chart paths. The
 * expected values are written out as minutes, Vietnamese texts and SVG paths, so a change in
 * wording, rounding or drawing order shows up here. Several tests share the four shifts in
 * "people", judged once as a past day and once as today. The current time is passed in, so no test
 * depends on the clock.
 */
import { coverageDraftsOf, coverageEntries, roleChips, statusPillOf } from './coverageEntries';
import { buildCoverage, coverageLanes, employeesAt } from './coverageModel';
import { binReadout, coverageInsights, coverageListFilter, laneReadout, nowCounts, stepLabels } from './coverageTexts';
import {
  dayPhaseOf,
  hhmmToMin,
  isoToDayMin,
  minToHm,
  partsFromMarkers,
  partsFromTimeLabel,
  shiftParts,
  type Phase,
} from './dayMinutes';
import { binAt, coverageScale, coverageShapes, hourLabels } from './coverageShapes';
import { laneCount, laneKind, laneSubText, leaveTexts, peopleTexts } from './laneTexts';
import { DAY, scheduled, testShift } from './testShifts';

/**
 * The assertion holds because the tests pass readable times only; hhmmToMin gives null for others.
 */
const min = (time: string) => hhmmToMin(time)!;

// The clock time in an ISO marker is taken as written: 08:30 with a Z is 510, with no shift of the
// time zone. An hour without minutes isn't a time.
test.each([
  ['8:00', 480],
  ['08:00:00', 480],
  ['2024-05-01T08:30:00Z', 510],
  ['8h', null],
  ['', null],
])('the marker "%s"', (marker, minute) => expect(hhmmToMin(marker)).toBe(minute));

test('minutes of a roster day continue after the next midnight and are negative before the first', () => {
  // 1500 is one hour past 1440 and wraps to 01:00, -30 wraps back to 23:30, and 479.5 is rounded
  // to 480.
  expect([1500, -30, 479.5].map(minToHm)).toEqual(['01:00', '23:30', '08:00']);
  // Unlike a marker, a real instant is converted to UTC+7: 18:30 UTC is 01:30 on the next day, so
  // 1440 + 90.
  expect(isoToDayMin('2024-05-01T18:30:00Z', DAY)).toBe(1530);
  expect(isoToDayMin('hôm qua', DAY)).toBeNull();
  // The instant is 08:00:30 in UTC+7, and the half minute stays in nowMin as 480.5.
  const at = (day: string) => dayPhaseOf(day, DAY, Date.parse('2024-05-01T08:00:30+07:00'));
  expect(at(DAY)).toEqual({ phase: 'today', nowMin: 480.5 });
  // Seen from the day before, the same instant is a whole day further on: 1440 + 480.5.
  expect(at('2024-04-30')).toEqual({ phase: 'past', nowMin: 1920.5 });
  expect(at('2024-05-02').phase).toBe('future');
});

test('the planned parts of a shift are read from its time markers or its label', () => {
  // An end before its start belongs to the next day: 06:00 becomes 1440 + 360.
  expect(shiftParts(testShift('22:00-06:00'))).toEqual([[1320, 1800]]);
  // A second part that begins earlier on the clock than the first also moves to the next day, here
  // 01:00 to 1500.
  expect(shiftParts(testShift('18:00-23:00 01:00-03:00'))).toEqual([
    [1080, 1380],
    [1500, 1620],
  ]);
  // Without an "end" marker, "latest" closes the part.
  expect(partsFromMarkers({ start: '08:00', latest: '12:00' }, null)).toEqual([[480, 720]]);
  // An unreadable start drops the whole part, and nothing is guessed from the end.
  expect(partsFromMarkers({ start: 'sáng', end: '12:00' }, [])).toEqual([]);
  // Pieces of the label without a time range are skipped, and the ranges around them are kept.
  expect(partsFromTimeLabel('8:00 – 12:00 · Giờ đang cập nhật · 22:00-06:00')).toEqual([
    [480, 720],
    [1320, 1800],
  ]);
});

const SPLIT = '10:00-14:00 17:00-22:00';

// The late threshold of these shifts is 15 minutes and the comparison is strict: 08:15 is 495 and
// still on plan, 08:16 is late or missing. For part 2 the limit is 1020 + 15 = 1035, and 17:16 is
// 1036. The past and future rows pass 00:00 because entryStatusOf compares with the current time
// only for today.
test.each<[string, Phase, string, string, Parameters<typeof testShift>[1], string, string | null]>([
  ['planned until the late threshold', 'today', '08:15', '08:00-17:00', {}, 'plan', null],
  ['missing after the late threshold', 'today', '08:16', '08:00-17:00', {}, 'missing', 'Chưa vào ca'],
  [
    'still missing in the minute of the check-in',
    'today',
    '08:30',
    '08:00-17:00',
    { in: '08:30' },
    'missing',
    'Chưa vào ca',
  ],
  ['at work from the minute after the check-in', 'today', '08:31', '08:00-17:00', { in: '08:30' }, 'in', null],
  [
    'missing after the late threshold of part 2',
    'today',
    '17:16',
    SPLIT,
    { in: '09:58', out1: '14:00' },
    'missing',
    'Chưa vào phần 2',
  ],
  ['at work in part 2', 'today', '17:16', SPLIT, { in: '09:58', out1: '14:00', in2: '16:55' }, 'in', null],
  ['on time, on a past day', 'past', '00:00', '08:00-17:00', { in: '08:15' }, 'ok', null],
  ['late, on a past day', 'past', '00:00', '08:00-17:00', { in: '08:16' }, 'late', 'Trễ 16 phút'],
  ['absent, on a past day without a check-in', 'past', '00:00', '08:00-17:00', {}, 'absent', 'Vắng'],
  [
    'absent, on a past day without a check-in to part 2',
    'past',
    '00:00',
    SPLIT,
    { in: '10:00', out1: '14:00' },
    'absent',
    'Không vào phần 2',
  ],
  ['planned, on a future day', 'future', '00:00', '08:00-17:00', {}, 'plan', null],
])('the status of an employee: %s', (_, phase, now, window, times, kind, label) => {
  const [entry] = coverageEntries([scheduled(testShift(window, times))], DAY, phase, min(now));
  expect(entry!.status).toEqual({ kind, label });
});

test('leave, a business trip or an absence in the shift’s state decides the status', () => {
  // The current time is 0, long before the start, so a status other than "plan" can come only from
  // the state. The optional access is needed for the cancelled shift, which yields no entry at
  // all.
  const of = (state: string, times = {}) =>
    coverageEntries([scheduled(testShift('08:00-17:00', times, { state: state as never }))], DAY, 'today', 0)[0]
      ?.status;
  expect(of('leave')).toEqual({ kind: 'leave', label: 'Nghỉ phép' });
  expect(of('business_trip_full_day')).toEqual({ kind: 'leave', label: 'Công tác' });
  expect(of('absent')).toEqual({ kind: 'absent', label: 'Vắng' });
  expect(of('cancelled')).toBeUndefined();
  expect(statusPillOf({ kind: 'leave', label: 'Công tác' })).toEqual({ label: 'Công tác', tone: 'neutral' });
  // A status without a label gets no pill.
  expect(statusPillOf({ kind: 'in', label: null })).toBeNull();
});

/**
 * One person 20 minutes late, one on time, one who never came and has a blank job title, and one
 * on leave. The employeeId says which is which, and the expected lists below rely on this order.
 */
const people = [
  scheduled(testShift('08:00-12:00', { in: '08:20', out: '12:00' }), { employeeId: 'late' }),
  scheduled(testShift('08:00-12:00', { in: '07:55', out: '12:00' }), { employeeId: 'good', employeeName: 'Lê Bình' }),
  scheduled(testShift('10:00-14:00'), { employeeId: 'never', position: ' ' }),
  scheduled(testShift('08:00-12:00', {}, { state: 'leave' }), { employeeId: 'leave' }),
];

describe('a past day', () => {
  const entries = coverageEntries(people, DAY, 'past', 0);
  const coverage = buildCoverage(entries, [], 'past', 0)!;
  // Looks a half hour up by its start and returns present, missing and planned, in that order.
  const counts = (hour: string) => {
    const { present, missing, planned } = coverage.bins.find(({ startMin }) => startMin === min(hour))!;
    return [present, missing, planned];
  };

  test('each half hour counts who was there at its middle', () => {
    // The shifts run from 480 to 840, which makes 12 half hours. The maximum of 3 is reached from
    // 10:00, when both morning shifts overlap the midday one; leave doesn't count.
    expect([coverage.startMin, coverage.endMin, coverage.bins.length, coverage.maxValue]).toEqual([480, 840, 12, 3]);
    // The first half hour is judged at 08:15, before the check-in at 08:20, so the late person is
    // missing there and present from 08:30 on.
    expect(['08:00', '08:30', '10:00', '13:30'].map(counts)).toEqual([
      [1, 1, 0],
      [2, 0, 0],
      [2, 1, 0],
      [0, 1, 0],
    ]);
    // This goes by the schedule and not by attendance, so the person who never came is included
    // and the one on leave isn't.
    expect([...employeesAt(entries, min('10:15'))]).toEqual(['late', 'good', 'never']);
  });

  test('the texts and labels of a past day', () => {
    expect(binReadout(coverage.bins[0]!, 'past')).toBe('Lúc 08:00–08:30: 1 người có mặt · 1 vắng hoặc vào trễ');
    // The headline lists the hours with somebody missing. The two lines count scheduled people: 3
    // from 10:00 to 12:00, although only 2 came.
    expect(coverageInsights(coverage, entries, 'past', 0, null, 0)).toEqual({
      headline: 'Có mặt ít hơn lịch: 08:00–08:30, 10:00–14:00',
      lines: [
        { text: 'Đông nhất 3 người: 10:00–12:00', tone: 'neutral' },
        { text: 'Ít nhất 1 người: 12:00–14:00', tone: 'neutral' },
      ],
    });
    // One label for each stretch with the same number, at its middle: 480 to 600 gives 540.
    expect(stepLabels(coverage)).toEqual([
      { centerMin: 540, value: 2 },
      { centerMin: 660, value: 3 },
      { centerMin: 780, value: 1 },
    ]);
  });

  test('a role filter keeps the chart’s hours and names those without that role', () => {
    // Nobody with this role works after 12:00, yet all 12 half hours remain, since buildCoverage
    // takes the hours from everybody before it filters.
    const ofRole = buildCoverage(entries, [], 'past', 0, 'Bếp')!;
    expect(ofRole.bins).toHaveLength(12);
    expect(coverageInsights(ofRole, entries, 'past', 0, 'Bếp', 0).lines.at(-1)).toEqual({
      text: 'Không có bếp: 12:00–14:00',
      tone: 'warning',
    });
    // Nobody has this role. The maximum still stays at 1, because coverageScale divides by it.
    expect(buildCoverage(entries, [], 'past', 0, 'Lễ tân')).toMatchObject({ endMin: 840, maxValue: 1 });
    // The person on leave isn't counted, and the blank job title appears under the label for an
    // unknown role.
    expect(roleChips(entries).map(({ label, count }) => [label, count])).toEqual([
      ['Tất cả', 3],
      ['Bếp', 2],
      ['Chưa rõ chức danh', 1],
    ]);
  });

  test('a lane holds the people of one template; as a filter it comes before a half hour', () => {
    const lanes = coverageLanes(entries, []);
    const [morning, midday] = lanes;
    // A key joins the template's id and its minutes, so one template with changed times makes a
    // second lane.
    expect(lanes.map(({ key }) => key)).toEqual(['08:00-12:00|480-720', '10:00-14:00|600-840']);
    // The person on leave belongs to the lane but not to its working count.
    expect(morning).toMatchObject({ working: 2, leave: 1, late: 1, absent: 0 });
    expect(laneReadout(morning!)).toBe('S1 · Ca sáng, 08:00–12:00');
    expect([morning, midday].map((lane) => laneSubText(lane!).text)).toEqual(['1 vào trễ', '1 vắng']);
    // People on leave are left out here and come from leaveTexts instead.
    expect(peopleTexts(morning!, 'past').map(({ text }) => text)).toEqual(['An · trễ 20 phút', 'Bình']);
    expect(leaveTexts(morning!)).toEqual([{ text: 'An · nghỉ phép', tone: 'plain' }]);
    // The first argument is the index of a half hour, the second the key of a lane. The result is
    // flattened to the text followed by the ids.
    const filter = (bin: number | null, lane: string | null) => {
      const found = coverageListFilter(coverage, entries, lanes, null, bin, lane, 4);
      return found && [found.text, ...found.ids];
    };
    expect(filter(0, morning!.key)).toEqual(['Ca S1: 3 người', 'late', 'good', 'leave']);
    // No lane has this key, so the half hour applies: index 4 is 480 + 4 × 30 = 600, which is
    // 10:00.
    expect(filter(4, 'gone')).toEqual(['Đang làm lúc 10:00–10:30: 3/4 người', 'late', 'good', 'never']);
    // Neither a missing choice nor an index beyond the last half hour filters the list.
    expect([filter(null, null), filter(99, null)]).toEqual([null, null]);
  });
});

test('today past half hours count the people present, later ones the plan and the drafts', () => {
  const now = min('10:15');
  const entries = coverageEntries(people, DAY, 'today', now);
  const draft = {
    employeeId: 'new',
    employeeName: 'Vũ Hà',
    jobTitleName: null,
    locationId: 'here',
    template: { id: 't', code: 'C', name: 'Ca chiều', timeLabel: '10:00 – 13:00' },
  };
  // With no known templates the times come from the draft's own label: 600 to 780.
  const drafts = coverageDraftsOf([draft], () => []);
  const coverage = buildCoverage(entries, drafts, 'today', now)!;
  // The half hour from 10:00 is judged at its middle, 10:15. That is now, so it isn't past yet.
  expect(coverage.bins.slice(3, 5)).toMatchObject([
    { past: true, present: 2, draft: 0 },
    { past: false, planned: 3, draft: 1 },
  ]);
  expect(binReadout(coverage.bins[4]!, 'today')).toBe('Lúc 10:00–10:30: 3 người đã xếp · +1 đang chọn');
  // The midday shift began at 10:00 and its threshold ends at 10:15, so nobody is missing yet; one
  // minute later, below, one person is.
  expect(nowCounts(entries, now)).toEqual({ present: 2, missing: 0 });
  // The entries are built again for the later minute, because a status is fixed when its entry is
  // built. The empty role means everybody.
  expect(coverageInsights(coverage, coverageEntries(people, DAY, 'today', now + 1), 'today', now + 1, '', 1)).toEqual({
    headline: 'Bây giờ 10:16: 2 người có mặt · 1 người chưa vào ca',
    lines: expect.arrayContaining([{ text: 'Nét đứt: 1 người đang chọn ca, chưa xếp', tone: 'warning' }]),
  });
  // The midday lane and the draft both start at 600, so their codes decide the order and the
  // draft's C comes second.
  const [, picked] = coverageLanes(entries, drafts);
  expect([laneKind(picked!), laneCount(picked!), laneSubText(picked!).text]).toEqual(['draft', '+1', '+1 đang chọn']);
  const known = {
    id: 't',
    code: 'C',
    name: 'Ca chiều',
    type: 'regular',
    timeMarkers: { start: '15:00', end: '16:00' },
  };
  // A known template wins over the label: 15:00 to 16:00 and not 10:00 to 13:00.
  expect(coverageDraftsOf([draft], () => [known])[0]!.parts).toEqual([[900, 960]]);
});

test('of four gaps in a day the text lists three, then “…”', () => {
  const windows = ['08:00-09:00', '10:00-11:00', '12:00-13:00', '14:00-15:00', '16:00-17:00'];
  const entries = coverageEntries(
    windows.map((window) => scheduled(testShift(window))),
    DAY,
    'future',
    0,
  );
  const { lines } = coverageInsights(buildCoverage(entries, [], 'future', 0)!, entries, 'future', 0, null, 0);
  // The fourth gap, 15:00–16:00, is what the dots stand for.
  expect(lines).toEqual([{ text: 'Không có ai: 09:00–10:00, 11:00–12:00, 13:00–14:00…', tone: 'warning' }]);
  expect(buildCoverage([], [], 'future', 0)).toBeNull();
});

describe('the chart', () => {
  // On a phone every third hour is shown, and the last one is added if it is at least 2 hours
  // further on and 34 wide. From 7 to 21 the gap after 19h is 2 × 240 / 14 = 34.3, which is
  // enough; from 6 to 23 it is 28.2, which isn't.
  test.each([
    [[7, 22], '7h 10h 13h 16h 19h 22h'],
    [[7, 21], '7h 10h 13h 16h 19h 21h'],
    [[7, 20], '7h 10h 13h 16h 19h'],
    [[22, 30], '22h 1h 4h 6h'],
    // The last hour would overlap its neighbour.
    [[6, 26], '6h 9h 12h 15h 18h 21h 0h'],
    [[6, 23], '6h 9h 12h 15h 18h 21h'],
  ])('the hours of %j on a phone', ([from, to], texts) => {
    const labels = hourLabels({ startMin: from! * 60, endMin: to! * 60 }, 240, false);
    expect(labels.map(({ text }) => text).join(' ')).toBe(texts);
  });

  // Two half hours share a width of 200, so the second begins at exactly 100. Positions outside
  // are clamped to the first or the last.
  test('a touch beside the plot means its nearest half hour', () =>
    expect([-5, 0, 99, 100, 250].map((x) => binAt(x, 200, 2))).toEqual([0, 0, 0, 1, 1]));

  test('people who are present are drawn below the missing ones, with a border between', () => {
    const coverage = buildCoverage(coverageEntries(people, DAY, 'past', 0), [], 'past', 0)!;
    // Each person is 18 high.
    const shapes = coverageShapes(coverage, coverageScale(coverage, 120, false));
    // A half hour is 120 / 12 = 10 wide, plus 0.6 of overlap. One of two people is present at
    // 08:00, so the area reaches from the bottom at 90 up to 72, and the missing person fills 72
    // to 54.
    expect(shapes.area.split('Z')[0]).toBe('M0 72h10.6V90h-10.6');
    expect(shapes.miss.split('Z')[0]).toBe('M0 54h10.6V72h-10.6');
    expect(shapes.border.startsWith('M0 72h10')).toBe(true);
    // Each half hour has somebody scheduled, so no marks for zero are drawn.
    expect([shapes.zero, shapes.draft]).toEqual(['', '']);
  });

  test('each run of half hours with drafts has an outline of its own', () => {
    const drafts = ['08:00-09:00', '11:00-12:00'].map((timeLabel, index) => ({
      employeeId: String(index),
      employeeName: 'A',
      jobTitleName: null,
      locationId: '',
      template: { id: '', code: '', name: '', timeLabel },
    }));
    // The drafts alone set the hours here, 08:00 to 12:00, which gives 8 half hours of width 10.
    const coverage = buildCoverage(
      [],
      coverageDraftsOf(drafts, () => []),
      'future',
      0,
    )!;
    const { draft, zero } = coverageShapes(coverage, coverageScale(coverage, 80, false));
    // Each outline runs along the top to the right and back along the bottom. The second run ends
    // with the last half hour, so this also covers closing a run without an empty one after it.
    expect(draft).toBe(
      'M0 36L10 36L10 36L20 36L20 90L10 90L10 90L0 90ZM60 36L70 36L70 36L80 36L80 90L70 90L70 90L60 90Z',
    );
    // The four half hours between the runs have a mark each, and the split leaves an empty piece
    // after the last Z.
    expect(zero.split('Z')).toHaveLength(5);
  });
});
