/*
 * Runs the payment hooks against a mocked payment API and the app's own `queryClient`, and checks
 * both what a hook returns and what lies in the cache. The first tests show that each day and each
 * session has its own cache key. The next ones advance time with `wait` to pin down the polling
 * intervals, and the last checks which entries a collected payment marks as outdated.
 */
import { act, renderHook } from '@testing-library/react-native';
import * as api from '@/services/apis/paymentApi';
import { queryClient } from '@/services/query/queryClient';
import { useAppQuery } from '@/services/query/useAppQuery';
import type { OrderPayment } from '@/utils/orders/paymentRecords';
import { answer, isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import {
  useCollectMoneyMutation,
  useHandoverInfoQuery,
  useMyReportsQuery,
  usePendingTransfersQuery,
  useTransferExtractionRefresh,
} from './usePaymentQueries';

jest.mock('@/services/apis/paymentApi');
const mocked = jest.mocked(api);

isolateEachTest();

test('the report of one day never shows the money of another', async () => {
  // The answer repeats the requested date as its total, so the displayed value reveals which
  // request it came from.
  mocked.getMyReports.mockImplementation(({ start_date }) => answer({ summary: { total_collected: start_date } }));
  const { result, rerender } = renderHook((day: string) => useMyReportsQuery({ start_date: day, end_date: day }), {
    wrapper,
    initialProps: '2024-06-01',
  });
  await wait();
  expect(result.current.data?.summary?.total_collected).toBe('2024-06-01');
  rerender('2024-06-02');
  // This is checked before the second answer arrives: with `keepData: false` the total of June 1
  // must not stand in for June 2.
  expect(result.current.data).toBeUndefined();
  await wait();
  expect(result.current.data?.summary?.total_collected).toBe('2024-06-02');
  expect(queryClient.getQueryData(['myReports', '2024-06-01', '2024-06-01'])).toBeDefined();
});

test('a handover fetched by its code and the person’s own handover are cached separately', async () => {
  mocked.getHandoverInfo.mockImplementation((params) => answer({ session: { session_code: params?.session_code } }));
  const code = 'BG1';
  // Both hooks mount in the same render, so a shared key would merge them into one entry.
  renderHook(() => [useHandoverInfoQuery(), useHandoverInfoQuery({ session_code: code })], { wrapper });
  await wait();
  expect(queryClient.getQueryData(['handoverInfo', undefined])).toMatchObject({ session: { session_code: undefined } });
  expect(queryClient.getQueryData(['handoverInfo', code])).toMatchObject({ session: { session_code: code } });
});

const reading: OrderPayment = { id: 1, proofs: [{ id: 1, url: 'a' }], transfer_info: { status: 'processing' } };
const read: OrderPayment = { ...reading, transfer_info: { status: 'done' } };

test('pending transfers are fetched every minute, or every 5 seconds while the service reads their photos', async () => {
  // The photo is being read in the first answer and done in all later ones, so the interval must
  // change after the second fetch.
  mocked.getPendingTransfers
    .mockReturnValueOnce(answer({ items: [reading] }))
    .mockReturnValue(answer({ items: [read] }));
  renderHook(() => usePendingTransfersQuery(), { wrapper });
  await wait();
  expect(queryClient.getQueryCache().getAll()[0]!.queryKey).toEqual([
    'pendingTransfers',
    undefined,
    'pending',
    null,
    null,
  ]);
  // Fetches come at 0 and 5 seconds. The second finds nothing left to read, so the third follows
  // 60 seconds later, at 65: 59 seconds bring none, one more does.
  await wait(5000);
  expect(mocked.getPendingTransfers).toHaveBeenCalledTimes(2);
  await wait(59_000);
  expect(mocked.getPendingTransfers).toHaveBeenCalledTimes(2);
  await wait(1000);
  expect(mocked.getPendingTransfers).toHaveBeenCalledTimes(3);
});

/**
 * Throws if the key has no cache entry, so a mistyped key can't pass as "not stale".
 */
const isStale = (key: unknown[]) => queryClient.getQueryState(key)!.isInvalidated;

test('an order is fetched again while the service reads the photos of its transfers', async () => {
  // No hook observes this entry, so invalidating it starts no fetch that would clear the flag
  // again.
  queryClient.setQueryData(['orderDetail', '1'], {});
  const { rerender } = renderHook((payment: OrderPayment) => useTransferExtractionRefresh([payment]), {
    initialProps: read,
  });
  await wait(6000);
  expect(isStale(['orderDetail', '1'])).toBe(false);
  // The timer starts only now, hence 4999 ms without effect and the refresh at 5000.
  rerender(reading);
  await wait(4999);
  expect(isStale(['orderDetail', '1'])).toBe(false);
  await wait(1);
  expect(isStale(['orderDetail', '1'])).toBe(true);
});

test('an answer that takes longer than the refresh interval still arrives', async () => {
  let receipts = 0;
  // Takes 7 seconds, 2 more than the interval, and numbers its answers.
  const read = () => new Promise<number>((done) => setTimeout(() => done(++receipts), 7000));
  const { result } = renderHook(
    () => {
      useTransferExtractionRefresh([reading]);
      return useAppQuery(['receiptDetail', '1'], read);
    },
    { wrapper },
  );
  await wait(7000);
  expect(result.current.data).toBe(1);
  // The tick at 10 seconds starts the second fetch, which ends at 17. If the tick at 15 restarted
  // it, the data would still be 1 here.
  await wait(10_000);
  expect(result.current.data).toBe(2);
});

test('collecting money invalidates that order, the lists and the handover; a refusal invalidates nothing', async () => {
  // These keys differ after their first element, since invalidation goes by that root. Only the
  // order's detail is matched by id, with the number 7 turned into '7'.
  const touched = [['orderDetail', '7'], ['orderList', 1], ['pendingTransfers'], ['handoverInfo', null], ['myReports']];
  for (const key of [...touched, ['orderDetail', '8']]) queryClient.setQueryData(key, {});
  const { result } = renderHook(() => useCollectMoneyMutation(), { wrapper });
  const request = { order_id: 7, payments: [], proofs: [] };
  mocked.collectMoney.mockReturnValueOnce(Promise.reject({ message: 'x' })).mockReturnValue(answer({}));
  // The refusal is swallowed here so that the test can go on to look at the cache.
  await act(() => result.current.mutateAsync(request).catch(() => {}));
  expect(touched.map(isStale)).not.toContain(true);
  await act(() => result.current.mutateAsync(request));
  expect(touched.map(isStale)).not.toContain(false);
  expect(isStale(['orderDetail', '8'])).toBe(false);
});
