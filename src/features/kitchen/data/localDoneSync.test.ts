/*
 * Checks when createLocalDoneSync sends finished dishes, how it repeats failed requests and which
 * dishes stay pending. The service request is mocked, and fake timers move through the waits: 3
 * seconds before sending, then 5, 20 and 45 seconds between tries. Each test starts with no
 * pending dishes, a signed-in user and a started sync. Tests queue the answers first, then finish
 * dishes and move the clock.
 */
import { orderQueryKeys } from '@/features/orders/data/orderQueryKeys';
import { showToast } from '@/platform/toast';
import { syncLocalDoneItems } from '@/services/apis/orderApi';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import { useLocalDoneItemsStore } from '@/stores/useLocalDoneItemsStore';
import { useProcessAssistantSettingsStore } from '@/stores/useProcessAssistantSettingsStore';
import { createLocalDoneSync } from './localDoneSync';

jest.mock('@/platform/toast', () => ({ showToast: jest.fn() }));
jest.mock('@/services/apis/orderApi', () => ({ syncLocalDoneItems: jest.fn() }));

const request = jest.mocked(syncLocalDoneItems);
/**
 * Queues one answer that names the dishes the service took. Answers are used in the order they
 * were queued; a request without one fails, because the reset mock returns undefined.
 */
const accept = (...local_dones: number[]) =>
  request.mockResolvedValueOnce({ data: { data: { local_dones } } } as never);
const fail = () => request.mockRejectedValueOnce({ status: 500 });
const sent = () => request.mock.calls.map(([{ order_detail_ids }]) => order_detail_ids);
const pending = () => useLocalDoneItemsStore.getState().getPending();
/**
 * The async variant also lets promises settle between timers, which the retries depend on.
 */
const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);

let isSyncing: boolean;
let sync: ReturnType<typeof createLocalDoneSync>;
let stop: () => void;

beforeEach(() => {
  // 01:00 on 2 May in Vietnam. The request takes the date in UTC.
  jest.useFakeTimers({ now: new Date('2024-05-01T18:00:00Z') });
  // Also drops queued answers that a test didn't use, so they can't reach the next one.
  jest.resetAllMocks();
  useLocalDoneItemsStore.setState({ pendingIds: [] });
  // Only restaurant 7 is sent: '7' becomes a number, while 0 and 'x', which gives NaN, are
  // filtered out.
  useAuthStore.setState({ isLoggedIn: true, restaurantList: [{ id: '7' }, { id: 0 }, { id: 'x' }] as never });
  isSyncing = false;
  sync = createLocalDoneSync((now) => (isSyncing = now));
  stop = sync.start();
});
afterEach(() => {
  stop();
  queryClient.clear();
});

test('three dishes finished one after another go in one request, 3 seconds after the last', async () => {
  accept(1, 3);
  queryClient.setQueryData(orderQueryKeys.processProductList(3), [
    { order_id: 1, order_details: [{ id: 1 }, { id: 4 }] },
  ]);
  // The dishes are finished at 0, 1,000 and 2,000 ms, and each restarts the wait. The request is
  // due at 5,000 ms, and the loop ends at 4,999.
  for (const id of [1, 2, 3]) {
    sync.addPendingAndSchedule([id]);
    await pass(id < 3 ? 1000 : 2999);
  }
  expect(request).not.toHaveBeenCalled();
  await pass(1);
  expect(request.mock.calls[0]![0]).toEqual({ order_detail_ids: [1, 2, 3], restaurant_ids: [7], date: '2024-05-01' });
  // A dish that the service didn't accept stays pending, and so hidden, but isn't sent again and again.
  await pass(100_000);
  // Dish 2 was part of the request, so its end schedules no other one.
  expect([pending(), isSyncing, request.mock.calls.length]).toEqual([[2], false, 1]);
  expect(queryClient.getQueryData(orderQueryKeys.processProductList(3))).toEqual([
    { order_id: 1, order_details: [{ id: 4 }] },
  ]);
});

test('a dish finished during a long request is sent after it', async () => {
  let answer = (_: unknown) => {};
  request.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)) as never);
  accept(2);
  sync.addPendingAndSchedule([1]);
  await pass(3000);
  sync.addPendingAndSchedule([2]);
  // The timer of dish 2 fires during the first request and does nothing. When that request ends,
  // dish 2 is found not to be part of it, and a new wait of 3 seconds starts.
  await pass(10_000);
  expect(sent()).toEqual([[1]]);
  answer({ data: { data: { local_dones: [1] } } });
  await pass(3000);
  expect([sent(), pending()]).toEqual([[[1], [2]], []]);
});

