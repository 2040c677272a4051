/*
 * Runs syncMenu with the file access and the product API mocked, and checks what it leaves in the
 * product database, the query cache, the stored update time and menuSyncState. The tests queue the
 * text of a menu file with `file`, start a sync and read the names back with `stored`. This state
 * outlives a single test, so beforeEach resets it.
 */
import { readText } from '@/platform/files';
import * as api from '@/services/apis/productApi';
import { clearAll, searchProducts } from '@/services/database/productDatabase';
import { queryClient } from '@/services/query/queryClient';
import { STORAGE_KEYS, storageAsync } from '@/services/storage';
import { menuSyncState, syncMenu } from './menuSync';
import { getMenuUpdateTime, setMenuUpdateTime } from './menuUpdateTime';

jest.mock('@/platform/files', () => ({ download: jest.fn(async () => 'menu.json'), readText: jest.fn() }));
jest.mock('@/services/apis/productApi');

const answer = (data: unknown) => ({ status: 200, data: { data } }) as never;
const mocked = jest.mocked(api);
/**
 * Answers one read only, so each sync that gets as far as the file needs its own call.
 */
const file = (text: string) => jest.mocked(readText).mockResolvedValueOnce(text);
/**
 * Ids follow the position, so 'Phở' and 'Bún' get 1 and 2 in one menu, but both get 1 in menus of
 * their own. Restaurant 12 is the one `stored` searches for.
 */
const menuOf = (...names: string[]) =>
  JSON.stringify(names.map((name, i) => ({ id: i + 1, name, price: '45000', restaurant_ids: [3, 12] })));
const stored = async () => (await searchProducts({ keySearch: '', restaurantId: '12' })).map(({ name }) => name);
const updatedAt = '2024-06-01 10:00:00';

beforeEach(async () => {
  jest.clearAllMocks();
  mocked.getMenuDownloadLink.mockResolvedValue(answer({ link: 'https://files/menu', updated_at: updatedAt }));
  mocked.getProductFilterList.mockResolvedValue(answer(['lẩu']));
  mocked.getProductUnitList.mockResolvedValue(answer([]));
  // If `syncing` stayed true, the next syncMenu would return at once without doing anything.
  menuSyncState.setState({ syncing: false, lastUpdate: null });
  await storageAsync.remove(STORAGE_KEYS.LAST_SYNC_MENU_TIME);
  queryClient.clear();
  await clearAll();
});

afterAll(() => queryClient.clear());

test('a menu sync replaces the menu, refreshes the keywords and stores the time', async () => {
  file(menuOf('Phở', 'Bún'));
  const steps: number[] = [];
  const start = Date.now();
  const { lastUpdate, message } = await syncMenu({ onProgress: (step) => steps.push(step) });
  expect(message).toBe('Cập nhật dữ liệu hoàn tất');
  expect(lastUpdate).toBeGreaterThanOrEqual(start);
  // 0 comes before the link is requested, 0.3 before the download, 0.6 after it, 0.75 once the
  // file is parsed, 0.8 after the units and keywords, and 1 when the menu is saved.
  expect(steps).toEqual([0, 0.3, 0.6, 0.75, 0.8, 1]);
  expect(await stored()).toEqual(['Phở', 'Bún']);
  expect(await getMenuUpdateTime()).toBe(lastUpdate);
  expect(menuSyncState.getState()).toEqual({ syncing: false, lastUpdate: new Date(lastUpdate) });
  // The keywords' query stores the whole response, so the sync must do the same.
  expect(queryClient.getQueryData(['productFilterList'])).toEqual({ status: 200, data: { data: ['lẩu'] } });
});

