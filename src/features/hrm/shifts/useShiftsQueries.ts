import { useQueryClient } from '@tanstack/react-query';
import { useAppMutation, type AppMutationOptions } from '@/services/query/useAppMutation';
import { unwrapHrmList } from '@/utils/hrm/hrmEnvelope';
import { isHrmForbidden } from '@/utils/hrm/hrmErrors';
import { succeededWhole, useHrmDetailQuery, useHrmListQuery, useHrmQuery, type HrmListParams } from '../hrmRequest';
import { countShiftsByTemplate } from './rosterCells';
import * as api from './shiftsApi';

type Id = string | null | undefined;

const root = ['hrm', 'shifts'] as const;
const weeklyPattern = (id: Id) => [...root, 'weekly-pattern', id ?? ''];

/** What the cache holds of the shifts service. */
export const shiftsKeys = {
  /** Reaches every entry. */
  root,
  myShifts: ({ from, to }: api.DayRange) => [...root, 'me', from, to],
  employeeShifts: (employeeId: Id, { from, to }: api.DayRange) => [...root, 'employee', employeeId ?? '', from, to],
  approvalsInbox: (params?: HrmListParams) => [...root, 'approvals-inbox', params ?? {}],
  roster: ({ locationId, orgUnitId, view, date }: api.RosterParams) => [
    ...root,
    'roster',
    locationId ?? '',
    orgUnitId ?? '',
    view ?? 'weekly',
    date,
  ],
  shiftTemplates: (params?: api.ShiftTemplateParams) => [...root, 'shift-templates', params ?? {}],
  allShiftTemplates: (params?: api.ShiftTemplateParams) => [...root, 'shift-templates', 'all', params ?? {}],
  schedulableEmployees: ({ locationId, orgUnitId, date }: api.SchedulableEmployeeParams) => [
    ...root,
    'schedulable-employees',
    locationId ?? '',
    orgUnitId ?? '',
    date,
  ],
  rosterShift: (id: Id) => [...root, 'roster-shift', id ?? ''],
  swap: (id: Id) => [...root, 'swap', id ?? ''],
  eligiblePeers: ({ locationId, fromDate, toDate }: api.EligiblePeersParams) => [
    ...root,
    'eligible-peers',
    locationId,
    fromDate,
    toDate,
  ],
  correctionRequests: (params?: api.AttendanceRequestParams) => [...root, 'correction-requests', params ?? {}],
  correctionAuditTrail: (id: Id) => [...root, 'correction-audit-trail', id ?? ''],
  correctionEvidence: (id: Id) => [...root, 'correction-evidence', id ?? ''],
  shiftSwaps: (params?: api.ShiftSwapParams) => [...root, 'shift-swaps', params ?? {}],
  regularizations: (params?: api.AttendanceRequestParams) => [...root, 'regularizations', params ?? {}],
  regularizationEvidence: (id: Id) => [...root, 'regularization-evidence', id ?? ''],
  bypassEvidence: (id: Id) => [...root, 'bypass-evidence', id ?? ''],
  weeklyPatterns: (params?: api.WeeklyPatternParams) => [...root, 'weekly-patterns', params ?? {}],
  weeklyPattern,
  weeklyPatternEmployeesUsing: (id: Id) => [...weeklyPattern(id), 'employees-using'],
};

// Reading. Each hook gives the records themselves; `enabled` false holds it back.

export const useMyShiftsQuery = (range: api.DayRange, enabled = true) =>
  useHrmListQuery(shiftsKeys.myShifts(range), () => api.listMyShifts(range), {
    enabled: enabled && !!range.from && !!range.to,
  });

export const useEmployeeShiftsQuery = (employeeId: Id, range: api.DayRange, enabled = true) =>
  useHrmListQuery(shiftsKeys.employeeShifts(employeeId, range), () => api.listEmployeeShifts(employeeId!, range), {
    enabled: enabled && !!employeeId && !!range.from && !!range.to,
  });

