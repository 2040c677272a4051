import { replaceEqualDeep } from '@tanstack/react-query';
import { useState } from 'react';

/** The value; parts that haven't changed stay the same objects, so that memoised components aren't drawn again. */
export function useStructuralSharing<T>(value: T): T {
  const [kept, keep] = useState(value);
  const next = replaceEqualDeep(kept, value) as T;
  if (next !== kept) keep(() => next);
  return next;
}
