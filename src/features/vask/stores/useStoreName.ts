import type { VaskStoreChoice } from './useStoreSheet';
import { useVaskStores } from './useVaskStores';

/** What the chosen store is called, also one that only the HRM profile knows. */
export function useStoreName({ locationId, name }: VaskStoreChoice): string | undefined {
  const known = useVaskStores().find(({ id }) => id === locationId);
  return name ?? known?.name;
}
