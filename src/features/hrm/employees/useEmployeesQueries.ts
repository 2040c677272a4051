/*
 * Offers the employee reads and writes of the HRM service to screens as React Query hooks. A read
 * pairs a key from employeesKeys with an API call and passes both to a shared wrapper; where an id
 * or a search text is needed, the query stays disabled until there is one. The mutations pass a
 * shorter key that is a prefix of the reads they concern, so the nesting of the keys matters. Two
 * hooks touch more than their own query: the team summary also updates the remembered team access,
 * and a profile update writes into the cached profile.
 */
import {
  readAllHrmPages,
  enabledIf,
  useHrmDetailQuery,
  useHrmEvidenceQuery,
  useHrmInfiniteQuery,
  useHrmListQuery,
  useHrmMutation,
  useHrmQuery,
  type HrmListParams,
  type HrmReadOptions,
} from '@/services/hrm/hrmRequest';
import { queryClient } from '@/services/query/queryClient';
import { currentUserId } from '@/stores/useAuthStore';
import { useHrmTeamAccessMemory } from '@/stores/useHrmTeamAccessMemory';
import { unwrapHrmDetail } from '@/utils/hrm/hrmEnvelope';
import { isHrmRefusal } from '@/utils/hrm/hrmErrors';
import { summaryShowsTeam } from '@/utils/hrm/teamAccess';
import { confirmArrivalsOneByOne } from './confirmArrivalsOneByOne';
import * as api from './employeesApi';

/**
 * Ids may still be missing when a screen first renders. Hooks accept that, so that callers needn't
 * break the rule against conditional hooks.
 */
type Id = string | null | undefined;

/**
 * React Query matches keys by their leading parts. A filter on me therefore reaches the own
 * profile, its audit log and the team summary, but not the detail of an employee, even if that is
 * the same person.
 */
const root = ['hrm', 'employees'] as const;
const me = [...root, 'me'] as const;
const onboard = [...root, 'onboard'] as const;
const arrivalsAll = [...onboard, 'arrivals'] as const;

export const employeesKeys = {
  /** Everything about the signed-in person. */
  me,
  myProfile: [...me, 'profile'],
  myTeamSummary: [...me, 'team-summary'],
  // Begins with the parts of myProfile, so a prefix filter on the profile covers its audit log
  // too. Leaving params out gives the same entry as passing an empty object.
  myProfileAuditLog: (params?: HrmListParams) => [...me, 'profile', 'audit-log', params ?? {}],
  // A null id and an undefined one lead to the same key, here and in the keys below.
  protectedStatusEvidence: (id: Id) => [...root, 'protected-status-evidence', id ?? ''],
  detail: (id: Id) => [...root, 'detail', id ?? ''],
  subordinates: (id: Id, params?: HrmListParams) => [...root, 'subordinates', id ?? '', params ?? {}],
  teamByTier: (id: Id) => [...root, 'team-by-tier', id ?? ''],
  incomingReinforcements: (id: Id) => [...root, 'incoming-reinforcements', id ?? ''],
  colleagueSearch: (text: string) => [...root, 'colleague-search', text],
  workLocations: (params?: HrmListParams) => [...root, 'work-locations', params ?? {}],
  orgUnits: (params?: HrmListParams) => [...root, 'org-units', params ?? {}],
  // The id comes before the topic here, so one employee's history and at-date entries share the
  // prefix that ends in 'appointments'.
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
  // Sits beside onboard and not below it: 'onboard-evidence' is a different key part, so a filter
  // on onboard doesn't reach it.
  onboardEvidence: (id: Id) => [...root, 'onboard-evidence', id ?? ''],
  onboard,
  expectedArrivals: [...onboard, 'expected-arrivals'],
  // Every choice of params lies below arrivalsAll, which is what a mutation uses to address them
  // together.
  arrivals: (params?: HrmListParams) => [...arrivalsAll, params ?? {}],
  arrivalsAll,
};

export const useMyProfileQuery = (options?: HrmReadOptions) =>
  useHrmDetailQuery(employeesKeys.myProfile, api.getMyProfile, options);

/**
 * Notes the user before the request and compares afterwards. If user 4 asks and user 1 has signed
 * in when the answer comes, the summary is still returned but not remembered for either. A failed
 * request throws before the store is touched, so the older remembered answer stays.
 */
