import { useState } from 'react';
import { getLocale } from '@/platform/device';
import { type NumbSeparators, numbSeparators } from '@/utils/numberTexts';

let shared: NumbSeparators | undefined;

/** The system takes its time to answer: the numbers that are drawn in one go ask once. */
function askOnce(): NumbSeparators {
  if (!shared) setTimeout(() => (shared = undefined));
  return (shared ??= numbSeparators(getLocale()));
}

/** The device's separators, read once for the widget's whole life. */
export function useNumbSeparator() {
  const [separators] = useState(askOnce);
  return separators;
}
