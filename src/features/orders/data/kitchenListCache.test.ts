/*
 * Exercises the kitchen list cache on the app's shared query client: lookups, removals, additions
 * from an answer, and fetches that overlap with edits. The tests start from three orders cached
 * under status 3, stored unsorted so that the sorting done by a write becomes visible. The fetch
 * tests collect `resolve` functions and answer later, which lets them edit the list while a fetch
 * is still running.
 */
import { queryClient } from '@/services/query/queryClient';
import type { ProcessOrderGroup } from '@/utils/orders/kitchenRecords';
import { filterPendingFromGroupedList } from './kitchenGroups';
import {
  fetchUnderMoves,
  findCookedLinesInCache,
  findOrderDetailInCache,
  optimisticRemoveFromProcessingList,
  removeIdsFromProcessProductCache,
  upsertDetailsIntoProcessProductCache,
  writeProcessProductCacheSafely,
} from './kitchenListCache';
import { orderQueryKeys } from './orderQueryKeys';
import { takeVanishedLines } from './vanishedLines';

/**
 * Without a minute the line has no request time, so its group sorts as the newest. Times are
 * compared as text, hence minutes of two digits.
 */
const line = (id: number | string, minute?: number) => ({
  id,
  ...(minute !== undefined && { process_requested_at: `2024-05-01 10:${minute}:00` }),
});
const group = (order_id: number, ...order_details: ReturnType<typeof line>[]): ProcessOrderGroup => ({
  order_id,
  order_details,
});

const key = orderQueryKeys.processProductList(3);
const cached = () => queryClient.getQueryData<ProcessOrderGroup[]>(key)!;
/**
 * Reduces each group to its order id followed by its line ids, such as [2, '21', 22]. Ids keep
 * their type, so an expectation shows whether a number or a text was stored.
 */
const shape = () => cached().map(({ order_id, order_details }) => [order_id, ...order_details!.map(({ id }) => id)]);

beforeEach(() => {
  // Order 2 has waited since 10:20 and order 3 since 10:25; order 1 has no time. Line '21' is a
  // text on purpose, because ids are matched as strings.
  queryClient.setQueryData(key, [group(1, line(11)), group(2, line('21', 30), line(22, 20)), group(3, line(31, 25))]);
});
afterEach(() => queryClient.clear());

test('a line is found with its group, whether the id is a number or a text', () => {
  expect(findOrderDetailInCache(21, '3')).toMatchObject({ detail: { id: '21' }, group: { order_id: 2 } });
  expect([findOrderDetailInCache(21, 2), findOrderDetailInCache(null, 3), findOrderDetailInCache(99, 3)]).toEqual([
    null,
    null,
    null,
  ]);
});

test('looking up a set (a combo) also finds its dishes', () => {
  queryClient.setQueryData(key, [group(1, line(5)), group(2, { ...line(7), parent_id: 5 } as never, line(8))]);
  const found = (id: number | string | undefined) => findCookedLinesInCache(id, 3).map(({ detail }) => detail.id);
  expect([found('5'), found(8), found(undefined)]).toEqual([[5, 7], [8], []]);
});

test('a dish that is missing from a newer list is remembered for one push, for a minute', async () => {
  // The two functions left real let promises go on settling while the clock stands still.
  jest.useFakeTimers({ now: Date.now(), doNotFake: ['nextTick', 'queueMicrotask'] });
  const gone = (id: number) => takeVanishedLines(id).map(({ detail, group: { order_id } }) => [order_id, detail.id]);
  // Lines '21' and 31 are in the cached list but not in this answer, so both count as vanished.
  const fetch = () => fetchUnderMoves('3', async () => [group(1, line(11)), group(2, line(22, 20))]);
  const renew = async () => queryClient.setQueryData(key, await fetch());
  // Two fetches at the same time, as after a push.
  await Promise.all([fetch(), renew()]);
  // By now the cache already holds the shorter list, so this fetch finds nothing new missing. Line
  // '21' must still be there to take, and only once although two fetches noticed it.
  await renew();
  expect([gone(11), gone(21), gone(21)]).toEqual([[], [[2, '21']], []]);
  jest.advanceTimersByTime(60_000);
  expect(gone(31)).toEqual([]);
  jest.useRealTimers();
});

