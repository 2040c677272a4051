/*
 * Checks the time rules for checking in and out with fixed clock times on one Vietnamese day and
 * the day after. Small builders make shifts from sets of time markers, and tables of cases run
 * each rule at and around its limits. The cases go from the bottom up: first the instant of a
 * single marker, then the part of a split shift that counts, then the check-in window and the
 * check-out signal, and at last the choice among several shifts. No case reads the real clock,
 * since the time is passed in as `now`.
 */
import {
  classifyCheckinWindow,
  classifyCheckoutSignal,
  isCheckoutAlive,
  markerInstantMs,
  pickActionableShift,
  resolveActivePart,
} from './checkinWindow';
import type { Shift, ShiftTimeMarkers } from './shiftsApi';

const DAY = '2026-03-10';
/** A time of the shift's day in Vietnam, or of the day after. */
const at = (time: string, day = DAY) => Date.parse(`${day}T${time}+07:00`);
/**
 * Night shifts end on this day, so their expected instants are written with `next`, as in
 * `next('06:00')` for a shift that began at 22:00.
 */
const next = (time: string) => at(time, '2026-03-11');
const iso = (time: number) => new Date(time).toISOString();

/**
 * The arguments follow the order earliest, start, latest, end, so the end comes after the latest
 * time although it is the earlier of the two in the sets below. With these thresholds a shift from
 * 08:00 to 17:00 is late after 08:15 and has overtime after 17:30.
 */
const markers = (earliest: string, start: string, latest: string, end: string): ShiftTimeMarkers => ({
  earliest,
  start,
  latest,
  end,
  lateThreshold: 15,
  otThreshold: 30,
});
/**
 * The start has seconds and the other times don't, so that both forms of a clock time go through
 * the window tests.
 */
const DAYTIME = markers('07:30', '08:00:00', '17:30', '17:00');
/**
 * The latest time and the end are smaller than the earliest time, 21:30, which is what moves them
 * to the next day.
 */
const NIGHT = markers('21:30', '22:00', '06:30', '06:00');
const NOON = markers('09:30', '10:00', '14:30', '14:00');
const EVENING = markers('16:30', '17:00', '21:30', '21:00');

/**
 * `toEqual` compares contents, so separate ids keep two shifts with the same markers apart in the
 * tests of the offered shift.
 */
let lastId = 0;
/**
 * `more` is spread last and can replace any field, including the whole snapshot.
 */
const shift = (timeMarkers: ShiftTimeMarkers, more: Partial<Shift> = {}, type = 'regular'): Shift => ({
  id: String(++lastId),
  date: DAY,
  state: 'scheduled',
  locationId: 'place',
  shiftTemplateId: 'template',
  snapshot: { name: 'Ca', type, timeMarkers },
  ...more,
});
/**
 * The snapshot is set after `shift` has applied `more`, so the split plan stays whatever a case
 * passes. The default parts apply only if the argument is undefined: null gets through and stands
 * for a shift whose parts weren't sent.
 */
const split = (more: Partial<Shift> = {}, splitParts: ShiftTimeMarkers[] | null = [NOON, EVENING]): Shift => ({
  ...shift(markers('09:30', '10:00', '21:30', '21:00'), more),
  snapshot: { name: 'Ca gãy', type: 'split', timeMarkers: markers('09:30', '10:00', '21:30', '21:00'), splitParts },
});

// A clock time needs two digits for the hour and a colon. A marker with a "T" is a full timestamp,
// which keeps its own date and offset: 01:00 in UTC is 08:00 in Vietnam.
test.each<[string | null, number | null]>([
  ['07:30', at('07:30')],
  ['07:30:20', at('07:30:20')],
  ['7:30', null],
  ['07.30', null],
  ['07:60', null],
  ['25:00', null],
  ['', null],
  [null, null],
  ['2026-03-10T01:00:00Z', at('08:00')],
  // A time without an offset is Vietnam's, whatever the phone's time zone.
  ['2026-03-10T08:00:00', at('08:00')],
  ['2026-03-40T08:00:00Z', null],
])('the instant of the time marker %j', (marker, instant) => expect(markerInstantMs(DAY, marker)).toBe(instant));

