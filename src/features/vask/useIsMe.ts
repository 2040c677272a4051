import { useEffect, useState } from 'react';
import { optionalQuery } from '@/services/query/joinQueries';
import { useAuthStore } from '@/stores/useAuthStore';
import { useMyProfileQuery } from '../hrm/employees/useEmployeesQueries';

/** Tells whether an id is the signed-in person's; until their HRM profile is there, by the session's id alone. */
export function useIsMe() {
  const userId = useAuthStore((state) => state.user?.id);
  const employeeId = useMyProfileQuery().data?.id;
  return (id?: string | null): boolean => !!id && (id === employeeId || (userId != null && id === String(userId)));
}

/** The profile for a screen that shows without it, too: it holds that up for a moment only. */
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

/** Before the profile has come, or has failed, one's own work would pass for a colleague's: nothing may be decided. */
export const useKnowsMe = (): boolean => useMyProfileQuery().isFetched;

/** For what has become of a write, where nobody may be mistaken: fetches the profile first if it isn't there. */
export function useFindMe() {
  const isMe = useIsMe();
  const { data, refetch } = useMyProfileQuery();
  return async (): Promise<typeof isMe> => {
    const me = data ?? (await refetch({ throwOnError: true })).data;
    return (id) => isMe(id) || (!!id && id === me?.id);
  };
}
