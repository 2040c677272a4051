/*
 * Runs the kitchen's query and mutation hooks against a mocked order API and the app's real query
 * client and stores. The list tests seed the cache or set an answer, render the hook through
 * `read` and compare what is cached with what is returned. The mutation tests watch how a status
 * change or a cancellation reaches the cached lists. Because client and stores are shared, every
 * test depends on the reset that runs before it.
 */
import { act, renderHook } from '@testing-library/react-native';
import { writeProcessProductCacheSafely } from '@/features/orders/data/kitchenListCache';
import { orderQueryKeys } from '@/features/orders/data/orderQueryKeys';
import * as api from '@/services/apis/orderApi';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import { useLoadingStore } from '@/stores/useLoadingStore';
import { useLocalDoneItemsStore } from '@/stores/useLocalDoneItemsStore';
import type { ProcessOrderDetail, ProcessOrderGroup } from '@/utils/orders/kitchenRecords';
import { PROCESS_PRODUCT_GROUPBY } from '@/utils/orders/orderConstants';
import { wrapper } from '../../../../test/queryHooks';
import {
  useChangeListOrderDetailStatus,
  useProcessProductList,
  useUpdateProcessProductStatus,
} from './useProcessProductQueries';

jest.mock('@/platform/toast', () => ({ showToast: jest.fn() }));
jest.mock('@/services/apis/orderApi');

/**
 * An empty async `act` lets promises that are already resolved run their callbacks and React
 * render the outcome.
 */
const settled = () => act(async () => {});
const key = orderQueryKeys.processProductList;
const { byOrder, byProduct } = PROCESS_PRODUCT_GROUPBY;
const line = (id: number, more: Partial<ProcessOrderDetail> = {}): ProcessOrderDetail => ({
  id,
  product_name: `Món ${id}`,
  quantity: 2,
  ...more,
});
const order = (order_id: number, ...order_details: ProcessOrderDetail[]): ProcessOrderGroup => ({
  order_id,
  order_code: `D${order_id}`,
  order_details,
});
/**
 * `body` is the response body, and the added `data` is the HTTP wrapper around it. A body of `{
 * data: [...] }` therefore has its list two levels down.
 */
const answer = (body: unknown) => jest.mocked(api.getProcessProductList).mockResolvedValue({ data: body } as never);
const read = (options: Partial<Parameters<typeof useProcessProductList>[0]> = {}) =>
  renderHook(() => useProcessProductList({ statusList: [3], groupBy: byOrder, ...options }), { wrapper });

beforeEach(() => {
  queryClient.clear();
  jest.resetAllMocks();
  // The list query is enabled only while the user is authorized, so without this flag `read` would
  // fetch nothing.
  useAuthStore.setState({ isAuthorized: true, restaurantList: [] });
  useLocalDoneItemsStore.setState({ pendingIds: [] });
});
afterAll(() => queryClient.clear());

// The service's body comes in several shapes, and the cache must hold a plain array for each, even
// an empty one for null.
test.each<[string, unknown, unknown]>([
  ['a list in “data”', { data: [order(1, line(1))] }, [order(1, line(1))]],
  ['a list as its whole body', [order(1)], [order(1)]],
  ['a single order', { data: order(1, line(1)) }, [order(1, line(1))]],
  ['empty data', { data: null, success: true }, []],
])('an answer with %s is cached as a list', async (_, body, kept) => {
  answer(body);
  read();
  await settled();
  expect(api.getProcessProductList).toHaveBeenCalledWith({ status: '3', type: '1' });
  expect(queryClient.getQueryData(key(3))).toEqual(kept);
});

test('a refused fetch leaves the queue as it is', async () => {
  // Seeded data is fresh under the hook's 60-second stale time, so it is the explicit refetch that
  // meets the refusal.
  queryClient.setQueryData(key(3), [order(1, line(1))]);
  answer({ success: false });
  const { result } = read();
  await act(() => result.current.refetch());
  expect(result.current.data).toHaveLength(1);
});

test('the overlay covers only the first fetch of a queue, not those that a move restarts', async () => {
  const covered: boolean[] = [];
  // Each fetch notes whether the overlay is on while it is in flight.
  jest.mocked(api.getProcessProductList).mockImplementation((async () => {
    await Promise.resolve();
    covered.push(useLoadingStore.getState().isLoading);
    return { data: [order(1, line(1))] };
  }) as never);
  read();
  await settled();
  // The invalidation starts a second fetch, and the write made during it brings a third. The queue
  // has data by then, so neither may cover the board: true, false, false.
  await act(async () => {
    void queryClient.invalidateQueries({ queryKey: key(3) });
    await writeProcessProductCacheSafely([3], () => {});
  });
  await settled();
  expect(covered).toEqual([true, false, false]);
});

