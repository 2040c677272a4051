import { useBackOnce } from '@/components/useBackOnce';
import { type OrderPendingState, useOrderPendingStore } from '@/stores/useOrderPendingStore';

/**
 * For pickers: `const handBack = useHandBack(); … handBack({ pendingCustomer })` goes back and leaves the choice for the
 * screen that opened the picker, so many `routes` below. Only the first choice counts, and none of somebody who has left meanwhile.
 */
export function useHandBack(routes?: number): (choice: Partial<OrderPendingState>) => void {
  const backOnce = useBackOnce(routes);
  return (choice) => {
    if (backOnce()) useOrderPendingStore.setState(choice);
  };
}
