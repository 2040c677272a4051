import { useEffect, useRef, useState } from 'react';
import { useAuthStore } from '@/stores/useAuthStore';
import { createSureWrite, type WriteOutcome, type WriteSteps } from './sureWrite';

const session = () => useAuthStore.getState().accessToken;

/**
 * Sends a write whose answer may get lost, from a button that may be pressed twice:
 *
 *   const { isBusy, press } = useSureWrite({ send: createOrder.mutateAsync, lookUp: findOrderOf, known: knownOrders });
 *   const outcome = await press(request);
 *   if (!outcome) return;
 *
 * `send` is a mutation that leaves failures to its caller (`showToastError: false`). What the outcomes mean stands at
 * `WriteOutcome`.
 */
export function useSureWrite<Request, Answer, Found, Known = undefined, Prepared = undefined>(
  steps: WriteSteps<Request, Answer, Found, Known, Prepared>,
) {
  const [write] = useState(() => createSureWrite<Request, Answer, Found, Known, Prepared>());
  const [isBusy, setIsBusy] = useState(false);
  // What is drawn comes too late for the second of two hurried taps.
  const flag = useRef(false);
  const hasLeft = useRef(false);
  useEffect(() => {
    hasLeft.current = false;
    return () => void (hasLeft.current = true);
  }, []);

  /**
   * Undefined when the press counts for nothing: another is under way, the person left before anything was sent, or the
   * session has ended meanwhile. What became of it must neither show to the next person nor lead them anywhere.
   */
  async function press(request: Request): Promise<WriteOutcome<Request, Answer, Found> | undefined> {
    if (flag.current) return undefined;
    flag.current = true;
    setIsBusy(true);
    const own = session();
    const isOver = () => session() !== own;
    try {
      const goesOn = () => !isOver() && !!steps.goesOn?.();
      const outcome = await write({ ...steps, goesOn }, request, () => hasLeft.current || isOver());
      return isOver() ? undefined : outcome;
    } finally {
      flag.current = false;
      setIsBusy(false);
    }
  }

  /**
   * The same for a person who means this request and no other: when the press has only looked up an earlier one, and the
   * service doesn't hold that, this one follows at once. Give each press a request of its own.
   */
  async function pressThrough(request: Request): Promise<WriteOutcome<Request, Answer, Found> | undefined> {
    const outcome = await press(request);
    return outcome?.kind === 'notDone' && outcome.request !== request ? press(request) : outcome;
  }
  return { isBusy, press, pressThrough };
}
