import { useNow } from '@/utils/useNow';

/** The present time for a screen that shows today; on another day it stands still. */
export const useNowMs = (isRunning: boolean, interval?: number): number => useNow(interval, isRunning);