async function readTeamSummary() {
  const userId = currentUserId();
  const summary = unwrapHrmDetail((await api.getMyTeamSummary()).data);
  // By now somebody else may have signed in.
  if (summary && userId && currentUserId() === userId)
    useHrmTeamAccessMemory.getState().remember(userId, summaryShowsTeam(summary));
  return summary;
}

export const useMyTeamSummaryQuery = (options?: HrmReadOptions) =>
  useHrmQuery(employeesKeys.myTeamSummary, readTeamSummary, {
    staleTime: 120_000,
    // The count of failures starts at 0, so a 503 is tried again once and then given up, and a
    // refusal such as 403 isn't repeated at all. Callers can replace this, as their options are
    // spread last.
    retry: (failures, error) => failures < 1 && !isHrmRefusal(error),
    ...options,
  });

/** Writes the saved values into the cached profile, so that they show before it has been fetched again. */
export const useUpdateMyProfileMutation = (options?: { showToastError?: boolean; scope?: { id: string } }) =>
  useHrmMutation(employeesKeys.me, api.updateMyProfile, {
    // Updates run one after another: a late one from a screen that was left could overwrite a newer one.
    scope: { id: 'own profile' },
    ...options,
    // Turns the sent values into the shape of the cached profile: the emergency contact is kept
    // there as kinInfo, and the avatar's storage key is dropped. An undefined contact means it
    // wasn't edited and keeps the cached one, while null overwrites it. With no profile in the
    // cache nothing is written, so no partial profile can appear.
    onSuccess: (_answer, { emergencyContact, avatarS3Key: _key, ...texts }) =>
      queryClient.setQueryData<api.EmployeeProfile | null>(
        employeesKeys.myProfile,
        (known) =>
          known && { ...known, ...texts, ...(emergencyContact !== undefined && { kinInfo: emergencyContact }) },
      ),
  });

export const useMyProfileAuditLogQuery = (params?: HrmListParams, options?: HrmReadOptions) =>
  useHrmListQuery(employeesKeys.myProfileAuditLog(params), () => api.listMyProfileAuditLog(params), options);

/**
 * The wrapper takes the id as an argument of its own, so the API function is passed as it is and
 * there is no enabledIf here.
 */
export const useProtectedStatusEvidenceQuery = (id: Id, options?: HrmReadOptions) =>
  useHrmEvidenceQuery(employeesKeys.protectedStatusEvidence(id), id, api.getProtectedStatusEvidenceUrls, options);

/**
 * The id! relies on enabledIf holding the query back while the id is missing; the same goes for
 * the other hooks that use it. Dropping enabledIf would send requests without an id.
 */
export const useEmployeeDetailQuery = (id: Id, options?: HrmReadOptions) =>
  useHrmDetailQuery(employeesKeys.detail(id), () => api.getEmployeeDetail(id!), enabledIf(id, options));

/** One page. @public */
export const useSubordinatesQuery = (id: Id, params?: HrmListParams, options?: HrmReadOptions) =>
  useHrmListQuery(
    employeesKeys.subordinates(id, params),
    () => api.listSubordinates(id!, params),
    enabledIf(id, options),
  );

/** All of them, however many pages the service has. */
export const useAllSubordinatesQuery = (id: Id, params?: HrmListParams, options?: HrmReadOptions) =>
  useHrmQuery(
    [...employeesKeys.subordinates(id, params), 'all'],
    () => readAllHrmPages((page) => api.listSubordinates(id!, { ...params, ...page })),
    enabledIf(id, options),
  );

/**
 * The fields of page are spread last, so they win over paging fields that a caller left in params.
 */
export const useSubordinatesInfiniteQuery = (id: Id, params?: HrmListParams, limit = 50, options?: HrmReadOptions) =>
  useHrmInfiniteQuery(
    employeesKeys.subordinates(id, params),
    (page) => api.listSubordinates(id!, { ...params, ...page }),
    limit,
    enabledIf(id, options),
  );

export const useTeamByTierQuery = (id: Id, options?: HrmReadOptions) =>
  useHrmListQuery(employeesKeys.teamByTier(id), () => api.listTeamByTier(id!), enabledIf(id, options));

