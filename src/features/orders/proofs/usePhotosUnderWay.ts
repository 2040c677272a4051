import { useCallback, useState } from 'react';

/** For `onAdding`: a form that is sent while a photo is still being scaled would go without it. */
export function usePhotosUnderWay() {
  const [count, setCount] = useState(0);
  const onAdding = useCallback(() => {
    setCount((current) => current + 1);
    return () => setCount((current) => current - 1);
  }, []);
  return { isAddingPhoto: count > 0, onAdding };
}
