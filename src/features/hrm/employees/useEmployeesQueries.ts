import { queryClient } from '@/services/query/queryClient';
import { useAppMutation } from '@/services/query/useAppMutation';
import { useAuthStore } from '@/stores/useAuthStore';
import { useHrmTeamAccessMemory } from '@/stores/useHrmTeamAccessMemory';
import { unwrapHrmDetail } from '@/utils/hrm/hrmEnvelope';
import { isHrmRefusal } from '@/utils/hrm/hrmErrors';
import { summaryShowsTeam } from '@/utils/hrm/teamAccess';
import {
  useHrmDetailQuery,
  useHrmInfiniteQuery,
  useHrmListQuery,
  useHrmQuery,
  type HrmListParams,
} from '../hrmRequest';
import { confirmArrivalsOneByOne } from './confirmArrivalsOneByOne';
import * as api from './employeesApi';

type Id = string | null | undefined;

const root = ['hrm', 'employees'] as const;
const me = [...root, 'me'] as const;
const arrivalsAll = [...root, 'onboard', 'arrivals'] as const;

export const employeesKeys = {
  /** Everything about the signed-in person. */
  me,
  myProfile: [...me, 'profile'],
  myTeamSummary: [...me, 'team-summary'],
  myProfileAuditLog: (params?: HrmListParams) => [...me, 'profile', 'audit-log', params ?? {}],
  protectedStatusEvidence: (id: Id) => [...root, 'protected-status-evidence', id ?? ''],
  detail: (id: Id) => [...root, 'detail', id ?? ''],
  subordinates: (id: Id, params?: HrmListParams) => [...root, 'subordinates', id ?? '', params ?? {}],
  teamByTier: (id: Id) => [...root, 'team-by-tier', id ?? ''],
  incomingReinforcements: (id: Id) => [...root, 'incoming-reinforcements', id ?? ''],
  colleagueSearch: (text: string) => [...root, 'colleague-search', text],
  workLocations: (params?: HrmListParams) => [...root, 'work-locations', params ?? {}],
  orgUnits: (params?: HrmListParams) => [...root, 'org-units', params ?? {}],
  appointmentHistory: (id: Id, params?: HrmListParams) => [...root, id ?? '', 'appointments', 'history', params ?? {}],
  appointmentAtDate: (id: Id, date: Id) => [...root, id ?? '', 'appointments', 'at-date', date ?? ''],
  locationAssignmentHistory: (id: Id, params?: HrmListParams) => [
    ...root,
    id ?? '',
    'location-assignments',
    params ?? {},
  ],
  jobTitles: [...root, 'job-titles'],
  jobLevels: [...root, 'job-levels'],
  onboardEvidence: (id: Id) => [...root, 'onboard-evidence', id ?? ''],
  expectedArrivals: [...root, 'onboard', 'expected-arrivals'],
  arrivals: (params?: HrmListParams) => [...arrivalsAll, params ?? {}],
  arrivalsAll,
};

export const useMyProfileQuery = (enabled = true) =>
  useHrmDetailQuery(employeesKeys.myProfile, api.getMyProfile, { enabled });

async function readTeamSummary() {
  const userId = useAuthStore.getState().user?.id;
  const summary = unwrapHrmDetail((await api.getMyTeamSummary()).data);
  // Somebody else may have signed in meanwhile.
  if (summary && userId && useAuthStore.getState().user?.id === userId)
    useHrmTeamAccessMemory.getState().remember(userId, summaryShowsTeam(summary));
  return summary;
}

export const useMyTeamSummaryQuery = (enabled = true) =>
  useHrmQuery(employeesKeys.myTeamSummary, readTeamSummary, {
    enabled,
    staleTime: 120_000,
    retry: (failures, error) => failures < 1 && !isHrmRefusal(error),
  });

export const useUpdateMyProfileMutation = () =>
  useAppMutation({
    mutationFn: api.updateMyProfile,
    onSuccess: () => queryClient.invalidateQueries({ queryKey: employeesKeys.me }),
  });

export const useMyProfileAuditLogQuery = (params?: HrmListParams) =>
  useHrmListQuery(employeesKeys.myProfileAuditLog(params), () => api.listMyProfileAuditLog(params));

export const useProtectedStatusEvidenceQuery = (id: Id, enabled = true) =>
  useHrmListQuery(employeesKeys.protectedStatusEvidence(id), () => api.getProtectedStatusEvidenceUrls(id!), {
    enabled: enabled && !!id,
  });

