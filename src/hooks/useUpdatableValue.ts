import { useCallback, useState } from 'react';

const differs = (one: unknown, other: unknown) =>
  typeof one === 'string' && typeof other === 'string' ? one.trim() !== other.trim() : one !== other;

/** A value being edited, and whether it has changed. A new `currentValue` is ignored until `reset`. */
export function useUpdatableValue<T>({ currentValue }: { currentValue: T }) {
  const [value, setNewValue] = useState<T>(() => currentValue);
  const [baseline, setBaseline] = useState<T>(() => currentValue);
  const reset = useCallback(() => {
    setNewValue(() => currentValue);
    setBaseline(() => currentValue);
  }, [currentValue]);
  return { value, hasUpdate: differs(value, baseline), setNewValue, reset };
}
