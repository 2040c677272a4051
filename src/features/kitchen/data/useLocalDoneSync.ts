import { useEffect, useState } from 'react';
import { useAuthStore } from '@/stores/useAuthStore';
import { useLocalDoneItemsStore } from '@/stores/useLocalDoneItemsStore';
import { useAppState } from '@/utils/useAppState';
import { createLocalDoneSync } from './localDoneSync';

/** Keeps the service informed of the dishes finished on this device, as long as its caller is shown. */
export function useLocalDoneSync() {
  const [isSyncing, setIsSyncing] = useState(false);
  const [{ start, schedule, runSync, addPendingAndSchedule }] = useState(() => createLocalDoneSync(setIsSyncing));
  const isLoggedIn = useAuthStore((state) => state.isLoggedIn);
  const hasRestaurants = useAuthStore((state) => !!state.restaurantList?.length);
  const hasPending = useLocalDoneItemsStore((state) => state.pendingIds.length > 0);

  useEffect(() => start(), [start]);
  useEffect(() => {
    if (isLoggedIn && hasRestaurants && hasPending) schedule();
  }, [isLoggedIn, hasRestaurants, hasPending, schedule]);
  // A device that is laid aside stops its timers: the guests' bill would wait until somebody takes it up again.
  useAppState({ onGoBackground: runSync });

  return { addPendingAndSchedule, schedule, runSync, isSyncing };
}
