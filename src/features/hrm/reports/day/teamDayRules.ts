/*
 * Decides what a manager reads about each planned shift of a day: a status, one or two lines of
 * text, and the totals built from them. `teamDayRowOf` turns a shift into minutes of the day and
 * collects them as facts, which then go through a chain of checks where the first match wins:
 * leave, then no presence, then presence, with shifts in two parts handled apart. Sections,
 * filter, headline and table cell work only on the finished rows. Nothing here reads the clock;
 * phase and minute come from the caller, so the same input gives the same rows.
 */
import type { HrmTone } from '@/theme/hrmTones';
import { codeTable } from '@/utils/codeTable';
import { compareVi } from '@/utils/text';
import { twoDigits } from '@/utils/twoDigits';
import { roleOf } from '../../coverage/coverageEntries';
import {
  isoToDayMin,
  lateThresholdOf,
  minToHm,
  presenceOf,
  shiftParts,
  spanText,
  splitTimesOf,
  type Phase,
} from '../../coverage/dayMinutes';
import type { ScheduledEntry } from '../../shifts/rosterCells';
import type { RosterRow } from '../../shifts/rostersApi';
import type { Shift } from '../../shifts/shiftsApi';

/**
 * The status of a shift, in this order: overdue without a check-in, absent, late, without a check-out, at work, between
 * two parts, done, not due yet, on leave.
 */
export type TeamDayKind = 'chua' | 'vang' | 'muon' | 'thieu' | 'dang' | 'giua' | 'xong' | 'toi' | 'nghi';
export type TeamDayFilter = TeamDayKind | 'all';

export type TeamDayLine = { text: string; tone: Extract<HrmTone, 'neutral' | 'danger' | 'warning' | 'purple'> };

/** One shift of one employee; times are minutes of the day. */
export type TeamDayRow = {
  employeeId: string;
  employeeName: string;
  role: string;
  shiftId: string;
  code: string;
  timeText: string;
  startMin: number;
  /**
   * The end of the last part. For a shift past midnight it exceeds 1440: 22:00–06:00 ends at 1800.
   */
  endMin: number;
  /**
   * The start of the first presence that counts, not simply the recorded check-in. It is null when
   * a check-in exists but doesn't count, for example one after the planned end without a
   * check-out.
   */
  inMin: number | null;
  /**
   * For a split shift the check-out of part 2 or, while there is none, that of part 1.
   */
  outMin: number | null;
  /**
   * The sum of the periods of presence, without the time between them. Null exactly when `inMin`
   * is null.
   */
  workedMin: number | null;
  kind: TeamDayKind;
  line1: TeamDayLine;
  line2: TeamDayLine | null;
};

/** So many minutes after a shift's end, the check-out counts as missing. */
export const MISSING_CHECKOUT_AFTER_MIN = 30;

/** "1g15′" */
export function durationText(minutes: number): string {
  // Rounded before the split into hours, so that 59.6 gives "1g" and not "60′".
  const whole = Math.max(0, Math.round(minutes));
  const [hours, rest] = [Math.floor(whole / 60), whole % 60];
  if (!hours) return `${rest}′`;
  return rest ? `${hours}g${twoDigits(rest)}′` : `${hours}g`;
}

type Verdict = Pick<TeamDayRow, 'kind' | 'line1' | 'line2'>;
const neutral = (text: string): TeamDayLine => ({ text, tone: 'neutral' });
const warning = (text: string): TeamDayLine => ({ text, tone: 'warning' });
const danger = (text: string): TeamDayLine => ({ text, tone: 'danger' });
const purple = (text: string): TeamDayLine => ({ text, tone: 'purple' });
const verdict = (kind: TeamDayKind, line1: TeamDayLine, line2: TeamDayLine | null = null): Verdict => ({
  kind,
  line1,
  line2,
});

/**
 * All that the checks below need, worked out once per shift. Times are minutes of the shift's own
 * day, so they can be compared directly even past midnight.
 */
type Facts = {
  shift: Shift;
  phase: Phase;
  now: number;
  start: number;
  end: number;
  /** The end of the first part and the start of the last; for a shift in one part, its own end and start. */
  part1End: number;
  part2Start: number;
  isSplit: boolean;
  /**
   * Minutes of tolerance. Being over means strictly more than this, so 15 minutes at a threshold
   * of 15 is still in time.
   */
  threshold: number;
  times: ReturnType<typeof splitTimesOf>;
  out: number | null;
};

