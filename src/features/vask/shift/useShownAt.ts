import { useState } from 'react';

/** When the records came that a query shows. Those that stand in for another store's still have their own time. */
export function useShownAt({ dataUpdatedAt }: { dataUpdatedAt: number }): number {
  const [last, setLast] = useState(dataUpdatedAt);
  if (dataUpdatedAt && dataUpdatedAt !== last) setLast(dataUpdatedAt);
  return dataUpdatedAt || last;
}
