/*
 * Turns scheduled shifts and picked templates into flat entries with the times in minutes of the
 * roster day, which the chart, the lanes and the texts then count. For a shift, coverageEntries
 * first finds the planned parts, then the presence, then the check-in, and entryStatusOf needs all
 * of them to decide the status. Drafts get the same planned fields without presence or status, so
 * both kinds can be grouped into the same lanes. The functions keep no state: a status holds for
 * the nowMin it was built with, and entries must be built again as time passes.
 */
import type { RosterDraft } from '@/stores/useRosterDayStore';
import type { HrmTone } from '@/theme/hrmTones';
import { compareVi } from '@/utils/text';
import type { ScheduledEntry } from '../shifts/rosterCells';
import type { ShiftTemplate } from '../shifts/rostersApi';
import type { Shift } from '../shifts/shiftsApi';
import {
  lateThresholdOf,
  partsFromTimeLabel,
  presenceOf,
  shiftParts,
  splitTimesOf,
  templateParts,
  type Phase,
  type Span,
} from './dayMinutes';

export const UNKNOWN_ROLE = 'Chưa rõ chức danh';
/**
 * A title of blanks trims to an empty string, which "||" replaces as well as null.
 */
export const roleOf = (title: string | null | undefined): string => title?.trim() || UNKNOWN_ROLE;

export type EntryStatus = {
  /**
   * On any day "leave" or "plan" (not due yet); only today "in" or "missing"; only on past days "late" or "ok"; today
   * and on past days "absent".
   */
  kind: 'leave' | 'plan' | 'in' | 'missing' | 'absent' | 'late' | 'ok';
  /**
   * Null for the kinds that need no remark; statusPillOf then shows no pill.
   */
  label: string | null;
};

type Planned = {
  employeeId: string;
  employeeName: string;
  role: string;
  templateId: string | null;
  code: string;
  templateName: string;
  /**
   * Has at least one part, since both builders below drop whatever has none; coverageLanes reads
   * the first part without a check.
   */
  parts: readonly Span[];
};

/** One shift of one employee. */
export type CoverageEntry = Planned & {
  presence: readonly Span[];
  /**
   * The start of the first presence, so null as long as that list is empty.
   */
  checkInMin: number | null;
  status: EntryStatus;
};

/** A template that was picked for somebody and not yet sent. */
export type CoverageDraftEntry = Planned;

const status = (kind: EntryStatus['kind'], label: string | null = null): EntryStatus => ({ kind, label });

/**
 * The order of the checks is the rule. Leave and business trips come first on any day, and then a
 * future day is planned whatever else is recorded. Only today compares with nowMin; a past day
 * goes by the check-ins alone.
 */
export function entryStatusOf(
  shift: Shift,
  parts: readonly Span[],
  checkInMin: number | null,
  phase: Phase,
  nowMin: number,
  dateIso: string,
): EntryStatus {
  if (shift.state === 'leave') return status('leave', 'Nghỉ phép');
  if (shift.state === 'business_trip_full_day') return status('leave', 'Công tác');
  if (phase === 'future' || !parts.length) return status('plan');

  const start = parts[0]![0];
  const threshold = lateThresholdOf(shift);
  // Undefined unless the shift is of the split type and really has a second part, so other shifts
  // can't miss one.
  const part2Start = shift.snapshot.type === 'split' ? parts[1]?.[0] : undefined;
  // Needs a first check-in: whoever never came at all is handled as missing or absent for the
  // whole shift.
  const skipsPart2 = part2Start !== undefined && checkInMin !== null && splitTimesOf(shift, dateIso).in2 === null;

  if (phase === 'today') {
    // Must come before the plain check-in test, which would report "in" for somebody who came to
    // part 1 only. With part 2 at 1020 and a threshold of 15, this applies from minute 1036.
    if (skipsPart2 && nowMin > part2Start + threshold) return status('missing', 'Chưa vào phần 2');
    // A check-in outweighs the state "absent" tested next.
    if (checkInMin !== null) return status('in');
    if (shift.state === 'absent') return status('absent', 'Vắng');
    return nowMin > start + threshold ? status('missing', 'Chưa vào ca') : status('plan');
  }
  if (checkInMin === null) return status('absent', 'Vắng');
  if (skipsPart2) return status('absent', 'Không vào phần 2');
  // Rounded before the comparison, so that the status agrees with the minutes in its label: 15.4
  // counts as 15 and is on time at a threshold of 15. An early check-in gives a negative number
  // and is on time too.
  const lateBy = Math.round(checkInMin - start);
  return lateBy > threshold ? status('late', `Trễ ${lateBy} phút`) : status('ok');
}