// Only a time strictly before the anchor moves by a day: 06:00 moves with an anchor of 06:01 but
// stays with one of 06:00. Full timestamps follow the same rule.
test.each([
  ['06:00', at('06:01'), next('06:00')],
  ['06:00', at('06:00'), at('06:00')],
  ['2026-03-10T08:00:00+07:00', at('09:00'), next('08:00')],
])('the marker %s is on the next day if it lies before its anchor', (marker, anchor, instant) =>
  expect(markerInstantMs(DAY, marker, anchor)).toBe(instant),
);

test('a shift’s date that comes with a time counts as its day', () =>
  expect(markerInstantMs(`${DAY}T00:00:00.000Z`, '07:30')).toBe(at('07:30')));

describe('the part of a split shift that counts', () => {
  // `as const` keeps the state a literal type, without which the object wouldn't fit
  // `Partial<Shift>`.
  const came = (time: string) => ({ state: 'in_progress', actualCheckIn: iso(at(time)) }) as const;
  // Part 2 opens at 16:30, and a check-in at exactly that time already counts for it. While the
  // shift is in progress, a recorded check-out decides for part 2 before the time of the check-in
  // is looked at.
  test.each<[string, Shift, 1 | 2 | null, ShiftTimeMarkers, boolean]>([
    ['none if the shift isn’t split', shift(DAYTIME), null, DAYTIME, true],
    ['part 1 before the check-in', split(), 1, NOON, true],
    ['part 2 during the break', split({ state: 'on_break' }), 2, EVENING, true],
    ['part 1 after a check-in before part 2 opened', split(came('09:50')), 1, NOON, true],
    ['part 2 after a check-in when part 2 was open', split(came('16:30')), 2, EVENING, true],
    ['part 2 after a check-out', split({ ...came('09:50'), actualCheckOut: iso(at('14:00')) }), 2, EVENING, true],
    ['part 1 if the time of the check-in is missing', split({ state: 'in_progress' }), 1, NOON, true],
  ])('active part of a shift: %s', (_, each, index, inForce, partMarkersKnown) =>
    expect(resolveActivePart(each)).toEqual({ index, markers: inForce, partMarkersKnown }),
  );

  // A single part is treated like none: both lists fall back to the whole shift, while the index
  // still follows the state.
  test.each([[null], [[NOON]]])('without two parts (%j) a split shift has the times of the whole shift', (parts) => {
    // The first part also opens at 09:30 and the second also ends at 21:00, so only both values
    // together prove that these are the markers of the whole shift.
    const whole = expect.objectContaining({ earliest: '09:30', end: '21:00' });
    expect(resolveActivePart(split({}, parts))).toEqual({ index: 1, markers: whole, partMarkersKnown: false });
    const resting = split({ state: 'on_break' }, parts);
    expect(resolveActivePart(resting)).toEqual({ index: 2, markers: whole, partMarkersKnown: false });
  });
});

/**
 * The key stays but its value is undefined. For `lateThreshold` that differs from null: undefined
 * means never late, null means late right after the start.
 */
const untold = (missing: keyof ShiftTimeMarkers) => shift({ ...DAYTIME, [missing]: undefined });

