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
/** All but the order's own detail. */
const moneyRoots: OrderCacheRoot[] = [
  'orderList',
  'orderListInfinite',
  'pendingTransfers',
  'receiptDetail',
  ...handoverRoots,
];

const invalidate = (roots: OrderCacheRoot[]) =>
  roots.forEach((root) => void queryClient.invalidateQueries({ queryKey: orderQueryKeys.all(root) }));

/** After money was taken for an order. */
export function invalidateAfterPayment(orderId: number | string): void {
  void queryClient.invalidateQueries({ queryKey: orderQueryKeys.orderDetail(String(orderId)) });
  invalidate(moneyRoots);
}

/** For photos whose addresses have run out. */
export const invalidateProofs = (): void => invalidate(['receiptDetail', 'pendingTransfers']);

/** The caller tells success and failure itself. */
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
 * The person's own cash session, or the one of a code, as it is whenever a screen opens. Never shows one session's money
 * while another's loads.
 */
export const useHandoverInfoQuery = (params?: { session_code?: string }, enabled = true) =>
  useAppQuery(orderQueryKeys.handoverInfo(params?.session_code), () => fetchHandoverInfo(params), {
    enabled,
    showLoading: true,
    keepData: false,
    refetchOnMount: 'always',
  });

/**
 * What the person collected in a range of days, on whatever phone, as it is at each look. Never shows one day's money
 * while another's loads.
 */
export const useMyReportsQuery = (range: ReportRange, enabled = true) =>
  useAppQuery(
    orderQueryKeys.myReports(range),
    async () => unwrapData<CashCollectionReport>(await getMyReports(range)),
    { enabled, keepData: false, refetchOnFocus: 'always' },
  );

/** After a step of a handover. What was known of one's own session is no longer true, even if no news comes now. */
export function invalidateAfterHandover(): void {
  void queryClient.resetQueries({ queryKey: orderQueryKeys.handoverInfo(), exact: true });
  invalidate(handoverRoots);
}

/** The caller tells failures itself, once it knows whether the step was taken all the same. */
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

/** Transfers that wait for a second person's look, or those that had it. */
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

/** After a transfer's photos, reading or verification have changed: every list may show it. */
export const invalidateTransfers = () => invalidate(['orderDetail', ...moneyRoots]);

/** The caller tells success and failure itself. */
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
      // What is still being fetched is left to arrive: over a slow connection nothing else ever would.
      for (const root of ['orderDetail', 'receiptDetail'] as const)
        void queryClient.invalidateQueries({ queryKey: orderQueryKeys.all(root) }, { cancelRefetch: false });
    }, READING_INTERVAL);
    return () => clearInterval(timer);
  }, [waiting]);
}
