import { useRef, useState } from 'react';
import { currentSession } from '@/stores/useAuthStore';
import { raisedBy } from '@/stores/useLoadingStore';
import { useIsUnmounted } from '@/hooks/useIsUnmounted';
import { useInFront } from '@/hooks/useInFront';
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
  /** Returns true if the request is to be sent even after the person has left the screen during `prepare`. */
  goesOn?: () => boolean;
  /** Refreshes the data after `lookUp` has found a write that got no answer. After an answer the mutation does that. */
  renew?: (found: Request) => void;
  /**
   * Remembers requests without an answer after the screen has closed: see `unansweredWrites`. Only the value of the first
   * render is used.
   */
  memory?: SureWriteMemory<Request, Known>;
};

/**
 * Sends a write whose answer may get lost, from a button that may be pressed twice. People then read "Thành công" only
 * if the service really has the write:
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
 * - `send` is a mutation that leaves error messages to its caller (`showToastError: false`).
 * - `lookUp` must find this very write, not a similar one of a colleague or of yesterday: `known` says what was there
 *   before.
 * - `press` is for forms, whose content may have changed by the next press. Where each press names its record (withdraw
 *   this leave, then that one) or replaces what the last one wrote, use `pressThrough`: it never gives `earlierInstead`.
 * - People who may send but not look need no code of their own: their `lookUp` is refused, the outcome is `unknown`, and
 *   the next press asks them before it sends again (`askToSendAgain`).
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
  // `isBusy` changes only with the next render: too late to stop the second of two hurried taps.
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
      const found = await withTimeout(LOOK_UP_TIMEOUT, () => raisedBy(isInFront, () => steps.lookUp(...sent)));
      // `isTheirs` must not ask the next person.
      throwIfEnded();
      return found;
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
     * Resolves to undefined when there is nothing to report: another press is in progress, the person left before
     * anything was sent or doesn't want it sent again, or the session has ended. The next person must neither be shown
     * the outcome nor be taken to another screen by it.
     */
    press: (request: Request) => run(request, false),
    /** Like `press`, but looks up only earlier attempts at the same request. */
    pressThrough: (request: Request) =>
      run(request, true) as Promise<Exclude<Outcome, { kind: 'earlierInstead' }> | undefined>,
  };
}
