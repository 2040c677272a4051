import { useState } from 'react';
import { getLocale } from '@/platform/device';
import { type NumbSeparators, numbSeparators } from '@/utils/numberTexts';

let shared: NumbSeparators | undefined;

/** The system is slow to return the locale, so all numbers rendered in one go ask for it once. */
function askOnce(): NumbSeparators {
  if (!shared) setTimeout(() => (shared = undefined));
  return (shared ??= numbSeparators(getLocale()));
}

/** The device's separators, read once when the component mounts. */
export function useNumbSeparator() {
  const [separators] = useState(askOnce);
  return separators;
}
