/*
 * Replays the life of a shift minute by minute over two days and checks that the shift list, the
 * home screen and the check-in screen offer the same action. For each minute the shift is rebuilt
 * from its plan and the records made so far, then passed to all three. Only changes of the offer
 * are noted, so the expected lists read as a short timeline.
 */
import { ictDayOf } from '@/utils/vietnamTime';
import { resolveShiftHeroView } from '../../home/heroView';
import { pickHomeShift } from '../../home/pickHomeShift';
import { pickActionableShift } from '../checkinWindow';
import { shiftCardActions } from '../list/shiftCardActions';
import type { Shift, ShiftTimeMarkers } from '../shiftsApi';
import { canStart } from './checkinPhases';

const DAY = '2026-03-10';
const MINUTE = 60_000;
/**
 * Minutes may exceed a day: 1500 is 01:00 on the next day.
 */
const at = (minutes: number) => Date.parse(`${DAY}T00:00+07:00`) + minutes * MINUTE;
const iso = (minutes: number) => new Date(at(minutes)).toISOString();
const markers = (earliest: string, start: string, latest: string, end: string): ShiftTimeMarkers => ({
  earliest,
  start,
  latest,
  end,
  lateThreshold: 15,
  otThreshold: 30,
});

const plan = (type: string, timeMarkers: ShiftTimeMarkers, splitParts?: ShiftTimeMarkers[]): Shift => ({
  id: type,
  date: DAY,
  state: 'scheduled',
  locationId: 'place',
  shiftTemplateId: 'template',
  snapshot: { name: type, type, timeMarkers, splitParts },
});

/** What the service records, and at which minute after midnight. */
type Life = [minute: number, record: Partial<Shift>][];
const came = (minute: number): Life[0] => [minute, { state: 'in_progress', actualCheckIn: iso(minute) }];
const left = (minute: number): Life[0] => [minute, { state: 'completed', actualCheckOut: iso(minute) }];

const day = plan('regular', markers('07:30', '08:00', '17:30', '17:00'));
/**
 * The latest and end times are earlier than the start because they fall on the next day.
 */
const night = plan('overnight', markers('21:30', '22:00', '06:30', '06:00'));
const split = plan('split', markers('09:30', '10:00', '21:30', '21:00'), [
  markers('09:30', '10:00', '14:30', '14:00'),
  markers('16:30', '17:00', '21:30', '21:00'),
]);

/**
 * 16:30, the earliest check-in of the split shift's part 2.
 */
const PART_2 = 990;

/**
 * The home screen gives no mode, so the button's icon tells a check-out from a check-in. Without a
 * shift or a label, nothing is offered.
 */
function homeOffer(each: Shift, now: number) {
  const shift = pickHomeShift([each], ictDayOf(now), now);
  const { ctaLabel, ctaIcon } = resolveShiftHeroView({ shift, hasShiftToday: !!shift, nowMs: now });
  return shift && ctaLabel ? (ctaIcon === 'log-out-outline' ? 'check-out' : 'check-in') : undefined;
}

// Each expected entry is the first minute of a new offer; `-` means none. Without a check-out, the
// day shift offers one through minute 1380, 23:00, six hours after its end; the night shift does
// so through 2160, noon the next day.
test.each<[string, Shift, Life, string[]]>([
  ['a day shift', day, [came(475), left(1021)], ['450 vào ca', '475 ra ca', '1021 -']],
  ['a day shift without a check-in', day, [], ['450 vào ca', '1021 -']],
  ['a day shift without a check-out', day, [came(475)], ['450 vào ca', '475 ra ca', '1381 -']],
  ['a night shift', night, [came(1330), left(1800)], ['1290 vào ca', '1330 ra ca', '1800 -']],
  ['a night shift with a check-in after midnight', night, [came(1500)], ['1290 vào ca', '1500 ra ca', '2161 -']],
  [
    'a split shift',
    split,
    [
      came(600),
      [840, { state: 'on_break', actualCheckOut: iso(840), actualCheckOutP1: iso(840) }],
      [1030, { state: 'in_progress', actualCheckInP2: iso(1030) }],
      left(1260),
    ],
    ['570 vào ca', '600 ra ca', '840 vào ca', '1030 ra ca', '1260 -'],
  ],
  ['a split shift without a check-in to part 1', split, [], ['570 vào ca', '841 -']],
])('shift list, home and check-in screen offer the same during %s', (_, planned, life, expected) => {
  const changes: string[] = [];
  // Two days are needed, since a night shift's check-out can stay open until noon of the second.
  for (let minute = 0; minute < 2880; minute++) {
    const past = life.filter(([since]) => since <= minute).map(([, record]) => record);
    // Later records overwrite earlier ones, and the copy keeps the plan unchanged for the next
    // minute.
    const shift: Shift = Object.assign({ ...planned }, ...past);
    const { checkIn, checkOut } = shiftCardActions(shift, DAY, at(minute));
    const { actionable } = pickActionableShift([shift], at(minute));
    // A shift is offered before its window opens, so only an offer that can be started counts.
    const works = canStart(actionable) ? actionable.mode : undefined;
    const atHome = homeOffer(shift, at(minute));
    // During a break the check-in works at any time, but the home screen offers it only from part 2's window on.
    const isHomeRight = atHome === works || (shift.state === 'on_break' && minute < PART_2 && !atHome);
    const agrees = isHomeRight && checkIn === (works === 'check-in') && checkOut === (works === 'check-out');
    // A disagreement becomes an entry of its own, so a failing test shows the minute and what
    // differed.
    const offered = agrees ? (checkIn ? 'vào ca' : checkOut ? 'ra ca' : '-') : `they differ: ${works}, ${atHome}`;
    // The minute is cut off before comparing. The initial `0 -` keeps the empty time before the
    // first offer out of the list.
    if (offered !== (changes.at(-1) ?? '0 -').replace(/^\d+ /, '')) changes.push(`${minute} ${offered}`);
  }
  expect(changes).toEqual(expected);
});
