/*
 * Checks what a status change does to the cached lists and to the recognition of its own push:
 * while it is sent, once its answer is settled, and when the outcome stays unknown. The API calls
 * are mocks, but the lists live in the real query client. `show` opens a list as a screen would,
 * `held` reads the ids of its lines, and `fetched` collects the status of each list that is
 * fetched. Refetches run in the background, so tests that expect one wait for `settled` before
 * they read `fetched`.
 */
import { QueryObserver } from '@tanstack/react-query';
import { orderQueryKeys } from '@/features/orders/data/orderQueryKeys';
import * as api from '@/services/apis/orderApi';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import type { ProcessOrderDetail, ProcessOrderGroup } from '@/utils/orders/kitchenRecords';
import { consumeLocalStatusChange } from './localStatusChanges';
import { recoverStatusChange, sendStatusChange, settleStatusChange } from './statusChanges';

jest.mock('@/services/apis/orderApi', () => ({
  changeListOrderDetailStatus: jest.fn(),
  getProcessProductList: jest.fn(),
}));

const order = (order_id: number, ...order_details: ProcessOrderDetail[]): ProcessOrderGroup => ({
  order_id,
  order_details,
});
const key = orderQueryKeys.processProductList;
const held = (status: number) =>
  queryClient
    .getQueryData<ProcessOrderGroup[]>(key(status))
    ?.flatMap(({ order_details }) => order_details!.map(({ id }) => id));

let fetched: string[];
/** Caches a list as if a screen showed it. `fetch` returns the result of later fetches. */
function show(status: number, groups: ProcessOrderGroup[], fetch: () => unknown = () => groups) {
  const queryFn = async () => (fetched.push(String(status)), fetch());
  // The subscription makes the query active, and only active queries are refetched when they are
  // invalidated. `initialData` fills the list without a fetch.
  const observer = new QueryObserver(queryClient, { queryKey: key(status), queryFn, initialData: groups });
  stops.push(observer.subscribe(() => {}));
}
const stops: (() => void)[] = [];
const settled = () => new Promise((resolve) => setTimeout(resolve, 5));
const setKitchenMode = (enable_kitchen: unknown) =>
  useAuthStore.setState({
    restaurantList: [
      { id: 1, configuration: { enable_kitchen } },
      { id: 2, configuration: {} },
    ] as never,
  });

beforeEach(() => {
  fetched = [];
  setKitchenMode(0);
});
afterEach(() => {
  // `splice` empties the array while returning its contents, so no observer is stopped again after
  // a later test.
  stops.splice(0).forEach((stop) => stop());
  queryClient.clear();
});

// List 7 joins only in kitchen mode, given as 1 or true, and only for the changes to 3 and 4. A
// change to 6 concerns its own list alone.
test.each([
  [3, 0, ['2', '3']],
  [3, 1, ['2', '3', '7']],
  [4, true, ['3', '4', '7']],
  [5, 1, ['4', '5']],
  [6, 1, ['6']],
])(
  'after a change to status %i with unknown outcome (kitchen mode %p) the lists %j are fetched',
  async (status, mode, lists) => {
    setKitchenMode(mode);
    // All seven lists are open, so a fetch too many would show up as well.
    for (const each of [1, 2, 3, 4, 5, 6, 7]) show(each, []);
    recoverStatusChange({ order_id: 1, order_detail_ids: [5], status });
    await settled();
    expect(fetched.sort()).toEqual(lists);
  },
);

test('the push about a change is recognised even before the answer, only once, and not after a refusal', async () => {
  const change = { order_id: 12, order_detail_ids: [5], status: 3, type: '2' };
  jest.mocked(api.changeListOrderDetailStatus).mockImplementation(async () => {
    // This runs while the request is still under way, so the change must be noted before sending.
    // The texts '12' and '3' match the numbers 12 and 3.
    expect(consumeLocalStatusChange('12', '3')).toBe(true);
    return { data: {} } as never;
  });
  await sendStatusChange(change);
  expect(consumeLocalStatusChange(12, 3)).toBe(false);

  jest.mocked(api.changeListOrderDetailStatus).mockResolvedValue({ data: {} } as never);
  await sendStatusChange(change);
  // A refusal takes back the note that sending made, and so does `recoverStatusChange` below.
  // Otherwise the next push for this order and status would pass for the device's own.
  await settleStatusChange({ result: false }, change);
  expect(consumeLocalStatusChange(12, 3)).toBe(false);
  await sendStatusChange(change);
  recoverStatusChange(change);
  expect(consumeLocalStatusChange(12, 3)).toBe(false);
});

