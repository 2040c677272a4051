/*
 * Runs the speech hook on fake time with a hand-made query, and compares the exact texts that
 * would be spoken. `open` mounts the hook and must come first; `list` and `give` then change the
 * query and rerender, and `pass` moves the clock. Playback is replaced by pushing to `spoken`, but
 * the texts still come from the real formatters. The stores are shared by the tests, so what these
 * rely on is reset before each one.
 */
import { act, renderHook } from '@testing-library/react-native';
import { orderQueryKeys } from '@/features/orders/data/orderQueryKeys';
import { showToast } from '@/platform/toast';
import { queryClient } from '@/services/query/queryClient';
import { TTSService } from '@/services/speech/TTSService';
import { useAuthStore } from '@/stores/useAuthStore';
import { useLocalDoneItemsStore } from '@/stores/useLocalDoneItemsStore';
import { useProcessAssistantSettingsStore } from '@/stores/useProcessAssistantSettingsStore';
import { useProcessSelectionStore } from '@/stores/useProcessSelectionStore';
import type { GroupedProcessProduct, ProcessProduct } from '../data/processProducts';
import { usePreparationSpeech } from './usePreparationSpeech';

jest.mock('@/platform/toast', () => ({ showToast: jest.fn() }));

type Query = Parameters<typeof usePreparationSpeech>[0];

const line = (id: number, name: string, more: Partial<ProcessProduct> = {}) =>
  ({ id, name, quantity: '1', unit: 'phần', note: '', ...more }) as ProcessProduct;
const table = (name: string, ...products: ProcessProduct[]): GroupedProcessProduct => ({
  key: `Bàn ${name}`,
  order_id: Number(name),
  order_type: 3,
  products,
});
const pho = line(1, 'Phở');
const bun = line(2, 'Bún');
const com = line(3, 'Cơm', { kitchenArea: 1 });

let spoken: string[];
let query: Query;
let hook: ReturnType<typeof renderHook<ReturnType<typeof usePreparationSpeech>, Query>>;
/**
 * The async variant also lets pending promises continue between timers, which the hook's awaited
 * calls need.
 */
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
/**
 * The merged query is assigned as well as passed on, so that successive changes build on each
 * other: an error given once remains until it is overwritten.
 */
const give = (change: Partial<Query>) => hook.rerender((query = { ...query, ...change } as Query));
/** Passes a list to the hook, as if fetched or edited now. */
const list = (...data: GroupedProcessProduct[]) => give({ data, dataUpdatedAt: Date.now(), isFetching: false });
/**
 * Picking toggles, so a second call with the same id takes the pick back.
 */
const pick = (id: number) => act(() => useProcessSelectionStore.getState().toggleItem(id, 'list'));
const remind = () => act(() => hook.result.current.handleManualRemind());

async function open(...data: GroupedProcessProduct[]) {
  // `refetch` only marks the query as fetching. No data arrives until the test calls `list`, which
  // lets it decide when, or whether, the fetch ends.
  query = {
    data,
    dataUpdatedAt: Date.now(),
    error: null,
    isFetching: false,
    isLoading: false,
    refetch: jest.fn(async () => give({ isFetching: true })),
  } as unknown as Query;
  hook = renderHook(usePreparationSpeech, { initialProps: query });
  // This second counts in the tests below: a countdown of two minutes already stands at 1:59 once
  // `open` returns.
  await pass(1000);
}

beforeEach(() => {
  jest.useFakeTimers();
  // Clears the recorded calls, such as those of showToast, but leaves mocked return values in
  // place.
  jest.clearAllMocks();
  spoken = [];
  jest.spyOn(TTSService, 'speak').mockImplementation(async (text) => void spoken.push(text));
  // The hook's own arguments go through the real formatter, so a wrong selection of dishes shows
  // up in the text.
  jest
    .spyOn(TTSService, 'speakRemindDishes')
    .mockImplementation(async (...what) => void spoken.push(TTSService.formatRemindDishes(...what)));
  useProcessSelectionStore.getState().clearAll();
  useLocalDoneItemsStore.setState({ pendingIds: [] });
  useAuthStore.setState({ restaurantList: [] });
  useProcessAssistantSettingsStore.setState({ ttsMode: '1', kitchenAreaModeEnabled: false, autoRemindEnabled: false });
});