describe('removing lines', () => {
  test('removing a line sorts the groups by the longest wait and keeps the objects of the other groups', () => {
    const [first, , third] = cached();
    // Order 2 is left with '21' from 10:30, so order 3 from 10:25 moves ahead of it. Order 1 has
    // no time and goes last.
    optimisticRemoveFromProcessingList([22]);
    expect(shape()).toEqual([
      [3, 31],
      [2, '21'],
      [1, 11],
    ]);
    expect([cached()[0], cached()[2]]).toEqual([third, first]);
    // `toEqual` would also accept copies; only `toBe` proves that the objects are the same and
    // needn't rerender.
    expect(cached()[0]).toBe(third);
    expect(cached()[2]).toBe(first);
  });

  test('removing the last line of a group removes the group', () => {
    removeIdsFromProcessProductCache(['31'], 3);
    expect(shape().map(([order]) => order)).toEqual([2, 1]);
  });

  test('removing a line that isn’t there leaves the list as it is, and creates no missing list', () => {
    const before = cached();
    removeIdsFromProcessProductCache([99], 3);
    // No list is cached for status 7. Writing one would make an incomplete list look like a
    // fetched one.
    removeIdsFromProcessProductCache([31], 7);
    expect(cached()).toBe(before);
    expect(queryClient.getQueryState(orderQueryKeys.processProductList(7))).toBeUndefined();
  });

  test('a list that was invalidated stays so after a line is removed', () => {
    // Writing data clears the invalidated mark, so the removal has to set it again or the pending
    // refetch would be lost.
    void queryClient.invalidateQueries({ queryKey: key });
    removeIdsFromProcessProductCache([31], 3);
    expect(queryClient.getQueryState(key)?.isInvalidated).toBe(true);
  });
});

describe('adding lines from an answer', () => {
  test('answered lines are added to their order and replace older copies; if one is missing, the result is false', () => {
    expect(upsertDetailsIntoProcessProductCache([group(3, line(32, 10), line(21, 40))], [32, 21, 99], 3)).toBe(false);
    expect(shape()).toEqual([
      [3, 31, 32, 21],
      [2, 22],
      [1, 11],
    ]);
  });

  test('a new group is added with only the lines asked for', () => {
    expect(upsertDetailsIntoProcessProductCache([group(4, line(41, 10), line(42, 10))], ['41'], 3)).toBe(true);
    expect(shape()[0]).toEqual([4, 41]);
  });

  // In these cases nothing is written, so the test can expect the very same list object
  // afterwards.
  test.each([
    ['the list is not cached', [group(4, line(41))], [41], 7],
    ['no line is asked for', [group(4, line(41))], [], 3],
    ['it lacks the line asked for', [group(4, line(41))], [42], 3],
    ['it has no lines', undefined, [41], 3],
  ])('an answer changes no list if %s', (_, answered, ids, status) => {
    const before = cached();
    expect(upsertDetailsIntoProcessProductCache(answered, ids, status)).toBe(false);
    expect(cached()).toBe(before);
  });
});

test('a fetch that began before a line was removed cannot bring it back, and only that list is fetched again', async () => {
  const answers: ((groups: ProcessOrderGroup[]) => void)[] = [];
  const idle = jest.fn();
  queryClient.setQueryData(orderQueryKeys.processProductList(2), []);
  // This list is cached but not being fetched, so a call of `idle` would reveal a needless
  // refetch.
  queryClient.setQueryDefaults(orderQueryKeys.processProductList(2), { queryFn: idle });
  const old = cached();
  const fetch = () => new Promise<ProcessOrderGroup[]>((resolve) => answers.push(resolve));
  // A stale time of 0 forces a fetch although data is cached. The empty catch absorbs a rejection
  // caused by the cancellation.
  const running = queryClient.fetchQuery({ queryKey: key, queryFn: fetch, staleTime: 0 }).catch(() => {});

  await writeProcessProductCacheSafely([2, 3], () => removeIdsFromProcessProductCache([31], 3));
  answers[0]!(old);
  await running;
  expect(shape().flat()).not.toContain(31);
  expect(answers).toHaveLength(2);
  expect(idle).not.toHaveBeenCalled();
});

test('a new order arrives although the cook keeps tapping, without the lines that were moved during the fetch', async () => {
  const answers: ((groups: ProcessOrderGroup[]) => void)[] = [];
  const queryFn = () => fetchUnderMoves('3', () => new Promise((resolve) => answers.push(resolve)));
  const old = cached();
  const running = queryClient.fetchQuery({ queryKey: key, queryFn, staleTime: 0 }).catch(() => {});
  // The first tap cancels the running fetch and starts a second one. The next two leave that one
  // running and only record their removals, to be repeated in its answer.
  for (const id of [31, 22, '21'])
    await writeProcessProductCacheSafely([3], () => removeIdsFromProcessProductCache([id], 3));
  expect(answers).toHaveLength(2);
  // This answer still contains lines '21' and 22, which were removed after its fetch began.
  // Repeating those removals empties order 2, so it disappears.
  answers[1]!([...old.slice(0, 2), group(4, line(41, 50))]);
  await running;
  // `running` belongs to the cancelled fetch, so awaiting it doesn't wait for the second. This
  // turn of the event loop lets the second answer reach the cache.
  await new Promise((resolve) => setTimeout(resolve));
  expect(shape()).toEqual([
    [4, 41],
    [1, 11],
  ]);
  expect(answers).toHaveLength(2);
});

test('lines marked as done but not yet synced are hidden, and the groups keep their order', () => {
  const groups = cached();
  expect(filterPendingFromGroupedList(groups, [])).toBe(groups);
  // Order 2 keeps only '21' from 10:30 and would sort behind order 3, but hiding lines doesn't
  // sort.
  expect(filterPendingFromGroupedList(groups, ['11', 22]).map(({ order_id }) => order_id)).toEqual([2, 3]);
});
