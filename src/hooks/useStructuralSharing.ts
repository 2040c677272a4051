import { replaceEqualDeep } from '@tanstack/react-query';
import { useState } from 'react';

/** Returns the value, but unchanged parts stay the same objects, so that memoised components don't rerender. */
export function useStructuralSharing<T>(value: T): T {
  const [kept, keep] = useState(value);
  const next = replaceEqualDeep(kept, value) as T;
  if (next !== kept) keep(() => next);
  return next;
}
