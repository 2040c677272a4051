/*
 * Runs one page of the queue with real stores, queries and actions, and replaces only the order
 * service and the toasts. `open` serves lists by status and shows a page, `push` serves new ones
 * and fetches again, and the small helpers press, pick and read what is on the screen or was sent.
 * Two components are wrapped so that their renders can be counted. Stores and the query cache
 * outlive a test, so `beforeEach` resets them.
 */
import { notifyManager, QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Alert, ScrollView } from 'react-native';
import { orderQueryKeys } from '@/features/orders/data/orderQueryKeys';
import * as api from '@/services/apis/orderApi';
import { queryClient } from '@/services/query/queryClient';
import { DEFAULT_PROCESS_ASSISTANT_SETTINGS } from '@/stores/processAssistantSettings';
import { useAuthStore } from '@/stores/useAuthStore';
import { useLoadingStore } from '@/stores/useLoadingStore';
import { useLocalDoneItemsStore } from '@/stores/useLocalDoneItemsStore';
import { useProcessAssistantSettingsStore } from '@/stores/useProcessAssistantSettingsStore';
import { useProcessSelectionStore } from '@/stores/useProcessSelectionStore';
import type { ProcessOrderDetail, ProcessOrderGroup } from '@/utils/orders/kitchenRecords';
import { consumeLocalStatusChange } from '../data/localStatusChanges';
import { ProcessProductContextProvider } from './ProcessProductContext';
import { ProcessProductPagerView } from './ProcessProductPagerView';

/**
 * Jest moves `jest.mock` above the imports and lets its factories use outside variables only if
 * their names start with `mock`. The array is first touched when a component is drawn, long after
 * it has been set up.
 */
const mockDrawn: string[] = [];
/** The component, with each of its renders noted in `mockDrawn`. */
function mockCounted(path: string, name: string, idOf: (props: never) => unknown) {
  // The factories run while the imports are still being loaded, so React is required here instead
  // of being imported.
  const { memo } = jest.requireActual('react');
  const module = jest.requireActual(path);
  // A `memo` component is an object that keeps its function in `type`; a plain function component
  // has no `type`.
  const draw = module[name].type ?? module[name];
  // Calls the original as a function, so its hooks belong to this wrapper and no extra component
  // enters the tree.
  const Counted = (props: never) => {
    mockDrawn.push(`${name} ${idOf(props)}`);
    return draw(props);
  };
  // Wraps in `memo` again if the original was wrapped. Otherwise each render of the parent would
  // be counted, and the test of rerenders would prove nothing.
  return { ...module, [name]: module[name].type ? memo(Counted) : Counted };
}
jest.mock('../lines/ProcessProductBillItem', () =>
  mockCounted(
    '../lines/ProcessProductBillItem',
    'ProcessProductBillItem',
    ({ item }: { item: { id: number } }) => item.id,
  ),
);
jest.mock('../lines/OrderGroupHeader', () =>
  mockCounted(
    '../lines/OrderGroupHeader',
    'OrderGroupHeader',
    ({ grouped }: { grouped: { key: string } }) => grouped.key,
  ),
);
jest.mock('@/platform/toast', () => ({ showToast: jest.fn() }));
jest.mock('@/services/apis/orderApi');

// By default the query library delivers its notifications through a timer, which the fake timers
// would hold back. Microtasks run within `act` without advancing the clock.
notifyManager.setScheduler(queueMicrotask);

/**
 * Status 3 by default, which is also the tab that `open` shows and `push` refetches unless told
 * otherwise.
 */
const line = (id: number, more: Partial<ProcessOrderDetail> = {}): ProcessOrderDetail => ({
  id,
  product_name: `Món ${id}`,
  quantity: '2',
  status: 3,
  categories: [],
  ...more,
});
const order = (order_id: number, ...order_details: ProcessOrderDetail[]): ProcessOrderGroup => ({
  order_id,
  order_code: `D${order_id}`,
  order_type: 3,
  order_details,
});

type Lists = Record<string, ProcessOrderGroup[]>;
/**
 * Answers by the requested status, and with an empty list for a status that isn't named. It
 * affects only later fetches: what is on the screen stays until something fetches again.
 */
const serve = (lists: Lists) =>
  jest
    .mocked(api.getProcessProductList)
    .mockImplementation((async ({ status }: { status: string }) => ({ data: { data: lists[status] ?? [] } })) as never);