test.each([byOrder, byProduct])(
  'grouped by $name, a rerender returns the same list, and a push new objects only for what has changed',
  async (groupBy) => {
    queryClient.setQueryData(key(3), [order(1, line(1), line(2)), order(2, line(3)), order(3, line(4), line(5))]);
    const { result, rerender } = read({ groupBy, excludePendingIds: true });
    act(() => void useLocalDoneItemsStore.setState({ pendingIds: [5] }));
    const before = result.current.data!;
    rerender({});
    expect(result.current.data).toBe(before);

    answer({ data: [order(1, line(1), line(2, { note: 'Gấp' })), order(2, line(3)), order(3, line(4), line(5))] });
    await act(() => result.current.refetch());
    const after = result.current.data!;
    const lines = (groups: typeof after) => groups.flatMap(({ products }) => products);
    expect(after.filter((group) => !before.includes(group))).toHaveLength(1);
    expect(lines(after).filter((each) => !lines(before).includes(each))).toMatchObject([{ id: 2, note: 'Gấp' }]);

    // The same answer once more must not even produce a new array.
    await act(() => result.current.refetch());
    expect(result.current.data).toBe(after);
  },
);

test('dishes finished on this device are hidden and not counted, and so are groups left empty', async () => {
  queryClient.setQueryData(key(3), [order(1, line(1), line(2, { product_name: 'Món 1' })), order(2, line(3))]);
  // The ids mix a number and a string on purpose: '3' has to match the line whose id is the number
  // 3.
  useLocalDoneItemsStore.setState({ pendingIds: [1, '3'] });
  const { result } = read({ groupBy: byProduct, excludePendingIds: true });
  expect(result.current.data).toMatchObject([{ key: 'Món 1', quantity: 2, products: [{ id: 2 }] }]);
  // Without `excludePendingIds` the same cache still yields both orders.
  expect(read().result.current.data).toHaveLength(2);
});

test.each([{ success: true, data: {} }, { success: false }])(
  'a change resolves to %j before the cached lists are updated, and reports its order after that',
  async (body) => {
    const steps: string[] = [];
    let endCancel = () => {};
    jest.mocked(api.changeListOrderDetailStatus).mockResolvedValue({ data: body } as never);
    // With a fetch reported as running and its cancellation left open, the cache update stays
    // stuck until `endCancel` is called.
    jest.spyOn(queryClient, 'isFetching').mockReturnValue(1);
    jest.spyOn(queryClient, 'cancelQueries').mockReturnValue(new Promise((resolve) => (endCancel = resolve)));
    const { result } = renderHook(() => useChangeListOrderDetailStatus((ids) => steps.push(`changed ${ids}`)), {
      wrapper,
    });
    await act(async () => {
      // The caller must get its answer while the update is still stuck; if `mutateAsync` waited
      // for it, this `act` would never finish.
      const { data } = await result.current.mutateAsync({ order_id: 12, order_detail_ids: [5], status: 3, type: '2' });
      expect(data).toBe(body);
      steps.push('answered');
    });
    // The overlay has to be gone by now as well, although the lists haven't been updated.
    expect([steps, useLoadingStore.getState().isLoading]).toEqual([['answered'], false]);
    endCancel();
    await settled();
    expect(steps).toEqual(['answered', 'changed 12']);
    // The spies sit on the shared client and would otherwise outlive this test.
    jest.restoreAllMocks();
  },
);

test('one cancelled line leaves the waiting list', async () => {
  queryClient.setQueryData(key(2), [order(1, line(1), line(2))]);
  jest.mocked(api.updateProcessProductStatus).mockResolvedValue({ data: {} } as never);
  const { result } = renderHook(useUpdateProcessProductStatus, { wrapper });
  // The hook takes a line off the waiting list only for the cancelled status, so the removal
  // depends on 6 being that status.
  await act(() => result.current.mutateAsync({ order_detail_id: 1, status: 6 }));
  expect(queryClient.getQueryData(key(2))).toEqual([order(1, line(2))]);
});
