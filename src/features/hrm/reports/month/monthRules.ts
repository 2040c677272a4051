/*
 * Holds the calculations behind the team's month, free of any rendering. A day's status is looked
 * up in one table, which gives both the kind of its cell and what it adds to the counts. Those
 * counts are summed per person, and the sums drive the order, the split into two groups, the
 * summary line and the team totals.
 */
import { addDays } from '@/utils/calendarDays';
import { codeTable } from '@/utils/codeTable';
import { roundDecimals } from '@/utils/decimals';
import { compareVi } from '@/utils/text';
import type { MonthRange } from '@/utils/vietnamTime';
import type { AttendanceGridDay, AttendanceGridRow, AttendanceStatus } from '../reportsApi';

export type MonthCellKind = 'ok' | 'dang' | 'muon' | 'thieu' | 'vang' | 'nghi' | 'xep' | 'none';

const MOST_DAYS = 62;

/** Every day of a period, up to two months. */
export function periodDates(from: string, to: string): string[] {
  const dates: string[] = [];
  // Comparing texts works because zero-padded ISO days sort like dates. A start after the end
  // gives an empty list, and 2024-01-01 to 2024-03-31 stops after 62 of its 91 days.
  for (let date = from; date <= to && dates.length < MOST_DAYS; date = addDays(date, 1)) dates.push(date);
  return dates;
}

type Counts = { worked: number; leaveDays: number; missingCheckout: number; absent: number };
type Meaning = { kind: MonthCellKind; kindWhenLate: MonthCellKind } & Partial<Counts>;

/**
 * Lateness changes the cell only where kindWhenLate differs from kind. A late 'Thiếu chấm ra' is
 * drawn as 'muon' yet still counts as a missing check-out, and half a day of leave counts as one
 * day worked plus 0.5 of leave.
 */
const MEANING = codeTable<AttendanceStatus, Meaning>({
  'Đã hoàn thành': { kind: 'ok', kindWhenLate: 'muon', worked: 1 },
  'Đang làm': { kind: 'dang', kindWhenLate: 'muon', worked: 1 },
  'Đã xếp ca': { kind: 'xep', kindWhenLate: 'xep' },
  'Nghỉ phép nửa ngày': { kind: 'ok', kindWhenLate: 'muon', worked: 1, leaveDays: 0.5 },
  'Nghỉ phép cả ngày': { kind: 'nghi', kindWhenLate: 'nghi', leaveDays: 1 },
  'Thiếu chấm ra': { kind: 'thieu', kindWhenLate: 'muon', worked: 1, missingCheckout: 1 },
  'Vắng mặt không phép': { kind: 'vang', kindWhenLate: 'vang', absent: 1 },
});

export function monthCellKind(day: AttendanceGridDay | null | undefined): MonthCellKind {
  const meaning = day && MEANING[day.status];
  // A day without an entry and a status outside the table both end here.
  if (!meaning) return 'none';
  return day.lateFlag ? meaning.kindWhenLate : meaning.kind;
}

export type MonthSummary = Counts & { late: number };
const NOTHING: MonthSummary = { worked: 0, late: 0, absent: 0, missingCheckout: 0, leaveDays: 0 };

/**
 * Copies just the five counts into a new object, so the kind fields spread in from MEANING are
 * dropped and the shared NOTHING stays zero. A count left out adds 0.
 */
const plus = (one: MonthSummary, other: Partial<MonthSummary>): MonthSummary => ({
  worked: one.worked + (other.worked ?? 0),
  late: one.late + (other.late ?? 0),
  absent: one.absent + (other.absent ?? 0),
  missingCheckout: one.missingCheckout + (other.missingCheckout ?? 0),
  leaveDays: one.leaveDays + (other.leaveDays ?? 0),
});

/** Somebody can be late on any day, even on one that counts as absent. */
export const summarizeMonth = (days: AttendanceGridRow['days']): MonthSummary =>
  Object.values(days ?? {}).reduce(
    (sum, day) => (day ? plus(sum, { ...MEANING[day.status], late: day.lateFlag ? 1 : 0 }) : sum),
    NOTHING,
  );

export const needsAttention = ({ absent, late, missingCheckout }: MonthSummary): boolean =>
  absent > 0 || late > 0 || missingCheckout > 0;

export type MonthTotals = MonthSummary & { people: number };
/**
 * people counts the rows, including those whose days are null.
 */
export const monthTotals = (rows: readonly AttendanceGridRow[]): MonthTotals => ({
  ...rows.reduce((sum, { days }) => plus(sum, summarizeMonth(days)), NOTHING),
  people: rows.length,
});

export type MonthEntry = { row: AttendanceGridRow; summary: MonthSummary };

/**
 * Absences decide first, then late arrivals, then missing check-outs, then the name. The array is
 * copied because sort works in place.
 */
export const sortForAttention = (entries: readonly MonthEntry[]): MonthEntry[] =>
  [...entries].sort(
    ({ row, summary: one }, { row: otherRow, summary: other }) =>
      other.absent - one.absent ||
      other.late - one.late ||
      other.missingCheckout - one.missingCheckout ||
      compareVi(row.fullName ?? '', otherRow.fullName ?? ''),
  );

/** The people whom a search finds: those who need attention, and the rest. */
export function monthListing(rows: readonly AttendanceGridRow[], search: string) {
  const wanted = search.trim().toLowerCase();
  // Case is ignored but marks are not: "an" finds "An" but not "Ân". A blank search keeps
  // everybody, including people without name or code.
  const found = rows.filter(
    ({ fullName, employeeCode }) =>
      !wanted || [fullName, employeeCode].some((text) => text?.toLowerCase().includes(wanted)),
  );
  // Sorting before the split keeps both groups in order. In the rest the three counts are all
  // zero, so the name alone decides.
  const entries = sortForAttention(found.map((row) => ({ row, summary: summarizeMonth(row.days) })));
  return {
    attention: entries.filter(({ summary }) => needsAttention(summary)),
    rest: entries.filter(({ summary }) => !needsAttention(summary)),
  };
}

/** "1,5" */
export const viNumber = (value: number): string => String(roundDecimals(value, 1)).replace('.', ',');

/** "Cả đội · 01–17/05" while the month runs. */
export function monthTitle({ from, to }: MonthRange, todayIso: string): string {
  // Today replaces the end only while it lies inside the period; past and future periods show
  // their full span.
  const last = from <= todayIso && todayIso < to ? todayIso : to;
  return `Cả đội · ${from.slice(8)}–${last.slice(8)}/${from.slice(5, 7)}`;
}

type SubLine = { text: string; tone: 'danger' | 'warning' | null };

/** Sums up a person's month in one line. */
export function subOf({ absent, late, missingCheckout, leaveDays, worked }: MonthSummary): SubLine {
  const parts = [
    absent > 0 && `${absent} vắng`,
    late > 0 && `${late} muộn`,
    missingCheckout > 0 && `${missingCheckout} thiếu chấm ra`,
    leaveDays > 0 && `${viNumber(leaveDays)} nghỉ phép`,
  ].filter(Boolean);
  // Absence outranks the other two, and leave alone gives no tone. One absence with one late
  // arrival reads "1 vắng · 1 muộn" in 'danger'; without any part, the days worked are shown.
  const tone = absent > 0 ? 'danger' : late > 0 || missingCheckout > 0 ? 'warning' : null;
  return { text: parts.join(' · ') || `${worked} ngày công`, tone };
}