test('a failing sync is repeated three times, then reported once; the next finished dish starts new tries', async () => {
  // Four failures: the first try and its three repeats.
  for (let i = 0; i < 4; i++) fail();
  sync.addPendingAndSchedule([1]);
  await pass(3000);
  for (const [i, wait] of [5000, 20_000, 45_000].entries()) {
    await pass(wait - 1);
    // Between the tries the sync still counts as running; only the last failure ends that.
    expect([request.mock.calls.length, isSyncing]).toEqual([i + 1, true]);
    await pass(1);
  }
  expect([request.mock.calls.length, isSyncing, pending()]).toEqual([4, false, [1]]);
  expect(jest.mocked(showToast).mock.calls).toEqual([
    [{ type: 'danger', message: 'Lỗi đồng bộ. Vui lòng kiểm tra kết nối và thử lại.', duration: 4000 }],
  ]);
  // The timer of a newly finished dish sets the failure count back to zero. So this failure is
  // repeated after 5 seconds, 8 in all, and shows no second message.
  fail();
  accept(1, 2);
  sync.addPendingAndSchedule([2]);
  await pass(8000);
  expect([request.mock.calls.length, pending()]).toEqual([6, []]);
});

test.each([
  ['is repeated silently every 45 seconds if no answer came', { message: 'Mất mạng' }, 3],
  ['is repeated silently every 45 seconds if the service is too busy', { error_code: 429 }, 3],
  ['is not repeated if the service refused it', { error_code: 400 }, 0],
])('after the error message the sync %s', async (_, failure, more) => {
  request.mockRejectedValue(failure);
  sync.addPendingAndSchedule([1]);
  // 3 + 5 + 20 + 45 seconds: the fourth try has just failed and the message is shown. Even a
  // refused sync gets these repeats, as the kind of failure matters only after the last one.
  await pass(73_000);
  for (let i = 1; i <= 3; i++) {
    await pass(44_999);
    // Before round i there have been i - 1 silent repeats: in round 3 that makes 6 requests, or
    // still 4 after a refusal.
    expect([request.mock.calls.length, isSyncing]).toEqual([4 + Math.min(i - 1, more), false]);
    await pass(1);
  }
  expect(request).toHaveBeenCalledTimes(4 + more);
  expect(showToast).toHaveBeenCalledTimes(1);
});

test.each([
  ['that is never answered', (signal: AbortSignal) => new Promise((_, reject) => (signal.onabort = reject)), 30_000],
  ['that the service refuses', async () => ({ data: { success: false } }), 0],
])('a request %s counts as failed, and is repeated after 5 seconds', async (_, answer, after) => {
  // Queued before the accepted answer, so it serves the first request. The signal is passed on
  // because the unanswered request ends only when the sync aborts it after 30 seconds.
  request.mockImplementationOnce(((_body: unknown, signal: AbortSignal) => answer(signal)) as never);
  accept(1);
  sync.addPendingAndSchedule([1]);
  await pass(3000 + after + 4999);
  expect([request.mock.calls.length, pending()]).toEqual([1, [1]]);
  await pass(1);
  expect([request.mock.calls.length, pending(), isSyncing]).toEqual([2, [], false]);
});

test('pending dishes are sent even if quick completion has been turned off', async () => {
  accept(1);
  sync.addPendingAndSchedule([1]);
  useProcessAssistantSettingsStore.setState({ quickCompleteEnabled: false });
  await pass(3000);
  expect(pending()).toEqual([]);
});

test.each([
  ['nobody is signed in', { isLoggedIn: false }],
  ['there is no restaurant', { restaurantList: [] }],
])('while %s, nothing is sent, and no sync is shown as running', async (_, state) => {
  fail();
  sync.addPendingAndSchedule([1]);
  await pass(3000);
  // The failed request has left a retry timer. When it fires there is nothing to send, and the
  // running state has to be taken back.
  expect(isSyncing).toBe(true);
  useAuthStore.setState(state);
  await pass(5000);
  expect([request.mock.calls.length, isSyncing, pending()]).toEqual([1, false, [1]]);
});

test('leaving the queue stops the retries, but the result of a request in progress still counts', async () => {
  fail();
  sync.addPendingAndSchedule([1]);
  await pass(3000);
  // Clears the retry that was due 5 seconds after the failure.
  stop();
  await pass(100_000);
  expect(request).toHaveBeenCalledTimes(1);

  let answer = (_: unknown) => {};
  request.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)) as never);
  // Starting lifts the stop but sends nothing by itself, so the pending dish has to be scheduled.
  sync.start();
  sync.schedule();
  await pass(3000);
  stop();
  // The answer comes after the stop: the accepted dish is still removed, but no new timer is set.
  answer({ data: { data: { local_dones: [1] } } });
  await pass(0);
  expect(pending()).toEqual([]);
});