async function show(status: 1 | 2 | 3) {
  const item = { key: `tab ${status}`, statusList: [status] } as never;
  const view = render(
    <QueryClientProvider client={queryClient}>
      <ProcessProductContextProvider>
        <ProcessProductPagerView item={item} />
      </ProcessProductContextProvider>
    </QueryClientProvider>,
  );
  // An empty `act` lets the first fetch settle and the page draw its result before the test looks
  // at it.
  await act(async () => {});
  return view;
}
function open(lists: Lists, status: 1 | 2 | 3 = 3) {
  serve(lists);
  return show(status);
}
/** What a push does: the list is fetched again. */
async function push(lists: Lists, status = 3) {
  serve(lists);
  // The key matches by its beginning, so this refetches the queries of one status and leaves the
  // other tabs alone.
  await act(() => queryClient.refetchQueries({ queryKey: orderQueryKeys.processProductList(status) }));
}
/**
 * The async variant also lets promises settle between timers, which a chain of request, failure
 * and retry needs.
 */
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
/**
 * Presses the first button of that name. Where each line has such a button, this is the one of the
 * topmost line.
 */
const press = (name: string) => act(async () => fireEvent.press(screen.getAllByRole('button', { name })[0]!));
const pick = (name: string) => fireEvent.press(screen.getByRole('checkbox', { name }));
/**
 * The names in the order on the screen. An open cancel dialog adds the name of its dish once more.
 */
const dishes = () => screen.queryAllByText(/^Món \d+$/).map((each) => each.props.children);
const sent = () => jest.mocked(api.changeListOrderDetailStatus).mock.calls.map(([body]) => body);
/**
 * Ids come back as strings, and whole-number keys in ascending order, so this can't show in which
 * order lines were picked.
 */
const picks = () => Object.keys(useProcessSelectionStore.getState().listPickIds);
const useKitchenMode = (enable_kitchen: boolean) =>
  useAuthStore.setState({ restaurantList: [{ id: 1, configuration: { enable_kitchen } }] as never });

beforeEach(() => {
  // Timers left by one test must not run in the next.
  jest.useFakeTimers();
  // A cached list would otherwise show up in the next test before its own has been fetched.
  queryClient.clear();
  jest.clearAllMocks();
  // `clearAllMocks` forgets the calls but keeps the implementations, so an answer set by one test
  // would still be given in the next.
  jest.mocked(api.changeListOrderDetailStatus).mockReset();
  mockDrawn.length = 0;
  useAuthStore.setState({ isAuthorized: true, isLoggedIn: true });
  useKitchenMode(false);
  useProcessAssistantSettingsStore.setState(DEFAULT_PROCESS_ASSISTANT_SETTINGS);
  useProcessSelectionStore.getState().clearAll();
  useLocalDoneItemsStore.setState({ pendingIds: [] });
});
afterEach(() => void jest.useRealTimers());
afterAll(() => queryClient.clear());

describe('rerenders', () => {
  // 60 orders with 8 lines each, numbered throughout: order 21 has the index 20, so its fourth
  // line is 20 * 8 + 3 = 163, the one that `changed` applies to.
  const board = (changed?: Partial<ProcessOrderDetail>) => ({
    3: Array.from({ length: 60 }, (_, i) =>
      order(i + 1, ...Array.from({ length: 8 }, (_, j) => line(i * 8 + j, i === 20 && j === 3 ? changed : {}))),
    ),
  });

  test('a push rerenders only the changed line and its order’s header, a pick only the picked line', async () => {
    await open(board());
    // Nothing is measured in a test, so the board is told that it is 30,000 points wide. All 60
    // columns then count as visible, and the list draws them instead of holding some back.
    const columns = screen.UNSAFE_getAllByType(ScrollView)[0]!;
    fireEvent(columns, 'layout', { nativeEvent: { layout: { width: 60 * 500, height: 600 } } });
    fireEvent(columns, 'contentSizeChange', 60 * 500, 600);
    // 480 lines and 60 headers make 540. A set, because a component may be drawn more than once
    // while the list fills up.
    await waitFor(() => expect(new Set(mockDrawn).size).toBe(540), { interval: 1000, timeout: 60_000 });

    mockDrawn.length = 0;
    await push(board({ note: 'Không hành' }));
    expect(screen.getByText(/Không hành/)).toBeTruthy();
    // The header is drawn again as well, since its group contains the changed line. The other 59
    // orders must keep their objects through the refetch.
    expect(mockDrawn.sort()).toEqual(['OrderGroupHeader D21', 'ProcessProductBillItem 163']);

    mockDrawn.length = 0;
    pick('Món 7');
    expect(mockDrawn).toEqual(['ProcessProductBillItem 7']);
  });
});

