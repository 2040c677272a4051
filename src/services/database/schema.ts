import { transaction } from '@/platform/transaction';
import type { SQLiteDatabase } from 'expo-sqlite';

/** One entry per version. Only add entries, never change one: `PRAGMA user_version` counts those applied. */
const migrations = [
  `CREATE TABLE products (
     product_id NUMERIC NOT NULL DEFAULT 0,
     short_name TEXT NOT NULL DEFAULT '',
     name TEXT NOT NULL DEFAULT '',
     name_without_sign TEXT NOT NULL DEFAULT '',
     price NUMERIC NOT NULL DEFAULT 0,
     price_discount NUMERIC,
     unit_id NUMERIC NOT NULL DEFAULT 0,
     selling_unit_type NUMERIC NOT NULL DEFAULT 0,
     preparation_time NUMERIC NOT NULL DEFAULT 0,
     need_process INTEGER NOT NULL DEFAULT 0,
     returnable INTEGER NOT NULL DEFAULT 0,
     restaurant_ids TEXT NOT NULL DEFAULT '',
     is_best_seller INTEGER NOT NULL DEFAULT 0,
     is_product_set INTEGER,
     created_at INTEGER NOT NULL,
     updated_at INTEGER NOT NULL
   );
   CREATE INDEX products_product_id ON products (product_id);
   CREATE INDEX products_short_name ON products (short_name);
   CREATE INDEX products_name ON products (name);
   CREATE INDEX products_name_without_sign ON products (name_without_sign);
   CREATE TABLE product_extras (
     extra_id NUMERIC NOT NULL DEFAULT 0,
     name TEXT NOT NULL DEFAULT '',
     product_id TEXT NOT NULL,
     created_at INTEGER NOT NULL,
     updated_at INTEGER NOT NULL
   );
   CREATE INDEX product_extras_extra_id ON product_extras (extra_id);
   CREATE INDEX product_extras_product_id ON product_extras (product_id);`,
  `ALTER TABLE products ADD COLUMN product_unit_id NUMERIC;
   ALTER TABLE products ADD COLUMN product_unit_name TEXT;
   ALTER TABLE products ADD COLUMN product_unit_type TEXT;`,
  `ALTER TABLE products ADD COLUMN product_set_items TEXT;`,
];

/** Brings a database of any version to the newest one. */
export async function migrate(db: SQLiteDatabase) {
  // The menu is replaced as a whole: large pages make that four times as fast in a browser. Only a new file takes them.
  await db.execAsync('PRAGMA page_size = 32768; PRAGMA journal_mode = WAL;');
  const { user_version: found } = (await db.getFirstAsync<{ user_version: number }>('PRAGMA user_version'))!;
  if (found === migrations.length) return;
  await transaction(db, async (tx) => {
    // The database of a newer app version: create it again, the next search fills it.
    const isNewer = found > migrations.length;
    if (isNewer) await tx.execAsync('DROP TABLE IF EXISTS products; DROP TABLE IF EXISTS product_extras;');
    for (const migration of migrations.slice(isNewer ? 0 : found)) await tx.execAsync(migration);
    await tx.execAsync(`PRAGMA user_version = ${migrations.length}`);
  });
}
