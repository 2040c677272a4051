import { useCallback, useRef, useState } from 'react';

/** Lets one piece of work run at a time. The flag holds at once; what is drawn follows. */
export function useBusy() {
  const flag = useRef(false);
  const [isBusy, setIsBusy] = useState(false);
  /** Always the same function, for the cards of a list that not every change may draw again. */
  const run = useCallback((work: () => Promise<unknown>) => {
    if (flag.current) return;
    flag.current = true;
    setIsBusy(true);
    // Whoever sends a request tells of its failure.
    void work()
      .catch(() => {})
      .finally(() => {
        flag.current = false;
        setIsBusy(false);
      });
  }, []);
  return { isBusy, run };
}
