import { useEffect, useState } from 'react';
import { optionalQuery } from '@/services/query/joinQueries';
import { useAuthStore } from '@/stores/useAuthStore';
import { useMyProfileQuery } from '../hrm/employees/useEmployeesQueries';

/** Says whether an id is the signed-in person's. Before their HRM profile has loaded, only the session's id counts. */
export function useIsMe() {
  const userId = useAuthStore((state) => state.user?.id);
  const employeeId = useMyProfileQuery().data?.id;
  return (id?: string | null): boolean => !!id && (id === employeeId || (userId != null && id === String(userId)));
}

/** The profile for screens that can do without it: after three seconds they no longer wait for it. */
export function useBriefProfile() {
  const profile = useMyProfileQuery();
  const { isFetched } = profile;
  const [isLate, setIsLate] = useState(false);
  useEffect(() => {
    if (isFetched) return;
    const timer = setTimeout(() => setIsLate(true), 3000);
    return () => clearTimeout(timer);
  }, [isFetched]);
  const known = optionalQuery(profile);
  return isLate && known.data === undefined ? { ...known, data: null } : known;
}

/** False until the profile has loaded or failed: own work could pass for a colleague's, so nothing may be decided. */
export const useKnowsMe = (): boolean => useMyProfileQuery().isFetched;

/** Like `useIsMe`, but fetches a missing profile first: used after a lost answer, to tell whose write has arrived. */
export function useFindMe() {
  const isMe = useIsMe();
  const { data, refetch } = useMyProfileQuery();
  return async (): Promise<typeof isMe> => {
    const me = data ?? (await refetch({ throwOnError: true })).data;
    return (id) => isMe(id) || (!!id && id === me?.id);
  };
}