// Late minutes are rounded and count from the start plus 15 minutes. On the night shift that is
// 22:15, so 05:59 gives 464. During a break the start of part 2 counts, so 03:00 is 585 minutes
// after 17:15, and neither the opening nor the end of that part closes the window.
test.each<[string, Shift, number, string]>([
  ['not open just before the earliest time', shift(DAYTIME), at('07:30') - 1, 'before'],
  ['open from the earliest time on', shift(DAYTIME), at('07:30'), 'open'],
  ['not late at the late threshold', shift(DAYTIME), at('08:15'), 'open'],
  ['late by 0 minutes, 20 seconds after the late threshold', shift(DAYTIME), at('08:15:20'), 'open_late 0'],
  ['late by 2 minutes, 90 seconds after the late threshold', shift(DAYTIME), at('08:16:30'), 'open_late 2'],
  ['late but still open at the end of the shift', shift(DAYTIME), at('17:00'), 'open_late 525'],
  ['over after the end of the shift', shift(DAYTIME), at('17:00') + 1, 'expired'],
  ['never late without a late threshold', untold('lateThreshold'), at('16:00'), 'open'],
  [
    'late from the first minute if the late threshold is null',
    shift({ ...DAYTIME, lateThreshold: null }),
    at('08:01'),
    'open_late 1',
  ],
  ['unknown without an earliest time', untold('earliest'), at('08:00'), 'unknown'],
  ['unknown without a start', untold('start'), at('08:00'), 'unknown'],
  ['unknown without an end', untold('end'), at('08:00'), 'unknown'],
  ['open without a latest time', untold('latest'), at('08:00'), 'open'],
  ['open before midnight on a night shift', shift(NIGHT), at('22:00'), 'open'],
  ['late but open after midnight on a night shift', shift(NIGHT), next('05:59'), 'open_late 464'],
  ['over after the end of a night shift', shift(NIGHT), next('06:01'), 'expired'],
  ['over after part 1 of a split shift without a check-in', split(), at('14:01'), 'expired'],
  ['open during a break, hours before part 2', split({ state: 'on_break' }), at('14:05'), 'open'],
  [
    'late but open during a break, hours after the end of part 2',
    split({ state: 'on_break' }),
    next('03:00'),
    'open_late 585',
  ],
  ['unknown during a break if part 2 has no times', split({ state: 'on_break' }, [NOON, {}]), at('15:00'), 'unknown'],
  ['unknown without a plan', { ...shift(DAYTIME), snapshot: null } as never, at('08:00'), 'unknown'],
])('check-in window: %s', (_, each, now, expected) => {
  const { phase, lateMinutes } = classifyCheckinWindow(each, now);
  // The minutes are added whenever they are defined, so "open_late 0" remains distinct from
  // "open".
  expect(lateMinutes === undefined ? phase : `${phase} ${lateMinutes}`).toBe(expected);
});

/**
 * Without `since` the check-in time is null, and the end can then be anchored only to the start
 * marker.
 */
const running = (timeMarkers: ShiftTimeMarkers, since?: number) =>
  shift(timeMarkers, { state: 'in_progress', actualCheckIn: since ? iso(since) : null });

// A case names only what differs from a quiet check-out. Minutes are rounded, so 16:29:40 is 30
// minutes before 17:00. Without an overtime threshold 480 minutes apply: after an end at 17:00
// overtime begins after 01:00, and 01:10 gives 10.
test.each<[string, Shift, number, { early?: number; overtime?: number; end?: number | null }]>([
  ['before the end is early', running(DAYTIME), at('16:29:40'), { early: 30 }],
  ['at the end is neither early nor overtime', running(DAYTIME), at('17:00'), {}],
  ['at the overtime threshold isn’t overtime yet', running(DAYTIME), at('17:30'), {}],
  ['after the overtime threshold is overtime', running(DAYTIME), at('17:50'), { overtime: 20 }],
  [
    '8 hours after the end isn’t overtime if there is no threshold',
    running({ ...DAYTIME, otThreshold: null }),
    next('01:00'),
    {},
  ],
  [
    'more than 8 hours after the end is overtime if there is no threshold',
    running({ ...DAYTIME, otThreshold: null }),
    next('01:10'),
    { overtime: 10 },
  ],
  ['before midnight from a night shift is early', running(NIGHT), at('23:00'), { early: 420, end: next('06:00') }],
  [
    'at 05:00 from a night shift until 06:00 is early even if the start is missing',
    running({ end: '06:00' }, at('22:05')),
    next('05:00'),
    { early: 60 },
  ],
  [
    'from part 1 of a split shift is never early',
    split({ state: 'in_progress', actualCheckIn: iso(at('09:55')) }),
    at('12:00'),
    {},
  ],
  [
    'from part 2 of a split shift can be early',
    split({ state: 'in_progress', actualCheckOut: iso(at('14:00')) }),
    at('20:00'),
    { early: 60 },
  ],
  [
    'from a shift without an end is neither early nor overtime',
    running({ start: '08:00' }),
    at('12:00'),
    { end: null },
  ],
])('a check-out %s', (_, each, now, { early = 0, overtime = 0, end }) => {
  const signal = classifyCheckoutSignal(each, now);
  expect(signal).toMatchObject({ earlyLeave: early > 0, earlyMinutes: early, otCandidate: overtime > 0 });
  expect(signal.otMinutes).toBe(overtime);
  // The end is compared only where a case gives one; null is a real expectation, namely that there
  // is no end.
  if (end !== undefined) expect(signal.endMs).toBe(end);
});

