import { useProcessAssistantSettingsStore } from '@/stores/useProcessAssistantSettingsStore';
import { PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';
import { getIsKitchenEnabled } from './kitchenMode';

/** Whether a move to this status happens on the device at once, and is reported to the service later. */
export const isQuickCompletion = (status: number): boolean =>
  status === PROCESS_PRODUCT_STATUS.processed.id &&
  useProcessAssistantSettingsStore.getState().quickCompleteEnabled &&
  !getIsKitchenEnabled();
