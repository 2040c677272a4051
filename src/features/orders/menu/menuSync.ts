import { createStore } from 'zustand/vanilla';
import { download, readText } from '@/platform/files';
import { unwrapData } from '@/services/apis/httpClients';
import { getMenuDownloadLink, getProductFilterList, getProductUnitList } from '@/services/apis/productApi';
import { saveMenu, whenMenuIsLost } from '@/services/database/productDatabase';
import { queryClient } from '@/services/query/queryClient';
import { parseProductList } from '@/utils/transform/productTransform';
import { date } from '@/utils/transform/readers';
import { withTimeout } from '@/utils/withTimeout';
import { getMenuUpdateTime, setMenuUpdateTime } from './menuUpdateTime';
import { orderQueryKeys } from '../data/orderQueryKeys';

/** The state of the menu download, for the whole app and wherever the download was started. */
export const menuSyncState = createStore<{ syncing: boolean; lastUpdate: Date | null }>(() => ({
  syncing: false,
  lastUpdate: null,
}));

export type MenuSyncResult = {
  success: true;
  /** Milliseconds since the epoch. */
  lastUpdate: number;
  message?: string;
};

export type MenuSyncOptions = {
  /** Download even when the service has nothing newer. */
  force?: boolean;
  /** Called with a fraction from 0 to 1. */
  onProgress?: (fraction: number) => void;
};

/** Gives up after two minutes: the link's request has no time limit, and meanwhile no order can be begun. */
const inTime = <T>(work: () => Promise<T>): Promise<T> => withTimeout(120_000, work);

/** Refreshes the units and the picker's keywords, which change with the menu. The picker works without them. */
async function refreshCachedLists(): Promise<void> {
  try {
    const [units, filters] = await inTime(() => Promise.all([getProductUnitList(), getProductFilterList()]));
    queryClient.setQueryData(orderQueryKeys.productUnitList(), units);
    queryClient.setQueryData(orderQueryKeys.productFilterList(), filters);
  } catch {}
}

async function downloadMenu({ force = false, onProgress }: MenuSyncOptions): Promise<MenuSyncResult> {
  onProgress?.(0);
  const { link, updated_at } =
    unwrapData<{ link?: string; updated_at?: string }>(await inTime(getMenuDownloadLink)) ?? {};
  if (!link || !updated_at) throw new Error('Invalid response: missing link or updated_at');

  const stored = await getMenuUpdateTime();
  const updated = date(updated_at);
  if (!force && stored !== null && updated !== null && updated <= stored) return { success: true, lastUpdate: stored };

  onProgress?.(0.3);
  const file = await inTime(() => download(link, 'menu.json', { 'Content-Type': 'octet-stream' }));
  onProgress?.(0.6);
  const productList = parseProductList(JSON.parse(await readText(file)));
  onProgress?.(0.75);
  await refreshCachedLists();
  onProgress?.(0.8);
  await saveMenu({ productList });
  onProgress?.(1);

  const lastUpdate = Date.now();
  await setMenuUpdateTime(lastUpdate);
  menuSyncState.setState({ lastUpdate: new Date(lastUpdate) });
  return { success: true, lastUpdate, message: 'Cập nhật dữ liệu hoàn tất' };
}

/** Fills the local product database from the service's menu file. Does nothing while a download is in progress. */
export async function syncMenu(options: MenuSyncOptions = {}): Promise<MenuSyncResult> {
  const { syncing, lastUpdate } = menuSyncState.getState();
  if (syncing) return { success: true, lastUpdate: lastUpdate?.getTime() ?? Date.now() };
  menuSyncState.setState({ syncing: true });
  try {
    return await downloadMenu(options);
  } finally {
    menuSyncState.setState({ syncing: false });
  }
}

whenMenuIsLost(() => syncMenu({ force: true }));
