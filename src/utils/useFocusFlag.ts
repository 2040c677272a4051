import { startTransition, useState } from 'react';

type Listener<Event> = ((event: Event) => void) | null;

/**
 * Whether a field has the focus; its own listeners go on being told. Only looks depend on it: a screen that opens with a
 * focused field isn't drawn a second time before it shows.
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
