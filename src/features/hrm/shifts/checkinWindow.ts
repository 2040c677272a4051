import { buildVnIso, parseInstant } from '@/utils/vietnamTime';
import { CHECK_IN_STATES, CHECK_OUT_STATES } from './shiftLabels';
import type { AttendanceKind, Shift, ShiftTimeMarkers } from './shiftsApi';

// Whether an employee can check in to or out of a shift at a given time. Instants are in milliseconds, null where a
// marker is missing or can't be read; clock times are Vietnam's.

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;
const CHECKOUT_GRACE = 6 * 60 * MINUTE;
const DEFAULT_OT_THRESHOLD = 480;

type Instant = number | null;

export type ActiveShiftPart = {
  /** Null unless the shift is split. */
  index: 1 | 2 | null;
  markers: ShiftTimeMarkers;
  /** False for a split shift whose parts the service didn't send: `markers` are then those of the whole shift. */
  partMarkersKnown: boolean;
};

export type CheckinWindow = {
  phase: 'unknown' | 'before' | 'open' | 'open_late' | 'expired';
  /** Only with "open_late": whole minutes past the time that still counts as punctual. */
  lateMinutes?: number;
  earliestMs: Instant;
  latestMs: Instant;
  startMs: Instant;
  endMs: Instant;
  part: ActiveShiftPart;
};

export type CheckoutSignal = {
  earlyLeave: boolean;
  earlyMinutes: number;
  otCandidate: boolean;
  otMinutes: number;
  endMs: Instant;
};

export type ActionableShift = { shift: Shift; mode: AttendanceKind; window: CheckinWindow };

export type ActionableShiftPick = {
  actionable: ActionableShift | null;
  /** Their time to check in is over. */
  expiredShifts: Shift[];
  /** In progress for so long that they can't be checked out on the phone any more. */
  staleInProgress: Shift[];
};

const CLOCK = /^([01]\d|2[0-4]):[0-5]\d(:[0-5]\d)?$/;
const HAS_OFFSET = /(Z|[+-]\d\d:?\d\d)$/i;

function instantOf(text: string | null | undefined): Instant {
  if (!text) return null;
  const time = parseInstant(HAS_OFFSET.test(text) ? text : `${text}+07:00`);
  return Number.isNaN(time) ? null : time;
}

/** A marker before its anchor belongs to the next day. */
export function markerInstantMs(date: string, marker: string | null | undefined, anchor?: Instant): Instant {
  if (!marker) return null;
  const isWhole = marker.includes('T');
  if (!isWhole && !CLOCK.test(marker)) return null;
  const time = instantOf(isWhole ? marker : buildVnIso(date, marker));
  if (time === null || typeof anchor !== 'number') return time;
  return time < anchor ? time + DAY : time;
}

/** Which part of a split shift counts now. */
function partIndexOf(shift: Shift, second: ShiftTimeMarkers | null | undefined): 1 | 2 {
  if (shift.state === 'on_break') return 2;
  if (shift.state !== 'in_progress') return 1;
  if (shift.actualCheckOut) return 2;
  const checkIn = instantOf(shift.actualCheckIn);
  const secondOpens = markerInstantMs(shift.date, second?.earliest);
  return checkIn !== null && secondOpens !== null && checkIn >= secondOpens ? 2 : 1;
}

export function resolveActivePart(shift: Shift): ActiveShiftPart {
  // A shift without a `snapshot` has no times, but must not crash the screen that shows the others, too.
  const { type, timeMarkers, splitParts } = (shift.snapshot ?? {}) as Partial<Shift['snapshot']>;
  const whole = timeMarkers ?? {};
  if (type !== 'split') return { index: null, markers: whole, partMarkersKnown: true };
  const partMarkersKnown = (splitParts?.length ?? 0) >= 2;
  const parts = partMarkersKnown ? splitParts! : [];
  const index = partIndexOf(shift, parts[1]);
  return { index, markers: parts[index - 1] ?? whole, partMarkersKnown };
}

const minutesBetween = (from: number, to: number) => Math.round((to - from) / MINUTE);

