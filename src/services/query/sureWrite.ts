import { isRefusal } from '@/utils/isRefusal';
import { isRefused } from '../apis/fnbEnvelope';

/** What has become of a write. `request` is the one of this press, unless the kind says otherwise. */
export type WriteOutcome<Request, Answer, Found> = { request: Request } & (
  | { kind: 'done'; answer: Answer }
  /** No answer came, but `lookUp` has found the write at the service: it counts as done. */
  | { kind: 'found'; found: Found }
  /**
   * An earlier press, which wanted something else, has got through after all; this press has changed nothing. `request`
   * is the earlier one. Tell the person what that one did and keep everything typed: the next press sends it.
   */
  | { kind: 'earlierInstead'; found: Found }
  /** The service refused and did nothing. The data has been fetched again. */
  | { kind: 'refused'; error: unknown }
  /** Nothing was done: `prepare` failed, or no answer came and the service doesn't have the write. */
  | { kind: 'notDone'; error: unknown }
  /**
   * This press or an earlier one got no answer, and nobody can tell whether it arrived. The next press looks first,
   * then sends.
   */
  | { kind: 'unknown'; error: unknown }
);

export type WriteSteps<Request, Answer, Found, Known = undefined, Prepared = undefined> = {
  /** Work before the request, such as uploads. Nothing is sent if the person leaves the screen during it. */
  prepare?: (request: Request) => Promise<Prepared>;
  /**
   * What the service had before the request, so that `lookUp` doesn't take yesterday's record for today's. If the same
   * request is sent again after a lost answer, the first value stays.
   */
  known?: (request: Request, prepared: Prepared) => Known;
  send: (request: Request, prepared: Prepared, known: Known) => Promise<Answer>;
  /**
   * Fetches what the service has of this very request, or nothing. A similar record doesn't count. Rejects if the
   * service can't be asked or the answer leaves it open.
   */
  lookUp: (request: Request, known: Known) => Promise<Found | null | undefined>;
  /** Whether an earlier request did all that this one wants. By default the two must be equal. */
  isSame?: (earlier: Request, request: Request) => boolean;
  /**
   * Asks the person whether `found` is what `sent` has made, if nobody else can tell. After a no, the next match is looked
   * up, and this press sends nothing more. `lookUp` must leave out what was declined.
   */
  isTheirs?: (found: Found, sent: Request, request: Request) => boolean | Promise<boolean>;
  /**
   * For writes that add up, such as payments: adds a request that has arrived to `known`. Without `addUp` a success
   * replaces everything sent before, so earlier requests are no longer looked up.
   */
  addUp?: (known: Known, request: Request) => Known;
};

/** A request that got no answer and wasn't found at the service. It may still arrive. */
export type UnansweredWrite<Request, Known> = { request: Request; known: Known; at: number; error?: unknown };

/** Both functions concern only the requests that matter to `pressed`. */
export type SureWriteMemory<Request, Known> = {
  get: (pressed: Request) => readonly UnansweredWrite<Request, Known>[];
  set: (unanswered: readonly UnansweredWrite<Request, Known>[], pressed: Request) => void;
};

function createMemory<Request, Known>(): SureWriteMemory<Request, Known> {
  let unanswered: readonly UnansweredWrite<Request, Known>[] = [];
  return { get: () => unanswered, set: (now) => void (unanswered = now) };
}

type Person = {
  hasLeft: () => boolean;
  /** Asks whether to send again if the service won't tell this person whether an earlier press has got through. */
  wantsItAgain: () => Promise<boolean>;
};

export const isEqual = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

/** A refusal that came with a success status. */
function refusedAnswer(answer: unknown): object | undefined {
  const body = (answer as { data?: object } | null | undefined)?.data;
  return [answer, body].find((each): each is object => !!each && typeof each === 'object' && isRefused(each));
}

/**
 * Creates a write that copes with lost answers: before it sends anything more, it looks up the requests that got no
 * answer. The caller lets only one press run at a time.
 */
