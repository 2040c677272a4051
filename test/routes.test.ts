/*
 * Compares the addresses that the app uses with the route files on disk, so that an address
 * without a screen fails here. Route files are turned into addresses, and `opens` looks for a
 * match, with or without the route's group. One test feeds it the `PATH` table, the other the
 * addresses found in the source text.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { PATH } from '@/utils/routePaths';

const src = join(__dirname, '../src');
const filesOf = (folder: string) =>
  readdirSync(join(src, folder), { recursive: true, encoding: 'utf8' }).filter((file) => /\.tsx?$/.test(file));

const routes = filesOf('routes').map((file) => `/${file.replace(/\.tsx$/, '')}`);
/**
 * "/(tabs)/orders" becomes "/orders"; only the first group is removed.
 */
const withoutGroup = (path: string) => path.replace(/\/\(\w+\)/, '');

/** Whether an address opens a screen, by itself or with an id at its end. */
const opens = (address: string) =>
  [address, `${address}/index`].some((path) =>
    routes.some((route) => [route, withoutGroup(route)].some((known) => known === path || isDetail(known, address))),
  );
/**
 * For "/orders", both "/orders/[id]" and "/orders/[id]/index" count; "/orders/[id]/edit" doesn't,
 * because a slash remains after the id.
 */
const isDetail = (route: string, address: string) =>
  route.startsWith(`${address}/[`) &&
  !route
    .slice(address.length + 1)
    .replace(/\/index$/, '')
    .includes('/');

/**
 * Tables may be nested, and "orders" and "/orders" both give "/orders".
 */
const addressesIn = (table: object): string[] =>
  Object.values(table).flatMap((entry) =>
    typeof entry === 'string' ? `/${entry}`.replace('//', '/') : addressesIn(entry),
  );

test('every address in PATH has a screen', () => {
  expect(addressesIn(PATH).filter((address) => !opens(address))).toEqual([]);
});

test('every address written out in the code has a screen', () => {
  const written = filesOf('.')
    .filter((file) => !/\.test\.|^routes/.test(file))
    .flatMap((file) => {
      const text = readFileSync(join(src, file), 'utf8');
      // A match ends at the "$" of a template, so `/(screens)/orders/${id}` is read as
      // "/(screens)/orders/" and then loses its last slash.
      return [...text.matchAll(/['"`](\/\((?:auth|drawer|modals|screens|tabs)\)\/[\w\-/[\]]*)/g)].map(
        ([, address]) => `${file}: ${address!.replace(/\/$/, '')}`,
      );
    });
  // Without this, a pattern that no longer matches anything would let the test pass with an empty
  // list.
  expect(written.length).toBeGreaterThan(50);
  expect(written.filter((entry) => !opens(entry.split(': ')[1]!))).toEqual([]);
});
