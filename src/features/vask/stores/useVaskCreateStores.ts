import { storesToCreateIn } from './storeRules';
import { useMyStoresQuery } from './useMyStoresQuery';
import { useStoreMemory } from './useStoreMemory';
import { useVaskStores } from './useVaskStores';

/** The stores for which a creation screen makes tasks. What is picked there stays there. */
export function useVaskCreateStores() {
  const { chosen, remembered } = useStoreMemory();
  return storesToCreateIn({ mine: useMyStoresQuery().data, chosen, remembered, profileStores: useVaskStores() });
}
