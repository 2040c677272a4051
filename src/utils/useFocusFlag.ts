import { useState } from 'react';

type Listener<Event> = ((event: Event) => void) | null;

/** Whether a field has the focus; its own listeners go on being told. */
export function useFocusFlag<Focus, Blur>(onFocus?: Listener<Focus>, onBlur?: Listener<Blur>) {
  const [focused, setFocused] = useState(false);
  const listeners = {
    onFocus: (event: Focus) => {
      setFocused(true);
      onFocus?.(event);
    },
    onBlur: (event: Blur) => {
      setFocused(false);
      onBlur?.(event);
    },
  };
  return { focused, listeners };
}
