import { STORAGE_KEYS, storageAsync } from '@/services/storage';
import { date } from '@/utils/transform/readers';

/** Stores when the menu was last downloaded completely, in milliseconds since the epoch. */
export const setMenuUpdateTime = (time: number | null = Date.now()): Promise<void> =>
  storageAsync.set(STORAGE_KEYS.LAST_SYNC_MENU_TIME, time);

export async function getMenuUpdateTime(): Promise<number | null> {
  const stored = await storageAsync.get(STORAGE_KEYS.LAST_SYNC_MENU_TIME);
  if (typeof stored === 'number') return stored || null;
  if (typeof stored !== 'string' || !stored) return null;
  // Older versions stored a date as text.
  const time = date(stored);
  await setMenuUpdateTime(time);
  return time;
}
