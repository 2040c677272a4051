/*
 * Checks which cached queries an order change marks as stale or removes. `cache` fills a new
 * client with every key and observes those not named as idle; a test then calls one invalidation
 * function and reads the outcome through `stale` and `gone`. Both list names in the order of
 * `all`, so expectations must follow that order.
 */
import { QueryClient, QueryObserver } from '@tanstack/react-query';
import {
  invalidateAfterOrderDetailTransfer,
  invalidateAfterOrderStatusChange,
  invalidateOrderBadgeByType,
} from './orderInvalidation';
import { orderQueryKeys as keys } from './orderQueryKeys';

const list = (type?: string, status?: string) => keys.orderListInfinite({ restaurantId: 1, type, status });
/**
 * The keys differ in types and statuses, both texts with commas. The space in '3, 2' must not stop
 * a match with type 3.
 */
const lists = {
  serving: list('3,2', '7'),
  billing: list('3, 2', '8,9'),
  paid: list('3,2', '10'),
  anyStatus: list('3,2'),
  taken: list('0,1', '7'),
  everything: list(),
};
/**
 * Order 12 appears with a text and a number as its id, and both must react. Order 120 shows that a
 * similar id isn't enough.
 */
const others = {
  order: keys.orderDetail('12'),
  sameOrder: keys.orderDetail(12),
  otherOrder: keys.orderDetail('120'),
  badge: keys.orderBadge(1, '3,2'),
  reservationBadge: keys.orderBadge(1, '2'),
  takenBadge: keys.orderBadge(1, '0,1'),
  tables: keys.tableList(1),
  kitchen: keys.processProductList(2),
};
const all = { ...lists, ...others };

let client: QueryClient;
let stop: (() => void)[];

/** Caches every key. Screens show all of them except the `idle` ones. */
function cache(order: object | undefined, idle: (keyof typeof all)[] = []) {
  // With infinite times, observers don't refetch cached data and unobserved entries don't expire,
  // so a missing entry was removed by the tested call.
  client = new QueryClient({ defaultOptions: { queries: { staleTime: Infinity, gcTime: Infinity } } });
  for (const [name, queryKey] of Object.entries(all)) {
    // Setting undefined would store nothing, so null stands for an order that isn't known.
    client.setQueryData(queryKey, queryKey[0] === 'orderDetail' ? (order ?? null) : name);
    if (idle.includes(name as keyof typeof all)) continue;
    // A refetch that succeeded would clear the invalidated mark before `stale` could read it, so
    // this one never ends.
    const queryFn = () => new Promise<never>(() => {});
    stop.push(new QueryObserver(client, { queryKey, queryFn }).subscribe(() => {}));
  }
}
beforeEach(() => (stop = []));
afterEach(() => stop.forEach((each) => each()));

const stale = () =>
  Object.entries(all)
    .filter(([, key]) => client.getQueryState(key)?.isInvalidated)
    .map(([name]) => name);
const gone = () =>
  Object.entries(all)
    .filter(([, key]) => !client.getQueryState(key))
    .map(([name]) => name);

const atTable = { orderType: 3, status: { id: 7 }, statusId: 7 };

// The order goes from 7 to 8, so the lists for '7' and '8,9' are affected, but not the one for
// '10'. Affected entries that no screen shows are removed instead of marked.
test('a status change affects only lists that showed the order or will show it', () => {
  cache(atTable, ['serving', 'paid', 'tables']);
  invalidateAfterOrderStatusChange(client, '12', 8);
  expect(stale()).toEqual(['billing', 'anyStatus', 'everything', 'order', 'sameOrder', 'badge']);
  expect(gone()).toEqual(['serving', 'tables']);
});

// If one of the two statuses is unknown, every list of the order's type is affected. If the order
// itself is unknown, so is its type, and all lists are.
test.each<[string, object | undefined, number | undefined, string[]]>([
  ['to an unknown status', atTable, undefined, ['serving', 'billing', 'paid', 'anyStatus', 'everything']],
  [
    'from an unknown status',
    { orderType: 3, statusId: 0 },
    8,
    ['serving', 'billing', 'paid', 'anyStatus', 'everything'],
  ],
  ['of a takeaway order', { orderType: 0, statusId: 7 }, 5, ['taken', 'everything']],
  ['of an order of type null, which counts as takeaway', { orderType: null, statusId: 7 }, 5, ['taken', 'everything']],
  ['of an unknown order', undefined, 8, Object.keys(lists)],
])('lists invalidated by a status change %s', (_, order, status, expected) => {
  cache(order);
  invalidateAfterOrderStatusChange(client, 12, status);
  expect(stale().filter((name) => name in lists)).toEqual(expected);
});

// Type 0 is a real type and must not be taken for a missing one, which affects all badges.
test.each<[unknown, string[]]>([
  [0, ['takenBadge']],
  ['2', ['badge', 'reservationBadge']],
  [null, ['badge', 'reservationBadge', 'takenBadge']],
  ['', ['badge', 'reservationBadge', 'takenBadge']],
])('badges invalidated for the type %j', (type, expected) => {
  cache(atTable);
  invalidateOrderBadgeByType(client, type);
  expect(stale()).toEqual(expected);
});

test('moving dishes invalidates both orders and the lists, but no tables or badges', () => {
  cache(atTable);
  invalidateAfterOrderDetailTransfer(client, 12, '120');
  expect(stale()).toEqual([...Object.keys(lists), 'order', 'sameOrder', 'otherOrder']);
});
