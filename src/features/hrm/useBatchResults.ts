import { useEffect, useRef, useState } from 'react';
import type { HrmBatchResultItem } from '@/components/hrm';
import { showToast } from '@/platform/toast';

const MOST_NAMES = 5;

/** For whoever can't see the sheet any more. */
function inWords(title: string, items: readonly HrmBatchResultItem[]): string {
  const failed = items.filter(({ success }) => !success).map(({ name }) => name);
  const done = `${title}: ${items.length - failed.length}/${items.length} thành công.`;
  if (!failed.length) return done;
  return `${done} Chưa được: ${failed.slice(0, MOST_NAMES).join(', ')}${failed.length > MOST_NAMES ? '…' : '.'}`;
}

/** What became of each item of a bulk write: its `HrmBatchResultSheet`, or a toast for who has left the screen. */
export function useBatchResults(title: string) {
  const [results, setResults] = useState<readonly HrmBatchResultItem[] | null>(null);
  const hasLeft = useRef(false);
  useEffect(() => {
    hasLeft.current = false;
    return () => void (hasLeft.current = true);
  }, []);
  const succeeded = results?.filter(({ success }) => success).length ?? 0;
  return {
    show: (items: readonly HrmBatchResultItem[]): void => {
      if (!hasLeft.current) return setResults(items);
      const isWhole = items.every(({ success }) => success);
      showToast({ type: isWhole ? 'success' : 'warning', message: inWords(title, items) });
    },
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
