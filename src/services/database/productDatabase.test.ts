/*
 * Checks the stored menu through the module's public functions: opening, repair, saving and
 * searching. Most tests share one module, and with it the open database, the menu in memory and
 * the registered load function, so their order matters. Failures are made by spying on expo-sqlite
 * or on the open connection.
 */
import * as SQLite from 'expo-sqlite';
import type * as Database from './productDatabase';
import {
  bestSellersAtHand,
  clearAll,
  getBestSellerProducts,
  initializeDatabase,
  saveMenu,
  searchProducts,
  whenMenuIsLost,
} from './productDatabase';
import type { MenuProduct } from '@/utils/transform/transformProduct';

/**
 * A complete dish of restaurant 1, in which a test overrides only what it is about. The short name
 * made from the id, such as "M1", is searched as well.
 */
const product = (id: number, name: string, more: Partial<MenuProduct> = {}): MenuProduct => ({
  id,
  shortName: `M${id}`,
  name,
  price: 50_000,
  priceDiscount: null,
  unitId: 1,
  sellingUnitType: 1,
  productExtras: [],
  preparationTime: 7.5,
  needProcess: true,
  returnable: false,
  restaurantIds: '1',
  isBestSeller: false,
  ...more,
});
const found = async (keySearch: string, restaurantId = '1') =>
  (await searchProducts({ keySearch, restaurantId })).map(({ id }) => id);

test('a search finds no dishes while the database can’t be opened, and finds them later', async () => {
  // This test has to come first: once a connection is open, `initializeDatabase` keeps it and
  // wouldn't call the mock. The message doesn't count as damage, so no files are deleted; the
  // search turns the error into an empty list, while `saveMenu` passes it on.
  const open = jest.spyOn(SQLite, 'openDatabaseAsync').mockRejectedValue(new Error('held by another tab'));
  expect(await found('')).toEqual([]);
  await expect(saveMenu({ productList: [product(1, 'Cơm')] })).rejects.toThrow('another tab');
  open.mockRestore();
  await saveMenu({ productList: [product(1, 'Cơm')] });
  expect(await found('com')).toEqual([1]);
});

test('a damaged menu is deleted and loaded again, only once for two searches', async () => {
  await saveMenu({ productList: [product(1, 'Cơm')] });
  const load = jest.fn(() => saveMenu({ productList: [product(2, 'Cháo')] }));
  whenMenuIsLost(load);
  // A missing table counts as damage: the task that meets it deletes the files, opens a new
  // database and runs again. The completed save then leaves nothing to load.
  await (await initializeDatabase()).execAsync('DROP TABLE products');
  await saveMenu({ productList: [product(3, 'Chè')] });
  expect(await found('')).toEqual([3]);
  expect(load).not.toHaveBeenCalled();

  const db = await initializeDatabase();
  // Only this connection fails; the one opened after the deletion can be read.
  jest.spyOn(db, 'getAllAsync').mockRejectedValue(new Error('Error code 11: database disk image is malformed'));
  await clearAll(); // so that the next search reads the database
  // The first search deletes the damaged database and finds the new one empty, as does the second.
  // Both then wait for the same load, and find dish 2.
  expect(await Promise.all([found(''), found('chao')])).toEqual([[2], [2]]);
  expect(load).toHaveBeenCalledTimes(1);
});

test('a file that is no database is deleted, too', async () => {
  // The fresh copy of the module has no open connection yet. expo-sqlite must be required after
  // the reset, too, or the spies would sit on another copy than the one it uses.
  jest.resetModules();
  const sqlite = jest.requireActual<typeof SQLite>('expo-sqlite');
  const anew = jest.requireActual<typeof Database>('./productDatabase');
  const open = jest.spyOn(sqlite, 'openDatabaseAsync');
  const broken = await sqlite.openDatabaseAsync('x');
  jest.spyOn(broken, 'execAsync').mockRejectedValue(new Error('Error code 26: file is not a database'));
  open.mockResolvedValueOnce(broken);
  const deleted = jest.spyOn(sqlite, 'deleteDatabaseAsync');
  await anew.saveMenu({ productList: [product(1, 'Cơm')] });
  // Three names and no repeats: the repair ran once.
  expect(deleted.mock.calls.flat()).toEqual(['kestroma_staff_db', 'kestroma_staff_db-wal', 'kestroma_staff_db-shm']);
  expect(await anew.searchProducts({ keySearch: '', restaurantId: '1' })).toHaveLength(1);
});

