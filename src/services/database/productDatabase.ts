import { transaction } from '@/platform/transaction';
import { serialQueue } from '@/utils/serialQueue';
import { removeVNSign } from '@/utils/text';
import type { MenuProduct } from '@/utils/transform/transformProduct';
import { deleteDatabaseAsync, openDatabaseAsync, type SQLiteDatabase } from 'expo-sqlite';
import { migrate } from './schema';

const NAME = 'kestroma_staff_db';

let opened: Promise<SQLiteDatabase> | undefined;
let menu: Entry[] | undefined;

// The database is only a copy of the service's menu: a damaged one is deleted, and the end of a
// session empties it. The next search for a dish loads the menu again.
let isLost = false;
let loadAgain: () => Promise<unknown> = async () => {};
let loading: Promise<unknown> | undefined;
export const whenMenuIsLost = (load: typeof loadAgain): void => void (loadAgain = load);

const isDamage = (error: unknown): boolean =>
  /malformed|not a database|no such (table|column)|has no column/i.test(String(error));

async function deleteFiles(): Promise<void> {
  // A journal that stayed would bring the damage into the new file.
  for (const file of [NAME, `${NAME}-wal`, `${NAME}-shm`]) await deleteDatabaseAsync(file).catch(() => {});
  menu = undefined;
  isLost = true;
}

async function open(): Promise<SQLiteDatabase> {
  const db = await openDatabaseAsync(NAME);
  try {
    await migrate(db);
    return db;
  } catch (error) {
    await db.closeAsync().catch(() => {});
    throw error;
  }
}

/** Opens the local copy of the menu. Rejects if that fails; the next call tries again. */
export function initializeDatabase(): Promise<SQLiteDatabase> {
  opened ??= open()
    .catch(async (error: unknown) => {
      if (!isDamage(error)) throw error;
      await deleteFiles();
      return open();
    })
    .catch((error: unknown) => {
      opened = undefined;
      throw error;
    });
  return opened;
}

// Reads are queued, too: in a browser they share the writer's connection and would see half a menu.
const line = serialQueue();
const inTurn = <T>(task: (db: SQLiteDatabase) => Promise<T>) =>
  line(async () => {
    const db = await initializeDatabase();
    try {
      return await task(db);
    } catch (error) {
      if (!isDamage(error)) throw error;
      await db.closeAsync().catch(() => {});
      await deleteFiles();
      opened = undefined;
      return task(await initializeDatabase());
    }
  });

/** A dish with its names prepared for a search, which runs while somebody types. */
type Entry = { product: MenuProduct; names: string[]; plainName: string; restaurantIds: string[] };

function write(task: (tx: SQLiteDatabase) => Promise<void>): Promise<void> {
  return inTurn(async (db) => {
    await transaction(db, task);
    menu = undefined;
    isLost = false;
  });
}

const BATCH = 500;

/** One statement for each batch: SQLite reads the rows out of the JSON itself. */
async function insert(tx: SQLiteDatabase, table: string, rows: Record<string, unknown>[]) {
  const columns = Object.keys(rows[0] ?? {});
  // "OR REPLACE" gives a missing value the column's default.
  const sql = `INSERT OR REPLACE INTO ${table} (${columns.join(', ')})
    SELECT ${columns.map((column) => `value ->> '${column}'`).join(', ')} FROM json_each(?)`;
  for (let i = 0; i < rows.length; i += BATCH) await tx.runAsync(sql, JSON.stringify(rows.slice(i, i + BATCH)));
}

/** Replaces the whole stored menu; if that fails, the old one stays. An empty list changes nothing. */
export async function saveMenu({ productList }: { productList: MenuProduct[] }): Promise<void> {
  if (productList.length === 0) return;
  const now = Date.now();
  const products = productList.map((product) => ({
    product_id: product.id,
    short_name: product.shortName,
    name: product.name,
    name_without_sign: removeVNSign(product.name),
    price: product.price,
    price_discount: product.priceDiscount,
    unit_id: product.unitId,
    selling_unit_type: product.sellingUnitType,
    preparation_time: product.preparationTime,
    need_process: product.needProcess,
    returnable: product.returnable,
    restaurant_ids: product.restaurantIds,
    is_best_seller: product.isBestSeller,
    is_product_set: product.isProductSet,
    product_set_items: product.productSetItems && JSON.stringify(product.productSetItems),
    product_unit_id: product.productUnit?.id,
    product_unit_name: product.productUnit?.name,
    product_unit_type: product.productUnit?.type?.toString(),
    created_at: now,
    updated_at: now,
  }));
  const extras = productList.flatMap((product) =>
    (product.productExtras ?? []).map(({ id, name }) => ({
      extra_id: id,
      name,
      product_id: String(product.id),
      created_at: now,
      updated_at: now,
    })),
  );
  await write(async (tx) => {
    await tx.execAsync('DELETE FROM products; DELETE FROM product_extras;');
    await insert(tx, 'products', products);
    await insert(tx, 'product_extras', extras);
  });
  // Read into memory now, so that the next order doesn't wait for it.
  void storedMenu().catch(() => {});
}

