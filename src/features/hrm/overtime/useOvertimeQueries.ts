import { useQueryClient } from '@tanstack/react-query';
import { useAppMutation, type AppMutationOptions } from '@/services/query/useAppMutation';
import { nextHrmOffsetPageParam, unwrapHrmList, type HrmListEnvelope } from '@/utils/hrm/hrmEnvelope';
import {
  readAllHrmPages,
  succeededWhole,
  useHrmDetailQuery,
  useHrmListQuery,
  useHrmQuery,
  type PageParams,
} from '../hrmRequest';
import * as api from './overtimeApi';

type Id = string | null | undefined;
/** Which of the person's own requests; all of them without one. */
export type MyOtRequestsFilter = Pick<api.OtListFilter, 'state' | 'from' | 'to'>;

const root = ['hrm', 'overtime'] as const;

/** What the cache holds of the overtime service. */
export const overtimeKeys = {
  /** Reaches every entry. */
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
    nextOffset: (page, size) => (page.items.length < size ? undefined : nextHrmOffsetPageParam(page, size)),
  });

// Reading

export const useActiveOtPolicyQuery = (employeeId: Id) =>
  useHrmDetailQuery(overtimeKeys.activePolicy(employeeId), () => api.getActivePolicy(employeeId!), {
    enabled: !!employeeId,
  });

export const useOvertimeQuery = (id: Id) =>
  useHrmDetailQuery(overtimeKeys.request(id), () => api.getOvertime(id!), { enabled: !!id });

export const useMyOtQuotaQuery = () => useHrmDetailQuery(overtimeKeys.quota, api.getMyQuota);

/** The overtime that runs now in the manager's team. */
export const useTeamActiveOtQuery = () =>
  useHrmListQuery(overtimeKeys.teamActive, () =>
    api.listOvertimeRequests({ scope: 'my_team', state: ['in_progress'], limit: 100 }),
  );

export const useMyOtRequestsQuery = ({ state, from, to }: MyOtRequestsFilter = {}, enabled = true) =>
  useHrmQuery(
    overtimeKeys.myRequests(state?.join(',') ?? 'all', `${from ?? ''}:${to ?? ''}`),
    () => readAll((page) => api.listOvertimeRequests({ scope: 'mine', state, from, to, ...page })),
    { enabled },
  );

/** `period` is a month, "YYYY-MM". */
export const useTeamOtQuotasQuery = (orgUnitId: Id, period: Id) =>
  useHrmQuery(
    overtimeKeys.teamQuotas(orgUnitId, period),
    () => readAll((page) => api.listOtQuotas({ orgUnitId: orgUnitId!, period: period!, ...page })),
    { enabled: !!orgUnitId && !!period },
  );

/** Null for an employee without a quota. */
export const useEmployeeOtQuotaQuery = (employeeId: Id, period: Id) =>
  useHrmQuery(
    overtimeKeys.employeeQuota(employeeId, period),
    async () => {
      const { data } = await api.listOtQuotas({ employeeId: employeeId!, period: period!, limit: 1 });
      return unwrapHrmList<api.OtQuota>(data)[0] ?? null;
    },
    { enabled: !!employeeId && !!period },
  );

// Writing. The result is the whole response.

function useOvertimeMutation<TData, TVariables>(
  mutationFn: (variables: TVariables) => Promise<TData>,
  options?: Omit<AppMutationOptions<TData, TVariables>, 'mutationFn' | 'onSuccess'>,
) {
  const cache = useQueryClient();
  return useAppMutation<TData, TVariables>({
    mutationFn,
    onSuccess: () => void cache.invalidateQueries({ queryKey: overtimeKeys.root }),
    ...options,
  });
}

const withBody =
  <Body, TData>(write: (id: string, body: Body) => Promise<TData>) =>
  ({ id, body }: { id: string; body: Body }) =>
    write(id, body);

export const useSubmitOvertimeMutation = () => useOvertimeMutation(api.submitOvertime);
export const useCancelOvertimeMutation = () => useOvertimeMutation(withBody(api.cancelOvertime));
export const useStartOvertimeMutation = () => useOvertimeMutation(api.startOvertime);
export const useEndOvertimeMutation = () => useOvertimeMutation(api.endOvertime);
export const useForceEndOvertimeMutation = () => useOvertimeMutation(withBody(api.forceEndOvertime));
export const useRespondOvertimeMutation = () => useOvertimeMutation(withBody(api.respondOvertime));
export const useEmergencyStartOvertimeMutation = () => useOvertimeMutation(withBody(api.emergencyStartOvertime));
/** Succeeds also when some employees failed: read them from the answer. */
export const useAssignOvertimeMutation = () =>
  useOvertimeMutation(api.assignOvertimeBatch, { showToastSuccess: succeededWhole });
