import { useState } from 'react';

/** When the data that a query shows were fetched. `dataUpdatedAt` is 0 for placeholder data: their own time is kept. */
export function useShownAt({ dataUpdatedAt }: { dataUpdatedAt: number }): number {
  const [last, setLast] = useState(dataUpdatedAt);
  if (dataUpdatedAt && dataUpdatedAt !== last) setLast(dataUpdatedAt);
  return dataUpdatedAt || last;
}
