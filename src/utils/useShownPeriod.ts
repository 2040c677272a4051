import { useState } from 'react';

/**
 * The day, month or year that a screen shows: the present one, also after its border on a phone that was left open, until
 * the person chooses another. `asked` is what the screen was opened for.
 */
export function useShownPeriod<T extends string | number>(present: T, asked = present) {
  const other = (period: T) => (period === present ? undefined : period);
  const [chosen, setChosen] = useState(() => other(asked));
  return [chosen ?? present, (period: T) => setChosen(other(period))] as const;
}
