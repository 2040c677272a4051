import { useBackOnce } from '@/components/useBackOnce';
import { type OrderPendingState, useOrderPendingStore } from '@/stores/useOrderPendingStore';

/**
 * For pickers: `const handBack = useHandBack(); … handBack({ pendingCustomer })` goes back and leaves the choice for the
 * screen that opened the picker. Only the first choice counts, and none of somebody who has left meanwhile.
 */
export function useHandBack(): (choice: Partial<OrderPendingState>) => void {
  const backOnce = useBackOnce();
  return (choice) => {
    if (backOnce()) useOrderPendingStore.setState(choice);
  };
}
