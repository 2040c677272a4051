import { useHrmListQuery, type HrmReadOptions } from '@/services/hrm/hrmRequest';
import { buildSecondaryBadgeMap, type SecondaryBadges } from '@/utils/hrm/secondaryAppointments';
import { listEmployees } from './employeesApi';

export const secondaryAppointmentsKeys = { badges: ['hrm', 'employees', 'secondary-active'] as const };

/** Employees with a secondary appointment, at most a hundred of them. One request serves every list. */
export function useSecondaryAppointmentBadges(options?: HrmReadOptions): {
  badges: SecondaryBadges;
  isLoading: boolean;
  isError: boolean;
} {
  const { data, isLoading, isError } = useHrmListQuery(
    secondaryAppointmentsKeys.badges,
    () => listEmployees({ status: 'active', secondary_active: true, limit: 100 }),
    { staleTime: 300_000, ...options },
  );
  return { badges: buildSecondaryBadgeMap(data), isLoading, isError };
}
