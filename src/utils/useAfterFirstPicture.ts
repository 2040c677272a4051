import { startTransition, useEffect, useEffectEvent, useState } from 'react';
import { useInFront } from './useInFront';

/**
 * False in a screen's first picture, true right after: what takes long to draw comes then, and a tap shows at once. A
 * tab that was built ahead stays at its first picture until it is opened.
 */
export function useAfterFirstPicture(): boolean {
  const [isAfter, setIsAfter] = useState(false);
  const whenInFront = useEffectEvent(useInFront().whenInFront);
  useEffect(() => whenInFront(() => startTransition(() => setIsAfter(true))), []);
  return isAfter;
}
