import { createContext, type PropsWithChildren, use, useState } from 'react';
import { useCancelOrderDetailMutation } from '@/features/orders/data/useOrderQueries';
import { ProcessProductCancelReasonModal } from '../cancel/ProcessProductCancelReasonModal';
import { createProcessProductActions, type ProcessProductActions } from '../data/processProductActions';
import type { ProcessProduct } from '../data/processProducts';
import { sendCancellation } from '../data/sendCancellation';
import { useLocalDoneSync } from '../data/useLocalDoneSync';
import { useChangeListOrderDetailStatus } from '../data/useProcessProductQueries';

type ProcessProductContextValue = ProcessProductActions & {
  /** Finished dishes are being reported to the service, or wait for a retry. */
  isSyncing: boolean;
};

const ActionsContext = createContext<ProcessProductActions | null>(null);
const SyncingContext = createContext(false);

/** Only the actions. They never change while the queue is open, so components that use nothing else don't rerender. */
export function useProcessProductActions(): ProcessProductActions {
  const actions = use(ActionsContext);
  if (!actions) throw new Error('useProcessProductContext must be used within ProcessProductContextProvider');
  return actions;
}

export function useProcessProductContext(): ProcessProductContextValue {
  const actions = useProcessProductActions();
  return { ...actions, isSyncing: use(SyncingContext) };
}

/** Provides the actions for the whole queue, with one sync and one dialog that asks why a dish is cancelled. */
export function ProcessProductContextProvider({ children }: PropsWithChildren) {
  const { addPendingAndSchedule, schedule, isSyncing } = useLocalDoneSync();
  const { mutateAsync: change } = useChangeListOrderDetailStatus();
  const { mutateAsync: cancel } = useCancelOrderDetailMutation({ send: sendCancellation });
  // Stays set after closing: the dialog still shows the name while it fades out.
  const [asked, setAsked] = useState<{ product: ProcessProduct; type: string } | null>(null);
  const [isAsking, setIsAsking] = useState(false);
  const [actions] = useState(() =>
    createProcessProductActions({
      change,
      cancel,
      addPendingAndSchedule,
      retrySync: schedule,
      requestCancel: (product, type) => {
        setAsked({ product, type });
        setIsAsking(true);
      },
    }),
  );

  const confirmCancel = async (reasonCancel: string) => {
    if (!asked) return;
    const { product, type } = asked;
    try {
      await actions.cancelProduct({
        processProductId: product.id,
        orderId: product.orderId,
        currentStatusId: product.statusId,
        reasonCancel,
        type,
      });
      setAsked((current) => (current === asked ? null : current));
    } catch {
      // The error has been shown, and the line is still in the queue.
    }
  };

  return (
    <ActionsContext value={actions}>
      <SyncingContext value={isSyncing}>{children}</SyncingContext>
      <ProcessProductCancelReasonModal
        visible={isAsking}
        productName={asked?.product.name}
        onClose={() => setIsAsking(false)}
        onConfirm={(reason) => void confirmCancel(reason)}
      />
    </ActionsContext>
  );
}
