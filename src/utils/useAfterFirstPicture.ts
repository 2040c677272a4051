import { startTransition, useEffect, useState } from 'react';

/** False in a screen's first picture, true right after: what takes long to draw comes then, and a tap shows at once. */
export function useAfterFirstPicture(): boolean {
  const [isAfter, setIsAfter] = useState(false);
  useEffect(() => startTransition(() => setIsAfter(true)), []);
  return isAfter;
}
