/*
 * Runs the order hooks against the app's shared query client with a mocked order API, and judges
 * them by what they leave in the cache, the toasts they show and the requests they send. A typical
 * test fills the cache, queues replies with `answer`, runs a hook through `send` or `renderHook`,
 * and then compares cache entries or `staleKeys`. Client, mocks and sign-in state are shared, so
 * `beforeEach` resets them and no test may rely on what an earlier one left.
 */
import { act, renderHook } from '@testing-library/react-native';
import { showToast } from '@/platform/toast';
import * as api from '@/services/apis/orderApi';
import { queryClient } from '@/services/query/queryClient';
import { TTSService } from '@/services/speech/TTSService';
import { useAuthStore } from '@/stores/useAuthStore';
import type { ProcessOrderGroup } from '@/utils/orders/kitchenRecords';
import { wrapper } from '../../../../test/queryHooks';
import { orderQueryKeys as keys } from './orderQueryKeys';
import {
  useCancelOrderDetailMutation,
  useCompleteOrderMutation,
  useConfirmOrderInfoMutation,
  useCreateOrderMutation,
  useOrderAuditsQuery,
  useOrderBadgeQuery,
  useOrderListInfiniteQuery,
  useRemoveOrderCustomerMutation,
  useUpdateOrderInfoMutation,
  useUpdateOrderMutation,
  useUpdateOrderTablesMutation,
} from './useOrderQueries';

jest.mock('@/platform/toast', () => ({ showToast: jest.fn() }));
jest.mock('@/services/speech/TTSService', () => ({ TTSService: { speakCancelDish: jest.fn() } }));
// Without a factory, Jest replaces each function of the module by a mock that returns undefined
// until `answer` gives it a reply.
jest.mock('@/services/apis/orderApi');

/**
 * An empty async `act` lets promises that are already resolved, and the renders they cause, finish
 * before the next check.
 */
const settled = () => act(async () => {});
/** Sets the next answers of a request. */
const answer = (request: (body: never) => unknown, ...bodies: unknown[]) => {
  // Each body is wrapped as `{ data }`, the shape in which the hooks read an answer. Replies are
  // used up in order: `answer(f, a, b)` serves a to the first call and b to the second.
  const mock = request as unknown as jest.Mock;
  for (const data of bodies) mock.mockResolvedValueOnce({ data });
  return mock;
};
async function send<Request>(useWrite: () => { mutateAsync: (request: Request) => Promise<unknown> }, body: Request) {
  const { result } = renderHook(useWrite, { wrapper });
  await act(() => result.current.mutateAsync(body));
}
/**
 * Entries made by `setQueryData` have no mounted screen, so invalidation only marks them and the
 * mark stays readable here. Writing new data to an entry clears its mark. The keys come in the
 * order in which the entries were created.
 */
const staleKeys = () =>
  queryClient
    .getQueryCache()
    .findAll({ predicate: ({ state }) => state.isInvalidated })
    .map(({ queryKey }) => queryKey);

// `resetAllMocks` also drops queued replies that a test didn't use. Most reading hooks wait for a
// signed-in person, hence the store's starting value.
beforeEach(() => {
  queryClient.clear();
  jest.resetAllMocks();
  useAuthStore.setState({ isAuthorized: true });
});
// Clearing the cache also ends the garbage-collection timers of its entries, which could otherwise
// outlive the tests.
afterAll(() => queryClient.clear());

