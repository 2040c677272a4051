/*
 * Runs `migrate` on small hand-made databases and reads back their rows, columns and version.
 */
import { openDatabaseAsync } from 'expo-sqlite';
import { migrate } from './schema';

const columnsOf = async (db: Awaited<ReturnType<typeof openDatabaseAsync>>) =>
  (await db.getAllAsync<{ name: string }>(`SELECT name FROM pragma_table_info('products')`)).map(({ name }) => name);

test('an old menu is kept, with null in the new columns', async () => {
  const db = await openDatabaseAsync('test');
  await db.execAsync(`CREATE TABLE products (name TEXT); INSERT INTO products VALUES ('Phở'); PRAGMA user_version = 1`);
  await migrate(db);
  // This call finds version 3 and returns early. Running the entries again would fail, since `ADD
  // COLUMN` rejects a column that exists.
  await migrate(db);
  expect(await db.getAllAsync('SELECT * FROM products')).toEqual([
    { name: 'Phở', product_unit_id: null, product_unit_name: null, product_unit_type: null, product_set_items: null },
  ]);
});

test('the database of a newer app version is created again', async () => {
  const db = await openDatabaseAsync('test');
  // Version 9 exceeds the three entries, so `migrate` drops this table and starts from the first
  // entry, whose `CREATE TABLE products` would otherwise fail.
  await db.execAsync('CREATE TABLE products (something TEXT); PRAGMA user_version = 9');
  await migrate(db);
  expect(await columnsOf(db)).toContain('name_without_sign');
  expect(await db.getFirstAsync('PRAGMA user_version')).toEqual({ user_version: 3 });
});
