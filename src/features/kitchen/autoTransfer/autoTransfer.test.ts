/*
 * Checks automatic transfer from the unit count of a single line up to the timing of whole
 * transfers. The two tables call the counting and planning functions directly. The suite below
 * them drives `createAutoTransfer` with a mocked service and fake timers: `change` plays the part
 * of a list update, `pass` moves the clock, and `sent` reads back what reached the service. Each
 * test gets a new instance, so locks and failed lines don't carry over.
 */
import { type AutoTransferInput, type AutoTransferState, createAutoTransfer } from './autoTransfer';
import { AutoTransferCalculator, type AutoTransferSettings } from './AutoTransferCalculator';
import { AutoTransferExecutor } from './AutoTransferExecutor';
import { getProductUnitCount } from '../lines/productUnits';
import type { GroupedProcessProduct, ProcessProduct } from '../data/processProducts';
import type { StatusChange } from '../data/statusChanges';

/**
 * Status 2 is the waiting status, which the planner requires of a line before choosing it. Lines
 * used as already in preparation keep it too, because counting doesn't look at the status.
 */
const line = (id: number, quantity: number | string, more: Partial<ProcessProduct> = {}) =>
  ({ id, quantity, statusId: 2, unit: 'phần', note: '', ...more }) as ProcessProduct;
const order = (order_id: number | null, ...products: ProcessProduct[]): GroupedProcessProduct => ({
  key: `Bàn ${order_id}`,
  order_id,
  order_type: 3,
  products,
});
const settings: AutoTransferSettings = {
  enabled: true,
  threshold: 10,
  kitchenAreaModeEnabled: false,
  thresholdMainKitchen: 15,
  thresholdSubKitchen: 10,
};
const main = { kitchenArea: 1 };
const sub = { kitchenArea: 2 };

// A line with unit type 2 counts as one unit whatever its quantity, even if the type arrives as a
// padded string. A zero or absent quantity still counts as one; only a null line counts as none.
test.each([
  [{ quantity: '3' }, 3],
  [{ quantity: 0.3 }, 0.3],
  [{ quantity: 0.3, unitType: 2 }, 1],
  [{ quantity: 5, product_unit_type: ' 2 ' }, 1],
  [{ quantity: 4, unitType: '0' }, 4],
  [{ quantity: 0 }, 1],
  [{}, 1],
  [null, 0],
])('%j is %d units of work', (each, units) => expect(getProductUnitCount(each)).toBe(units));

test.each<[string, ProcessProduct[], ProcessProduct[], Partial<AutoTransferSettings>, number[]]>([
  [
    '3 units if the kitchen has 7.5 of 10',
    [line(1, 3), line(2, '4.5')],
    [line(3, 2), line(4, 1), line(5, 1)],
    {},
    [3, 4],
  ],
  [
    'the last one may exceed the need, no smaller one replaces it',
    [],
    [4, 4, 4, 1].map((q, i) => line(i, q)),
    {},
    [0, 1, 2],
  ],
  ['a line of 6 units even if only 1 is missing', [line(1, 9)], [line(2, 6), line(3, 1)], {}, [2]],
  ['none if the kitchen is full', [line(1, '10')], [line(2, 1)], {}, []],
  [
    'none if a hundred tenths fill the kitchen, despite rounding errors',
    Array.from({ length: 100 }, (_, i) => line(i, 0.1)),
    [line(200, 1)],
    {},
    [],
  ],
  [
    'ten tenths for one missing unit, despite rounding errors',
    [],
    Array.from({ length: 12 }, (_, i) => line(i, 0.1)),
    { threshold: 0 },
    [0, 1, 2, 3, 4, 5, 6, 7, 8, 9],
  ],
  ['only lines that wait', [], [line(1, 1, { statusId: 3 }), line(2, 1)], { threshold: 1 }, [2]],
  [
    'with kitchen areas, up to the target of each area, and none without an area',
    [line(1, 15, main), line(2, 4, sub), line(3, 50)],
    [line(4, 1, main), line(5, 1), line(6, 5, sub), line(7, 2, sub), line(8, 1, sub)],
    { kitchenAreaModeEnabled: true },
    [6, 7],
  ],
  ['none if automatic transfer is turned off', [], [line(1, 1)], { enabled: false }, []],
])('lines moved automatically: %s', (_, processing, waiting, more, chosen) => {
  const plan = AutoTransferCalculator.calculate({
    processingData: [order(1, ...processing)],
    waitingData: [order(null, line(999, 1)), order(2, ...waiting)],
    settings: { ...settings, ...more },
  });
  expect([...plan.mainKitchen, ...plan.subKitchen].map(({ orderDetailId }) => orderDetailId)).toEqual(chosen);
  expect(plan.shouldTransfer).toBe(chosen.length > 0);
});

