/*
 * Defines the cache keys of the reports and the hooks that read or change them. A read hook pairs
 * a key with its API call, and where parameters are required it stays idle until they are there.
 * Keys and requests must be built from the same parameters, or two different answers would share
 * an entry. All keys begin with one root, which lets a dashboard refresh invalidate every report
 * at once.
 */
import { useQueryClient } from '@tanstack/react-query';
import { enabledIf, useHrmDetailQuery, useHrmListQuery, type HrmReadOptions } from '@/services/hrm/hrmRequest';
import { useAppMutation } from '@/services/query/useAppMutation';
import type { MonthRange } from '@/utils/vietnamTime';
import * as api from './reportsApi';

/**
 * Route parameters and ids from other queries may not be known yet, so the hooks accept their
 * absence.
 */
type Id = string | null | undefined;

/**
 * A prefix of each key below. A key that didn't start with it would be missed by the invalidation
 * after a refresh.
 */
const root = ['hrm', 'reports'] as const;

/** The cache keys of the reports service. */
export const reportsKeys = {
  /** Matches every entry. */
  root,
  // The default makes an omitted `includeTeamCards` and an explicit false the same entry.
  teamDashboard: ({ from, to, includeTeamCards = false }: api.TeamDashboardParams) => [
    ...root,
    'team-dashboard',
    from,
    to,
    includeTeamCards,
  ],
  teamSnapshots: ({ from, to, managerEmployeeId = '' }: api.TeamSnapshotParams) => [
    ...root,
    'team-snapshots',
    from,
    to,
    managerEmployeeId,
  ],
  // Both parameters are optional, so the absent ones become empty strings and the key keeps its
  // length.
  teamAlerts: ({ managerEmployeeId = '', date = '' }: api.TeamAlertsParams = {}) => [
    ...root,
    'team-alerts',
    managerEmployeeId,
    date,
  ],
  dashboardThresholds: [...root, 'dashboard-thresholds'],
  // The object goes in whole: the query library hashes it with sorted properties, so their order
  // doesn't matter. A new parameter becomes part of the key by itself.
  attendanceDaily: (params: api.AttendanceDailyParams) => [...root, 'attendance-daily', params],
  attendanceGrid: ({ from = '', to = '', orgUnitId = '' }: api.AttendanceGridParams) => [
    ...root,
    'attendance-grid',
    from,
    to,
    orgUnitId,
  ],
  employeeAttendance: (employeeId: Id, { from, to }: MonthRange) => [
    ...root,
    'emp-attendance',
    employeeId ?? '',
    from,
    to,
  ],
  // Null and undefined give the same key. The query is off in that state, so nothing is fetched
  // under it.
  shiftAttendance: (shiftId: Id, employeeId: Id, date: Id) => [
    ...root,
    'shift-attendance',
    shiftId ?? '',
    employeeId ?? '',
    date ?? '',
  ],
  shiftSelfie: (shiftId: Id) => [...root, 'shift-selfie', shiftId ?? ''],
};

/**
 * For figures of a whole period; the alerts poll each minute instead.
 */
const EVERY_FIVE_MINUTES = { refetchInterval: 300_000 };

/** Screens with the same period and `includeTeamCards` share one answer. */
export const useTeamDashboardQuery = (params: api.TeamDashboardParams, options?: HrmReadOptions) =>
  useHrmDetailQuery(reportsKeys.teamDashboard(params), () => api.getTeamDashboard(params), {
    ...EVERY_FIVE_MINUTES,
    ...enabledIf(params.from && params.to, options),
  });

export const useDashboardThresholdsQuery = (options?: HrmReadOptions) =>
  useHrmDetailQuery(reportsKeys.dashboardThresholds, api.listDashboardThresholds, options);

/** @public */
export const useTeamSnapshotsQuery = (params: api.TeamSnapshotParams, options?: HrmReadOptions) =>
  useHrmListQuery(reportsKeys.teamSnapshots(params), () => api.getTeamSnapshots(params), {
    ...EVERY_FIVE_MINUTES,
    ...enabledIf(params.from && params.to, options),
  });

