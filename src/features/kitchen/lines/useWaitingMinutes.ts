import { useEffect, useState } from 'react';
import { timeLeft } from '@/utils/relativeTime';

/** A dish is late from this many minutes on. */
export const LATE_FROM = 10;

const minutesSince = (time?: string | null) => (time ? timeLeft({ dateTime: time }) : 0);

/** The whole minutes since a line was sent to the kitchen, kept up to date while its caller is shown. */
export function useWaitingMinutes(since?: string | null): number {
  const [shown, setShown] = useState(() => ({ since, minutes: minutesSince(since) }));
  // Recount at once: an order whose late dish has gone is no longer late.
  if (shown.since !== since) setShown({ since, minutes: minutesSince(since) });
  useEffect(() => {
    const timer = setInterval(() => setShown({ since, minutes: minutesSince(since) }), 60_000);
    return () => clearInterval(timer);
  }, [since]);
  return shown.minutes;
}
