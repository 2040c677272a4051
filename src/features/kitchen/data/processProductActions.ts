import { findOrderDetailInCache, optimisticRemoveFromProcessingList } from '@/features/orders/data/kitchenListCache';
import type { useCancelOrderDetailMutation } from '@/features/orders/data/useOrderQueries';
import { showToast } from '@/platform/toast';
import { isRefused } from '@/services/apis/fnbEnvelope';
import { getToastMessage } from '@/services/query/getToastMessage';
import { currentSession } from '@/stores/useAuthStore';
import { useProcessSelectionStore } from '@/stores/useProcessSelectionStore';
import { PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';
import type { ProcessProduct } from './processProducts';
import { isQuickCompletion } from './quickCompletion';
import type { StatusChange } from './statusChanges';
import type { useChangeListOrderDetailStatus } from './useProcessProductQueries';

type Id = number | string;
type Line = {
  processProductId: Id;
  orderId: Id;
  /** The id of the grouping mode. */
  type: string;
};
type Cancellation = {
  processProductId: Id;
  orderId?: Id;
  currentStatusId?: number;
  reasonCancel?: string;
  type?: string;
};
type Change = ReturnType<typeof useChangeListOrderDetailStatus>['mutateAsync'];
type Cancel = ReturnType<typeof useCancelOrderDetailMutation>['mutateAsync'];
type MaybeNothing<Request extends (...args: never[]) => unknown> = Promise<Awaited<ReturnType<Request>> | undefined>;

const LIST_FOLLOWS_AFTER = 100;

const selection = useProcessSelectionStore.getState();

export type ProcessProductActions = Pick<
  typeof selection,
  'getListPick' | 'setListPick' | 'clearListPick' | 'toggleItem'
> & {
  /** Moves a line to its next status. Resolves to undefined if quick completion has finished it without a request. */
  actionPositive: (line: Line & { currentStatusId?: number; newStatusId: number }) => MaybeNothing<Change>;
  returnToKitchen: (line: Line) => ReturnType<Change>;
  /** Resolves to undefined if the reason is missing, or somebody has moved or cancelled the dish since. */
  cancelProduct: (line: Cancellation) => MaybeNothing<Cancel>;
  /** Asks for the reason, then cancels. */
  requestCancel: (product: ProcessProduct, type: string) => void;
  /** Sends the dishes finished on this device again, even after all tries have failed. */
  retrySync: () => void;
  /** Moves lines of one order. The caller has to unpick them. */
  changeListOrderDetailStatus: (change: StatusChange) => MaybeNothing<Change>;
};

type Means = Pick<ProcessProductActions, 'requestCancel' | 'retrySync'> & {
  change: Change;
  cancel: Cancel;
  /** Marks lines as finished, and reports them to the service later. */
  addPendingAndSchedule: (ids: readonly Id[]) => void;
};

export function createProcessProductActions({
  change,
  cancel,
  addPendingAndSchedule,
  requestCancel,
  retrySync,
}: Means): ProcessProductActions {
  const { getListPick, setListPick, clearListPick, toggleItem, removeItemFromAll } = selection;

  const finishHere = (ids: readonly Id[]) => {
    // This already hides them. The cached list follows later, so that the cook doesn't wait for two rerenders at once.
    addPendingAndSchedule(ids);
    setTimeout(() => optimisticRemoveFromProcessingList(ids), LIST_FOLLOWS_AFTER);
  };

  /** Shows the reason of a refusal: it arrives as a normal answer, and the dishes would stay without any message. */
  const send: Change = async (lines) => {
    const { hasEnded } = currentSession();
    const answer = await change(lines);
    if (isRefused(answer.data) && !hasEnded())
      showToast({ type: 'danger', message: getToastMessage(answer.data), duration: 3000 });
    return answer;
  };

  async function move({ processProductId, orderId, type }: Line, status: number) {
    const answer = await send({ order_id: orderId, order_detail_ids: [processProductId], status, type });
    removeItemFromAll(processProductId);
    return answer;
  }

  return {
    getListPick,
    setListPick,
    clearListPick,
    toggleItem,
    requestCancel,
    retrySync,
    actionPositive: async (line) => {
      if (!isQuickCompletion(line.newStatusId)) return move(line, line.newStatusId);
      finishHere([line.processProductId]);
      removeItemFromAll(line.processProductId);
    },
    returnToKitchen: (line) => move(line, PROCESS_PRODUCT_STATUS.processing.id),
    cancelProduct: async ({ processProductId, orderId, currentStatusId, reasonCancel }) => {
      if (!reasonCancel) {
        showToast({ type: 'danger', message: 'Vui lòng nhập lý do huỷ món', duration: 3000 });
        return;
      }
      // Somebody may have moved or cancelled the dish while the cook was choosing a reason.
      if (currentStatusId !== undefined && !findOrderDetailInCache(processProductId, currentStatusId)) {
        showToast({ type: 'warning', message: 'Món đã được người khác chuyển bước hoặc huỷ trước đó', duration: 5000 });
        return;
      }
      const answer = await cancel({
        order_detail_id: processProductId,
        reason_cancel: reasonCancel,
        order_id: orderId,
        current_status_id: currentStatusId,
      });
      removeItemFromAll(processProductId);
      return answer;
    },
    changeListOrderDetailStatus: async (bulk) => {
      if (!isQuickCompletion(bulk.status)) return send(bulk);
      finishHere(bulk.order_detail_ids);
    },
  };
}
