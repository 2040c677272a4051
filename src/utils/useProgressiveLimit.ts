import { startTransition, useEffect, useState } from 'react';

const FIRST = 2;
const STEP = 6;

/**
 * How many rows of a long list to draw: the first come with the screen, the others right after, some at a time, so that
 * fingers are answered in between.
 */
export function useProgressiveLimit(count: number): number {
  const [limit, setLimit] = useState(FIRST);
  useEffect(() => {
    if (limit < count) startTransition(() => setLimit(limit + STEP));
  }, [limit, count]);
  return limit;
}
