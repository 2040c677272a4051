import { type RefObject, useEffect } from 'react';
import type { TextInput } from 'react-native';

/** Focuses the field one second after a failure, when the person has seen the error message. */
export function useFocusAfterFailure(field: RefObject<TextInput | null>, isError: boolean) {
  useEffect(() => {
    if (!isError) return;
    const timer = setTimeout(() => field.current?.focus(), 1000);
    return () => clearTimeout(timer);
  }, [field, isError]);
}
