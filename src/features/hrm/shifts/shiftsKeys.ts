/*
 * Builds the keys under which answers of the shifts service are cached. A key is an array that
 * begins with a more general one, so a short key such as `root` or `mine` matches what lies under
 * it. Changing the order or the text of the parts therefore changes what a refresh by prefix
 * reaches.
 */
import type { RosterParams, SchedulableEmployeeParams, ShiftTemplateParams, WeeklyPatternParams } from './rostersApi';
import type { AttendanceRequestParams, EligiblePeersParams, ShiftSwapParams } from './shiftRequestsApi';
import type { DayRange } from './shiftsApi';

type Id = string | null | undefined;

const root = ['hrm', 'shifts'] as const;
const mine = [...root, 'me'] as const;
const rosters = [...root, 'roster'] as const;
/**
 * An absent id becomes an empty text, so null and undefined share one key. It's declared out here
 * because another key below extends it.
 */
const weeklyPattern = (id: Id) => [...root, 'weekly-pattern', id ?? ''];

/** The cache keys of the shifts service. */
export const shiftsKeys = {
  /** Matches every entry. */
  root,
  /** Matches the shifts of the person signed in, for any range. */
  mine,
  myShifts: ({ from, to }: DayRange) => [...mine, from, to],
  employeeShifts: (employeeId: Id, { from, to }: DayRange) => [...root, 'employee', employeeId ?? '', from, to],
  approvalsInbox: [...root, 'approvals-inbox'],
  /** Matches every roster. The day must stay the last part of a roster's key: `rosterUpdatedAt` reads it there. */
  rosters,
  // A roster without a view shares its entry with the one whose view is "weekly".
  roster: ({ locationId, orgUnitId, view, date }: RosterParams) => [
    ...rosters,
    locationId ?? '',
    orgUnitId ?? '',
    view ?? 'weekly',
    date,
  ],
  shiftTemplates: (params?: ShiftTemplateParams) => [...root, 'shift-templates', params ?? {}],
  // "all" stands where the paged list has its params object, so the two never share an entry,
  // though `[...root, 'shift-templates']` matches both.
  allShiftTemplates: (params?: ShiftTemplateParams) => [...root, 'shift-templates', 'all', params ?? {}],
  schedulableEmployees: ({ locationId, orgUnitId, date }: SchedulableEmployeeParams) => [
    ...root,
    'schedulable-employees',
    locationId ?? '',
    orgUnitId ?? '',
    date,
  ],
  rosterShift: (id: Id) => [...root, 'roster-shift', id ?? ''],
  swap: (id: Id) => [...root, 'swap', id ?? ''],
  eligiblePeers: ({ locationId, fromDate, toDate }: EligiblePeersParams) => [
    ...root,
    'eligible-peers',
    locationId,
    fromDate,
    toDate,
  ],
  correctionRequests: (params?: AttendanceRequestParams) => [...root, 'correction-requests', params ?? {}],
  correctionAuditTrail: (id: Id) => [...root, 'correction-audit-trail', id ?? ''],
  correctionEvidence: (id: Id) => [...root, 'correction-evidence', id ?? ''],
  shiftSwaps: (params?: ShiftSwapParams) => [...root, 'shift-swaps', params ?? {}],
  regularizations: (params?: AttendanceRequestParams) => [...root, 'regularizations', params ?? {}],
  regularizationEvidence: (id: Id) => [...root, 'regularization-evidence', id ?? ''],
  bypassEvidence: (id: Id) => [...root, 'bypass-evidence', id ?? ''],
  weeklyPatterns: (params?: WeeklyPatternParams) => [...root, 'weekly-patterns', params ?? {}],
  weeklyPattern,
  // Lies under the pattern's own key, so whatever matches the pattern matches this list too.
  weeklyPatternEmployeesUsing: (id: Id) => [...weeklyPattern(id), 'employees-using'],
};