export const useShiftSwapQuery = (id: Id, enabled = true) =>
  useHrmDetailQuery(shiftsKeys.swap(id), () => api.getShiftSwap(id!), { enabled: enabled && !!id });

export const useEligibleSwapPeersQuery = (params: api.EligiblePeersParams, enabled = true) =>
  useHrmListQuery(shiftsKeys.eligiblePeers(params), () => api.listEligibleSwapPeers(params), {
    enabled: enabled && !!params.locationId && !!params.fromDate && !!params.toDate,
  });

export const useShiftSwapsQuery = (params?: api.ShiftSwapParams, enabled = true) =>
  useHrmListQuery(shiftsKeys.shiftSwaps(params), () => api.listShiftSwaps(params), { enabled });

const awaitingMyResponse = { scope: 'mine', status: 'pending_partner_response', limit: 50 } as const;

/** Swaps that still wait for a colleague's answer, asked for each minute: the approvals badge counts them. */
export const useSwapsAwaitingMyResponseQuery = (enabled = true) =>
  useHrmListQuery(shiftsKeys.shiftSwaps(awaitingMyResponse), () => api.listShiftSwaps(awaitingMyResponse), {
    enabled,
    staleTime: 60_000,
    refetchInterval: 60_000,
  });

export const useCorrectionRequestsQuery = (params?: api.AttendanceRequestParams, enabled = true) =>
  useHrmListQuery(shiftsKeys.correctionRequests(params), () => api.listCorrectionRequests(params), { enabled });

export const useCorrectionAuditTrailQuery = (id: Id, enabled = true) =>
  useHrmListQuery(shiftsKeys.correctionAuditTrail(id), () => api.getCorrectionAuditTrail(id!), {
    enabled: enabled && !!id,
  });

export const useCorrectionEvidenceQuery = (id: Id, enabled = true) =>
  useHrmListQuery(shiftsKeys.correctionEvidence(id), () => api.getCorrectionEvidenceUrls(id!), {
    enabled: enabled && !!id,
  });

export const useRegularizationsQuery = (params?: api.AttendanceRequestParams, enabled = true) =>
  useHrmListQuery(shiftsKeys.regularizations(params), () => api.listRegularizations(params), { enabled });

export const useRegularizationEvidenceQuery = (id: Id, enabled = true) =>
  useHrmListQuery(shiftsKeys.regularizationEvidence(id), () => api.getRegularizationEvidenceUrls(id!), {
    enabled: enabled && !!id,
  });

export const useBypassEvidenceQuery = (id: Id, enabled = true) =>
  useHrmListQuery(shiftsKeys.bypassEvidence(id), () => api.getBypassEvidenceUrls(id!), { enabled: enabled && !!id });

/** Fails at once for somebody without the right to decide; any other failure is tried twice more. */
export const useShiftApprovalsInboxQuery = (params?: HrmListParams, enabled = true) =>
  useHrmListQuery(shiftsKeys.approvalsInbox(params), () => api.listShiftApprovalsInbox(params), {
    enabled,
    retry: (failures, error) => failures < 2 && !isHrmForbidden(error),
  });

/** Weekly, unless `view` says otherwise. */
export const useRosterQuery = (params: api.RosterParams, enabled = true) =>
  useHrmDetailQuery(shiftsKeys.roster(params), () => api.getRoster(params), {
    enabled: enabled && !!(params.locationId || params.orgUnitId) && !!params.date,
  });

export const useRosterShiftQuery = (id: Id, enabled = true) =>
  useHrmDetailQuery(shiftsKeys.rosterShift(id), () => api.getRosterShift(id!), { enabled: enabled && !!id });

/** One page. */
export const useShiftTemplatesQuery = (params?: api.ShiftTemplateParams, enabled = true) =>
  useHrmListQuery(shiftsKeys.shiftTemplates(params), () => api.listShiftTemplates(params), { enabled });

