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

/** What can be done with the queue's lines. */
export type ProcessProductActions = Pick<
  typeof selection,
  'getListPick' | 'setListPick' | 'clearListPick' | 'toggleItem'
> & {
  /** Moves a line on; resolves with nothing when it is finished on the device alone. */
  actionPositive: (line: Line & { currentStatusId?: number; newStatusId: number }) => MaybeNothing<Change>;
  returnToKitchen: (line: Line) => ReturnType<Change>;
  /** Resolves with nothing when the reason is missing, or the dish no longer where it was. */
  cancelProduct: (line: Cancellation) => MaybeNothing<Cancel>;
  /** Asks for the reason, then cancels. */
  requestCancel: (product: ProcessProduct, type: string) => void;
  /** Tells the service once more of what is finished here, also when all tries have failed. */
  retrySync: () => void;
  /** Moves lines of one order; leaves their picks to the caller. */
  changeListOrderDetailStatus: (change: StatusChange) => MaybeNothing<Change>;
};

type Means = Pick<ProcessProductActions, 'requestCancel' | 'retrySync'> & {
  change: Change;
  cancel: Cancel;
  /** Notes lines as finished and tells the service later. */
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
    // This alone hides them. The list follows a little later, or the cook would wait for the board to be built twice.
    addPendingAndSchedule(ids);
    setTimeout(() => optimisticRemoveFromProcessingList(ids), LIST_FOLLOWS_AFTER);
  };

  /** A refusal comes as an answer, and the dishes would stay where they are without a word. */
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
      // While the reason was being asked for, somebody may have served or cancelled it.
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