export const useEmployeeDetailQuery = (id: Id) =>
  useHrmDetailQuery(employeesKeys.detail(id), () => api.getEmployeeDetail(id!), { enabled: !!id });

export const useSubordinatesQuery = (id: Id, params?: HrmListParams) =>
  useHrmListQuery(employeesKeys.subordinates(id, params), () => api.listSubordinates(id!, params), { enabled: !!id });

export const useSubordinatesInfiniteQuery = (id: Id, params?: HrmListParams, limit = 50) =>
  useHrmInfiniteQuery(
    employeesKeys.subordinates(id, params),
    (page) => api.listSubordinates(id!, { ...params, ...page }),
    { limit, enabled: !!id },
  );

export const useTeamByTierQuery = (id: Id) =>
  useHrmListQuery(employeesKeys.teamByTier(id), () => api.listTeamByTier(id!), { enabled: !!id });

export const useIncomingReinforcementsQuery = (id: Id) =>
  useHrmListQuery(employeesKeys.incomingReinforcements(id), () => api.listIncomingReinforcements(id!), {
    enabled: !!id,
  });

export function useColleagueSearchQuery(text: string) {
  const q = text.trim();
  return useHrmListQuery(employeesKeys.colleagueSearch(q), () => api.listEmployees({ q, limit: 30 }), {
    enabled: !!q,
  });
}

export const useWorkLocationsQuery = (params?: HrmListParams) =>
  useHrmListQuery(employeesKeys.workLocations(params), () => api.listWorkLocations(params));

export const useOrgUnitsQuery = (params?: HrmListParams, enabled = true) =>
  useHrmQuery(
    employeesKeys.orgUnits(params),
    async () => unwrapHrmDetail((await api.listOrgUnits(params)).data)?.items ?? [],
    { enabled },
  );

export const useAppointmentHistoryQuery = (id: Id, params?: HrmListParams) =>
  useHrmListQuery(employeesKeys.appointmentHistory(id, params), () => api.listAppointmentHistory(id!, params), {
    enabled: !!id,
  });

/** Another day's appointment is not shown while this one loads. */
export const useAppointmentAtDateQuery = (id: Id, date: Id) =>
  useHrmDetailQuery(employeesKeys.appointmentAtDate(id, date), () => api.getAppointmentAtDate(id!, date!), {
    enabled: !!id && !!date,
    keepData: false,
  });

export const useLocationAssignmentHistoryQuery = (id: Id, params?: HrmListParams) =>
  useHrmListQuery(
    employeesKeys.locationAssignmentHistory(id, params),
    () => api.listLocationAssignmentHistory(id!, params),
    { enabled: !!id },
  );

export const useJobTitlesQuery = (enabled = true) =>
  useHrmListQuery(employeesKeys.jobTitles, () => api.listJobTitles({ limit: 100 }), { enabled });

export const useJobLevelsQuery = (enabled = true) =>
  useHrmListQuery(employeesKeys.jobLevels, () => api.listJobLevels({ limit: 100 }), { enabled });

export const useOnboardEvidenceQuery = (id: Id, enabled = true) =>
  useHrmListQuery(employeesKeys.onboardEvidence(id), () => api.getOnboardEvidenceUrls(id!), {
    enabled: enabled && !!id,
  });

export const useExpectedArrivalsQuery = () => useHrmListQuery(employeesKeys.expectedArrivals, api.listExpectedArrivals);

export const useArrivalsQuery = (params?: HrmListParams, enabled = true) =>
  useHrmListQuery(employeesKeys.arrivals(params), () => api.listArrivals(params), { enabled });

const refreshArrivals = () => queryClient.invalidateQueries({ queryKey: employeesKeys.arrivalsAll });

/** Resolves with each employee's outcome, which the screen tells. */
export const useConfirmArrivalsMutation = () =>
  useAppMutation({
    mutationFn: ({ employeeIds, actualStartDate }: { employeeIds: readonly string[]; actualStartDate?: string }) =>
      confirmArrivalsOneByOne(employeeIds, actualStartDate),
    showLoading: false,
    showToastSuccess: false,
    showToastError: false,
    onSettled: () =>
      Promise.all([queryClient.invalidateQueries({ queryKey: employeesKeys.expectedArrivals }), refreshArrivals()]),
  });

export const useReportWrongConfirmationMutation = () =>
  useAppMutation({
    mutationFn: async ({ employeeId }: { employeeId: string }) =>
      unwrapHrmDetail((await api.reportWrongConfirmation(employeeId)).data),
    showToastSuccess: false,
    onSuccess: refreshArrivals,
  });