describe('new dishes', () => {
  test('new dishes are announced once, half a second after the last change; the first list is not', async () => {
    await open(table('5', pho));
    list(table('5', pho, bun));
    await pass(300);
    list(table('5', pho, bun), table('6', com));
    // The second list restarts the wait: 300 ms after the first and 499 ms after the second,
    // nothing may be heard yet.
    await pass(499);
    expect(spoken).toEqual([]);
    await pass(1);
    expect(spoken).toEqual(['Món mới. Bàn 5: 1 phần Bún.. Bàn 6: 1 phần Cơm.']);
    list(table('5', bun));
    // Phở and Cơm are gone for 200 seconds, less than the 300 after which a line is forgotten, so
    // they return as known.
    await pass(200_000);
    list(table('5', pho, bun), table('6', com));
    await pass(1000);
    expect(spoken).toHaveLength(1);
  });

  test('grouped by dish, new dishes are announced together, with the total of old and new ones', async () => {
    useProcessAssistantSettingsStore.setState({ ttsMode: '2' });
    // Both lines are spoken by their kitchenName, so they merge although their groups differ: 2 +
    // 2 = 4 new ones, and 5 with the old Phở.
    const more = [4, 5].map((id) => line(id, 'Phở tái', { kitchenName: 'Phở', quantity: 2 }));
    await open({ ...table('5', pho), key: 'Phở' });
    list({ ...table('5', pho, more[0]!), key: 'Phở' }, { ...table('6', more[1]!), key: 'Phở tái' });
    await pass(500);
    expect(spoken).toEqual(['Món mới: 4 phần Phở, trước sau 5 phần.']);
  });

  test('dishes that are picked or finished on this device when they arrive are never announced', async () => {
    await open();
    pick(1);
    useLocalDoneItemsStore.setState({ pendingIds: [2] });
    list(table('5', pho, bun));
    await pass(1000);
    // Taking back the pick and the completion doesn't make the lines new, because they were marked
    // as seen when they arrived.
    pick(1);
    useLocalDoneItemsStore.setState({ pendingIds: [] });
    list(table('5', pho, bun));
    await pass(1000);
    expect(spoken).toEqual([]);
  });

  describe('parts of a dish that the waiter moves to other tables', () => {
    // Product and request time are the same for all these lines, as a moved part is recognised by
    // them; only id, order and quantity vary.
    const dishes = (id: number, orderId: number, quantity: number) =>
      line(id, 'Phở', { productId: 8, processRequestedAt: '2026-03-05 19:00:00', orderId, quantity: String(quantity) });

    test('moved parts aren’t announced, even several at once or while the cook finishes the rest', async () => {
      await open(table('5', dishes(1, 5, 4)));
      list(table('5', dishes(1, 5, 2)), table('6', dishes(2, 6, 1)), table('7', dishes(3, 7, 1)));
      await pass(1000);
      list(table('6', dishes(2, 6, 1)), table('7', dishes(3, 7, 1)));
      await pass(1000);
      list(table('6', dishes(2, 6, 1)), table('7', dishes(3, 7, 1)), table('8', dishes(4, 8, 1)));
      await pass(1000);
      expect(spoken).toEqual([]);
    });

    test('a line is announced if it exceeds what was moved, is in the same order or was still waiting', async () => {
      await open(table('5', dishes(1, 5, 1), dishes(2, 5, 1)));
      const waiting = [{ order_id: 6, order_details: [{ id: 3 }] }];
      queryClient.setQueryData(orderQueryKeys.processProductList(2), waiting);
      list(table('5', dishes(1, 5, 1)));
      await pass(1000);
      queryClient.clear();
      list(table('5', dishes(1, 5, 1), dishes(4, 5, 1)), table('6', dishes(3, 6, 1)), table('7', dishes(5, 7, 2)));
      await pass(1000);
      expect(spoken).toEqual(['Món mới. Bàn 5: 1 phần Phở, trước sau 2 phần.. Bàn 6: 1 phần Phở.. Bàn 7: 2 phần Phở.']);
    });

    test('a part that was moved before the kitchen began with the dish is announced like the rest', async () => {
      // The dish is only waiting at first, so it was never marked as seen. When it arrives with 3
      // instead of 4, the missing 1 therefore doesn't count.
      const dish = { id: 1, product_id: 8, process_requested_at: '2026-03-05 19:00:00', quantity: '4' };
      queryClient.setQueryData(orderQueryKeys.processProductList(2), [{ order_id: 5, order_details: [dish] }]);
      await open();
      queryClient.clear();
      list(table('5', dishes(1, 5, 3)), table('6', dishes(2, 6, 1)));
      await pass(1000);
      expect(spoken).toEqual(['Món mới. Bàn 5: 3 phần Phở.. Bàn 6: 1 phần Phở.']);
    });
  });

  test('a dish that was last seen more than 5 minutes ago is announced again', async () => {
    await open(table('5', pho));
    await pass(300_000);
    // The empty list is needed: a line is forgotten only when a list without it is processed after
    // the time has run out.
    list();
    await pass(1000);
    list(table('5', pho));
    await pass(1000);
    expect(spoken).toHaveLength(1);
  });

  test('a rerender doesn’t delay the announcement', async () => {
    await open();
    list(table('5', pho));
    // Five rerenders 100 ms apart fill the half second exactly. If each one restarted the wait,
    // nothing would be spoken by the end.
    for (let i = 0; i < 5; i++) {
      await pass(100);
      give({});
    }
    expect(spoken).toHaveLength(1);
  });
});

