import { useCallback, useRef, useState } from 'react';

/** Runs one piece of work at a time: a second tap does nothing, even before `isBusy` is drawn. */
export function useBusy() {
  const flag = useRef(false);
  const [isBusy, setIsBusy] = useState(false);
  /** Always the same function, so that memoised rows aren't drawn again. */
  const run = useCallback((work: () => Promise<unknown>) => {
    if (flag.current) return;
    flag.current = true;
    setIsBusy(true);
    // The work itself tells the person of its failure.
    void work()
      .catch(() => {})
      .finally(() => {
        flag.current = false;
        setIsBusy(false);
      });
  }, []);
  return { isBusy, run };
}