export function classifyCheckinWindow(shift: Shift, now: number): CheckinWindow {
  const part = resolveActivePart(shift);
  const { markers } = part;
  const earliestMs = markerInstantMs(shift.date, markers.earliest);
  const [startMs, latestMs, endMs] = [markers.start, markers.latest, markers.end].map((marker) =>
    markerInstantMs(shift.date, marker, earliestMs),
  ) as [Instant, Instant, Instant];
  const instants = { earliestMs, latestMs, startMs, endMs, part };
  if (earliestMs === null || startMs === null || endMs === null) return { phase: 'unknown', ...instants };

  // During a break the check-in is open at any time.
  const isBack = shift.state === 'on_break' && part.index === 2;
  if (!isBack && now < earliestMs) return { phase: 'before', ...instants };
  if (!isBack && now > endMs) return { phase: 'expired', ...instants };
  // Without a threshold (undefined) nobody is late; null means late from the first minute.
  const lateFrom = markers.lateThreshold === undefined ? Infinity : startMs + (markers.lateThreshold ?? 0) * MINUTE;
  return now > lateFrom
    ? { phase: 'open_late', lateMinutes: minutesBetween(lateFrom, now), ...instants }
    : { phase: 'open', ...instants };
}

/** Whether a check-out at this time would be early, or may be overtime. */
export function classifyCheckoutSignal(shift: Shift, now: number): CheckoutSignal {
  const { index, markers } = resolveActivePart(shift);
  const anchor = markerInstantMs(shift.date, markers.start) ?? instantOf(shift.actualCheckIn);
  const endMs = markerInstantMs(shift.date, markers.end, anchor);
  if (endMs === null) return { earlyLeave: false, earlyMinutes: 0, otCandidate: false, otMinutes: 0, endMs };
  // Leaving after part 1 is never early: the person comes back for part 2.
  const earlyLeave = index !== 1 && now < endMs;
  const otFrom = endMs + (markers.otThreshold ?? DEFAULT_OT_THRESHOLD) * MINUTE;
  const otCandidate = now > otFrom;
  return {
    earlyLeave,
    earlyMinutes: earlyLeave ? minutesBetween(now, endMs) : 0,
    otCandidate,
    otMinutes: otCandidate ? minutesBetween(otFrom, now) : 0,
    endMs,
  };
}

const isWithin = ({ earliestMs, latestMs }: CheckinWindow, now: number) =>
  earliestMs !== null && latestMs !== null && earliestMs <= now && now <= latestMs;

function isInProgressAlive(shift: Shift, window: CheckinWindow, now: number): boolean {
  if (isWithin(window, now)) return true;
  const { endMs } = classifyCheckoutSignal(shift, now);
  return endMs === null || now <= endMs + CHECKOUT_GRACE;
}

/** Whether a shift in progress can still be checked out on the phone. */
export const isCheckoutAlive = (shift: Shift, now: number): boolean =>
  isInProgressAlive(shift, classifyCheckinWindow(shift, now), now);

type Candidate = Omit<ActionableShift, 'mode'>;

/** The first candidate with the smallest distance; unknown times count as the farthest. */
function nearest(candidates: Candidate[], distanceOf: (window: CheckinWindow) => number): Candidate | undefined {
  let found = candidates[0];
  for (const each of candidates) if (distanceOf(each.window) < distanceOf(found!.window)) found = each;
  return found;
}

/** The one shift that the app offers to check in or out of. A check-out goes before any check-in. */
export function pickActionableShift(shifts: readonly Shift[], now: number): ActionableShiftPick {
  const candidates = shifts.map((shift) => ({ shift, window: classifyCheckinWindow(shift, now) }));
  const waiting = candidates.filter(({ shift }) => CHECK_IN_STATES.includes(shift.state));
  const running = candidates.filter(({ shift }) => CHECK_OUT_STATES.includes(shift.state));
  const alive = running.filter(({ shift, window }) => isInProgressAlive(shift, window, now));
  const withinWindow = alive.filter(({ window }) => isWithin(window, now));

  const toStart = ({ startMs }: CheckinWindow) => (startMs === null ? Infinity : Math.abs(now - startMs));
  const toOpening = ({ earliestMs }: CheckinWindow) => (earliestMs === null ? Infinity : earliestMs - now);
  const inPhase = (...phases: CheckinWindow['phase'][]) =>
    waiting.filter(({ window }) => phases.includes(window.phase));

  const checkout = nearest(withinWindow.length ? withinWindow : alive, toStart);
  const checkin = nearest(inPhase('open', 'open_late'), toStart) ?? nearest(inPhase('before'), toOpening);
  return {
    actionable:
      (checkout && { ...checkout, mode: 'check-out' }) ?? (checkin && { ...checkin, mode: 'check-in' }) ?? null,
    expiredShifts: inPhase('expired').map(({ shift }) => shift),
    staleInProgress: running.filter((each) => !alive.includes(each)).map(({ shift }) => shift),
  };
}
