import { useNow } from '@/hooks/useNow';

/** The current time. It stands still unless `isRunning`, for days that don't change with the clock. */
export const useNowMs = (isRunning: boolean, interval?: number): number => useNow(interval, isRunning);