describe('bulk moves', () => {
  const waiting = (id: number, more = {}) => line(id, { status: 2, ...more });
  const categories = [{ id: 4, name: 'Lẩu' }];

  test('a bulk move sends the picked lines in the order of picking', async () => {
    await open({ 2: [order(9, waiting(1), waiting(2), waiting(3))] }, 2);
    pick('Món 3');
    pick('Món 1');
    jest.mocked(api.changeListOrderDetailStatus).mockResolvedValue({ data: { success: false } } as never);
    await press('C Biến đã chọn');
    expect(sent()).toEqual([expect.objectContaining({ order_id: 9, order_detail_ids: [3, 1], status: 3 })]);
    // The picks are cleared even though the service has refused.
    expect(picks()).toEqual([]);
    expect(useLoadingStore.getState()._loadingCount).toBe(0);
  });

  test('a failed bulk move keeps the picks, and a second tap during the request does nothing', async () => {
    await open({ 2: [order(9, waiting(1), waiting(2))] }, 2);
    pick('Món 2');
    // Takes the promise's `reject` out, so the request stays open until the test makes it fail.
    // Both presses fall into that time.
    let fail = (_: unknown) => {};
    jest.mocked(api.changeListOrderDetailStatus).mockReturnValue(new Promise((_, reject) => (fail = reject)) as never);
    await press('C Biến đã chọn');
    await press('C Biến đã chọn');
    await act(async () => fail({ message: 'Mất mạng' }));
    expect(sent()).toHaveLength(1);
    expect(picks()).toEqual(['2']);
  });

  test('a bulk move of all lines takes only those that the filter shows, including lines to assemble', async () => {
    useKitchenMode(true);
    await open({
      3: [order(9, line(1, { categories }), line(2), line(3, { categories }))],
      7: [order(9, line(4, { status: 7, categories }))],
    });
    expect(dishes()).toEqual(['Món 4', 'Món 1', 'Món 2', 'Món 3']);
    await press('Lẩu');
    await press('Xong tất cả');
    expect(sent()).toEqual([expect.objectContaining({ order_detail_ids: [4, 1, 3], status: 4 })]);
    // The chosen category outlives the page, as the last test shows, so it is reset here for the
    // tests that follow.
    await press('Tất cả');
  });
});

test('a line that leaves the queue is no longer picked, even if its whole order leaves', async () => {
  await open({ 3: [order(1, line(1), line(2)), order(2, line(3), line(4))] });
  for (const name of ['Món 1', 'Món 3', 'Món 4']) pick(name);
  // Order 1 disappears as a whole, order 2 loses one of its two picked lines: both ways of leaving
  // must drop the pick.
  await push({ 3: [order(2, line(4))] });
  expect(picks()).toEqual(['4']);
});

test('a pick survives a change of tables, but not the dish’s move to another order', async () => {
  const waiting = [1, 2, 3].map((id) => line(id, { status: 2 }));
  const at = (table: string, ...lines: ProcessOrderDetail[]) => ({
    ...order(1, ...lines),
    tables: [{ id: 1, name: table, type: 1 }],
  });
  await open({ 2: [at('5', ...waiting)] }, 2);
  for (const name of ['Món 1', 'Món 3']) pick(name);
  await push({ 2: [at('6', ...waiting)] }, 2);
  expect(screen.getByText(/Bàn 6/)).toBeTruthy();
  jest.mocked(api.changeListOrderDetailStatus).mockResolvedValue({ data: { success: false } } as never);
  await press('C Biến đã chọn');
  // Both ids are sent although the table changed between picking and moving.
  expect(sent()).toEqual([expect.objectContaining({ order_detail_ids: [1, 3] })]);

  for (const name of ['Món 1', 'Món 3']) pick(name);
  await push({ 2: [at('6', waiting[0]!, waiting[1]!), order(2, waiting[2]!)] }, 2);
  expect(picks()).toEqual(['1']);
});

test('a tap on an order’s bulk button does nothing right after the order’s lines have changed', async () => {
  await open({ 3: [order(1, line(1), line(2))] });
  pick('Món 1');
  await push({ 3: [order(1, line(2), line(3))] });
  await press('Xong tất cả');
  expect(sent()).toEqual([]);
});

test('the kitchen can’t cancel a dish that is on a receipt or part of a set', async () => {
  await open({ 3: [order(1, line(1, { receipt_id: 5 }), line(2, { parent_name: 'Combo 4 người' }), line(3))] });
  expect(screen.getAllByRole('button', { name: 'Đã xong' })).toHaveLength(3);
  expect(screen.getAllByRole('button', { name: 'Huỷ' })).toHaveLength(1);
  await press('Huỷ');
  expect(screen.getByText('Vui lòng chọn nguyên nhân huỷ món')).toBeTruthy();
  // Once in the queue and once in the dialog, so the dialog asks about the only dish that may be
  // cancelled.
  expect(dishes().filter((name) => name === 'Món 3')).toHaveLength(2);
});

