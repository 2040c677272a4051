import { useBackOnce } from '@/hooks/useBackOnce';
import { type OrderPendingState, useOrderPendingStore } from '@/stores/useOrderPendingStore';

/**
 * For pickers: `handBack({ pendingCustomer })` goes back by one screen, or by as many as `routes` says, and leaves the
 * choice for the screen there. Only the first choice counts, and none after the person has left the picker.
 */
export function useHandBack(routes?: number): (choice: Partial<OrderPendingState>) => void {
  const backOnce = useBackOnce(routes);
  return (choice) => {
    if (backOnce()) useOrderPendingStore.setState(choice);
  };
}