export const useIncomingReinforcementsQuery = (id: Id, options?: HrmReadOptions) =>
  useHrmListQuery(
    employeesKeys.incomingReinforcements(id),
    () => api.listIncomingReinforcements(id!),
    enabledIf(id, options),
  );

export function useColleagueSearchQuery(text: string, options?: HrmReadOptions) {
  // The trimmed text is used for the key, the request and the enabled check alike. ' thảo ' and
  // 'thảo' share one cache entry, and a text of spaces becomes empty and sends nothing.
  const q = text.trim();
  return useHrmListQuery(
    employeesKeys.colleagueSearch(q),
    () => api.listEmployees({ q, limit: 30 }),
    enabledIf(q, options),
  );
}

/** All locations of the restaurant chain. */
export const useWorkLocationsQuery = (params?: HrmListParams, options?: HrmReadOptions) =>
  useHrmQuery(
    employeesKeys.workLocations(params),
    () => readAllHrmPages((page) => api.listWorkLocations({ ...params, ...page })),
    options,
  );

/**
 * The units come wrapped as one detail object with an items field, hence the unwrapping by hand
 * instead of the list wrapper. A missing object or missing items gives an empty list.
 */
export const useOrgUnitsQuery = (params?: HrmListParams, options?: HrmReadOptions) =>
  useHrmQuery(
    employeesKeys.orgUnits(params),
    async () => unwrapHrmDetail((await api.listOrgUnits(params)).data)?.items ?? [],
    options,
  );

export const useAppointmentHistoryQuery = (id: Id, params?: HrmListParams, options?: HrmReadOptions) =>
  useHrmListQuery(
    employeesKeys.appointmentHistory(id, params),
    () => api.listAppointmentHistory(id!, params),
    enabledIf(id, options),
  );

/** Another day's appointment is not shown while this one loads. */
export const useAppointmentAtDateQuery = (id: Id, date: Id, options?: HrmReadOptions) =>
  useHrmDetailQuery(employeesKeys.appointmentAtDate(id, date), () => api.getAppointmentAtDate(id!, date!), {
    keepData: false,
    ...enabledIf(id && date, options),
  });

export const useLocationAssignmentHistoryQuery = (id: Id, params?: HrmListParams, options?: HrmReadOptions) =>
  useHrmListQuery(
    employeesKeys.locationAssignmentHistory(id, params),
    () => api.listLocationAssignmentHistory(id!, params),
    enabledIf(id, options),
  );

/** @public */
export const useJobTitlesQuery = (options?: HrmReadOptions) =>
  useHrmListQuery(employeesKeys.jobTitles, () => api.listJobTitles({ limit: 100 }), options);

/** @public */
export const useJobLevelsQuery = (options?: HrmReadOptions) =>
  useHrmListQuery(employeesKeys.jobLevels, () => api.listJobLevels({ limit: 100 }), options);

export const useOnboardEvidenceQuery = (id: Id, options?: HrmReadOptions) =>
  useHrmEvidenceQuery(employeesKeys.onboardEvidence(id), id, api.getOnboardEvidenceUrls, options);

export const useExpectedArrivalsQuery = (options?: HrmReadOptions) =>
  useHrmListQuery(employeesKeys.expectedArrivals, api.listExpectedArrivals, options);

export const useArrivalsQuery = (params?: HrmListParams, options?: HrmReadOptions) =>
  useHrmListQuery(employeesKeys.arrivals(params), () => api.listArrivals(params), options);

/** Resolves to each employee's outcome, which the screen shows. */
export const useConfirmArrivalsMutation = () =>
  useHrmMutation(
    employeesKeys.onboard,
    ({ employeeIds, actualStartDate }: { employeeIds: readonly string[]; actualStartDate?: string }) =>
      confirmArrivalsOneByOne(employeeIds, actualStartDate),
    { showLoading: false, showToastSuccess: false, showToastError: false },
  );

/**
 * Addresses the arrivals lists alone, whatever their params, and leaves the expected arrivals out,
 * which the wider onboard key would include. Only the success toast is switched off; the handling
 * of errors stays with the wrapper.
 */
export const useReportWrongConfirmationMutation = () =>
  useHrmMutation(
    employeesKeys.arrivalsAll,
    async ({ employeeId }: { employeeId: string }) =>
      unwrapHrmDetail((await api.reportWrongConfirmation(employeeId)).data),
    { showToastSuccess: false },
  );
