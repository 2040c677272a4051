import { useNow } from '@/utils/useNow';

/** The current time. It stands still unless `isRunning`, for days that the clock no longer changes. */
export const useNowMs = (isRunning: boolean, interval?: number): number => useNow(interval, isRunning);