export const coverageEntries = (
  items: readonly ScheduledEntry[],
  dateIso: string,
  phase: Phase,
  nowMin: number,
): CoverageEntry[] =>
  items.flatMap(({ row, shift }) => {
    // A cancelled shift is treated like one without readable times: neither gives an entry.
    const parts = shift.state === 'cancelled' ? [] : shiftParts(shift);
    if (!parts.length) return [];
    const presence = presenceOf(shift, parts, dateIso, phase, nowMin);
    const checkInMin = presence[0]?.[0] ?? null;
    return [
      {
        employeeId: row.employeeId,
        employeeName: row.employeeName,
        role: roleOf(row.position),
        templateId: shift.shiftTemplateId ?? null,
        code: shift.shiftTemplateCode ?? '—',
        templateName: shift.snapshot.name ?? '—',
        parts,
        presence,
        checkInMin,
        status: entryStatusOf(shift, parts, checkInMin, phase, nowMin, dateIso),
      },
    ];
  });

export type TemplatesFor = (locationId: string) => readonly ShiftTemplate[];

export const coverageDraftsOf = (drafts: readonly RosterDraft[], templatesFor: TemplatesFor): CoverageDraftEntry[] =>
  drafts.flatMap(({ employeeId, employeeName, jobTitleName, locationId, template }) => {
    const known = templatesFor(locationId).find(({ id }) => id === template.id);
    // The current template is preferred, and the label saved with the draft is only the fallback.
    // If neither gives a time, the draft is left out.
    const parts = known ? templateParts(known) : partsFromTimeLabel(template.timeLabel);
    if (!parts.length) return [];
    const { id: templateId, code, name: templateName } = template;
    return [{ employeeId, employeeName, role: roleOf(jobTitleName), templateId, code, templateName, parts }];
  });

export type StatusPill = { label: string; tone: Extract<HrmTone, 'danger' | 'warning' | 'neutral'> };

export function statusPillOf({ kind, label }: EntryStatus): StatusPill | null {
  if (!label) return null;
  const isDanger = kind === 'missing' || kind === 'absent';
  return { label, tone: isDanger ? 'danger' : kind === 'late' ? 'warning' : 'neutral' };
}

/** Null or empty: everybody. */
export type Role = string | null | undefined;
/**
 * Without a role the same array comes back, not a copy.
 */
export const ofRole = <T extends { role: string }>(entries: readonly T[], role: Role): readonly T[] =>
  role ? entries.filter((entry) => entry.role === role) : entries;

/**
 * Missing and absent people count as working, because they were scheduled; only leave and business
 * trips don't.
 */
export const isWorking = ({ status: { kind } }: CoverageEntry): boolean => kind !== 'leave';

type RoleChip = { role: string | null; label: string; count: number };

/** Counts shifts: somebody with two counts twice. */
export function roleChips(entries: readonly CoverageEntry[]): RoleChip[] {
  const working = entries.filter(isWorking);
  const counts = new Map<string, number>();
  for (const { role } of working) counts.set(role, (counts.get(role) ?? 0) + 1);
  const chips = [...counts].map(([role, count]) => ({ role, label: role, count }));
  // The first chip has the role null, which ofRole reads as everybody. The others go from the
  // largest count down, and equal counts are ordered by name.
  return [
    { role: null, label: 'Tất cả', count: working.length },
    ...chips.sort((one, other) => other.count - one.count || compareVi(one.role, other.role)),
  ];
}