function withoutPresence({ shift, phase, now, start, end, part1End, part2Start, isSplit, threshold }: Facts): Verdict {
  // Has to come before the overdue check: after the end `now` is also past start and threshold,
  // and the person would be shown as overdue instead of absent.
  if (phase === 'past' || shift.state === 'absent' || now >= end) return verdict('vang', danger('Không vào ca'));
  // Until the first part ends, the delay counts from its start: at 13:59 for a start at 10:00 it
  // is 839 − 600 = 239 minutes, "3g59′".
  if (!isSplit || now < part1End)
    return now > start + threshold
      ? verdict('chua', danger('Chưa vào'), danger(`quá ${durationText(now - start)}`))
      : verdict('toi', neutral(`Vào lúc ${minToHm(start)}`));
  // After part 1 was missed, the delay is counted afresh from part 2. With a start at 17:00 and a
  // threshold of 15, 17:15 still names part 1 as missed and 17:16 reads "quá 16′ phần 2".
  return now > part2Start + threshold
    ? verdict('chua', danger('Chưa vào'), danger(`quá ${durationText(now - part2Start)} phần 2`))
    : verdict('chua', danger('Không vào phần 1'), neutral(`phần 2 lúc ${minToHm(part2Start)}`));
}

/** Null while the person is still in the first part: the rules of an unsplit shift apply then. */
function ofSplitShift(facts: Facts, came: string, late: ((suffix?: string) => TeamDayLine) | null): Verdict | null {
  const { shift, phase, now, end, part2Start, threshold, times } = facts;
  const { out1, in2, out2 } = times;
  // Both times of part 2 are known, so neither clock nor phase matters any more.
  if (in2 !== null && out2 !== null)
    return late
      ? verdict('muon', neutral(`${came} · Ra ${minToHm(out2)}`), late())
      : verdict('xong', neutral(came), neutral(`Ra ${minToHm(out2)}`));
  // Part 2 has begun but not ended. A late arrival keeps the status `muon` even without a
  // check-out, which is then only added to its text.
  if (in2 !== null) {
    const isOutMissing =
      shift.state === 'missing_checkout' || phase === 'past' || now > end + MISSING_CHECKOUT_AFTER_MIN;
    if (late) return verdict('muon', neutral(came), late(isOutMissing ? ' · chưa chấm ra' : ''));
    return isOutMissing
      ? verdict('thieu', neutral(came), warning('chưa chấm ra'))
      : verdict('dang', neutral(came), neutral(`phần 2 từ ${minToHm(in2)}`));
  }
  const part1 = neutral(out1 === null ? came : `${came} · Ra ${minToHm(out1)}`);
  // From here on there is no check-in to part 2. Once it can't come any more, this outranks
  // lateness in part 1.
  if (phase === 'past' || shift.state === 'missing_part2' || now >= end)
    return verdict('thieu', part1, warning('không vào phần 2'));
  // Outranks lateness too: somebody 40 minutes late for part 1 is shown as overdue at 17:16, since
  // that is what is still open.
  if (now > part2Start + threshold)
    return verdict('chua', danger('Chưa vào phần 2'), danger(`quá ${durationText(now - part2Start)}`));
  // No check-out from part 1 and no break reported, so the person is taken to be still at work
  // there.
  if (out1 === null && shift.state !== 'on_break') return null;
  return late
    ? verdict('muon', part1, late(` · vào lại ${minToHm(part2Start)}`))
    : verdict('giua', part1, neutral(`vào lại lúc ${minToHm(part2Start)}`));
}

