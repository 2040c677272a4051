import { useEffect, useEffectEvent, useState } from 'react';
import { orderQueryKeys } from '@/features/orders/data/orderQueryKeys';
import { showToast } from '@/platform/toast';
import { queryClient } from '@/services/query/queryClient';
import { currentSession } from '@/stores/useAuthStore';
import { PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';
import { type AutoTransferState, createAutoTransfer } from './autoTransfer';
import { type ChosenAutoTransfer, toAutoTransferSettings } from './AutoTransferCalculator';
import { type ProcessProductQuery, useChangeListOrderDetailStatus } from '../data/useProcessProductQueries';

const { waitingForProcessing, processing } = PROCESS_PRODUCT_STATUS;
const watchedKeys = [waitingForProcessing, processing].map(({ id }) => orderQueryKeys.processProductList(id));

async function fetchLists(): Promise<boolean> {
  const fetches = watchedKeys.map((queryKey) => queryClient.refetchQueries({ queryKey }, { throwOnError: true }));
  const ends = await Promise.allSettled(fetches);
  return ends.every(({ status }) => status === 'fulfilled');
}

/** Sends nothing more after a sign-out: the rest of a transfer must not go out in the next person's name. */
function whileSignedIn<Change, Answer>(move: (change: Change) => Promise<Answer>) {
  const { hasEnded, throwIfEnded } = currentSession();
  return async (change: Change) => {
    throwIfEnded();
    try {
      return await move(change);
    } catch (error) {
      if (!hasEnded()) showToast({ type: 'danger', message: 'Chưa tự chuyển được món sang Đang chế biến' });
      throw error;
    }
  };
}

/** No overlay, and no message that asks to try again: the cook hasn't pressed anything. */
const unasked = { showLoading: false, showToastError: false };

type Input = {
  enabled: boolean;
  /** The lines in preparation, without those finished on this device. */
  processingQuery: ProcessProductQuery;
  waitingQuery: ProcessProductQuery;
  settings: ChosenAutoTransfer;
};

/** Moves waiting dishes into preparation automatically while its caller is mounted. */
export function useAutoTransfer({ enabled, processingQuery, waitingQuery, settings }: Input) {
  const { mutateAsync } = useChangeListOrderDetailStatus(undefined, unasked);
  const [state, setState] = useState<AutoTransferState>({ status: 'idle' });
  const [{ start, evaluate, isAutoTransferring }] = useState(() =>
    createAutoTransfer(whileSignedIn(mutateAsync), setState, fetchLists),
  );
  const onChange = useEffectEvent(() =>
    evaluate({ enabled, processingQuery, waitingQuery, settings: toAutoTransferSettings(settings) }),
  );
  useEffect(() => start(), [start]);
  useEffect(() => {
    onChange();
  }, [
    enabled,
    state.status,
    processingQuery.dataUpdatedAt,
    processingQuery.isFetching,
    processingQuery.error,
    waitingQuery.dataUpdatedAt,
    waitingQuery.isFetching,
    waitingQuery.error,
  ]);
  return { state, isAutoTransferring };
}
