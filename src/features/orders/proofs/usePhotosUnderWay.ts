import { useCallback, useState } from 'react';

/** Tells whether photos are still being added: a form sent now would lack them. Pass `onAdding` to the photo picker. */
export function usePhotosUnderWay() {
  const [count, setCount] = useState(0);
  const onAdding = useCallback(() => {
    setCount((current) => current + 1);
    return () => setCount((current) => current - 1);
  }, []);
  return { isAddingPhoto: count > 0, onAdding };
}
