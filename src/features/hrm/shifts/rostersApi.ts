import { sensitive } from '@/services/apis/requestLimits';
import { readAllHrmPages } from '@/services/hrm/hrmRequest';
import { nextHrmOffsetPageParam } from '@/utils/hrm/hrmEnvelope';
import { pathSegment } from '@/utils/pathSegment';
import { shiftsService, type Shift, type ShiftTimeMarkers } from './shiftsApi';

const { getList, getDetail, post, patch } = shiftsService;

// Rosters

export type RosterView = 'daily' | 'weekly';
/** The roster of a location or an org unit. For the weekly view `date` is the week's Monday. */
export type RosterParams = { locationId?: string; orgUnitId?: string; view?: RosterView; date?: string };

/** A roster change that waits for an approval, because a labour rule warns against it. */
export type PendingException = {
  /** Create a shift, change it, or replace its employee. */
  action: 'tao_ca' | 'sua_ca' | 'thay_the_ca';
  /** If missing, the change counts for any day of its cell. */
  date?: string | null;
  targetShiftId?: string | null;
  templateCode?: string | null;
  templateName?: string | null;
  requestedByEmployeeId?: string | null;
  requestedByName?: string | null;
};

/** One employee's day; read its shifts with `cellShifts`. */
export type RosterCell = {
  date?: string | null;
  shifts?: Shift[] | null;
  shift?: Shift | null;
  pendingExceptions?: PendingException[] | null;
};

export type RosterRow = {
  employeeId: string;
  employeeName: string;
  position?: string | null;
  employeeStatus?: string | null;
  /** Specially protected by labour law; the service doesn't say in which way. */
  protectedFlag?: boolean | null;
  orgUnitId?: string | null;
  locationId?: string | null;
  cells: RosterCell[];
};

export type Roster = {
  dates?: string[] | null;
  rows: RosterRow[];
  summary?: { assigned?: number | null; scheduled?: number | null; emptySlots?: number | null } | null;
};

export type RosterShift = Shift & {
  employeeId: string;
  employeeCode?: string | null;
  position?: string | null;
  jobTitleId?: string | null;
  createdAt?: string | null;
};

/** A violated compliance rule. In a dry run, an entry whose `field` names an input isn't one. */
export type ShiftViolation = {
  ruleCode?: string | null;
  ruleName?: string | null;
  thresholdLimit?: string | number | null;
  actualValue?: string | number | null;
  legalRef?: string | null;
  reason?: string | null;
  field?: string | null;
};

export type RosterAssignItem = {
  employeeId: string;
  date: string;
  shiftTemplateId: string;
  locationId: string;
  exceptionReason?: string;
};
export type RosterAssignRequest = (
  { mode: 'single'; item: RosterAssignItem } | { mode: 'bulk'; items: RosterAssignItem[] }
) & { dryRun?: boolean };

export type RosterAssignOutcome = 'valid' | 'success' | 'warned' | 'awaiting_approval' | 'blocked' | 'dropped';
export type RosterBulkItem = {
  employeeId: string;
  outcome: RosterAssignOutcome;
  violationCode?: string | null;
  reason?: string | null;
  violations?: ShiftViolation[] | null;
};
/** Counts, and one item for each assignment. */
export type RosterBulkResult = { success: number; warned?: number | null; blocked: number; items: RosterBulkItem[] };

export type ConflictStrategy = 'skip' | 'overwrite';
/** Copies the week of one Monday to the week of another. */
export type CopyWeekRequest = {
  locationId: string;
  sourceWeekStartDate: string;
  targetWeekStartDate: string;
  conflictStrategy: ConflictStrategy;
  previewOnly?: boolean;
};
export type CopyWeekResult = {
  /** For the undo; a preview has none. */
  sessionId?: string | null;
  created?: number | null;
  skipped?: number | null;
  overwrittenShiftIds?: string[] | null;
  invalidEmployees?: number | null;
  undoExpiresAt?: string | null;
  creatableItems?: { employeeId?: string | null }[] | null;
  invalidItems?: { employeeId?: string | null; date?: string | null; reason?: string | null }[] | null;
};
/** Shifts that stay because somebody has checked in to them. */
export type CopyWeekUndoResult = {
  skippedAttended?:
    { shiftId: string; employeeId?: string | null; date?: string | null; status?: string | null }[] | null;
};