test('a second menu sync during the first one ends at once, without a request', async () => {
  file(menuOf('Phở'));
  // Not awaited: syncMenu sets `syncing` before it first waits, so the flag is already true on the
  // next line.
  const first = syncMenu();
  expect(menuSyncState.getState().syncing).toBe(true);
  // Even a forced sync doesn't get past a running one. The state has no lastUpdate yet, so the
  // answer carries the current time.
  expect(await syncMenu({ force: true })).toEqual({ success: true, lastUpdate: expect.any(Number) });
  // The second call returns before its try block, so its `finally` can't reset the flag of the
  // first.
  expect(menuSyncState.getState().syncing).toBe(true);
  await first;
  expect(mocked.getMenuDownloadLink).toHaveBeenCalledTimes(1);
});

// The first text breaks off, so JSON.parse throws. The second is valid JSON, but an object instead
// of a list.
test.each(['[{"id":1,"name":"Ph', '{"message":"Hết hạn"}'])(
  'after the broken menu file %p, the old menu stays and the next sync works',
  async (text) => {
    file(menuOf('Phở'));
    const { lastUpdate } = await syncMenu();
    file(text);
    await expect(syncMenu({ force: true })).rejects.toThrow();
    expect(await stored()).toEqual(['Phở']);
    expect(await getMenuUpdateTime()).toBe(lastUpdate);
    expect(menuSyncState.getState().syncing).toBe(false);
    file(menuOf('Bún'));
    await syncMenu({ force: true });
    expect(await stored()).toEqual(['Bún']);
  },
);

test('a menu sync on a dead connection ends after two minutes, so that orders can be taken again', async () => {
  jest.useFakeTimers();
  // This promise never settles, so only the time limit can end the sync.
  mocked.getMenuDownloadLink.mockReturnValue(new Promise(() => {}));
  // The expectation is attached before the clock moves, or the rejection would come while nothing
  // handles it.
  const run = expect(syncMenu()).rejects.toThrow('Kết nối quá chậm');
  await jest.advanceTimersByTimeAsync(120_000);
  jest.useRealTimers();
  await run;
  expect(menuSyncState.getState().syncing).toBe(false);
});

test('the menu is downloaded only if the service has a newer one or the sync is forced', async () => {
  // Months count from 0, so 5 is June. This is the same local time as `updatedAt`, and equal times
  // count as up to date.
  const same = new Date(2024, 5, 1, 10).getTime();
  await setMenuUpdateTime(same);
  expect(await syncMenu()).toEqual({ success: true, lastUpdate: same });
  expect(readText).not.toHaveBeenCalled();
  // The forced sync has to download although the times are equal, and the plain one because the
  // stored time is a millisecond older. Only a completed download returns a message.
  for (const options of [{ force: true }, {}]) {
    file('[]');
    await setMenuUpdateTime(options.force ? same : same - 1);
    expect(await syncMenu(options)).toHaveProperty('message');
  }
});

test('a menu sync succeeds without the keywords, but fails if the service doesn’t say how old the menu is', async () => {
  // The two lists are requested together, so when the units fail, the keywords aren't cached
  // either, although their request succeeded.
  mocked.getProductUnitList.mockRejectedValue({ message: 'x' });
  file(menuOf('Phở'));
  await syncMenu();
  expect(await stored()).toEqual(['Phở']);
  expect(queryClient.getQueryData(['productFilterList'])).toBeUndefined();
  mocked.getMenuDownloadLink.mockResolvedValue(answer({ link: 'https://files/menu' }));
  await expect(syncMenu()).rejects.toThrow('Invalid response: missing link or updated_at');
});

test('a date that an older version stored as text becomes a number; an invalid one counts as missing', async () => {
  await storageAsync.set(STORAGE_KEYS.LAST_SYNC_MENU_TIME, '2024-06-01T03:00:00.000Z');
  const time = Date.UTC(2024, 5, 1, 3);
  expect(await getMenuUpdateTime()).toBe(time);
  // Read straight from the storage, to show that getMenuUpdateTime has replaced the text with the
  // number.
  expect(await storageAsync.get(STORAGE_KEYS.LAST_SYNC_MENU_TIME)).toBe(time);
  await storageAsync.set(STORAGE_KEYS.LAST_SYNC_MENU_TIME, 'hôm qua');
  expect(await getMenuUpdateTime()).toBeNull();
});
