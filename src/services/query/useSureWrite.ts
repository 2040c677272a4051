import { useEffect, useRef, useState } from 'react';
import { useAuthStore } from '@/stores/useAuthStore';
import { withinTime } from '@/utils/withinTime';
import { askToSendAgain } from './askToSendAgain';
import { createSureWrite, type WriteOutcome, type WriteSteps } from './sureWrite';
import { LOOK_UP_LIMIT } from './whileLoading';

const session = () => useAuthStore.getState().accessToken;

export type SureWriteOptions<Request, Answer, Found, Known, Prepared> = WriteSteps<
  Request,
  Answer,
  Found,
  Known,
  Prepared
> & {
  /** Also who leaves during `prepare` still sends. */
  goesOn?: () => boolean;
};

/**
 * Sends a write whose answer may get lost, from a button that may be pressed twice. "Thành công" then stands only for what
 * the service holds:
 *
 *   const { isBusy, press } = useSureWrite({
 *     send: (leave: NewLeave) => submit.mutateAsync(leave),
 *     lookUp: (leave) => findFiledLeave(leave),
 *   });
 *
 *   const outcome = await press(leave);
 *   if (!outcome) return;
 *   if (outcome.kind === 'done' || outcome.kind === 'found') return tellSuccess();
 *   if (outcome.kind === 'earlier') return tellThatFiled(outcome.request); // the form stays, and hasn't been sent
 *   tellFailure(outcome);
 *
 * - `send` is a mutation that leaves failures to its caller (`showToastError: false`).
 * - `lookUp` finds this very write: a colleague's, or yesterday's, must not pass for it. What was there before tells
 *   `known`.
 * - A form whose presses may want different things takes `press`, and says what an `earlier` one did. Where each press
 *   names its record (withdraw this leave, then that one), or replaces what the last one wrote, `pressThrough` spares
 *   both the word and the wait.
 * - Where a person may send but not look, `lookUp` is refused. Nothing more is needed: the outcome is `unknown`, whose text
 *   says that the request may have arrived, and before the next press sends again it asks them (`askToSendAgain`).
 *
 * What the outcomes mean stands at `WriteOutcome`.
 */
export function useSureWrite<Request, Answer, Found, Known = undefined, Prepared = undefined>({
  goesOn,
  ...steps
}: SureWriteOptions<Request, Answer, Found, Known, Prepared>) {
  type Outcome = WriteOutcome<Request, Answer, Found>;
  const [write] = useState(() => createSureWrite<Request, Answer, Found, Known, Prepared>());
  const [isBusy, setIsBusy] = useState(false);
  // What is drawn comes too late for the second of two hurried taps.
  const flag = useRef(false);
  const hasLeft = useRef(false);
  useEffect(() => {
    hasLeft.current = false;
    return () => void (hasLeft.current = true);
  }, []);

  const lookUp: typeof steps.lookUp = (...sent) => withinTime(LOOK_UP_LIMIT, () => steps.lookUp(...sent));

  async function run(request: Request, isApart: boolean): Promise<Outcome | undefined> {
    if (flag.current) return undefined;
    flag.current = true;
    setIsBusy(true);
    const own = session();
    const isOver = () => session() !== own;
    const person = {
      hasLeft: () => isOver() || (hasLeft.current && !goesOn?.()),
      wantsItAgain: askToSendAgain,
    };
    try {
      const outcome = await write({ ...steps, lookUp }, request, person, isApart);
      return isOver() ? undefined : outcome;
    } finally {
      flag.current = false;
      setIsBusy(false);
    }
  }

  return {
    isBusy,
    /**
     * Undefined when there is nothing to tell: another press is under way, the person left before anything was sent or
     * doesn't want it sent again, or the session has ended. What became of it must neither show to the next person nor
     * lead them anywhere.
     */
    press: (request: Request) => run(request, false),
    /** The same for a request that doesn't mind what became of others before it. */
    pressThrough: (request: Request) =>
      run(request, true) as Promise<Exclude<Outcome, { kind: 'earlier' }> | undefined>,
  };
}
