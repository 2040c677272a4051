import {
  readAllHrmPages,
  enabledIf,
  silentFailure,
  succeededWhole,
  useHrmDetailQuery,
  useHrmListQuery,
  useHrmMutation,
  useHrmQuery,
  withBody,
  type HrmReadOptions,
  type PageParams,
} from '@/services/hrm/hrmRequest';
import { nextHrmOffsetPageParam, unwrapHrmDetail, unwrapHrmList, type HrmListEnvelope } from '@/utils/hrm/hrmEnvelope';
import * as api from './overtimeApi';

type Id = string | null | undefined;
/** Filters the person's own requests; without a filter all are fetched. */
export type MyOtRequestsFilter = Pick<api.OtListFilter, 'state' | 'from' | 'to'>;

const root = ['hrm', 'overtime'] as const;

/** The cache keys of the overtime service. */
export const overtimeKeys = {
  /** Matches every entry. */
  root,
  request: (id: Id) => [...root, 'request', id ?? ''],
  quota: [...root, 'quota'],
  activePolicy: (employeeId: Id) => [...root, 'policy', employeeId ?? ''],
  teamActive: [...root, 'team-active'],
  myRequests: (states: string, range: string) => [...root, 'my-requests', states, range],
  teamQuotas: (orgUnitId: Id, period: Id) => [...root, 'team-quotas', orgUnitId ?? '', period ?? ''],
  employeeQuota: (employeeId: Id, period: Id) => [...root, 'employee-quota', employeeId ?? '', period ?? ''],
};

/** A whole list of at most 2000: a page that isn't full is the last. */
const readAll = <T>(readPage: (page: PageParams) => Promise<{ data: HrmListEnvelope<T> }>) =>
  readAllHrmPages(readPage, {
    maxPages: 20,
    nextOffset: (page, size) => (page.received < size ? undefined : nextHrmOffsetPageParam(page, size)),
  });

/** Replaces a quota that the service left out: screens show all three, and "—" instead of missing figures, not 0. */
const UNTOLD = {} as api.OtQuotaWindow;

const wholeQuota = (quota: api.OtQuota): api.OtQuota => ({
  ...quota,
  today: quota.today ?? UNTOLD,
  month: quota.month ?? UNTOLD,
  year: quota.year ?? UNTOLD,
});

// Queries

export const useActiveOtPolicyQuery = (employeeId: Id, options?: HrmReadOptions) =>
  useHrmDetailQuery(
    overtimeKeys.activePolicy(employeeId),
    () => api.getActivePolicy(employeeId!),
    enabledIf(employeeId, options),
  );

export const useOvertimeQuery = (id: Id, options?: HrmReadOptions) =>
  useHrmDetailQuery(overtimeKeys.request(id), () => api.getOvertime(id!), enabledIf(id, options));

export const useMyOtQuotaQuery = (options?: HrmReadOptions) =>
  useHrmQuery(
    overtimeKeys.quota,
    async () => {
      const quota = unwrapHrmDetail((await api.getMyQuota()).data);
      return quota && wholeQuota(quota);
    },
    options,
  );

/** The overtime that runs now in the manager's team. */
export const useTeamActiveOtQuery = (options?: HrmReadOptions) =>
  useHrmListQuery(
    overtimeKeys.teamActive,
    () => api.listOvertimeRequests({ scope: 'my_team', state: ['in_progress'], limit: 100 }),
    options,
  );

export const useMyOtRequestsQuery = ({ state, from, to }: MyOtRequestsFilter = {}, options?: HrmReadOptions) =>
  useHrmQuery(
    overtimeKeys.myRequests(state?.join(',') ?? 'all', `${from ?? ''}:${to ?? ''}`),
    () => readAll((page) => api.listOvertimeRequests({ scope: 'mine', state, from, to, ...page })),
    options,
  );

/** `period` is a month, "YYYY-MM". */
export const useTeamOtQuotasQuery = (orgUnitId: Id, period: Id, options?: HrmReadOptions) =>
  useHrmQuery(
    overtimeKeys.teamQuotas(orgUnitId, period),
    async () =>
      (await readAll((page) => api.listOtQuotas({ orgUnitId: orgUnitId!, period: period!, ...page }))).map(wholeQuota),
    enabledIf(orgUnitId && period, options),
  );

/** Null for an employee without a quota. */
export const useEmployeeOtQuotaQuery = (employeeId: Id, period: Id, options?: HrmReadOptions) =>
  useHrmQuery(
    overtimeKeys.employeeQuota(employeeId, period),
    async () => {
      const { data } = await api.listOtQuotas({ employeeId: employeeId!, period: period!, limit: 1 });
      return unwrapHrmList<api.OtQuota>(data).map(wholeQuota)[0] ?? null;
    },
    enabledIf(employeeId && period, options),
  );

// Mutations. They resolve to the whole response.

export const useSubmitOvertimeMutation = () => useHrmMutation(root, api.submitOvertime, silentFailure);
export const useCancelOvertimeMutation = () => useHrmMutation(root, withBody(api.cancelOvertime), silentFailure);
export const useStartOvertimeMutation = () => useHrmMutation(root, api.startOvertime, silentFailure);
export const useEndOvertimeMutation = () => useHrmMutation(root, api.endOvertime, silentFailure);
export const useForceEndOvertimeMutation = () => useHrmMutation(root, withBody(api.forceEndOvertime), silentFailure);
export const useRespondOvertimeMutation = () => useHrmMutation(root, withBody(api.respondOvertime), silentFailure);
export const useEmergencyStartOvertimeMutation = () =>
  useHrmMutation(root, withBody(api.emergencyStartOvertime), silentFailure);
/** Succeeds even if single employees failed: the response lists them. */
export const useAssignOvertimeMutation = () =>
  useHrmMutation(root, api.assignOvertimeBatch, { ...silentFailure, showToastSuccess: succeededWhole });
