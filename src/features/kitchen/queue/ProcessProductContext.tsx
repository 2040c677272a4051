import { createContext, type PropsWithChildren, use, useState } from 'react';
import { useCancelOrderDetailMutation } from '@/features/orders/data/useOrderQueries';
import { ProcessProductCancelReasonModal } from '../cancel/ProcessProductCancelReasonModal';
import { createProcessProductActions, type ProcessProductActions } from '../data/processProductActions';
import type { ProcessProduct } from '../data/processProducts';
import { sendCancellation } from '../data/sendCancellation';
import { useLocalDoneSync } from '../data/useLocalDoneSync';
import { useChangeListOrderDetailStatus } from '../data/useProcessProductQueries';

type ProcessProductContextValue = ProcessProductActions & {
  /** Finished dishes are being told to the service, or wait for another try. */
  isSyncing: boolean;
};

const ActionsContext = createContext<ProcessProductActions | null>(null);
const SyncingContext = createContext(false);

/** The actions alone. They stay the same as long as the queue is open, so whoever reads only them isn't redrawn. */
export function useProcessProductActions(): ProcessProductActions {
  const actions = use(ActionsContext);
  if (!actions) throw new Error('useProcessProductContext must be used within ProcessProductContextProvider');
  return actions;
}

export function useProcessProductContext(): ProcessProductContextValue {
  const actions = useProcessProductActions();
  return { ...actions, isSyncing: use(SyncingContext) };
}

/** Around the whole queue: one sync, one set of actions, one dialog that asks why a dish is cancelled. */
export function ProcessProductContextProvider({ children }: PropsWithChildren) {
  const { addPendingAndSchedule, schedule, isSyncing } = useLocalDoneSync();
  const { mutateAsync: change } = useChangeListOrderDetailStatus();
  const { mutateAsync: cancel } = useCancelOrderDetailMutation({ send: sendCancellation });
  // The dialog goes on showing the name while it fades.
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
      // The person has been told, and the line is still there.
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
