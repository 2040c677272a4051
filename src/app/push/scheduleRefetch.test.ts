/*
 * Checks on a fake clock when `scheduleRefetch` fetches a list that is cached but that no screen
 * shows. Each fetch records its time, counted in milliseconds from 0.
 */
import { QueryClient, QueryObserver } from '@tanstack/react-query';
import { isSilentRefetch } from '@/services/query/silentRefetch';
import { scheduleRefetch } from './scheduleRefetch';

const queryKey = ['processProductList', '2'];
let client: QueryClient;
let fetches: number[];
/**
 * How long a fetch lasts, in milliseconds; at 0 it answers at once.
 */
let takes: number;

beforeEach(async () => {
  jest.useFakeTimers({ now: 0 });
  client = new QueryClient();
  fetches = [];
  takes = 0;
  const queryFn = async () => {
    // The first fetch finds no cached list and needn't be silent; those after it must be.
    if (client.getQueryData(queryKey)) expect(isSilentRefetch(queryKey)).toBe(true);
    fetches.push(Date.now());
    if (takes) await new Promise((done) => setTimeout(done, takes));
    return ['list'];
  };
  // A screen has shown the list before, but none does now.
  const leave = new QueryObserver(client, { queryKey, queryFn }).subscribe(() => {});
  await jest.advanceTimersByTimeAsync(0);
  leave();
  fetches = [];
});
afterEach(() => {
  client.clear();
  jest.useRealTimers();
});

const pushes = (count: number, every: number) => {
  for (let i = 0; i < count; i++) setTimeout(() => scheduleRefetch(client, queryKey), i * every);
};

// Ten pushes end at 900, and 700 of quiet gives 1600. Eleven pushes 600 apart never leave 700 of
// quiet, so the limit of 2500 applies: bursts starting at 0 and 3000 give 2500 and 5500, and the
// last push at 6000 gives 6700.
test.each([
  ['within one second cause a single fetch, after the last', 10, 100, [1600]],
  ['that keep arriving cause a fetch every few seconds', 11, 600, [2500, 5500, 6700]],
])('pushes %s', async (_case, count, every, expected) => {
  pushes(count, every);
  await jest.advanceTimersByTimeAsync(20_000);
  expect(fetches).toEqual(expected);
  expect(isSilentRefetch(queryKey)).toBe(false);
});

test('a push that arrives during a fetch is followed by another fetch', async () => {
  takes = 1000;
  scheduleRefetch(client, queryKey);
  await jest.advanceTimersByTimeAsync(800);
  scheduleRefetch(client, queryKey);
  await jest.advanceTimersByTimeAsync(20_000);
  // The first fetch runs from 700 to 1700. The second push's timer ends at 1500, finds it still
  // running and waits another 700.
  expect(fetches).toEqual([700, 2200]);
});