describe('cancelling a dish', () => {
  // Two dishes in one order show that cancelling 5 removes just that line and leaves 6 in its
  // group.
  const waiting: ProcessOrderGroup[] = [{ order_id: 1, order_details: [{ id: 5 }, { id: 6 }] }];
  const processing: ProcessOrderGroup[] = [
    { order_id: 1, order_type: 1, order_details: [{ id: 7, product_name: 'Lẩu Thái', quantity: 2 }] },
  ];
  const lineIds = (status: number) =>
    queryClient
      .getQueryData<ProcessOrderGroup[]>(keys.processProductList(status))!
      .flatMap(({ order_details }) => order_details!.map(({ id }) => id));
  const refetched: unknown[] = [];
  const cancel = (order_detail_id: number) =>
    send(useCancelOrderDetailMutation, { order_detail_id, reason_cancel: 'Hết món' });

  beforeEach(() => {
    refetched.length = 0;
    for (const [status, groups] of [
      [2, waiting],
      [3, processing],
      [7, []],
    ] as const) {
      const queryKey = keys.processProductList(status);
      const queryFn = async () => (refetched.push(status), groups);
      // Built by hand so that the entry has a `queryFn` and can be refetched without a screen;
      // each refetch then records its status in `refetched`. `setQueryData` alone gives an entry
      // no `queryFn` of its own.
      queryClient.getQueryCache().build(queryClient, { queryKey, queryFn });
      queryClient.setQueryData(queryKey, groups);
    }
  });

  test('a cancelled dish leaves the kitchen’s lists at once, and is read aloud if it was being cooked', async () => {
    answer(api.cancelOrderDetail, { message: 'Đã huỷ' }, {});
    await cancel(7);
    // The empty third element shows that the dish left by a direct change of the cache, not by a
    // refetch.
    expect([lineIds(2), lineIds(3), refetched]).toEqual([[5, 6], [], []]);
    expect(TTSService.speakCancelDish).toHaveBeenCalledWith(
      expect.objectContaining({ name: 'Lẩu Thái', quantity: 2, order_type: 1 }),
    );
    expect(showToast).toHaveBeenCalledWith(expect.objectContaining({ type: 'success', message: 'Đã huỷ' }));

    await cancel(5);
    expect(lineIds(2)).toEqual([6]);
    // Dish 5 was in list 2, whose dishes haven't been begun, so the count stays at the one call
    // made for dish 7.
    expect(TTSService.speakCancelDish).toHaveBeenCalledTimes(1);
  });

  // Both refusals arrive as successful requests, so the hook must recognise them by the body. The
  // second has no message and gets the general error text.
  test.each([
    [{ success: false, message: 'Món đã lên bàn' }, 'Món đã lên bàn'],
    [{ result: false }, 'Lỗi hệ thống'],
  ])('a dish stays, and an error is shown, if the service refuses with %j', async (body, message) => {
    answer(api.cancelOrderDetail, body);
    await cancel(7);
    expect(lineIds(3)).toEqual([7]);
    expect(refetched).toEqual([2, 3, 7]);
    // Comparing the whole call list proves that the error is the only toast, with no success toast
    // beside it.
    expect(jest.mocked(showToast).mock.calls).toEqual([[expect.objectContaining({ type: 'danger', message })]]);
    expect(TTSService.speakCancelDish).not.toHaveBeenCalled();
  });
});

describe('saving an order', () => {
  const request = { order_id: '12', order_detail: [], update_at: null };
  const detail = keys.orderDetail('12');

  test('a save caches the order from the answer; if the answer contains none, the order is fetched again', async () => {
    queryClient.setQueryData(detail, { code: 'old' });
    answer(api.updateOrder, { data: { order: { id: 12, code: 'new', type: 3 } } }, { data: {} });
    await send(useUpdateOrderMutation, request);
    expect(queryClient.getQueryData(detail)).toMatchObject({ code: 'new', orderType: 3 });
    // The detail was written, not invalidated, so nothing is marked. The second answer has no
    // order, and then the detail is.
    expect(staleKeys()).toEqual([]);
    await send(useUpdateOrderMutation, request);
    expect(staleKeys()).toEqual([detail]);
  });

  test('a fetch that began before the save doesn’t overwrite the saved order', async () => {
    let arrive: (order: object) => void = () => {};
    queryClient.setQueryData(detail, { code: 'old' });
    // `arrive` is set once the fetch starts, which lets the test deliver the old order after the
    // save has finished.
    const fetch = queryClient.fetchQuery({ queryKey: detail, queryFn: () => new Promise((done) => (arrive = done)) });
    answer(api.updateOrder, { data: { order: { id: 12, code: 'new' } } });
    await send(useUpdateOrderMutation, request);
    arrive({ code: 'old' });
    // A cancelled fetch rejects, and that rejection mustn't fail the test.
    await fetch.catch(() => {});
    expect(queryClient.getQueryData(detail)).toMatchObject({ code: 'new' });
  });

  test('no success is shown if the service left some dishes unchanged', async () => {
    answer(api.updateOrder, { data: { order: { id: 12 }, orderDetailNotUpdate: [5] } });
    await send(useUpdateOrderMutation, request);
    expect(showToast).not.toHaveBeenCalled();
  });
});

// The cached order has type 3. Confirming it or changing its table concerns only keys that list 3,
// so those for '0,1' stay. Changing the type to 0 concerns 3 and 0, and thus both groups; 0 must
// not be taken for a missing type.
test.each<[string, () => Promise<void>, boolean]>([
  ['confirming an order', () => send(useConfirmOrderInfoMutation, { order_id: '12' }), false],
  ['changing an order’s type', () => send(useUpdateOrderInfoMutation, { order_id: '12', type: 0 }), true],
  ['changing an order’s table', () => send(useUpdateOrderTablesMutation, { order_id: '12', table: [4] }), false],
])('%s invalidates the lists and badges of the types concerned', async (_, write, changesType) => {
  queryClient.setQueryData(keys.orderDetail('12'), { orderType: 3, statusId: 1 });
  const shown = (types: string) => [
    keys.orderListInfinite({ restaurantId: 1, type: types, status: '1' }),
    keys.orderBadge(1, types),
  ];
  for (const key of [...shown('3,2'), ...shown('0,1')]) queryClient.setQueryData(key, 1);
  for (const request of [api.confirmOrderInfo, api.updateOrderInfo, api.updateOrderTables]) answer(request, {});
  await write();
  // Checks what is left unmarked, because `renew` removes lists without a screen from the cache,
  // and `staleKeys` couldn't find them.
  const left = queryClient.getQueryCache().findAll({ predicate: ({ state }) => !state.isInvalidated });
  expect(left.map(({ queryKey }) => queryKey)).toEqual(changesType ? [] : shown('0,1'));
});

