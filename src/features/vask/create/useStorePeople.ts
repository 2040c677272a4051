import { useState } from 'react';
import { phoneDayOf } from '@/utils/calendarDays';
import { useNowSelector } from '@/hooks/useNow';
import { useEligibleAssigneesQuery } from '../data/useAssignmentQueries';

/** Who may get a new task at a store today, and whether their sheet is open. */
export function useStorePeople(storeId: string) {
  const today = useNowSelector(phoneDayOf);
  const { data, isLoading, isError, refetch } = useEligibleAssigneesQuery({ locationId: storeId, ngayCa: today });
  const [isPicking, setIsPicking] = useState(false);
  return {
    all: data ?? [],
    isLoading,
    find: (wanted?: string) => data?.find(({ id }) => id === wanted),
    isPicking,
    open: () => {
      if (isError) void refetch();
      setIsPicking(true);
    },
    close: () => setIsPicking(false),
  };
}
export type StorePeople = ReturnType<typeof useStorePeople>;