function withPresence(facts: Facts, inMin: number): Verdict {
  const { shift, phase, now, start, end, isSplit, threshold, out } = facts;
  // Negative for somebody early: 07:55 for a start at 08:00 gives −5.
  const lateBy = Math.round(inMin - start);
  // The service's flag wins over the times, whichever it says, since it takes corrections into account.
  const isLate = shift.flags?.late_check_in ?? lateBy > threshold;
  // Null means in time, so `late` is both the test and the builder of the text. At least 1 minute
  // is shown, because the flag can say late when the times don't: 07:59 for 08:00 reads "trễ 1′".
  const late = isLate ? (suffix = '') => warning(`trễ ${Math.max(lateBy, 1)}′${suffix}`) : null;
  const came = `Vào ${minToHm(inMin)}`;
  const ofSplit = isSplit && ofSplitShift(facts, came, late);
  if (ofSplit) return ofSplit;

  // A recorded check-out doesn't help if the state says that it is missing; without one, it
  // depends on the phase or the clock.
  const isOutMissing =
    shift.state === 'missing_checkout' ||
    shift.state === 'missing_part2' ||
    (out === null && (phase === 'past' || now > end + MISSING_CHECKOUT_AFTER_MIN));
  if (late)
    return verdict(
      'muon',
      neutral(out === null ? came : `${came} · Ra ${minToHm(out)}`),
      late(isOutMissing ? ' · chưa chấm ra' : ''),
    );
  if (isOutMissing) return verdict('thieu', neutral(came), warning('chưa chấm ra'));
  return out === null ? verdict('dang', neutral(came)) : verdict('xong', neutral(came), neutral(`Ra ${minToHm(out)}`));
}

/**
 * Leave and business trips are checked first, so a check-in on such a day doesn't change the
 * status.
 */
function verdictOf(facts: Facts, inMin: number | null): Verdict {
  if (facts.shift.state === 'leave') return verdict('nghi', purple('Nghỉ phép'));
  if (facts.shift.state === 'business_trip_full_day') return verdict('nghi', purple('Công tác'));
  return inMin === null ? withoutPresence(facts) : withPresence(facts, inMin);
}

/** Null for a shift whose hours can't be read. `nowMin` is a whole minute. */
export function teamDayRowOf(
  row: RosterRow,
  shift: Shift,
  dateIso: string,
  phase: Phase,
  nowMin: number,
): TeamDayRow | null {
  const parts = shiftParts(shift);
  if (!parts.length) return null;
  const [first, last] = [parts[0]!, parts.at(-1)!];
  const isSplit = parts.length > 1;
  // Decides between the two main branches: without a period of presence the shift is treated as if
  // nobody came, whatever times are recorded.
  const presence = presenceOf(shift, parts, dateIso, phase, nowMin);
  const inMin = presence[0]?.[0] ?? null;
  const times = splitTimesOf(shift, dateIso);
  const out = isoToDayMin(shift.actualCheckOut, dateIso);
  const facts: Facts = {
    shift,
    phase,
    now: nowMin,
    start: first[0],
    end: last[1],
    part1End: first[1],
    part2Start: last[0],
    isSplit,
    threshold: lateThresholdOf(shift),
    times,
    out,
  };
  return {
    employeeId: row.employeeId,
    employeeName: row.employeeName,
    role: roleOf(row.position),
    shiftId: shift.id,
    code: shift.shiftTemplateCode ?? '—',
    timeText: parts.map(spanText).join(' · '),
    startMin: first[0],
    endMin: last[1],
    inMin,
    outMin: isSplit ? (times.out2 ?? times.out1) : out,
    workedMin: inMin === null ? null : presence.reduce((sum, [from, to]) => sum + to - from, 0),
    ...verdictOf(facts, inMin),
  };
}

/** By start, then by name. */
export const teamDayRows = (
  items: readonly ScheduledEntry[],
  dateIso: string,
  phase: Phase,
  nowMin: number,
): TeamDayRow[] =>
  items
    .flatMap(({ row, shift }) => teamDayRowOf(row, shift, dateIso, phase, nowMin) ?? [])
    .sort((one, other) => one.startMin - other.startMin || compareVi(one.employeeName ?? '', other.employeeName ?? ''));

export type TeamDaySection = { kind: TeamDayKind; title: string; tone: HrmTone; attention: boolean };

const section = (kind: TeamDayKind, title: string, tone: HrmTone, attention = false): TeamDaySection => ({
  kind,
  title,
  tone,
  attention,
});

/**
 * The order is that of the groups on the screen. It has to contain every kind, because the
 * filter's lookup table is built from it.
 */
