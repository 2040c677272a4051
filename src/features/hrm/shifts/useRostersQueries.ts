import {
  enabledIf,
  useHrmDetailQuery,
  useHrmListQuery,
  useHrmMutation,
  useHrmQuery,
  type HrmReadOptions,
} from '@/services/hrm/hrmRequest';
import { queryClient } from '@/services/query/queryClient';
import { useAppMutation } from '@/services/query/useAppMutation';
import { unwrapHrmDetail, unwrapHrmList } from '@/utils/hrm/hrmEnvelope';
import { countShiftsByTemplate } from './rosterCells';
import * as api from './rostersApi';
import { shiftsKeys } from './shiftsKeys';

type Id = string | null | undefined;

/** Fetches a roster; missing rows and cells become empty lists. */
async function readRoster(params: api.RosterParams): Promise<api.Roster | null> {
  const roster = unwrapHrmDetail((await api.getRoster(params)).data);
  const rows = (roster?.rows ?? []).map((row) => ({ ...row, cells: row.cells ?? [] }));
  return roster && { ...roster, rows };
}

/** Weekly, unless `view` says otherwise. */
export const useRosterQuery = (params: api.RosterParams, options?: HrmReadOptions) =>
  useHrmQuery(
    shiftsKeys.roster(params),
    () => readRoster(params),
    enabledIf((params.locationId || params.orgUnitId) && params.date, options),
  );

/** Fetches the current roster past the cache, to look up a write whose answer got lost. */
export const fetchRoster = (params: api.RosterParams) =>
  queryClient.fetchQuery({ queryKey: shiftsKeys.roster(params), queryFn: () => readRoster(params), staleTime: 0 });

/** When the newest cached roster of a day was fetched, for any location or org unit; 0 if none is cached. */
export const rosterUpdatedAt = (day: string): number =>
  queryClient
    .getQueryCache()
    .findAll({ queryKey: shiftsKeys.rosters })
    .filter(({ queryKey }) => queryKey.at(-1) === day)
    .reduce((newest, { state }) => Math.max(newest, state.dataUpdatedAt), 0);

export const useRosterShiftQuery = (id: Id, options?: HrmReadOptions) =>
  useHrmDetailQuery(shiftsKeys.rosterShift(id), () => api.getRosterShift(id!), enabledIf(id, options));

/** Fetches the current shift past the cache, to look up a write whose answer got lost. */
export const fetchRosterShift = (id: string) =>
  queryClient.fetchQuery({
    queryKey: shiftsKeys.rosterShift(id),
    queryFn: async () => unwrapHrmDetail((await api.getRosterShift(id)).data),
    staleTime: 0,
  });

/** One page. @public */
export const useShiftTemplatesQuery = (params?: api.ShiftTemplateParams, options?: HrmReadOptions) =>
  useHrmListQuery(shiftsKeys.shiftTemplates(params), () => api.listShiftTemplates(params), options);

export const useAllShiftTemplatesQuery = (params?: api.ShiftTemplateParams, options?: HrmReadOptions) =>
  useHrmQuery(shiftsKeys.allShiftTemplates(params), () => api.listAllShiftTemplates(params), options);

/** An employee who can be put on the roster. */
export type SchedulableEmployee = Omit<api.SchedulableEmployeeRow, 'employeeId'> & { id: string };

async function readSchedulableEmployees(params: api.SchedulableEmployeeParams): Promise<SchedulableEmployee[]> {
  const rows = unwrapHrmList<api.SchedulableEmployeeRow>((await api.listSchedulableEmployees(params)).data);
  return rows.map(({ employeeId, employeeCode, fullName, status, jobTitleName, locationId, orgUnitId }) => ({
    id: employeeId,
    employeeCode,
    fullName,
    status,
    jobTitleName,
    locationId,
    orgUnitId,
  }));
}

export const useSchedulableEmployeesQuery = (params: api.SchedulableEmployeeParams, options?: HrmReadOptions) =>
  useHrmQuery(
    shiftsKeys.schedulableEmployees(params),
    () => readSchedulableEmployees(params),
    enabledIf(params.locationId || params.orgUnitId, options),
  );

export const useWeeklyPatternsQuery = (params?: api.WeeklyPatternParams, options?: HrmReadOptions) =>
  useHrmListQuery(shiftsKeys.weeklyPatterns(params), () => api.listWeeklyPatterns(params), options);

export const useWeeklyPatternQuery = (id: Id, options?: HrmReadOptions) =>
  useHrmDetailQuery(shiftsKeys.weeklyPattern(id), () => api.getWeeklyPattern(id!), enabledIf(id, options));

export const useWeeklyPatternEmployeesUsingQuery = (id: Id, options?: HrmReadOptions) =>
  useHrmListQuery(
    shiftsKeys.weeklyPatternEmployeesUsing(id),
    () => api.listWeeklyPatternEmployeesUsing(id!),
    enabledIf(id, options),
  );

/**
 * How many people already work each template at a place on a day, by template id. Null while that isn't known: never
 * another day's numbers.
 */
export function useShiftTemplateHeadcount(
  locationId: Id,
  day: Id,
  options?: HrmReadOptions,
): Map<string, number> | null {
  const date = day?.slice(0, 10) ?? '';
  const { data, isPlaceholderData } = useRosterQuery({ locationId: locationId ?? '', view: 'daily', date }, options);
  return date && !isPlaceholderData ? countShiftsByTemplate(data, date) : null;
}

// Mutations. They resolve to the whole response: its status 202 means that the change waits for an approval.

/** A dry run: changes nothing, and shows neither overlay nor toasts. */
const usePreviewMutation = <TData, TVariables>(mutationFn: (variables: TVariables) => Promise<TData>) =>
  useAppMutation<TData, TVariables>({
    mutationFn,
    showLoading: false,
    showToastSuccess: false,
    showToastError: false,
  });

/** Callers show failures themselves: the answer may have got lost although the change was made. */
const useRosterMutation = <TData, TVariables>(
  write: (variables: TVariables) => Promise<TData>,
  loadingText: string,
  showToastSuccess = false,
) => useHrmMutation(shiftsKeys.root, write, { loadingText, showToastSuccess, showToastError: false });

export const useRosterAssignMutation = () => useRosterMutation(api.rosterAssign, 'Đang phân ca...');
export const useRosterAssignPreviewMutation = () =>
  usePreviewMutation((body: api.RosterAssignRequest) => api.rosterAssign({ ...body, dryRun: true }));
export const useRosterCopyWeekMutation = () => useRosterMutation(api.rosterCopyWeek, 'Đang sao chép tuần...', true);
export const useRosterCopyWeekPreviewMutation = () =>
  usePreviewMutation((body: api.CopyWeekRequest) => api.rosterCopyWeek({ ...body, previewOnly: true }));
export const useRosterCopyWeekUndoMutation = () => useRosterMutation(api.rosterCopyWeekUndo, 'Đang hoàn tác...', true);
export const useCancelRosterShiftMutation = () => useRosterMutation(api.cancelRosterShift, 'Đang huỷ ca...', true);
export const useEditShiftMutation = () => useRosterMutation(api.editShift, 'Đang cập nhật ca...');
export const useEditShiftPreviewMutation = () => usePreviewMutation(api.previewEditShift);
export const useSubstituteShiftMutation = () => useRosterMutation(api.substituteShift, 'Đang gán NV thay thế...');
