import { useAuthStore } from '@/stores/useAuthStore';
import { useVaskStoreSelection } from '@/stores/useVaskStoreSelection';

/** The store chosen in this sign-in, and the one that this person last worked on. */
export function useStoreMemory() {
  const userId = useAuthStore((state) => state.user?.id);
  const { selectedId: chosen, setSelectedId: choose, rememberForUser } = useVaskStoreSelection();
  const remembered = useVaskStoreSelection(({ lastByUser }) => (userId == null ? undefined : lastByUser[userId]));
  const remember = (storeId: string) => {
    if (userId != null) rememberForUser(userId, storeId);
  };
  return { userId, chosen, remembered, choose, remember };
}
