import { createContext, type PropsWithChildren, use, useState } from 'react';
import { optimisticRemoveFromProcessingList } from '@/features/orders/kitchenListCache';
import { useCancelOrderDetailMutation } from '@/features/orders/useOrderQueries';
import { showToast } from '@/platform/toast';
import { useProcessSelectionStore } from '@/stores/useProcessSelectionStore';
import { PROCESS_PRODUCT_STATUS } from '@/utils/orderConstants';
import type { ProcessProduct } from './processProducts';
import { isQuickCompletion } from './quickCompletion';
import type { StatusChange } from './statusChanges';
import { useLocalDoneSync } from './useLocalDoneSync';
import { useChangeListOrderDetailStatus } from './useProcessProductQueries';

type Id = number | string;
type Line = { processProductId: Id; orderId: Id; /** The id of the grouping mode. */ type: string };
type Change = ReturnType<ReturnType<typeof useChangeListOrderDetailStatus>['mutateAsync']>;
type Cancellation = ReturnType<ReturnType<typeof useCancelOrderDetailMutation>['mutateAsync']>;
type MaybeDone<Answer> = Promise<Awaited<Answer> | undefined>;
type Selection = ReturnType<typeof useProcessSelectionStore.getState>;

/** What can be done with the queue's lines. All of it stays the same as long as the queue is open. */
export type ProcessProductActions = Pick<Selection, 'getListPick' | 'setListPick' | 'clearListPick' | 'toggleItem'> & {
  /** Moves a line on; resolves with nothing when it is finished on the device alone. */
  actionPositive: (line: Line & { currentStatusId?: number; newStatusId: number }) => MaybeDone<Change>;
  returnToKitchen: (line: Line) => Change;
  /** Resolves with nothing when the reason is missing. */
  cancelProduct: (line: {
    processProductId: Id;
    currentStatusId?: number;
    reasonCancel?: string;
    type?: string;
  }) => MaybeDone<Cancellation>;
  /** Asks for the reason, then cancels. */
  requestCancel: (product: ProcessProduct, type: string) => void;
  /** Moves lines of one order; leaves their picks to the caller. */
  changeListOrderDetailStatus: (change: StatusChange) => MaybeDone<Change>;
};

export type ProcessProductContextValue = ProcessProductActions & {
  /** Finished dishes are being told to the service, or wait for another try. */
  isSyncing: boolean;
};

const ActionsContext = createContext<ProcessProductActions | null>(null);
const SyncingContext = createContext(false);

/** The actions alone: whoever reads only them isn't drawn again when a sync begins or ends. */
export function useProcessProductActions(): ProcessProductActions {
  const actions = use(ActionsContext);
  if (!actions) throw new Error('useProcessProductContext must be used within ProcessProductContextProvider');
  return actions;
}

export function useProcessProductContext(): ProcessProductContextValue {
  const actions = useProcessProductActions();
  return { ...actions, isSyncing: use(SyncingContext) };
}

const { processing } = PROCESS_PRODUCT_STATUS;

export function ProcessProductContextProvider({ children }: PropsWithChildren) {
  const { addPendingAndSchedule, isSyncing } = useLocalDoneSync();
  const { mutateAsync: change } = useChangeListOrderDetailStatus();
  const { mutateAsync: cancel } = useCancelOrderDetailMutation();
  const [, setCancelling] = useState<{ product: ProcessProduct; type: string } | null>(null);
  const { getListPick, setListPick, clearListPick, toggleItem, removeItemFromAll } =
    useProcessSelectionStore.getState();

  const finishHere = (ids: readonly Id[]) => {
    optimisticRemoveFromProcessingList(ids);
    addPendingAndSchedule(ids);
  };

  const move = async ({ processProductId, orderId, type }: Line, status: number) => {
    const answer = await change({ order_id: orderId, order_detail_ids: [processProductId], status, type });
    removeItemFromAll(processProductId);
    return answer;
  };

  const actions: ProcessProductActions = {
    getListPick,
    setListPick,
    clearListPick,
    toggleItem,
    actionPositive: async (line) => {
      if (!isQuickCompletion(line.newStatusId)) return move(line, line.newStatusId);
      finishHere([line.processProductId]);
      removeItemFromAll(line.processProductId);
    },
    returnToKitchen: (line) => move(line, processing.id),
    cancelProduct: async ({ processProductId, currentStatusId, reasonCancel }) => {
      if (!reasonCancel) {
        showToast({ type: 'danger', message: 'Vui lòng nhập lý do huỷ món', duration: 3000 });
        return;
      }
      const answer = await cancel({
        order_detail_id: processProductId,
        reason_cancel: reasonCancel,
        current_status_id: currentStatusId,
      });
      removeItemFromAll(processProductId);
      return answer;
    },
    requestCancel: (product, type) => setCancelling({ product, type }),
    changeListOrderDetailStatus: async (bulk) => {
      if (!isQuickCompletion(bulk.status)) return change(bulk);
      finishHere(bulk.order_detail_ids);
    },
  };

  return (
    <ActionsContext value={actions}>
      <SyncingContext value={isSyncing}>{children}</SyncingContext>
    </ActionsContext>
  );
}
