import { addDays } from '@/utils/calendarDays';
import { twoDigits } from '@/utils/twoDigits';
import { markerTime, parseInstant } from '@/utils/vietnamTime';
import type { ShiftTemplate } from '../shifts/rostersApi';
import type { Shift, ShiftTimeMarkers } from '../shifts/shiftsApi';

/*
 * Times of a roster day are minutes from its midnight in Vietnam. Times after the next midnight continue the count:
 * 1500 is one in the morning.
 */

export type Span = readonly [from: number, to: number];
export type Phase = 'past' | 'today' | 'future';
export type DayPhase = { phase: Phase; nowMin: number };

const DAY_MIN = 1440;
const MINUTE = 60_000;

/** How many minutes after a part's start somebody may come without being late, if the shift doesn't say. */
const LATE_AFTER_MIN = 15;
export const lateThresholdOf = ({ snapshot }: Shift): number => snapshot.timeMarkers?.lateThreshold ?? LATE_AFTER_MIN;

/** The minute of the day for a clock time as the service writes it; null if it can't be read. */
export function hhmmToMin(marker: string | null | undefined): number | null {
  const match = /^(\d\d?):(\d\d)$/.exec(markerTime(marker));
  return match && Number(match[1]) * 60 + Number(match[2]);
}

/** "01:00" for 1500 and "23:30" for −30. */
export function minToHm(minute: number): string {
  const ofDay = ((Math.round(minute) % DAY_MIN) + DAY_MIN) % DAY_MIN;
  return [Math.floor(ofDay / 60), ofDay % 60].map(twoDigits).join(':');
}

export const spanText = ([from, to]: Span): string => `${minToHm(from)}–${minToHm(to)}`;

const midnightOf = (dateIso: string) => parseInstant(`${dateIso}T00:00:00+07:00`);

export function isoToDayMin(iso: string | null | undefined, dateIso: string): number | null {
  if (!iso) return null;
  const minute = (parseInstant(iso) - midnightOf(dateIso)) / MINUTE;
  return Number.isNaN(minute) ? null : minute;
}

export function dayPhaseOf(dateIso: string, todayIso: string, nowMs: number): DayPhase {
  const phase = dateIso === todayIso ? 'today' : dateIso < todayIso ? 'past' : 'future';
  return { phase, nowMin: (nowMs - midnightOf(dateIso)) / MINUTE };
}

/** Whether a day's figures move with the clock: today's do, and yesterday's where somebody works past midnight. */
export const mayRun = (scheduled: readonly { shift: Shift }[], dateIso: string, todayIso: string): boolean =>
  dateIso === todayIso ||
  (dateIso === addDays(todayIso, -1) &&
    scheduled.some(({ shift }) => shiftParts(shift).some(([, end]) => end > DAY_MIN)));

/** A day still counts as "today" after midnight, until its last night shift has ended. */
export function runningPhaseOf(
  scheduled: readonly { shift: Shift }[],
  dateIso: string,
  todayIso: string,
  nowMs: number,
): DayPhase {
  const { phase, nowMin } = dayPhaseOf(dateIso, todayIso, nowMs);
  const runsOn = phase === 'past' && scheduled.some(({ shift }) => shiftParts(shift).some(([, end]) => end > nowMin));
  return { phase: runsOn ? 'today' : phase, nowMin: Math.floor(nowMin) };
}

/** The end is exclusive: somebody who leaves at ten is not there at ten. */
export const covers = (spans: readonly Span[], minute: number): boolean =>
  spans.some((span) => span[0] <= minute && minute < span[1]);

/** The planned times; a part that ends or begins after midnight runs on into the next day. */
export function partsFromMarkers(
  markers: ShiftTimeMarkers | null | undefined,
  splitParts: readonly ShiftTimeMarkers[] | null | undefined,
): Span[] {
  const parts: Span[] = [];
  for (const part of splitParts?.length ? splitParts : [markers]) {
    let start = hhmmToMin(part?.start);
    let end = hhmmToMin(part?.end || part?.latest);
    if (start === null || end === null) continue;
    const previous = parts.at(-1);
    if (previous && start < previous[0]) [start, end] = [start + DAY_MIN, end + DAY_MIN];
    parts.push([start, end <= start ? end + DAY_MIN : end]);
  }
  return parts;
}

type Timed = Pick<ShiftTemplate, 'type' | 'timeMarkers' | 'splitParts'>;
export const templateParts = ({ type, timeMarkers, splitParts }: Timed): Span[] =>
  partsFromMarkers(timeMarkers, type === 'split' ? splitParts : null);
/** Empty for a shift that came without its plan. */
export const shiftParts = ({ snapshot }: { snapshot?: Shift['snapshot'] | null }): Span[] =>
  snapshot ? templateParts(snapshot) : [];

/** Reads a label such as "08:00 – 12:00 · 17:00 – 22:00". */
export const partsFromTimeLabel = (label: string): Span[] =>
  label.split('·').flatMap((piece): Span[] => {
    const [, from, to] = /(\d\d?:\d\d)\s*[–-]\s*(\d\d?:\d\d)/.exec(piece) ?? [];
    const [start, end] = [hhmmToMin(from), hhmmToMin(to)];
    if (start === null || end === null) return [];
    return [[start, end <= start ? end + DAY_MIN : end]];
  });

/** When somebody came and went in each part of a split shift. */
export function splitTimesOf(shift: Shift, dateIso: string) {
  const at = (iso: string | null | undefined) => isoToDayMin(iso, dateIso);
  const [in1, in2, out] = [at(shift.actualCheckIn), at(shift.actualCheckInP2), at(shift.actualCheckOut)];
  return {
    in1,
    out1: at(shift.actualCheckOutP1) ?? (in2 === null ? out : null),
    in2,
    out2: in2 !== null && out !== null && out > in2 ? out : null,
  };
}

/** When somebody was present. Without a check-out they are there until now, or on a past day until the planned end. */
export function presenceOf(
  shift: Shift,
  parts: readonly Span[],
  dateIso: string,
  phase: Phase,
  nowMin: number,
): Span[] {
  if (!parts.length) return [];
  const openEnd = ([, end]: Span) => (phase === 'today' ? Math.max(nowMin, 0) : end);
  const last = parts.at(-1)!;
  const spans: Span[] = [];
  if (shift.snapshot.type === 'split' && parts.length > 1) {
    const { in1, out1, in2, out2 } = splitTimesOf(shift, dateIso);
    if (in1 !== null) spans.push([in1, out1 ?? in2 ?? openEnd(parts[0]!)]);
    if (in2 !== null) spans.push([in2, out2 ?? openEnd(last)]);
  } else {
    const start = isoToDayMin(shift.actualCheckIn, dateIso);
    if (start !== null) spans.push([start, isoToDayMin(shift.actualCheckOut, dateIso) ?? openEnd(last)]);
  }
  return spans.filter(([from, to]) => to > from);
}
