import { useCallback, useDeferredValue } from 'react';
import { fetchUnderMoves, optimisticRemoveFromWaitingList } from '@/features/orders/data/kitchenListCache';
import { orderQueryKeys } from '@/features/orders/data/orderQueryKeys';
import { updateProcessProductStatus } from '@/services/apis/orderApi';
import { queryClient } from '@/services/query/queryClient';
import { useAppMutation } from '@/services/query/useAppMutation';
import { isSilentRefetch } from '@/services/query/silentRefetch';
import { useAppQuery } from '@/services/query/useAppQuery';
import { whileLoading } from '@/services/query/whileLoading';
import { useInFront } from '@/hooks/useInFront';
import { useAuthStore } from '@/stores/useAuthStore';
import { useLocalDoneItemsStore } from '@/stores/useLocalDoneItemsStore';
import type { ProcessOrderGroup } from '@/utils/orders/kitchenRecords';
import { PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';
import { withoutPending } from '../queue/groupCopies';
import { fetchProcessProducts } from './fetchProcessProducts';
import { type GroupedProcessProduct, groupProcessProducts } from './processProducts';
import { recoverStatusChange, sendStatusChange, settleStatusChange } from './statusChanges';

type Id = number | string;

function readProcessProducts(list: unknown, groupById: string, pendingIds: readonly Id[]): GroupedProcessProduct[] {
  try {
    const [first] = list as GroupedProcessProduct[];
    const isGrouped = !!first?.products && !!first.key;
    const groups = isGrouped ? (list as GroupedProcessProduct[]) : groupProcessProducts(list, { id: groupById });
    return withoutPending(groups, pendingIds);
  } catch {
    return [];
  }
}

const NONE: readonly Id[] = [];

type ProcessProductListOptions = {
  statusList: readonly number[];
  /** An entry of `PROCESS_PRODUCT_GROUPBY`. */
  groupBy: { readonly id: string };
  enabled?: boolean;
  /** Leaves out what this device has marked done and the service doesn't know yet. */
  excludePendingIds?: boolean;
  /** For callers that show no dishes: lines finished on this device may leave their data a frame later. */
  isBackground?: boolean;
};

/** Returns the kitchen's lines in these statuses. They are cached by order, and grouped for each caller. */
export function useProcessProductList({
  statusList,
  groupBy: { id: groupById },
  enabled = true,
  excludePendingIds = false,
  isBackground = false,
}: ProcessProductListOptions) {
  const isAuthorized = useAuthStore((state) => state.isAuthorized);
  const newestPendingIds = useLocalDoneItemsStore((state) => (excludePendingIds ? state.pendingIds : NONE));
  const laterPendingIds = useDeferredValue(newestPendingIds);
  const pendingIds = isBackground ? laterPendingIds : newestPendingIds;
  const status = statusList.join(',');
  // Memoised: the query would run a new function at each render, and timers restart when its result changes.
  const select = useCallback(
    (list: ProcessOrderGroup[]) => readProcessProducts(list, groupById, pendingIds),
    [groupById, pendingIds],
  );
  const queryKey = orderQueryKeys.processProductList(status);
  const fetch = () => fetchUnderMoves(status, () => fetchProcessProducts(status));
  // Show the overlay only if there are no dishes yet: a refetch in the background must not block the cook.
  const { isInFront } = useInFront();
  const coversBoard = () =>
    isInFront() && queryClient.getQueryData(queryKey) === undefined && !isSilentRefetch(queryKey);
  return useAppQuery(queryKey, () => (coversBoard() ? whileLoading('Đang tải...', fetch) : fetch()), {
    select,
    enabled: enabled && isAuthorized,
    staleTime: 60_000,
  });
}

export type ProcessProductQuery = ReturnType<typeof useProcessProductList>;

/** Moves lines of one order. Resolves to the answer, even a refusal; the cached lists are updated after that. */
export const useChangeListOrderDetailStatus = (
  onChanged?: (orderIds: Id[]) => void,
  shown: { showToastSuccess?: boolean; showToastError?: boolean; showLoading?: boolean } = {},
) =>
  useAppMutation({
    showToastSuccess: false,
    ...shown,
    mutationFn: sendStatusChange,
    onSuccess: async ({ data }, change) => {
      await settleStatusChange(data, change);
      onChanged?.([change.order_id]);
    },
    onError: (_, change) => recoverStatusChange(change),
  });

/** Changes one line. */
export const useUpdateProcessProductStatus = () =>
  useAppMutation({
    mutationFn: updateProcessProductStatus,
    onSuccess: (_, { order_detail_id, status }) => {
      const isCanceled = status === PROCESS_PRODUCT_STATUS.canceled.id;
      if (isCanceled) optimisticRemoveFromWaitingList([order_detail_id]);
      void queryClient.invalidateQueries({
        queryKey: isCanceled
          ? orderQueryKeys.processProductList(PROCESS_PRODUCT_STATUS.waitingForProcessing.id)
          : orderQueryKeys.all('processProductList'),
        refetchType: 'all',
      });
    },
  });
