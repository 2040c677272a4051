import { replaceEqualDeep } from '@tanstack/react-query';
import { useState } from 'react';

/** The value, whose parts stay the same objects for as long as nothing in them has changed: who draws them can tell. */
export function useSameParts<T>(value: T): T {
  const [kept, keep] = useState(value);
  const next = replaceEqualDeep(kept, value) as T;
  if (next !== kept) keep(() => next);
  return next;
}