describe('automatic transfer', () => {
  let mutate: jest.Mock<Promise<unknown>, [StatusChange]>;
  let fetchLists: jest.Mock<Promise<boolean>>;
  let state: AutoTransferState;
  let transfer: ReturnType<typeof createAutoTransfer>;
  let time: number;
  // One entry per request: the order id followed by its line ids.
  const sent = () => mutate.mock.calls.map(([{ order_id, order_detail_ids }]) => [order_id, ...order_detail_ids]);
  // The async variant also lets pending promises settle, which a transfer needs to get from one
  // order to the next.
  const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);
  /** Evaluates the lists after a change: these orders wait, and nothing is in preparation. */
  function change(waiting: GroupedProcessProduct[], more: Partial<AutoTransferInput> = {}) {
    const list = { isFetching: false, error: null };
    // The waiting list gets a new time on each call, because `evaluate` ignores lists whose times
    // it has already seen. `more` can replace whole queries.
    transfer.evaluate({
      enabled: true,
      processingQuery: { ...list, data: [], dataUpdatedAt: 1 },
      waitingQuery: { ...list, data: waiting, dataUpdatedAt: ++time },
      settings,
      ...more,
    });
  }

  beforeEach(() => {
    jest.useFakeTimers();
    time = 1;
    mutate = jest.fn(async (_: StatusChange): Promise<unknown> => ({ data: { success: true } }));
    fetchLists = jest.fn(async () => true);
    transfer = createAutoTransfer(mutate, (next) => (state = next), fetchLists);
    transfer.start();
  });

  test('orders are sent one after another, and no second transfer starts while one is in progress', async () => {
    // Holds each request open until the test answers it, so the state between two orders can be
    // checked.
    const answers: ((answer: unknown) => void)[] = [];
    mutate.mockImplementation(() => new Promise((resolve) => answers.push(resolve)));
    const waiting = [order(1, line(1, 1), line(2, 1)), order(2, line(3, 1))];
    change(waiting);
    // The first request goes out within `evaluate` itself, so nothing has to be awaited before
    // this check.
    expect([sent(), state.status]).toEqual([[[1, 1, 2]], 'transferring']);
    expect(mutate.mock.calls[0]![0]).toMatchObject({ status: 3, type: '1' });
    change(waiting);
    answers[0]!({ data: {} });
    await pass(0);
    expect(sent()).toEqual([
      [1, 1, 2],
      [2, 3],
    ]);
    answers[1]!({ data: {} });
    // One millisecond before the 500 ms lock ends: the status is already idle, but the lock still
    // blocks a new transfer.
    await pass(499);
    change(waiting);
    expect([sent().length, state.status, transfer.isAutoTransferring()]).toEqual([2, 'idle', true]);
    await pass(1);
    // The change during the lock was ignored: only the next change starts a transfer.
    expect(sent()).toHaveLength(2);
    change([order(5, line(9, 1))]);
    expect(sent()).toHaveLength(3);
  });

  test.each<[string, () => Promise<unknown>, number]>([
    ['refuses a line', async () => ({ data: { success: false, message: 'Món đã đổi trạng thái' } }), 0],
    ['refuses a line with “result: false”', async () => ({ data: { result: false } }), 0],
    ['answers a line with 403', () => Promise.reject({ status: 403 }), 0],
    ['gives no answer for a line', () => new Promise(() => {}), AutoTransferExecutor.REQUEST_TIMEOUT_MS],
  ])('if the service %s, that line is tried again after a minute, while others are moved', async (_, answer, after) => {
    // Only the first request gets this answer; later ones fall back to the default success, so
    // order 2 goes through.
    mutate.mockImplementationOnce(answer);
    // The need is 10 units, met by 5 + 5, so order 3 isn't part of the first transfer.
    const waiting = [order(1, line(1, 5)), order(2, line(2, 5)), order(3, line(3, 1))];
    change(waiting);
    await pass(after);
    expect([sent(), state.result]).toMatchObject([
      [
        [1, 1],
        [2, 2],
      ],
      { success: false, totalTransferred: 1, totalFailed: 1, failedBatches: [{ orderId: 1, retryCount: 0 }] },
    ]);
    // One millisecond short of the minute, order 1 is still held back, so the next change sends
    // order 3 alone.
    await pass(59_999);
    change([waiting[0]!, waiting[2]!]);
    // Ends the lock of the second transfer and takes the failed line past its minute.
    await pass(500);
    expect(sent().slice(2)).toEqual([[3, 3]]);
    change([waiting[0]!]);
    expect(sent().slice(3)).toEqual([[1, 1]]);
  });

  test('a line that couldn’t be moved is tried again later, even if no list changes', async () => {
    const waiting = [order(1, line(1, 1))];
    mutate.mockRejectedValueOnce({ message: 'Mất mạng' });
    // The first refetch fails, which must schedule another one a minute later. The second brings a
    // changed list, as the real queries would.
    fetchLists.mockResolvedValueOnce(false).mockImplementationOnce(async () => (change(waiting), true));
    change(waiting);
    // By now the first refetch has run at 60,000 ms and failed; the second is due at 120,000 ms.
    await pass(119_999);
    expect([sent().length, fetchLists.mock.calls.length]).toEqual([1, 1]);
    await pass(1);
    expect(sent()).toHaveLength(2);
    // After the successful try no timer is left, so ten more minutes bring no further refetch.
    await pass(600_000);
    expect(fetchLists).toHaveBeenCalledTimes(2);
  });

  test('a transfer waits until both lists are fetched without an error', () => {
    const waiting = [order(1, line(1, 1))];
    const list = { data: waiting, dataUpdatedAt: 50, isFetching: false, error: null };
    // None of these three evaluations may record the lists' times as seen. Otherwise the last
    // call, which repeats the time 50, would be ignored and nothing would be sent.
    change(waiting, { enabled: false });
    change(waiting, { waitingQuery: { ...list, isFetching: true } });
    change(waiting, { waitingQuery: { ...list, error: new Error() } });
    expect(sent()).toEqual([]);
    change(waiting, { waitingQuery: list });
    expect(sent()).toEqual([[1, 1]]);
  });

  test('transfers go on after the device’s clock was set back', async () => {
    change([order(1, line(1, 1))]);
    await pass(500);
    // The next list gets the time -999, earlier than the last one seen. A check for a later time
    // instead of a different one would ignore it.
    time = -1000;
    change([order(2, line(2, 1))]);
    expect(sent()).toEqual([
      [1, 1],
      [2, 2],
    ]);
  });
});
