import { type RefObject, useEffect } from 'react';
import type { TextInput } from 'react-native';

/** Lets the person type again one second after a refusal, when its toast has been seen. */
export function useFocusAfterFailure(field: RefObject<TextInput | null>, isError: boolean) {
  useEffect(() => {
    if (!isError) return;
    const timer = setTimeout(() => field.current?.focus(), 1000);
    return () => clearTimeout(timer);
  }, [field, isError]);
}
