import { startTransition, useEffect, useEffectEvent, useState } from 'react';
import { useInFront } from './useInFront';

/**
 * False while a screen is drawn for the first time, true right after. Draw slow content only then, so that the screen
 * opens at once. In a tab that is built before anybody opens it, it turns true when the tab is opened.
 */
export function useAfterFirstPaint(): boolean {
  const [isAfter, setIsAfter] = useState(false);
  const whenInFront = useEffectEvent(useInFront().whenInFront);
  useEffect(() => whenInFront(() => startTransition(() => setIsAfter(true))), []);
  return isAfter;
}
