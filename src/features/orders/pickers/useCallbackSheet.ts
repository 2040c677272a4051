import { useSheetRoute } from '@/components/useSheetRoute';
import { useOrderNavigationStore } from '@/stores/useOrderNavigationStore';
import { callSafely } from '@/utils/callSafely';

type Callbacks = Pick<
  ReturnType<typeof useOrderNavigationStore.getState>,
  'orderTypePickerCallback' | 'restaurantPickerCallback'
>;
type Choice<Kind extends keyof Callbacks> = Parameters<NonNullable<Callbacks[Kind]>>[0];

/**
 * For a picker that answers a callback: a choice closes the sheet, leaves its route and is then called back, `later`
 * than that, because what follows opens the next route. Nothing that was left to be called outlives the sheet, and
 * without it a tap does nothing.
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
