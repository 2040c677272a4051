import { useState } from 'react';
import type { HrmBatchResultItem } from '@/components/hrm';
import { useIsUnmounted } from '@/hooks/useIsUnmounted';
import { tellBatchResults } from './tellBatchResults';

/** Shows the results of a bulk write: in an `HrmBatchResultSheet`, or in a toast if the person has left the screen. */
export function useBatchResults(title: string) {
  const [results, setResults] = useState<readonly HrmBatchResultItem[] | null>(null);
  const hasLeft = useIsUnmounted();
  const succeeded = results?.filter(({ success }) => success).length ?? 0;
  return {
    show: (items: readonly HrmBatchResultItem[]): void =>
      hasLeft() ? tellBatchResults(title, items) : setResults(items),
    /** For the sheet. */
    sheet: {
      visible: results !== null,
      title,
      succeeded,
      failed: (results?.length ?? 0) - succeeded,
      results: results ?? [],
      onClose: () => setResults(null),
    },
  };
}
