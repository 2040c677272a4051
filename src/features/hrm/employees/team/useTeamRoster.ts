import { useHrmList } from '@/components/hrm';
import { optionalQuery, joinQueries } from '@/services/query/joinQueries';
import { onlyWithFields } from '@/utils/onlyWithFields';
import { useIncomingReinforcementsQuery, useMyProfileQuery, useTeamByTierQuery } from '../useEmployeesQueries';

/** The manager's line, and whoever is lent to them: their team shows without those too. */
export function useTeamRoster() {
  const me = useMyProfileQuery();
  const id = me.data?.id;
  const team = useTeamByTierQuery(id, { refetchOnMount: 'always' });
  const lent = useIncomingReinforcementsQuery(id, { refetchOnMount: 'always' });
  const others = optionalQuery(lent);
  // Only an empty team waits for them: it may not be empty after all.
  if (team.data?.length) others.data ??= null;
  const list = useHrmList(team, me, others);
  // Without a record of one's own there is nobody to lead.
  const leadsNobody = me.data !== undefined && !id;
  return {
    list: {
      ...list,
      isError: list.isError && !leadsNobody,
      // Those who are lent say it themselves.
      hasFailed: joinQueries(me, team).hasFailed,
    },
    unitName: me.data?.primaryAppointment?.orgUnit?.name,
    team: list.records,
    lent: onlyWithFields(lent.data ?? [], 'employee'),
    hasLentFailed: lent.isError && !lent.isFetching,
    retryLent: () => void (lent.isEnabled && lent.refetch()),
  };
}
