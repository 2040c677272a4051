import { useCallback, useRef, useState } from 'react';

/** Runs one task at a time: a second tap does nothing, even before the screen has rerendered with `isBusy`. */
export function useBusy() {
  const flag = useRef(false);
  const [isBusy, setIsBusy] = useState(false);
  /** Always the same function, so that memoised rows don't rerender. */
  const run = useCallback((work: () => Promise<unknown>) => {
    if (flag.current) return;
    flag.current = true;
    setIsBusy(true);
    // `work` itself shows its errors to the person.
    void work()
      .catch(() => {})
      .finally(() => {
        flag.current = false;
        setIsBusy(false);
      });
  }, []);
  return { isBusy, run };
}