export const useAllShiftTemplatesQuery = (params?: api.ShiftTemplateParams, enabled = true) =>
  useHrmQuery(shiftsKeys.allShiftTemplates(params), () => api.listAllShiftTemplates(params), { enabled });

/** Somebody who may be planned. */
export type SchedulableEmployee = Omit<api.SchedulableEmployeeRow, 'employeeId'> & { id: string };

export const useSchedulableEmployeesQuery = (params: api.SchedulableEmployeeParams, enabled = true) =>
  useHrmQuery(
    shiftsKeys.schedulableEmployees(params),
    async (): Promise<SchedulableEmployee[]> => {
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
    },
    { enabled: enabled && !!(params.locationId || params.orgUnitId) },
  );

export const useWeeklyPatternsQuery = (params?: api.WeeklyPatternParams, enabled = true) =>
  useHrmListQuery(shiftsKeys.weeklyPatterns(params), () => api.listWeeklyPatterns(params), { enabled });

export const useWeeklyPatternQuery = (id: Id, enabled = true) =>
  useHrmDetailQuery(shiftsKeys.weeklyPattern(id), () => api.getWeeklyPattern(id!), { enabled: enabled && !!id });

export const useWeeklyPatternEmployeesUsingQuery = (id: Id, enabled = true) =>
  useHrmListQuery(shiftsKeys.weeklyPatternEmployeesUsing(id), () => api.listWeeklyPatternEmployeesUsing(id!), {
    enabled: enabled && !!id,
  });

/**
 * How many people already work each template at a place on a day, by template id. Null while that isn't known: never
 * another day's numbers.
 */
export function useShiftTemplateHeadcount(locationId: Id, day: Id): Map<string, number> | null {
  const date = day?.slice(0, 10) ?? '';
  const { data, isPlaceholderData } = useRosterQuery({ locationId: locationId ?? '', view: 'daily', date });
  return date && !isPlaceholderData ? countShiftsByTemplate(data, date) : null;
}

// Writing. The result is the whole response: status 202 of a roster change says that it waits for an approval.

/** Refreshes everything that came from the shifts service. */
export function useInvalidateShifts(): () => void {
  const cache = useQueryClient();
  return () => void cache.invalidateQueries({ queryKey: shiftsKeys.root });
}

function useShiftsMutation<TData, TVariables>(
  mutationFn: (variables: TVariables) => Promise<TData>,
  options?: Omit<AppMutationOptions<TData, TVariables>, 'mutationFn'>,
) {
  const invalidate = useInvalidateShifts();
  return useAppMutation<TData, TVariables>({ mutationFn, onSuccess: invalidate, ...options });
}

/** A dry run: it changes nothing and shows nothing. */
const usePreviewMutation = <TData, TVariables>(mutationFn: (variables: TVariables) => Promise<TData>) =>
  useAppMutation<TData, TVariables>({
    mutationFn,
    showLoading: false,
    showToastSuccess: false,
    showToastError: false,
  });

// The check-in screen has its own words for the service's refusals.
export const useCheckInMutation = () =>
  useShiftsMutation(api.checkIn, { loadingText: 'Đang chấm công vào...', showToastError: false });
export const useCheckOutMutation = () =>
  useShiftsMutation(api.checkOut, { loadingText: 'Đang chấm công ra...', showToastError: false });
export const useBypassMutation = () =>
  useShiftsMutation(api.bypassAttendance, { showToastSuccess: false, showToastError: false });

/** An answer to a swap, or its end: that swap first, then the rest. */
function useSwapMutation<TData, TVariables>(
  mutationFn: (variables: TVariables) => Promise<TData>,
  idOf: (variables: TVariables) => string,
  loadingText: string,
) {
  const cache = useQueryClient();
  const invalidate = useInvalidateShifts();
  return useAppMutation<TData, TVariables>({
    mutationFn,
    loadingText,
    onSuccess: (_, variables) => {
      void cache.invalidateQueries({ queryKey: shiftsKeys.swap(idOf(variables)) });
      invalidate();
    },
  });
}