/**
 * Needs no parameter, so it runs at once. The options come last and may replace the interval.
 */
export const useTeamAlertsQuery = (params: api.TeamAlertsParams = {}, options?: HrmReadOptions) =>
  useHrmDetailQuery(reportsKeys.teamAlerts(params), () => api.getTeamAlerts(params), {
    refetchInterval: 60_000,
    ...options,
  });

export const useAttendanceDailySummaryQuery = (params: api.AttendanceDailyParams, options?: HrmReadOptions) =>
  useHrmDetailQuery(
    reportsKeys.attendanceDaily(params),
    () => api.listAttendanceDailySummary(params),
    enabledIf(params.from && params.to && params.legalEntityId, options),
  );

/**
 * Without a unit the query is off. The team's attendance uses this: it passes no unit while the
 * tab of the day is open.
 */
export const useAttendanceGridQuery = (params: api.AttendanceGridParams, options?: HrmReadOptions) =>
  useHrmDetailQuery(
    reportsKeys.attendanceGrid(params),
    () => api.getAttendanceGrid(params),
    enabledIf(params.from && params.to && params.orgUnitId, options),
  );

/**
 * A constant, so that calls without a period share one object. Its empty `from` keeps the query
 * idle.
 */
const NO_PERIOD: MonthRange = { from: '', to: '' };

/**
 * The non-null assertion relies on the condition below it, which holds the request back until
 * there is an employee and a start date.
 */
export const useEmployeeAttendanceQuery = (employeeId: Id, period: MonthRange = NO_PERIOD, options?: HrmReadOptions) =>
  useHrmDetailQuery(
    reportsKeys.employeeAttendance(employeeId, period),
    () => api.getAttendanceEmployeeDetail(employeeId!, period),
    enabledIf(employeeId && period.from, options),
  );

/** Another shift's times are never shown for this one. */
export const useShiftAttendanceQuery = (shiftId: Id, employeeId: Id, date: Id, options?: HrmReadOptions) =>
  useHrmDetailQuery(
    reportsKeys.shiftAttendance(shiftId, employeeId, date),
    () => api.getAttendanceShiftDetail(shiftId!, { employeeId: employeeId!, date: date! }),
    { keepData: false, ...enabledIf(shiftId && employeeId && date, options) },
  );

/** The URLs expire soon: they are fetched at every opening, and leave the cache at closing. */
export const useShiftSelfieQuery = (shiftId: Id, options?: HrmReadOptions) =>
  useHrmDetailQuery(reportsKeys.shiftSelfie(shiftId), () => api.getAttendanceShiftSelfie(shiftId!), {
    keepData: false,
    gcTime: 0,
    ...enabledIf(shiftId, options),
    refetchOnMount: 'always',
  });

/** Lets the service recalculate its figures, then refetches them. */
export function useRefreshDashboardMutation() {
  const cache = useQueryClient();
  // Toast and loading indicator are switched off, so a caller that wants to show progress must do
  // it itself.
  return useAppMutation({
    mutationFn: (scope: string | void) => api.refreshDashboard({ scope: scope ?? 'team' }),
    showToastSuccess: false,
    showLoading: false,
    // Runs only after success, so a failed recalculation leaves the cached reports valid. Reports
    // on screen are refetched, the others when they are next used.
    onSuccess: () => cache.invalidateQueries({ queryKey: root }),
  });
}

/**
 * The slice drops the leading "0." and keeps at most eight characters: 0.5 is "0.i" in base 36 and
 * gives "i". The time in front keeps such short endings apart.
 */
const newExportKey = () => `export-personal-${Date.now()}-${Math.random().toString(36).slice(2, 10)}`;

export const useSubmitExportPersonalMutation = () =>
  useAppMutation({
    // The key is made inside the function, so two exports with the same body are still two
    // requests to the service. Without a body the export is a PDF.
    mutationFn: (body: api.PersonalExportRequest | void) =>
      api.submitExportPersonal(body ?? { format: 'pdf' }, newExportKey()),
    loadingText: 'Đang tạo báo cáo PDF...',
  });