test('a dish is read as it was saved', async () => {
  // Dish 9 stands before 2 and extra 5 before 4, so the comparison also shows that the saved order
  // is kept, not the order of ids. Unit types are stored as text: "2" is read as the number 2,
  // while "pot" stays a text. The unit with id 0 survives because it has a name.
  const dishes = [
    product(9, 'Phở Bò Tái', {
      priceDiscount: 45_000,
      productExtras: [
        { id: 5, name: 'Thêm bánh' },
        { id: 4, name: 'Không hành' },
      ],
      isProductSet: false,
      productSetItems: [],
      productUnit: { id: 3, name: 'Tô', type: 2 },
      unitName: 'Tô',
    }),
    product(2, 'Lẩu', { isProductSet: true, productUnit: { id: 0, name: 'Nồi', type: 'pot' }, unitName: 'Nồi' }),
  ];
  await saveMenu({ productList: dishes });
  // A blank search contains no words, so it returns every dish of the restaurant.
  expect(await searchProducts({ keySearch: ' ', restaurantId: '1' })).toEqual(dishes);

  await saveMenu({ productList: [product(1, 'Cơm')] });
  const [plain] = await searchProducts({ keySearch: '', restaurantId: '' });
  // A missing `isProductSet` is read back as null. Fields that are read as undefined, such as
  // `productUnit`, make no difference to `toEqual`.
  expect(plain).toEqual({ ...product(1, 'Cơm'), isProductSet: null });
});

describe('a saved menu', () => {
  beforeAll(() =>
    saveMenu({
      productList: [
        product(3, 'Phở Bò Tái', { isBestSeller: true }),
        product(1, 'Bột chiên', { restaurantIds: '3,1' }),
        product(2, 'BÚN CHẢ', { shortName: 'Đặc biệt', restaurantIds: '11,12', isBestSeller: true }),
        product(4, 'Nước 50%', { restaurantIds: '' }),
      ],
    }),
  );

  // Each word must occur somewhere in the names, in any order. "đặc bun" finds dish 2 by its short
  // name and its plain name together, and "bò" also finds "Bột chiên", because the word is tried
  // without accents, too.
  test.each([
    ['pho bo', '1', [3]],
    ['Bò  phở', '1', [3]],
    ['bo', '1', [3, 1]],
    ['bò', '1', [3, 1]],
    ['', '1', [3, 1]],
    ['', '11', [2]],
    ['đặc bun', '12', [2]],
    ['chả', '', [2]],
    ['%', '', [3, 1, 2, 4]], // punctuation is "-" in the stored names
    ['pho ga', '1', []],
  ])('a search for “%s” in restaurant “%s”', async (keySearch, restaurantId, ids) =>
    expect(await found(keySearch, restaurantId)).toEqual(ids),
  );

  test('only the restaurant’s own best sellers are returned', async () => {
    const ids = async (restaurantId: string) => (await getBestSellerProducts({ restaurantId })).map(({ id }) => id);
    // Restaurant ids are compared whole: neither "1" nor "2" matches the dish of "11,12". An empty
    // id skips this filter.
    expect([await ids('1'), await ids('2'), await ids('11'), await ids('')]).toEqual([[3], [], [2], [3, 2]]);
    // Works without waiting because the calls above have read the menu into memory.
    expect(bestSellersAtHand({ restaurantId: '1' })?.map(({ id }) => id)).toEqual([3]);
  });
});

test('saving 1,200 dishes with 3 extras each takes few database calls', async () => {
  const db = await initializeDatabase();
  const run = jest.spyOn(db, 'runAsync');
  const extras = [1, 2, 3].map((id) => ({ id, name: `Thêm ${id}` }));
  const dishes = Array.from({ length: 1200 }, (_, i) => product(i, `Món ${i}`, { productExtras: extras }));
  await saveMenu({ productList: dishes });
  // In batches of 500, 1,200 dishes take 3 statements and 3,600 extras take 8. The deletion before
  // them uses `execAsync` and isn't counted.
  expect(run).toHaveBeenCalledTimes(3 + 8);
  run.mockRestore();
  const saved = await searchProducts({ keySearch: '', restaurantId: '1' });
  expect(saved.map(({ id }) => id)).toEqual(dishes.map(({ id }) => id));
  expect(saved[1199]!.productExtras).toEqual(extras);
});

test('a failed or empty save keeps the menu, and a menu that a sign-out has emptied is loaded again', async () => {
  await saveMenu({ productList: [product(1, 'Cơm')] });
  await saveMenu({ productList: [] });
  const db = await initializeDatabase();
  // "disk full" doesn't count as damage, so the save is neither repeated nor followed by a
  // deletion.
  jest.spyOn(db, 'runAsync').mockRejectedValueOnce(new Error('disk full'));
  await expect(saveMenu({ productList: [product(2, 'Cháo')] })).rejects.toThrow('disk full');
  expect(await found('')).toEqual([1]);
  // A search during a save finds the old menu or the new one, never a part.
  const saving = saveMenu({ productList: [product(2, 'Cháo'), product(3, 'Chè')] });
  expect([[1], [2, 3]]).toContainEqual(await found(''));
  await saving;
  expect(await found('')).toEqual([2, 3]);
  // Emptying doesn't mark the menu as lost, but a read without any dishes is enough for the next
  // search to call the load function.
  await clearAll();
  whenMenuIsLost(() => saveMenu({ productList: [product(4, 'Bún')] }));
  expect(await found('')).toEqual([4]);
});
