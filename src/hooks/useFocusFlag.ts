import { startTransition, useState } from 'react';

type Listener<Event> = ((event: Event) => void) | null;

/**
 * Whether a field has the focus. The field's own listeners are still called. The flag changes in a transition, since
 * only the look depends on it: a screen that opens with a focused field appears before it rerenders.
 */
export function useFocusFlag<Focus, Blur>(onFocus?: Listener<Focus>, onBlur?: Listener<Blur>) {
  const [focused, setFocused] = useState(false);
  const listeners = {
    onFocus: (event: Focus) => {
      startTransition(() => setFocused(true));
      onFocus?.(event);
    },
    onBlur: (event: Blur) => {
      startTransition(() => setFocused(false));
      onBlur?.(event);
    },
  };
  return { focused, listeners };
}
