import { useLoadingStore } from '@/stores/useLoadingStore';

/** Runs a fetch under the blocking overlay, and lets go of it whatever comes. */
export async function whileLoading<T>(text: string, fetch: () => Promise<T> | T): Promise<T> {
  const { setLoading } = useLoadingStore.getState();
  setLoading(true, text);
  try {
    return await fetch();
  } finally {
    setLoading(false);
  }
}
