import { useRef, useState } from 'react';
import { currentSession } from '@/stores/useAuthStore';
import { raisedBy } from '@/stores/useLoadingStore';
import { useIsUnmounted } from '@/utils/useIsUnmounted';
import { useInFront } from '@/utils/useInFront';
import { withTimeout } from '@/utils/withTimeout';
import { askToSendAgain } from './lostAnswer';
import { createSureWrite, type SureWriteMemory, type WriteOutcome, type WriteSteps } from './sureWrite';
import { LOOK_UP_TIMEOUT } from './whileLoading';

export type SureWriteOptions<Request, Answer, Found, Known, Prepared> = WriteSteps<
  Request,
  Answer,
  Found,
  Known,
  Prepared
> & {
  /** True: the request is sent even if the person leaves the screen during `prepare`. */
  goesOn?: () => boolean;
  /** Refreshes the data after a write without an answer that `lookUp` has found. Else the mutation does it. */
  renew?: (found: Request) => void;
  /** Remembers requests without an answer after the screen has closed. Only the one of the first drawing is used. */
  memory?: SureWriteMemory<Request, Known>;
};

/**
 * Sends a write whose answer may get lost, from a button that may be pressed twice. "Thành công" then stands only for
 * what the service holds:
 *
 *   const { isBusy, press } = useSureWrite({
 *     send: (leave: NewLeave) => submit.mutateAsync(leave),
 *     lookUp: findFiledLeave,
 *     renew: renewLeaves,
 *   });
 *
 *   const outcome = await press(leave);
 *   switch (outcome?.kind) {
 *     case 'done':
 *     case 'found':
 *       return tellSuccess();
 *     case 'earlierInstead':
 *       return tell(`Đơn nghỉ ${leaveDates(outcome.request)} gửi lần trước đã tới nơi. Đơn này chưa được gửi.`);
 *     case 'unknown':
 *       return tell(MAY_HAVE_ARRIVED);
 *     case 'refused':
 *     case 'notDone':
 *       return tell(errorMessage(outcome.error, 'Chưa gửi được đơn'));
 *   }
 *
 * - `send` is a mutation that leaves failures to its caller (`showToastError: false`).
 * - `lookUp` finds this very write. A colleague's or yesterday's must not pass for it: `known` tells what was there.
 * - `press` is for forms, which may say something else by the next press. Where each press names its record (withdraw
 *   this leave, then that one) or replaces what the last one wrote, take `pressThrough`: it knows no `earlierInstead`.
 * - Who may send but not look needs nothing more. Their `lookUp` is refused, the outcome is `unknown`, and at the next
 *   press they are asked before anything is sent again (`askToSendAgain`).
 */
export function useSureWrite<Request, Answer, Found, Known = undefined, Prepared = undefined>({
  goesOn,
  renew,
  memory,
  ...steps
}: SureWriteOptions<Request, Answer, Found, Known, Prepared>) {
  type Outcome = WriteOutcome<Request, Answer, Found>;
  const [write] = useState(() => createSureWrite<Request, Answer, Found, Known, Prepared>(memory));
  const [isBusy, setIsBusy] = useState(false);
  // `isBusy` is drawn too late for the second of two hurried taps.
  const flag = useRef(false);
  const hasLeft = useIsUnmounted();
  const { isInFront } = useInFront();

  async function run(request: Request, isApart: boolean): Promise<Outcome | undefined> {
    if (flag.current) return undefined;
    flag.current = true;
    setIsBusy(true);
    const { hasEnded, throwIfEnded } = currentSession();
    const lookUp: typeof steps.lookUp = async (...sent) => {
      throwIfEnded();
      return withTimeout(LOOK_UP_TIMEOUT, () => raisedBy(isInFront, () => steps.lookUp(...sent)));
    };
    const prepare: typeof steps.prepare = async (sent) =>
      (await raisedBy(isInFront, () => steps.prepare?.(sent))) as Prepared;
    const person = {
      hasLeft: () => hasEnded() || (hasLeft() && !goesOn?.()),
      wantsItAgain: askToSendAgain,
    };
    try {
      const outcome = await write({ ...steps, prepare, lookUp }, request, person, isApart);
      if (!outcome || hasEnded()) return undefined;
      if ('found' in outcome) renew?.(outcome.request);
      return outcome;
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
      run(request, true) as Promise<Exclude<Outcome, { kind: 'earlierInstead' }> | undefined>,
  };
}