/** Empties the stored menu. */
export const clearAll = (): Promise<void> =>
  write((tx) => tx.execAsync('DELETE FROM products; DELETE FROM product_extras;'));

type ProductRow = {
  product_id: number;
  short_name: string;
  name: string;
  name_without_sign: string;
  price: number;
  price_discount: number | null;
  unit_id: number;
  selling_unit_type: number;
  preparation_time: number;
  need_process: number;
  returnable: number;
  restaurant_ids: string;
  is_best_seller: number;
  is_product_set: number | null;
  product_set_items: string | null;
  product_unit_id: number | null;
  product_unit_name: string | null;
  product_unit_type: string | null;
};
type ExtraRow = { extra_id: number; name: string; product_id: string };

function readUnit({ product_unit_id: id, product_unit_name: name, product_unit_type: type }: ProductRow) {
  if (!id && !name) return undefined;
  return { id: id ?? 0, name: name ?? '', type: Number.isNaN(Number(type)) ? type! : Number(type) };
}

const toProduct = (row: ProductRow, productExtras: MenuProduct['productExtras']): MenuProduct => ({
  id: row.product_id,
  shortName: row.short_name,
  name: row.name,
  price: row.price,
  priceDiscount: row.price_discount,
  unitId: row.unit_id,
  sellingUnitType: row.selling_unit_type,
  productExtras,
  preparationTime: row.preparation_time,
  needProcess: !!row.need_process,
  returnable: !!row.returnable,
  restaurantIds: row.restaurant_ids,
  isBestSeller: !!row.is_best_seller,
  isProductSet: row.is_product_set === null ? null : !!row.is_product_set,
  productSetItems: row.product_set_items ? JSON.parse(row.product_set_items) : undefined,
  productUnit: readUnit(row),
  unitName: row.product_unit_name || undefined,
});

async function readMenu(db: SQLiteDatabase): Promise<Entry[]> {
  const rows = await db.getAllAsync<ProductRow>('SELECT * FROM products ORDER BY rowid');
  const extras = new Map<string, MenuProduct['productExtras']>();
  for (const extra of await db.getAllAsync<ExtraRow>('SELECT * FROM product_extras ORDER BY rowid')) {
    const ofProduct = extras.get(extra.product_id) ?? [];
    ofProduct.push({ id: extra.extra_id, name: extra.name });
    extras.set(extra.product_id, ofProduct);
  }
  return rows.map((row) => ({
    product: toProduct(row, extras.get(String(row.product_id)) ?? []),
    names: [row.short_name.toLowerCase(), row.name.toLowerCase()],
    plainName: row.name_without_sign,
    restaurantIds: row.restaurant_ids.split(','),
  }));
}

const storedMenu = () =>
  inTurn(async (db) => {
    const entries = menu ?? (await readMenu(db));
    if (!isLost) menu = entries;
    return entries;
  });

async function knownMenu(): Promise<Entry[]> {
  if (menu?.length) return menu;
  const entries = await storedMenu();
  if (!isLost && entries.length) return entries;
  loading ??= loadAgain().finally(() => (loading = undefined));
  await loading;
  return storedMenu();
}

/** Whether the menu is in memory. After a search, false means that none was stored and none could be loaded. */
export const hasMenu = (): boolean => !!menu?.length;

type Wanted = (entry: Entry) => boolean;

const productsOf = (entries: Entry[], restaurantId: string, wanted: Wanted): MenuProduct[] =>
  entries
    .filter((entry) => (!restaurantId || entry.restaurantIds.includes(restaurantId)) && wanted(entry))
    .map((entry) => entry.product);

async function select(restaurantId: string, wanted: Wanted): Promise<MenuProduct[]> {
  try {
    return productsOf(await knownMenu(), restaurantId, wanted);
  } catch {
    return [];
  }
}

/**
 * Returns the restaurant's dishes whose names contain every word, typed with or without accents, in menu order. An
 * empty search returns all of them, a failing database none.
 */
export function searchProducts({ keySearch, restaurantId }: { keySearch: string; restaurantId: string }) {
  const words = keySearch.toLowerCase().split(/\s+/).filter(Boolean);
  const searched = words.map((word) => ({ word, plain: removeVNSign(word) }));
  return select(restaurantId, ({ names, plainName }) =>
    searched.every(({ word, plain }) => plainName.includes(plain) || names.some((name) => name.includes(word))),
  );
}

const isBestSeller: Wanted = ({ product }) => product.isBestSeller;

/** The restaurant's best sellers in menu order; none if the database fails. */
export const getBestSellerProducts = ({ restaurantId }: { restaurantId: string }) => select(restaurantId, isBestSeller);

/** The same without waiting, once the menu has been read; undefined before. */
export const bestSellersAtHand = ({ restaurantId }: { restaurantId: string }): MenuProduct[] | undefined =>
  menu?.length ? productsOf(menu, restaurantId, isBestSeller) : undefined;
