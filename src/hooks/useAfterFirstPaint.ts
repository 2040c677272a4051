import { startTransition, useEffect, useEffectEvent, useState } from 'react';
import { useInFront } from './useInFront';

/**
 * False during a screen's first render, true right after. Render slow content only then, so that the screen opens at
 * once. In a tab that mounts before it is opened, this turns true when the tab is opened.
 */
export function useAfterFirstPaint(): boolean {
  const [isAfter, setIsAfter] = useState(false);
  const whenInFront = useEffectEvent(useInFront().whenInFront);
  useEffect(() => whenInFront(() => startTransition(() => setIsAfter(true))), []);
  return isAfter;
}