test('a new takeaway order, type 0, invalidates the badge of its type and all lists', async () => {
  const list = keys.orderList({ restaurantId: 1, type: '3', page: 1 });
  for (const key of [keys.orderBadge(1, '0,1'), keys.orderBadge(1, '3,2'), list]) queryClient.setQueryData(key, 1);
  answer(api.createOrder, { data: 5 });
  await send(useCreateOrderMutation, { type: 0 } as api.CreateOrderRequest);
  // Only the badge that counts type 0 is marked, while the list for type 3 is marked too, since
  // creating an order invalidates lists whatever their type.
  expect(staleKeys()).toEqual([keys.orderBadge(1, '0,1'), list]);
  expect(showToast).not.toHaveBeenCalled();
});

test('removing the customer invalidates the order, its promotions and the lists', async () => {
  const concerned = [
    keys.orderDetail('12'),
    keys.enginePromotions('12'),
    keys.orderListInfinite({ restaurantId: 1, type: '3,2', status: '1' }),
  ];
  for (const key of concerned) queryClient.setQueryData(key, 1);
  answer(api.removeOrderCustomer, {});
  await send(useRemoveOrderCustomerMutation, { order_id: '12' });
  expect(staleKeys()).toEqual(concerned);
});

// A form without an order id touches nothing. The text '12' then finds the entry made with the
// number 12, because the key turns ids into text.
test('completing an order invalidates the order that the form names', async () => {
  queryClient.setQueryData(keys.orderDetail(12), { orderType: 0 });
  answer(api.completeOrder, {}, {});
  await send(useCompleteOrderMutation, [['payment_photo', { uri: '', name: '', type: '' }]]);
  expect(staleKeys()).toEqual([]);
  await send(useCompleteOrderMutation, [['order_id', '12']]);
  expect(staleKeys()).toEqual([keys.orderDetail(12)]);
});

test('the order list offers no further page after the last one', async () => {
  const page = (current_page: number) => ({ data: [{ id: current_page }], pagination: { current_page, last_page: 2 } });
  const request = answer(api.getOrderList, page(1), page(2));
  const params = { restaurantId: 1, type: '3,2', status: '7' };
  // Reads every field, as a screen does: a change of a field that nobody reads causes no rerender.
  const { result } = renderHook(() => ({ ...useOrderListInfiniteQuery(params) }), { wrapper });
  await settled();
  await act(() => result.current.fetchNextPage());
  expect(request.mock.calls.at(-1)).toEqual([{ ...params, page: 2 }]);
  expect(result.current.data!.pages.flatMap(({ orders }) => orders.map(({ id }) => id))).toEqual([1, 2]);
  // Page 1 of 2 leads to page 2; there the current page equals the last one, so no next page is
  // offered.
  expect(result.current.hasNextPage).toBe(false);
});

// The count may be a number, a numeric text or the whole body. An empty body yields NaN, which
// becomes 0.
test.each([
  [{ data: { count: 0 } }, 0],
  [{ data: { count: '3' } }, 3],
  [4, 4],
  [{}, 0],
])('the answer %j sets the badge to %j', async (body, count) => {
  answer(api.getOrderBadge, body);
  const { result } = renderHook(() => useOrderBadgeQuery({ restaurant_id: 1, type: '2' }), { wrapper });
  await settled();
  expect(result.current.data).toBe(count);
});

test('an order’s history is fetched only when it is enabled and somebody is signed in', async () => {
  const request = answer(api.getOrderAudits, { data: [] });
  useAuthStore.setState({ isAuthorized: false });
  const { rerender } = renderHook(({ on }: { on: boolean }) => useOrderAuditsQuery('12', on, 3), {
    wrapper,
    initialProps: { on: false },
  });
  rerender({ on: true });
  await settled();
  expect(request).not.toHaveBeenCalled();
  // Switched off before signing in; otherwise the sign-in itself would start the fetch, and the
  // two conditions couldn't be told apart.
  rerender({ on: false });
  act(() => useAuthStore.setState({ isAuthorized: true }));
  await settled();
  expect(request).not.toHaveBeenCalled();
  rerender({ on: true });
  await settled();
  expect(request).toHaveBeenCalledWith({ order_id: '12', page: 1, limit: 100 });
});