export type ShiftEditRequest = {
  newShiftTemplateId?: string;
  newDate?: string;
  reason: string;
  exceptionReason?: string;
};
export type ShiftEditPreview = {
  dryRun: boolean;
  outcome: 'valid' | 'warned' | 'blocked';
  violations?: ShiftViolation[] | null;
  /** May come instead of `violations`. */
  details?: ShiftViolation[] | null;
  message?: string | null;
};
type ShiftEditPreviewRequest = { id: string; newShiftTemplateId?: string; newDate?: string };
export type ShiftSubstituteRequest = { substituteEmployeeId: string; reason: string; exceptionReason?: string };

export const getRoster = (params: RosterParams) => getDetail<Roster>('/rosters', params);
/** Status 202: the change waits for an approval and isn't made yet. Also for `editShift` and `substituteShift`. */
export const rosterAssign = (body: RosterAssignRequest) => post<RosterBulkResult>('/rosters', body, sensitive);
export const rosterCopyWeek = (body: CopyWeekRequest) => post<CopyWeekResult>('/rosters/copy-week', body);
export const rosterCopyWeekUndo = (sessionId: string) =>
  post<CopyWeekUndoResult>(`/rosters/copy-week/${pathSegment(sessionId)}/undo`);
export const getRosterShift = (id: string) => getDetail<RosterShift>(`/rosters/${pathSegment(id)}`);
export const cancelRosterShift = ({ id, reason }: { id: string; reason?: string }) =>
  post(`/rosters/${pathSegment(id)}/cancel`, reason ? { reason } : undefined, sensitive);
export const editShift = ({ id, ...body }: { id: string } & ShiftEditRequest) =>
  patch(`/shifts/${pathSegment(id)}`, body, sensitive);
export const previewEditShift = ({ id, newShiftTemplateId, newDate }: ShiftEditPreviewRequest) =>
  patch<ShiftEditPreview>(`/shifts/${pathSegment(id)}`, {
    ...(newShiftTemplateId && { newShiftTemplateId }),
    ...(newDate && { newDate }),
    dryRun: true,
  });
export const substituteShift = ({ id, ...body }: { id: string } & ShiftSubstituteRequest) =>
  post(`/shifts/${pathSegment(id)}/substitute`, body, sensitive);

// Templates, employees to plan and weekly patterns

export type ShiftTemplate = {
  id: string;
  code: string;
  name: string;
  /** "split": two parts. */
  type: string;
  timeMarkers?: ShiftTimeMarkers | null;
  splitParts?: ShiftTimeMarkers[] | null;
  /** The job title that the template is meant for. */
  jobTitleId?: string | null;
  jobTitleName?: string | null;
  /** A template without locations can't be used anywhere. */
  locations?: { id: string; name: string }[] | null;
};
export type ShiftTemplateParams = { state?: 'active'; locationId?: string; limit?: number; offset?: number };

export type SchedulableEmployeeParams = { locationId?: string; orgUnitId?: string; date?: string };
export type SchedulableEmployeeRow = {
  employeeId: string;
  employeeCode?: string | null;
  fullName: string;
  status?: string | null;
  jobTitleName?: string | null;
  locationId?: string | null;
  orgUnitId?: string | null;
};

export type WeeklyPatternDay = {
  day: 'mon' | 'tue' | 'wed' | 'thu' | 'fri' | 'sat' | 'sun';
  isOff?: boolean | null;
  shiftTemplateId?: string | null;
};
export type WeeklyPattern = {
  id: string;
  name: string;
  description?: string | null;
  /** Any other than "active": paused. */
  state: string;
  appliedCount?: number | null;
  days: WeeklyPatternDay[];
};
export type WeeklyPatternParams = { state?: 'active' };
export type PatternEmployee = { employeeId: string; fullName?: string | null; employeeCode?: string | null };

export const listShiftTemplates = (params?: ShiftTemplateParams) => getList<ShiftTemplate>('/shift-templates', params);

/** All templates; only the first page if the service sends no total. */
export const listAllShiftTemplates = (params?: ShiftTemplateParams) =>
  readAllHrmPages((page) => listShiftTemplates({ ...params, ...page }), {
    maxPages: 20,
    nextOffset: (page, size) =>
      page.total === undefined || page.received < size ? undefined : nextHrmOffsetPageParam(page, size),
  });

export const listSchedulableEmployees = (params: SchedulableEmployeeParams) =>
  getList<SchedulableEmployeeRow>('/schedulable-employees', params);
export const listWeeklyPatterns = (params?: WeeklyPatternParams) => getList<WeeklyPattern>('/weekly-patterns', params);
export const getWeeklyPattern = (id: string) => getDetail<WeeklyPattern>(`/weekly-patterns/${pathSegment(id)}`);
export const listWeeklyPatternEmployeesUsing = (id: string) =>
  getList<PatternEmployee>(`/weekly-patterns/${pathSegment(id)}/employees-using`);
