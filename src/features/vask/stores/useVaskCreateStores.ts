import { storesToCreateIn } from './storeRules';
import { useMyStoresQuery } from './useMyStoresQuery';
import { useStoreMemory } from './useStoreMemory';
import { useVaskStores } from './useVaskStores';

/** The stores for which a creation screen can make tasks, and the preselected one. */
export function useVaskCreateStores() {
  const { chosen, remembered } = useStoreMemory();
  return storesToCreateIn({ mine: useMyStoresQuery().data, chosen, remembered, profileStores: useVaskStores() });
}