const TODAY: readonly TeamDaySection[] = [
  section('chua', 'Chưa vào ca', 'danger', true),
  section('vang', 'Vắng', 'danger', true),
  section('muon', 'Đi muộn', 'warning', true),
  section('thieu', 'Chưa chấm ra', 'warning', true),
  section('dang', 'Đang làm', 'brand'),
  section('giua', 'Nghỉ giữa ca', 'neutral'),
  section('xong', 'Đã hoàn thành', 'success'),
  section('toi', 'Chưa tới giờ vào ca', 'neutral'),
  section('nghi', 'Nghỉ hôm nay', 'purple'),
];
/**
 * Without the kinds that depend on the clock; for the phase `past` the checks above don't give
 * them. A row of a kind missing here would be in no group.
 */
const OTHER_DAY: readonly TeamDaySection[] = [
  section('vang', 'Vắng', 'danger', true),
  section('muon', 'Đi muộn', 'warning', true),
  section('thieu', 'Thiếu chấm ra', 'warning', true),
  section('xong', 'Đã hoàn thành', 'success'),
  section('nghi', 'Nghỉ', 'purple'),
];

export const teamDaySections = (phase: Phase): readonly TeamDaySection[] => (phase === 'today' ? TODAY : OTHER_DAY);

const KINDS = codeTable(Object.fromEntries(TODAY.map(({ kind }) => [kind, kind])) as Record<TeamDayKind, TeamDayKind>);

/** Reads the filter of the address. Anything but a kind means everybody. */
export const parseTeamDayFilter = (value: string | null | undefined): TeamDayFilter => KINDS[value ?? ''] ?? 'all';

/** A kind without rows has no entry. */
export function countByKind(rows: readonly TeamDayRow[]): ReadonlyMap<TeamDayKind, number> {
  const counts = new Map<TeamDayKind, number>();
  for (const { kind } of rows) counts.set(kind, (counts.get(kind) ?? 0) + 1);
  return counts;
}

/**
 * Whoever came at some time, including those who have left or were late.
 */
const PRESENT: readonly TeamDayKind[] = ['dang', 'giua', 'muon', 'xong', 'thieu'];

/** Counts shifts, not people. */
export function teamDayHeadline(rows: readonly TeamDayRow[], phase: Phase): string {
  const counts = countByKind(rows);
  const of = (kind: TeamDayKind) => counts.get(kind) ?? 0;
  const present = PRESENT.reduce((sum, kind) => sum + of(kind), 0);
  // Today's parts and "present" exclude each other and add up to all rows. On another day, late
  // and without a check-out are already part of "present".
  const parts: [string, number][] =
    phase === 'today'
      ? [
          ['Chưa vào ca', of('chua')],
          ['Vắng', of('vang')],
          ['Chưa tới giờ', of('toi')],
          ['Nghỉ', of('nghi')],
        ]
      : [
          ['Vắng', of('vang')],
          ['Đi muộn', of('muon')],
          ['Thiếu chấm ra', of('thieu')],
        ];
  // People on leave were not expected: with 10 rows, 2 of them on leave and 7 present, it reads
  // "7/8".
  const first = phase === 'today' ? `Có mặt ${present}` : `Có mặt ${present}/${rows.length - of('nghi')}`;
  const shown = parts.filter(([, count]) => count > 0 || phase !== 'today').map((part) => part.join(' '));
  return [first, ...shown].join(' · ');
}

export type TeamDayStatusCell = { main: TeamDayLine; sub: TeamDayLine | null };

/** The status in a table that has columns for the times. */
export function teamDayTableStatus({ kind, line1, line2, endMin, workedMin }: TeamDayRow): TeamDayStatusCell {
  const alone = (main: TeamDayLine) => ({ main, sub: null });
  switch (kind) {
    case 'dang':
      return alone(neutral(`Đến ${minToHm(endMin)}`));
    case 'xong':
      // `xong` is given only to rows with presence, so the fallback to 0 just satisfies the type.
      return alone(neutral(`Đủ ${durationText(workedMin ?? 0)}`));
    case 'muon':
    case 'thieu':
    case 'giua':
      // The second line now stands alone, so it gets a capital: "trễ 20′" becomes "Trễ 20′". Its
      // tone is kept.
      return alone(line2 ? { ...line2, text: line2.text.charAt(0).toUpperCase() + line2.text.slice(1) } : line1);
    default:
      return { main: line1, sub: line2 };
  }
}
