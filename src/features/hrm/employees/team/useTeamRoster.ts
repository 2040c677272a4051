import { useHrmList } from '@/components/hrm';
import { optionalQuery, joinQueries } from '@/services/query/joinQueries';
import { onlyWithFields } from '@/utils/onlyWithFields';
import { useIncomingReinforcementsQuery, useMyProfileQuery, useTeamByTierQuery } from '../useEmployeesQueries';

/** The manager's team, and the people lent to it. If those can't be fetched, the team is shown without them. */
export function useTeamRoster() {
  const me = useMyProfileQuery();
  const id = me.data?.id;
  const team = useTeamByTierQuery(id, { refetchOnMount: 'always' });
  const lent = useIncomingReinforcementsQuery(id, { refetchOnMount: 'always' });
  const others = optionalQuery(lent);
  // If the team is empty, wait for the people lent to it: they may be all there is to show.
  if (team.data?.length) others.data ??= null;
  const list = useHrmList(team, me, others);
  // A manager without an employee record of their own leads nobody: that is an empty list, not an error.
  const leadsNobody = me.data !== undefined && !id;
  return {
    list: {
      ...list,
      isError: list.isError && !leadsNobody,
      // If only the people lent to the team can't be fetched, `hasLentFailed` says so.
      hasFailed: joinQueries(me, team).hasFailed,
    },
    unitName: me.data?.primaryAppointment?.orgUnit?.name,
    team: list.records,
    lent: onlyWithFields(lent.data ?? [], 'employee'),
    hasLentFailed: lent.isError && !lent.isFetching,
    retryLent: () => void (lent.isEnabled && lent.refetch()),
  };
}