export function createSureWrite<Request, Answer, Found, Known = undefined, Prepared = undefined>(
  memory: SureWriteMemory<Request, Known> = createMemory(),
) {
  type Outcome = WriteOutcome<Request, Answer, Found>;
  type Lost = UnansweredWrite<Request, Known>;

  /**
   * Resolves to undefined when there is nothing to report: the person left before anything was sent, or doesn't want it
   * sent again. `isApart`: requests for other records don't matter to this one and aren't looked up.
   */
  return async function press(
    steps: WriteSteps<Request, Answer, Found, Known, Prepared>,
    request: Request,
    { hasLeft, wantsItAgain }: Person,
    isApart = false,
  ): Promise<Outcome | undefined> {
    const { isSame = isEqual, isTheirs = () => true, lookUp, addUp } = steps;
    const lost = { get: () => memory.get(request), set: (now: readonly Lost[]) => memory.set(now, request) };
    let hasDeclined = false;
    const isWanted = (each: Lost) => each.request === request || isSame(each.request, request);
    const others = () => lost.get().filter((each) => !isWanted(each));
    /** The service has the request `held`: only those in `open` are still in doubt. */
    function settle(held: Request, open: readonly Lost[]) {
      lost.set(addUp ? open.map((each) => ({ ...each, known: addUp(each.known, held) })) : open);
    }
    const settleWanted = () => settle(request, isApart || addUp ? others() : []);

    /** Looks up the requests without an answer; resolves to "hidden" if the service won't tell this person. */
    async function look(): Promise<Outcome | 'hidden' | undefined> {
      let isHidden = false;
      const toCheck = [...lost.get().filter(isWanted), ...(isApart ? [] : others())];
      for (const each of toCheck) {
        try {
          const found = await lookUp(each.request, each.known);
          if (found === null || found === undefined) continue;
          if (!(await isTheirs(found, each.request, request))) {
            hasDeclined = true;
            toCheck.push(each);
            continue;
          }
          if (!isWanted(each)) {
            const open = lost.get().filter((other) => other !== each);
            settle(each.request, open);
            return { kind: 'earlierInstead', request: each.request, found };
          }
          settleWanted();
          return { kind: 'found', request: each.request, found };
        } catch (failure) {
          if (!isRefusal(failure)) return { kind: 'unknown', request: each.request, error: each.error };
          isHidden = true;
        }
      }
      return isHidden ? 'hidden' : undefined;
    }

    const earlier = await look();
    if (typeof earlier === 'object') return earlier;
    if (hasDeclined) return undefined;
    if (earlier === 'hidden' && !(await wantsItAgain())) return undefined;

    let prepared: Prepared;
    try {
      prepared = (await steps.prepare?.(request)) as Prepared;
    } catch (error) {
      return { kind: 'notDone', request, error };
    }
    if (hasLeft()) return undefined;
    const before = lost.get();
    const sameBefore = before.find(isWanted);
    const known = sameBefore ? sameBefore.known : (steps.known?.(request, prepared) as Known);
    const at = Date.now();
    // Stored before it is sent: Android may close the app before the answer arrives.
    lost.set([{ request, known, at }, ...others()]);
    try {
      const answer = await steps.send(request, prepared, known);
      const refusal = refusedAnswer(answer);
      if (refusal) throw Object.assign({ status: 400 }, refusal);
      settleWanted();
      return { kind: 'done', request, answer };
    } catch (error) {
      if (isRefusal(error)) {
        lost.set(before);
        // The screen's data is outdated, so `lookUp` fetches it. Then `look` checks whether an earlier request has
        // arrived: that may be why this one was refused.
        await lookUp(request, known).catch(() => {});
        const late = await look();
        return typeof late === 'object' ? late : { kind: 'refused', request, error };
      }
      lost.set([{ request, known, at, error }, ...others()]);
      const now = await look();
      return typeof now === 'object' ? now : { kind: now ? 'unknown' : 'notDone', request, error };
    }
  };
}