// The old list decides: without dish 5 the move must have worked and a success is returned, but
// with dish 5 still in it the original error comes back.
test.each([
  ['has left its old status counts as moved', [6], { data: { success: true } }],
  ['is still in its old status causes an error', [5, 6], 'no answer'],
])('after a lost answer, a dish that %s', async (_, waiting, outcome) => {
  jest.mocked(api.changeListOrderDetailStatus).mockRejectedValue('no answer');
  const list = [order(1, ...waiting.map((id) => ({ id })))];
  jest.mocked(api.getProcessProductList).mockResolvedValue({ data: { data: list } } as never);
  const change = { order_id: 1, order_detail_ids: [5], status: 4 };
  // Turning a rejection into a value lets one comparison serve both rows.
  expect(await sendStatusChange(change).catch((error: unknown) => error)).toEqual(outcome);
});

test('after a lost answer, looking for the dish on a dead connection is given up', async () => {
  jest.useFakeTimers();
  jest.mocked(api.changeListOrderDetailStatus).mockRejectedValue('no answer');
  jest.mocked(api.getProcessProductList).mockReturnValue(new Promise<never>(() => {}));
  const failed = jest.fn();
  sendStatusChange({ order_id: 1, order_detail_ids: [5], status: 4 }).catch(failed);
  // The async variant also runs promise callbacks between timers, which the rejected request and
  // the look-up's time limit need. The caller then gets the first error, not one about the time
  // limit.
  await jest.advanceTimersByTimeAsync(10_000);
  jest.useRealTimers();
  expect(failed).toHaveBeenCalledWith('no answer');
});

test('a moved line keeps its own fields where the answer has none, but takes null from it', async () => {
  const known = { parent_name: 'Combo', kitchen_area: 2, kitchen_name: 'Phở' };
  show(2, [order(1, { id: 5, ...known }, { id: 6 }), order(2, { id: 7 })]);
  show(3, [order(1, { id: 4 })]);
  const next_list = [order(1, { id: 5, status: 3, kitchen_name: null }, { id: 99 }), order(3, { id: 98 })];
  // The id is a text here, while the cached line has the number 5; they still have to match.
  await settleStatusChange({ data: { next_list } }, { order_id: 1, order_detail_ids: ['5'], status: 3 });
  expect(queryClient.getQueryData(key(3))).toEqual([
    order(1, { id: 4 }, { id: 5, status: 3, parent_name: 'Combo', kitchen_area: 2, kitchen_name: null }),
  ]);
  expect([held(2), fetched]).toEqual([[6, 7], []]);
});

// An accepted change takes dish 5 out of list 2 even if the answer lacks the line, and list 3 is
// fetched to get it. A refusal leaves dish 5 where it was and fetches both lists.
test.each<[string, object, unknown, string[]]>([
  ['an answer without lines', {}, [6], ['3']],
  ['an answer without the moved line', { data: { next_list: [order(1, { id: 9 })] } }, [6], ['3']],
  ['a refusal', { success: false }, [5, 6], ['2', '3']],
])('after %s, the lists that may be outdated are fetched again', async (_, answer, waiting, lists) => {
  show(2, [order(1, { id: 5 }, { id: 6 })]);
  show(3, [order(1, { id: 4 })]);
  await settleStatusChange(answer, { order_id: 1, order_detail_ids: [5], status: 3 });
  await settled();
  expect([held(2), fetched.sort()]).toEqual([waiting, lists]);
});

test('a fetch that began before the change doesn’t bring the line back, and is repeated once', async () => {
  const before = [order(1, { id: 5 })];
  let answerOld = (_: unknown) => {};
  // The first fetch stays open until the test calls `answerOld`; the repeated one finds the list
  // already empty.
  const answers = [new Promise((resolve) => (answerOld = resolve)), Promise.resolve([])];
  show(2, before, () => answers.shift());
  show(3, []);
  void queryClient.refetchQueries({ queryKey: key(2) });
  const done = settleStatusChange(
    { data: { next_list: [order(1, { id: 5, status: 3 })] } },
    { order_id: 1, order_detail_ids: [5], status: 3 },
  );
  // The outdated list arrives while the change is being settled, which is when it could put dish 5
  // back.
  answerOld(before);
  await done;
  expect([held(2), held(3)]).toEqual([[], [5]]);
  await settled();
  // List 2 was fetched twice, by the test and by the repetition. List 3 got its line from the
  // answer and needs no fetch.
  expect([held(2), held(3), fetched]).toEqual([[], [5], ['2', '2']]);
});

test('a list that no screen has opened is neither created nor fetched', async () => {
  show(3, [order(1, { id: 5 })]);
  await settleStatusChange(
    { data: { next_list: [order(1, { id: 5 })] } },
    { order_id: 1, order_detail_ids: [5], status: 4 },
  );
  // List 4 stays undefined: a list created from one moved line would look complete without being
  // so.
  expect([held(3), held(4), fetched]).toEqual([[], undefined, []]);
});
