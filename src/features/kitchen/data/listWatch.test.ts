/*
 * Checks with fake timers how watchQueue keeps a list fresh and what state it reports. An observer
 * plays the board, because only active lists are followed at the start. Each test sets what the
 * mocked fetch returns, moves the clock and reads the last reported state.
 */
import { QueryObserver } from '@tanstack/react-query';
import { orderQueryKeys } from '@/features/orders/data/orderQueryKeys';
import { queryClient } from '@/services/query/queryClient';
import { isSilentRefetch } from '@/services/query/silentRefetch';
import { type QueueState, watchQueue } from './listWatch';

const queryKey = orderQueryKeys.processProductList(3);
const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);
const fetch = jest.fn(async (): Promise<unknown> => []);

let state: QueueState;
let stop: (() => void)[];
beforeEach(async () => {
  jest.useFakeTimers();
  fetch.mockReset().mockResolvedValue([]);
  const list = new QueryObserver(queryClient, { queryKey, queryFn: () => fetch() });
  // The observer subscribes first, which makes the query active and starts its first fetch.
  stop = [list.subscribe(() => {}), watchQueue((next) => (state = next))];
  await pass(0);
  // Forgets the first fetch, so that tests count from zero. The mocked result stays.
  fetch.mockClear();
});
afterEach(() => {
  stop.forEach((end) => end());
  queryClient.clear();
});

test('after a failed fetch the list is outdated, and is fetched again every 10 seconds without overlay', async () => {
  const silent: boolean[] = [];
  fetch.mockImplementation(async () => {
    silent.push(isSilentRefetch(queryKey));
    throw { message: 'Mất mạng' };
  });
  // This refetch isn't marked as silent, hence the single false at the start of the expected
  // flags.
  void queryClient.invalidateQueries({ queryKey });
  await pass(0);
  expect(state.isOutdated).toBe(true);
  // Moving a dish writes into the cached list, but the list stays outdated.
  queryClient.setQueryData(queryKey, [{ order_id: 1 }]);
  // Each failure starts a new wait of 10 seconds: nothing happens at 9,999 ms, and the next try
  // comes 1 ms later.
  for (let tries = 2; tries <= 4; tries++) {
    await pass(9999);
    expect(fetch).toHaveBeenCalledTimes(tries - 1);
    await pass(1);
    expect([fetch.mock.calls.length, state.isOutdated]).toEqual([tries, true]);
  }
  expect(silent).toEqual([false, true, true, true]);
  fetch.mockResolvedValue([]);
  await pass(10_000);
  expect([fetch.mock.calls.length, state.isOutdated]).toEqual([5, false]);
});

test('a list is fetched again after 20 seconds without a push', async () => {
  await pass(19_999);
  expect(fetch).not.toHaveBeenCalled();
  await pass(1);
  expect(fetch).toHaveBeenCalledTimes(1);
});

test('orders that can’t be read are reported by their codes', async () => {
  // Only the first order is reported: its details are text instead of a list.
  fetch.mockResolvedValue([{ order_id: 1, order_code: 'D1', order_details: 'x' }, { order_id: 2 }]);
  void queryClient.invalidateQueries({ queryKey });
  await pass(0);
  expect(state).toEqual({ isOutdated: false, unread: ['D1'] });
});