type WithReason = { id: string; reason?: string };

export const useCreateShiftSwapMutation = () => useShiftsMutation(api.createShiftSwap);
export const useAcceptShiftSwapMutation = () =>
  useSwapMutation(api.acceptShiftSwap, (id) => id, 'Đang chấp nhận đổi ca...');
export const useRejectShiftSwapMutation = () =>
  useSwapMutation(
    ({ id, reason }: WithReason) => api.rejectShiftSwap(id, reason),
    ({ id }) => id,
    'Đang từ chối đổi ca...',
  );
export const useCancelShiftSwapMutation = () =>
  useSwapMutation(
    ({ id, reason }: WithReason) => api.cancelShiftSwap(id, reason),
    ({ id }) => id,
    'Đang huỷ đề xuất...',
  );

export const useCreateCorrectionMutation = () => useShiftsMutation(api.createCorrection);
export const useCorrectionBulkCreateMutation = () =>
  useShiftsMutation(api.correctionRequestBulkCreate, {
    loadingText: 'Đang tạo đơn hàng loạt...',
    showToastSuccess: succeededWhole,
  });
export const useResubmitCorrectionMutation = () =>
  useShiftsMutation(
    ({ id, body }: { id: string; body: api.CorrectionResubmitBody }) => api.resubmitCorrection(id, body),
    { loadingText: 'Đang gửi lại đơn...' },
  );
export const useCancelCorrectionMutation = () =>
  useShiftsMutation(api.cancelCorrection, { loadingText: 'Đang huỷ đơn...' });

export const useCreateRegularizationMutation = () => useShiftsMutation(api.createRegularization);
export const useResubmitRegularizationMutation = () =>
  useShiftsMutation(
    ({ id, body }: { id: string; body: api.RegularizationResubmitBody }) => api.resubmitRegularization(id, body),
    { loadingText: 'Đang gửi lại đơn...' },
  );
export const useCancelRegularizationMutation = () =>
  useShiftsMutation(api.cancelRegularization, { loadingText: 'Đang huỷ đơn...' });

/** Succeeds also when single items failed: read them from the answer. */
export const useBulkShiftApprovalsMutation = () =>
  useShiftsMutation(api.bulkShiftApprovals, { showToastSuccess: succeededWhole });
export const useDecideShiftApprovalMutation = () => useShiftsMutation(api.decideShiftApproval);

export const useRosterAssignMutation = () =>
  useShiftsMutation(api.rosterAssign, { loadingText: 'Đang phân ca...', showToastSuccess: false });
export const useRosterAssignPreviewMutation = () =>
  usePreviewMutation((body: api.RosterAssignRequest) => api.rosterAssign({ ...body, dryRun: true }));
export const useRosterCopyWeekMutation = () =>
  useShiftsMutation(api.rosterCopyWeek, { loadingText: 'Đang sao chép tuần...' });
export const useRosterCopyWeekPreviewMutation = () =>
  usePreviewMutation((body: api.CopyWeekRequest) => api.rosterCopyWeek({ ...body, previewOnly: true }));
export const useRosterCopyWeekUndoMutation = () =>
  useShiftsMutation(api.rosterCopyWeekUndo, { loadingText: 'Đang hoàn tác...' });
export const useCancelRosterShiftMutation = () =>
  useShiftsMutation(api.cancelRosterShift, { loadingText: 'Đang huỷ ca...' });
export const useEditShiftMutation = () =>
  useShiftsMutation(api.editShift, { loadingText: 'Đang cập nhật ca...', showToastSuccess: false });
export const useEditShiftPreviewMutation = () => usePreviewMutation(api.previewEditShift);
export const useSubstituteShiftMutation = () =>
  useShiftsMutation(api.substituteShift, { loadingText: 'Đang gán NV thay thế...', showToastSuccess: false });
