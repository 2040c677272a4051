/*
 * Runs status changes, quick completion and cancellations against a test back end. Before each
 * test the back end is reset, the cook signs in and four lists are put into the query cache. The
 * tests then act through the real functions and compare the cached lists, read by held, with fresh
 * ones from fetchList, which doesn't touch the cache.
 */
import { orderQueryKeys } from '@/features/orders/data/orderQueryKeys';
import { unwrapData, apiClient } from '@/services/apis/httpClients';
import { getProcessProductList } from '@/services/apis/orderApi';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import { useLocalDoneItemsStore } from '@/stores/useLocalDoneItemsStore';
import type { ProcessOrderGroup } from '@/utils/orders/kitchenRecords';
import { failNext, resetBackEnd, signInAs, startBackEnd, stopBackEnd } from '../../../../test/backEnd';
import { createLocalDoneSync } from './localDoneSync';
import { sendCancellation } from './sendCancellation';
import { sendStatusChange, settleStatusChange } from './statusChanges';

jest.mock('@/platform/files', () => ({}));

const cook = 3;
const statuses = [2, 3, 4, 7];
const fetchList = async (status: number) =>
  unwrapData<ProcessOrderGroup[]>(await getProcessProductList({ status: String(status), type: '1' }));
/**
 * Needs a filled cache: after queryClient.clear() this returns undefined in spite of the
 * assertion.
 */
const held = (status: number) =>
  queryClient.getQueryData<ProcessOrderGroup[]>(orderQueryKeys.processProductList(status))!;
/** All lines with their order's fields, sorted by id, so that lists can be compared. */
const linesOf = (groups: ProcessOrderGroup[]) =>
  groups
    .flatMap(({ order_details, ...order }) => order_details!.map((line) => ({ ...order, line })))
    .sort((a, b) => Number(a.line.id) - Number(b.line.id));

/**
 * Moves the first dish of the first order in the list, so that list must not be empty. Returns the
 * dish's id.
 */
async function move(from: number, status: number): Promise<number> {
  const { order_id, order_details } = held(from)[0]!;
  const change = { order_id: order_id!, order_detail_ids: [order_details![0]!.id], status };
  const { data } = await sendStatusChange(change);
  await settleStatusChange(data, change);
  return Number(change.order_detail_ids[0]);
}

beforeAll(startBackEnd);
afterAll(stopBackEnd);
beforeEach(async () => {
  await resetBackEnd();
  await signInAs(cook);
  useAuthStore.setState({
    isLoggedIn: true,
    restaurantList: [{ id: 1, configuration: { enable_kitchen: 1 } }] as never,
  });
  for (const status of statuses)
    queryClient.setQueryData(orderQueryKeys.processProductList(status), await fetchList(status));
});
afterEach(() => queryClient.clear());

test('after each status change the cached lists equal what the service returns', async () => {
  // The steps build on each other: the move from 7 back to 3 can rely on the dish that the step
  // before put into list 7.
  for (const [from, to] of [
    [2, 3],
    [3, 7],
    [7, 3],
    [3, 4],
  ] as const) {
    const line = await move(from, to);
    // After a move to 7, list 3 is loaded anew, so in this step its comparison says nothing about
    // how settleStatusChange left it.
    if (to === 7) queryClient.setQueryData(orderQueryKeys.processProductList(3), await fetchList(3));
    expect(linesOf(held(to)).map((each) => each.line.id)).toContain(line);
    // All four lists are compared, which also finds a dish that stayed behind in the list it left.
    for (const status of statuses) expect(linesOf(held(status))).toEqual(linesOf(await fetchList(status)));
  }
});

test('finished dishes stay pending after a lost answer, and are reported with the next sync', async () => {
  const ids = linesOf(held(3))
    .slice(0, 2)
    .map(({ line }) => line.id);
  const syncing: boolean[] = [];
  const sync = createLocalDoneSync((isSyncing) => syncing.push(isSyncing));
  // Written straight into the store, so that no 3-second timer starts and the test decides when to
  // sync.
  useLocalDoneItemsStore.getState().addPending(ids);
  await failNext({ path: '/fnb/v1/staff/order/syncLocalDoneItems', kind: 'lost' });
  await sync.runSync();
  // The lost answer makes the send fail before it removes anything from the pending dishes.
  expect(useLocalDoneItemsStore.getState().getPending()).toEqual(ids);
  // This run also clears the 5-second retry timer that the failed one set. The service gets the
  // same ids twice and has to accept them again, or they would stay pending.
  await sync.runSync();
  expect([useLocalDoneItemsStore.getState().getPending(), syncing.at(-1)]).toEqual([[], false]);
  expect(linesOf(await fetchList(4)).map(({ line }) => line.id)).toEqual(expect.arrayContaining(ids));
  expect(linesOf(held(3))).toEqual(linesOf(await fetchList(3)));
  const pushes = await apiClient.get('/local/pushes');
  // The push must carry the dish's id, because quick completion remembers its changes by dish and
  // not by order.
  expect(JSON.stringify(pushes.data)).toContain(`"order_detail_id":${ids[0]}`);
});

test('a cancellation checks the dish at the service before it is sent, and again after a lost answer', async () => {
  const path = '/fnb/v1/staff/order/';
  // Read before the cache is cleared, as held has nothing to return afterwards.
  const [lost, unknown, done] = linesOf(held(2)).map(({ order_id, line }) => ({ order_id: order_id!, id: line.id }));
  // The cancellation must not need the cached board.
  queryClient.clear();
  const cancel = ({ id, order_id } = lost!) =>
    sendCancellation({ order_detail_id: id, order_id, reason_cancel: 'Hết cá', current_status_id: 2 });
  await failNext({ path: `${path}cancelOrderDetail`, kind: 'failed' });
  await expect(cancel()).rejects.toMatchObject({ error_code: 500 });
  // A lost answer differs from a failed request: the cancellation took effect. So this call
  // succeeds, and the next one finds the dish already cancelled.
  await failNext({ path: `${path}cancelOrderDetail`, kind: 'lost' });
  await expect(cancel()).resolves.toEqual({ data: { success: true, message: 'Đã hủy món' } });
  await expect(cancel()).rejects.toThrow('Món đã được huỷ trước đó');

  await failNext({ path: `${path}cancelOrderDetail`, kind: 'lost' });
  // With the answer lost and the order list failing as well, the outcome can't be known, and the
  // error has to say so.
  await failNext({ path: `${path}getOrderList`, kind: 'failed', times: 2 });
  await expect(cancel(unknown)).rejects.toThrow('chưa rõ món đã hủy hay chưa');

  // The dish goes from 2 through 3 to 4, while the cancellation still names 2 as its current
  // status.
  for (const status of [3, 4])
    await sendStatusChange({ order_id: done!.order_id, order_detail_ids: [done!.id], status });
  await expect(cancel(done)).rejects.toThrow('Món vừa chuyển sang "Đã chế biến" nên chưa bị huỷ');
});