describe('reminders', () => {
  test('a reminder waits for a list fetched after the tap, includes new dishes, and ignores a second tap', async () => {
    await open(table('5', pho));
    remind();
    remind();
    expect(query.refetch).toHaveBeenCalledTimes(1);
    expect(hook.result.current.remindButtonLabel).toBe('Đang chuẩn bị...');
    await pass(2000);
    expect(spoken).toEqual([]);
    // Bún arrives with the awaited list. It is spoken within the reminder and, as the single text
    // after five more seconds shows, not announced again.
    list(table('5', pho, bun));
    await pass(5000);
    expect(spoken).toEqual(['Nhắc món: Bàn 5: 1 phần Phở, 1 phần Bún']);
    expect(hook.result.current.remindButtonLabel).toBe('Nhắc món (2)');
  });

  test('new dishes are announced after a reminder was given up', async () => {
    await open(table('5', pho));
    remind();
    // New data without the end of the fetch: `isFetching` stays true, so the reminder keeps
    // waiting until it is given up after 30 seconds.
    give({ data: [table('5', pho, bun)] });
    await pass(30_000);
    expect([spoken, hook.result.current.pendingRemindSource]).toEqual([[], null]);
    await pass(500);
    expect(spoken).toEqual(['Món mới. Bàn 5: 1 phần Bún.']);
  });

  test('a reminder by kitchen area skips dishes without an area, which are announced as new', async () => {
    useProcessAssistantSettingsStore.setState({ kitchenAreaModeEnabled: true });
    await open();
    remind();
    // Cơm has a kitchen area and Bún has none. The reminder must not mark Bún as known, or it
    // would never be spoken.
    list(table('5', com, bun));
    await pass(1000);
    expect(spoken).toEqual(['Nhắc món: Bếp chính. Bàn 5: 1 phần Cơm', 'Món mới. Bàn 5: 1 phần Bún.']);
  });

  test.each([
    ['no dish is left to remind of', {}, { type: 'info', message: 'Không còn món nào để nhắc' }],
    ['the list can’t be fetched', { error: new Error() }, { type: 'danger', message: 'Không thể tải danh sách món' }],
  ])('a reminder shows a message if %s', async (_, change, toast) => {
    await open(table('5', pho));
    // Phở is picked in both cases, so the second also shows that a failed fetch takes precedence
    // over having nothing to remind of.
    pick(1);
    remind();
    give(change as Partial<Query>);
    list(table('5', pho));
    await pass(0);
    expect(showToast).toHaveBeenCalledWith(toast);
    expect(spoken).toEqual([]);
  });

  test.each([0, 1, 2])('reminders come every 2 minutes if set to %d', async (autoRemindIntervalMinutes) => {
    useProcessAssistantSettingsStore.setState({ autoRemindEnabled: true, autoRemindIntervalMinutes });
    await open(table('5', pho));
    expect(hook.result.current).toMatchObject({ countdownLabel: '1:59' });
    await pass(59_000);
    expect(hook.result.current.countdownLabel).toBe('1:00');
    expect(hook.result.current.elapsedRatio).toBeCloseTo(0.5, 2);
    // 1 + 59 + 61 seconds make 121, just past the two minutes, so exactly one fetch has begun. The
    // countdown starts afresh once the reminder is spoken.
    await pass(61_000);
    expect(query.refetch).toHaveBeenCalledTimes(1);
    list(table('5', pho));
    await pass(0);
    expect([spoken.length, hook.result.current.countdownLabel]).toEqual([1, '2:00']);
  });

  test('a reminder that is due while another is being read out waits for its end', async () => {
    useProcessAssistantSettingsStore.setState({ autoRemindEnabled: true, autoRemindIntervalMinutes: 2 });
    const isSpeaking = jest.spyOn(TTSService, 'isSpeaking').mockReturnValue(true);
    await open(table('5', pho));
    // Ten minutes are five intervals, yet a single fetch follows the end of the speech: missed
    // reminders don't add up.
    await pass(600_000);
    expect(query.refetch).not.toHaveBeenCalled();
    isSpeaking.mockReturnValue(false);
    await pass(1000);
    expect(query.refetch).toHaveBeenCalledTimes(1);
    // Clearing the mocks before each test wouldn't remove this spy, so it is restored here.
    isSpeaking.mockRestore();
  });
});

test('in restaurants that assemble dishes, this device neither announces nor reminds', async () => {
  useAuthStore.setState({ restaurantList: [{ id: 1, configuration: { enable_kitchen: 1 } }] as never });
  useProcessAssistantSettingsStore.setState({ autoRemindEnabled: true });
  await open();
  list(table('5', pho));
  // A tap is ignored as well, and 200 seconds would be enough for an automatic reminder at the
  // shortest interval.
  remind();
  await pass(200_000);
  expect([spoken, hook.result.current.countdownLabel]).toEqual([[], null]);
  expect(query.refetch).not.toHaveBeenCalled();
});

test('the reminder button counts the units that aren’t picked, and rounds halves up', async () => {
  // Without the picked Cơm, 2.5 + 1 = 3.5 units remain, shown as 4. An empty list drops the number
  // from the label instead of showing 0.
  await open(table('5', line(1, 'Phở', { quantity: '2.5' }), line(2, 'Bún'), line(3, 'Cơm', { quantity: 4 })));
  pick(3);
  expect(hook.result.current.remindButtonLabel).toBe('Nhắc món (4)');
  list();
  expect(hook.result.current.remindButtonLabel).toBe('Nhắc món');
});
