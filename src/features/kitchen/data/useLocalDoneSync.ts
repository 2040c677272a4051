import { useEffect, useState } from 'react';
import { useAuthStore } from '@/stores/useAuthStore';
import { useLocalDoneItemsStore } from '@/stores/useLocalDoneItemsStore';
import { useAppState } from '@/hooks/useAppState';
import { createLocalDoneSync } from './localDoneSync';

/** Reports the dishes finished on this device to the service while its caller is mounted. */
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
  // Timers stop in the background: the guests' bill would wait until somebody uses the device again.
  useAppState({ onGoBackground: runSync });

  return { addPendingAndSchedule, schedule, runSync, isSyncing };
}
