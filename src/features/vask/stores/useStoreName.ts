import type { VaskStoreChoice } from './useStoreSheet';
import { useVaskStores } from './useVaskStores';

/** The name of the chosen store, even if only the HRM profile knows it. */
export function useStoreName({ locationId, name }: VaskStoreChoice): string | undefined {
  const known = useVaskStores().find(({ id }) => id === locationId);
  return name ?? known?.name;
}
