import { buildSecondaryBadgeMap, type SecondaryBadges } from '@/utils/hrm/secondaryAppointments';
import { useHrmListQuery } from '../hrmRequest';
import { listEmployees } from './employeesApi';

export const secondaryAppointmentsKeys = { badges: ['hrm', 'employees', 'secondary-active'] as const };

/** Who holds a secondary appointment: one request serves every list, for the first hundred employees. */
export function useSecondaryAppointmentBadges(enabled = true): {
  badges: SecondaryBadges;
  isLoading: boolean;
  isError: boolean;
} {
  const { data, isLoading, isError } = useHrmListQuery(
    secondaryAppointmentsKeys.badges,
    () => listEmployees({ status: 'active', secondary_active: true, limit: 100 }),
    { enabled, staleTime: 300_000 },
  );
  return { badges: buildSecondaryBadgeMap(data), isLoading, isError };
}