// The limit of 6 hours is inclusive: an end at 06:00 allows 12:00 but not a millisecond more. The
// latest time can extend this but never shorten it.
test.each<[string, Shift, number, boolean]>([
  ['still possible 6 hours after the end of a night shift', running(NIGHT), next('12:00'), true],
  ['no longer possible more than 6 hours after the end', running(NIGHT), next('12:00') + 1, false],
  [
    'possible until the latest time, even more than 6 hours after the end',
    running({ ...NIGHT, latest: '18:00' }),
    next('17:00'),
    true,
  ],
  ['always possible if the end is missing', running({}), next('23:00'), true],
])('a check-out is %s', (_, each, now, alive) => expect(isCheckoutAlive(each, now)).toBe(alive));

describe('the shift that is offered', () => {
  const morning = shift(markers('05:30', '06:00', '10:30', '10:00'));
  const day = shift(DAYTIME);
  const evening = shift(EVENING);
  // It has the same times as `day` and stands before it in its case, so it would win the tie if
  // its state counted as waiting for a check-in.
  const cancelled = shift(DAYTIME, { state: 'cancelled' });
  // It began the evening before and ended at 06:00 on the tested day, so it can be checked out
  // until 12:00.
  const lastNight = { ...running(NIGHT), date: '2026-03-09' };
  const today = running(DAYTIME);
  // Its end was 17:00 the day before, so its 6 hours were over at 23:00.
  const forgotten = { ...running(DAYTIME), date: '2026-03-09' };

  // At 07:35 the morning shift started 95 minutes ago and the day shift starts in 25, so the day
  // shift is nearer. Before any opening the distance to the earliest time decides instead: at
  // 05:00 it is 150 minutes to 07:30 and 690 to 16:30.
  test.each<[string, Shift[], number, [Shift, string] | null]>([
    ['none if there are no shifts', [], at('08:00'), null],
    ['the one whose check-in is open', [cancelled, evening, day], at('08:00'), [day, 'check-in']],
    ['of two open check-ins, the one with the nearer start', [morning, day], at('07:35'), [day, 'check-in']],
    ['of two shifts with the same times, the first', [day, { ...day, id: 'twin' }], at('08:00'), [day, 'check-in']],
    ['the one that opens next if none is open', [evening, day], at('05:00'), [day, 'check-in']],
    ['a check-out rather than a check-in', [day, lastNight], at('08:00'), [lastNight, 'check-out']],
    ['a check-in if last night’s shift ended more than 6 hours ago', [day, lastNight], at('12:01'), [day, 'check-in']],
    ['of two check-outs, the one within its window', [lastNight, today], at('08:00'), [today, 'check-out']],
    ['none if the shift’s end is missing', [untold('end')], at('08:00'), null],
  ])('offered shift: %s', (_, shifts, now, expected) => {
    const { actionable } = pickActionableShift(shifts, now);
    expect(actionable && [actionable.shift, actionable.mode]).toEqual(expected);
  });

  // At 10:30 the morning shift is still within its latest time, but a check-in expires with the
  // end, here 10:00.
  test('shifts that are too late to check in or out are returned separately', () =>
    expect(pickActionableShift([forgotten, morning, day], at('10:30'))).toMatchObject({
      actionable: { shift: day },
      expiredShifts: [morning],
      staleInProgress: [forgotten],
    }));
});
