import { useEffect } from 'react';
import { type FnbAnswer, isRefused } from '@/services/apis/fnbEnvelope';
import { unwrapData } from '@/services/apis/httpClients';
import {
  addProof,
  type CashCollectionReport,
  cancelHandover,
  collectMoney,
  confirmHandover,
  getHandoverInfo,
  getMyReports,
  getPendingTransfers,
  handoverCash,
  type HandoverInfo,
  type PendingTransferList,
  type PendingTransferStatus,
  type ReportRange,
  retryExtraction,
  type TransferDateRange,
  updateTransferInfo,
  verifyTransfer,
} from '@/services/apis/paymentApi';
import { queryClient } from '@/services/query/queryClient';
import { useAppMutation } from '@/services/query/useAppMutation';
import { useAppQuery } from '@/services/query/useAppQuery';
import type { OrderPayment } from '@/utils/orders/paymentRecords';
import { type OrderCacheRoot, orderQueryKeys } from './orderQueryKeys';
import { isWaitingForReading } from '../payment/paymentRules';

const handoverRoots: OrderCacheRoot[] = ['handoverInfo', 'myReports'];
/** All data that shows payments, except the order's detail. */
const moneyRoots: OrderCacheRoot[] = [
  'orderList',
  'orderListInfinite',
  'pendingTransfers',
  'receiptDetail',
  ...handoverRoots,
];

const invalidate = (roots: OrderCacheRoot[]) =>
  roots.forEach((root) => void queryClient.invalidateQueries({ queryKey: orderQueryKeys.all(root) }));

export function invalidateAfterPayment(orderId: number | string): void {
  void queryClient.invalidateQueries({ queryKey: orderQueryKeys.orderDetail(String(orderId)) });
  invalidate(moneyRoots);
}

/** Refetches payments whose photos can't be loaded any more: their addresses have expired. */
export const invalidateProofs = (): void => invalidate(['receiptDetail', 'pendingTransfers']);

/** The caller shows success and errors itself. */
export const useCollectMoneyMutation = () =>
  useAppMutation({
    mutationFn: collectMoney,
    showToastSuccess: false,
    showToastError: false,
    onSuccess: (_, { order_id }) => invalidateAfterPayment(order_id),
  });

async function fetchHandoverInfo(params?: { session_code?: string }): Promise<HandoverInfo> {
  const { payment_breakdown, session_history, ...info } = unwrapData<HandoverInfo>(await getHandoverInfo(params));
  return {
    ...info,
    payment_breakdown: payment_breakdown ?? [],
    session_history: session_history ?? [],
  };
}

/**
 * The person's own cash session, or the one with this code, fetched again whenever a screen opens. Never shows the
 * money of one session while another loads.
 */
export const useHandoverInfoQuery = (params?: { session_code?: string }, enabled = true) =>
  useAppQuery(orderQueryKeys.handoverInfo(params?.session_code), () => fetchHandoverInfo(params), {
    enabled,
    showLoading: true,
    keepData: false,
    refetchOnMount: 'always',
  });

/**
 * What the person has collected on these days, on any phone. Fetched again whenever the screen opens or the person
 * comes back to it. Never shows the money of one day while another loads.
 */
export const useMyReportsQuery = (range: ReportRange, enabled = true) =>
  useAppQuery(
    orderQueryKeys.myReports(range),
    async () => unwrapData<CashCollectionReport>(await getMyReports(range)),
    { enabled, keepData: false, refetchOnFocus: 'always' },
  );

/** Call after a handover step. Deletes the person's cached session: it is wrong now, even if a new fetch fails. */
export function invalidateAfterHandover(): void {
  void queryClient.resetQueries({ queryKey: orderQueryKeys.handoverInfo(), exact: true });
  invalidate(handoverRoots);
}

/** The caller shows errors itself, after looking up whether the step was taken although its answer was lost. */
const useHandoverMutation = <Data, Body>(mutationFn: (body: Body) => FnbAnswer<Data>) =>
  useAppMutation<Awaited<FnbAnswer<Data>>, Body>({
    mutationFn,
    // A refusal may come with a success status.
    showToastSuccess: ({ data }) => !isRefused(data),
    showToastError: false,
    onSuccess: invalidateAfterHandover,
  });

export const useHandoverCashMutation = () => useHandoverMutation(handoverCash);
export const useConfirmHandoverMutation = () => useHandoverMutation(confirmHandover);
export const useCancelHandoverMutation = () => useHandoverMutation<unknown, void>(cancelHandover);

const READING_INTERVAL = 5_000;
const IDLE_INTERVAL = 60_000;

/** Transfers that a second person still has to verify or, with the status "done", those that have a result. */
export const usePendingTransfersQuery = (
  restaurantId?: number | string | null,
  enabled = true,
  status: PendingTransferStatus = 'pending',
  range: TransferDateRange = {},
) =>
  useAppQuery(
    orderQueryKeys.pendingTransfers(restaurantId, status, range),
    async () => {
      const list = unwrapData<PendingTransferList>(await getPendingTransfers(restaurantId, status, range));
      return { ...list, items: list.items ?? [] };
    },
    {
      enabled,
      keepData: false,
      refetchInterval: ({ state }) => (state.data?.items?.some(isWaitingForReading) ? READING_INTERVAL : IDLE_INTERVAL),
    },
  );

/** Call this after a transfer's photos, reading or verification have changed: any list may show the transfer. */
export const invalidateTransfers = () => invalidate(['orderDetail', ...moneyRoots]);

/** The caller shows success and errors itself. */
const useTransferMutation = <Answer, Body>(mutationFn: (body: Body) => Promise<Answer>) =>
  useAppMutation<Answer, Body>({
    mutationFn,
    showToastSuccess: false,
    showToastError: false,
    onSuccess: invalidateTransfers,
  });

export const useAddProofMutation = () => useTransferMutation(addProof);
export const useVerifyTransferMutation = () => useTransferMutation(verifyTransfer);
export const useUpdateTransferInfoMutation = () => useTransferMutation(updateTransferInfo);
export const useRetryExtractionMutation = () => useTransferMutation(retryExtraction);

/** Refreshes order and receipt for as long as the service reads the photos of one of these payments. */
export function useTransferExtractionRefresh(payments: OrderPayment[]): void {
  const waiting = payments.some(isWaitingForReading);
  useEffect(() => {
    if (!waiting) return;
    const timer = setInterval(() => {
      // A fetch in progress isn't restarted: on a slow connection no answer would ever arrive.
      for (const root of ['orderDetail', 'receiptDetail'] as const)
        void queryClient.invalidateQueries({ queryKey: orderQueryKeys.all(root) }, { cancelRefetch: false });
    }, READING_INTERVAL);
    return () => clearInterval(timer);
  }, [waiting]);
}
