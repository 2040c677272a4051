import { startTransition, useEffect, useState } from 'react';

const FIRST = 2;
const STEP = 6;

/**
 * How many rows of a long list to render: the first few with the screen, the others right after, a few at a time, so
 * that taps are handled in between.
 */
export function useProgressiveLimit(count: number): number {
  const [limit, setLimit] = useState(FIRST);
  useEffect(() => {
    if (limit < count) startTransition(() => setLimit(limit + STEP));
  }, [limit, count]);
  return limit;
}