test('quick completion removes the line at once, without a request or overlay, and expects no push', async () => {
  useProcessAssistantSettingsStore.setState({ quickCompleteEnabled: true });
  await open({ 3: [order(1, line(1), line(2))] });
  // Listens to each change of the store, so even an overlay that opened and closed again at once
  // would be noticed.
  const overlays = jest.fn();
  const stop = useLoadingStore.subscribe(overlays);
  await press('Đã xong');
  expect(dishes()).toEqual(['Món 2']);
  expect(useLocalDoneItemsStore.getState().pendingIds).toEqual([1]);
  expect(sent()).toEqual([]);
  expect(overlays).not.toHaveBeenCalled();
  expect(consumeLocalStatusChange(1, 4)).toBe(false);
  stop();
});

test('finished dishes that couldn’t be reported are sent again when the cook refreshes the queue', async () => {
  const request = jest.mocked(api.syncLocalDoneItems).mockRejectedValue({ status: 500 });
  useLocalDoneItemsStore.setState({ pendingIds: [1] });
  await open({ 3: [order(1, line(1), line(2))] });
  await wait(74_000);
  // The attempts stop after the fourth, and the line stays pending. Only the cook's refresh below
  // starts another one.
  expect(request).toHaveBeenCalledTimes(4);
  request.mockResolvedValue({ data: { data: { local_dones: [1] } } } as never);
  await press('↺ Làm mới dữ liệu');
  await wait(3000);
  expect(useLocalDoneItemsStore.getState().pendingIds).toEqual([]);
});

test('a second tap that lands on the next line does nothing', async () => {
  useProcessAssistantSettingsStore.setState({ quickCompleteEnabled: true });
  await open({ 3: [order(1, line(1), line(2))] });
  await press('Đã xong');
  await wait(100);
  await press('Đã xong');
  pick('Món 2');
  expect([dishes(), picks()]).toEqual([['Món 2'], []]);
  // Now 500 ms have passed since the line moved. That is beyond the time in which taps are
  // ignored, while the 100 ms above were within it.
  await wait(400);
  await press('Đã xong');
  expect(dishes()).toEqual([]);
});

test('a line to assemble goes back to the kitchen when the cook confirms', async () => {
  useKitchenMode(true);
  await open({ 7: [order(1, line(4, { status: 7 }))] });
  const ask = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  await press('Trả lại bếp');
  const [title, message, buttons] = ask.mock.calls[0]!;
  expect([title, message]).toEqual(['Trả lại bếp', 'Trả "Món 4" về Đang chế biến? Bảng bếp sẽ nhận được thông báo.']);
  expect(sent()).toEqual([]);
  // The mocked alert shows nothing, so the handler of its second button is called by hand. Up to
  // here nothing may have been sent.
  await act(async () => buttons![1]!.onPress!());
  expect(sent()).toEqual([expect.objectContaining({ order_detail_ids: [4], status: 3 })]);
});

test('a queue that can’t be loaded doesn’t look empty', async () => {
  // Only the first fetch fails, so the retry gets what `serve` provides: an empty list, which may
  // then say that it is empty.
  jest.mocked(api.getProcessProductList).mockRejectedValueOnce({ message: 'Mất mạng' });
  await show(2);
  expect(screen.queryByText('Không có đơn đặt hàng nào')).toBeNull();
  serve({});
  await press('Thử lại');
  expect(screen.getByText('Không có đơn đặt hàng nào')).toBeTruthy();
});

test('changing the order type resets the category; reopening restores the last one of each type', async () => {
  const categories = [{ id: 4, name: 'Lẩu' }];
  const lists = {
    3: [
      order(1, line(1, { categories }), line(2, { categories: [{ id: 5, name: 'Nướng' }] })),
      { ...order(2, line(3, { categories })), order_type: 0 as const },
    ],
  };
  const { unmount } = await open(lists);
  await press('Lẩu');
  expect(dishes()).toEqual(['Món 1', 'Món 3']);
  await press('Mang về/Giao hàng');
  // The first press chooses the order type, the second takes it back. All types are shown again,
  // but without the category chosen before.
  await press('Mang về/Giao hàng');
  expect(dishes()).toEqual(['Món 1', 'Món 2', 'Món 3']);
  unmount();
  await open(lists);
  // A new page starts with "Lẩu" again, the last category chosen without an order type, although
  // it was no longer active when the old page closed.
  expect(dishes()).toEqual(['Món 1', 'Món 3']);
});
