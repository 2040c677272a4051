import { isRefusal } from '@/utils/isRefusal';
import { isRefused } from '../apis/fnbEnvelope';

/** What has become of a request, which is the pressed one unless the outcome says otherwise. */
export type WriteOutcome<Request, Answer, Found> = { request: Request } & (
  | { kind: 'done'; answer: Answer }
  /** No answer came, but the service holds what was asked for: as good as done. */
  | { kind: 'found'; found: Found }
  /**
   * `request` is that of an earlier press, which wanted something else and has got through after all; this press has
   * done nothing. The person is told what the earlier one did and keeps everything typed: the next press sends it.
   */
  | { kind: 'earlierInstead'; found: Found }
  /** The service did nothing, and the data have been fetched anew. */
  | { kind: 'refused'; error: unknown }
  /** Nothing was done: the work before the request failed, or no answer came and the service doesn't hold it. */
  | { kind: 'notDone'; error: unknown }
  /** No answer came, perhaps to an earlier press, and nobody can tell. The next press looks first, then sends. */
  | { kind: 'unknown'; error: unknown }
);

export type WriteSteps<Request, Answer, Found, Known = undefined, Prepared = undefined> = {
  /** Work before the request, such as uploads. Nothing is sent if the person leaves the screen during it. */
  prepare?: (request: Request) => Promise<Prepared>;
  /**
   * What the service is known to hold before the request: yesterday's record must not pass for today's. It stays for as
   * long as the same is sent again.
   */
  known?: (request: Request, prepared: Prepared) => Known;
  send: (request: Request, prepared: Prepared, known: Known) => Promise<Answer>;
  /**
   * Fetches the truth: what the service holds of this very request, or nothing. Something like it doesn't count. Rejects
   * when it can't be told.
   */
  lookUp: (request: Request, known: Known) => Promise<Found | null | undefined>;
  /** Whether an earlier request did all that this one wants. Without this they have to be equal. */
  isSame?: (earlier: Request, request: Request) => boolean;
  /**
   * For writes that add up, such as payments: what is known once this request has got through, too. Without it a success
   * replaces all that was sent before.
   */
  addUp?: (known: Known, request: Request) => Known;
};

/** A request without an answer that the service wasn't seen to hold: it may still arrive. */
export type UnansweredWrite<Request, Known> = { request: Request; known: Known; at: number; error?: unknown };

export type SureWriteMemory<Request, Known> = {
  get: () => readonly UnansweredWrite<Request, Known>[];
  set: (unanswered: readonly UnansweredWrite<Request, Known>[]) => void;
};

function createMemory<Request, Known>(): SureWriteMemory<Request, Known> {
  let unanswered: readonly UnansweredWrite<Request, Known>[] = [];
  return { get: () => unanswered, set: (now) => void (unanswered = now) };
}

type Person = {
  hasLeft: () => boolean;
  /** Asked when the service won't tell this person whether an earlier press has got through. */
  wantsItAgain: () => Promise<boolean>;
};

const isEqual = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

/** A refusal that came with a success status. */
function refusedAnswer(answer: unknown): object | undefined {
  const body = (answer as { data?: object } | null | undefined)?.data;
  return [answer, body].find((each): each is object => !!each && typeof each === 'object' && isRefused(each));
}

/**
 * A write whose answer may get lost: before anything more is sent the service has to say what it holds. Its caller lets
 * one press run at a time.
 */
export function createSureWrite<Request, Answer, Found, Known = undefined, Prepared = undefined>(
  lost: SureWriteMemory<Request, Known> = createMemory(),
) {
  type Outcome = WriteOutcome<Request, Answer, Found>;
  type Lost = UnansweredWrite<Request, Known>;

  /**
   * Undefined when there is nothing to tell: the person left before anything was sent, or doesn't want it sent again.
   * `isApart`: other requests are about other records, and don't matter to this one.
   */
  return async function press(
    steps: WriteSteps<Request, Answer, Found, Known, Prepared>,
    request: Request,
    { hasLeft, wantsItAgain }: Person,
    isApart = false,
  ): Promise<Outcome | undefined> {
    const { isSame = isEqual, lookUp, addUp } = steps;
    const isWanted = (each: Lost) => each.request === request || isSame(each.request, request);
    const others = () => lost.get().filter((each) => !isWanted(each));
    /** The service holds this request: only these are still in doubt. */
    function settle(held: Request, open: readonly Lost[]) {
      lost.set(addUp ? open.map((each) => ({ ...each, known: addUp(each.known, held) })) : open);
    }
    const settleWanted = () => settle(request, isApart || addUp ? others() : []);

    /** What has become of those without an answer; "hidden" when the service won't tell this person. */
    async function look(): Promise<Outcome | 'hidden' | undefined> {
      let isHidden = false;
      for (const each of [...lost.get().filter(isWanted), ...(isApart ? [] : others())]) {
        try {
          const found = await lookUp(each.request, each.known);
          if (found === null || found === undefined) continue;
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
    // Before it goes out: Android may close the app while it waits.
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
        // Perhaps because an earlier one has arrived. In any case the screen's data are outdated.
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
