import { useState } from 'react';
import { getLocale } from '@/platform/device';
import { numbSeparators } from '@/utils/numberTexts';

/** The device's separators, read once for the widget's whole life. */
export function useNumbSeparator() {
  const [separators] = useState(() => numbSeparators(getLocale()));
  return separators;
}
