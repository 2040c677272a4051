import { useSheetRoute } from '@/components/useSheetRoute';
import { useOrderNavigationStore } from '@/stores/useOrderNavigationStore';
import { callSafely } from '@/utils/callSafely';

type Callbacks = Pick<
  ReturnType<typeof useOrderNavigationStore.getState>,
  'orderTypePickerCallback' | 'restaurantPickerCallback'
>;
type Choice<Kind extends keyof Callbacks> = Parameters<NonNullable<Callbacks[Kind]>>[0];

/**
 * For a picker that passes the choice to a callback in the store. A choice closes the sheet and its route. The callback
 * follows, delayed by `later`, because it may open the next route. Closing the sheet clears the callbacks, and without
 * one a tap does nothing.
 */
export function useCallbackSheet<Kind extends keyof Callbacks>(kind: Kind, later: (work: () => void) => unknown) {
  const { sheet, onClose: leave, closeThen } = useSheetRoute();
  const choose = (choice: Choice<Kind>) => {
    const callback = useOrderNavigationStore.getState()[kind] as ((choice: Choice<Kind>) => void) | null;
    if (callback) closeThen(() => later(() => callSafely(() => callback(choice))));
  };
  const onClose = () => {
    useOrderNavigationStore.getState().clearCallbacks();
    leave();
  };
  return { sheet, onClose, choose };
}
