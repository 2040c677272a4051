import { isRefusal } from '@/utils/isRefusal';
import { isRefused } from '../apis/fnbEnvelope';

/** What has become of a request; `request` is the one that was sent, perhaps some presses ago. */
export type WriteOutcome<Request, Answer, Found> = { request: Request } & (
  | { kind: 'done'; answer: Answer }
  /** No answer came, but the service holds what was asked for: as good as done. */
  | { kind: 'found'; found: Found }
  /** The service did nothing, and the data have been fetched anew. */
  | { kind: 'refused'; error: unknown }
  /** Nothing was done: the work before the request failed, or no answer came and the service doesn't hold it. */
  | { kind: 'notDone'; error: unknown }
  /** No answer came, and the service can't be asked. The next press asks it before anything is sent again. */
  | { kind: 'unknown'; error: unknown }
);

export type WriteSteps<Request, Answer, Found, Known = undefined, Prepared = undefined> = {
  /** What the service is known to hold before the request: yesterday's record must not pass for today's. */
  known?: (request: Request) => Known;
  /** Work before the request, such as uploads. Who leaves meanwhile sends nothing, unless it `goesOn`. */
  prepare?: (request: Request) => Promise<Prepared>;
  goesOn?: () => boolean;
  send: (request: Request, prepared: Prepared) => Promise<Answer>;
  /** Fetches the truth: what the service holds of this request, or nothing. Rejects when it can't be told. */
  lookUp: (request: Request, known: Known) => Promise<Found | null | undefined>;
};

/** A refusal that came with a success status. */
function refusedAnswer(answer: unknown): object | undefined {
  const body = (answer as { data?: object } | null | undefined)?.data;
  return [answer, body].find((each): each is object => !!each && typeof each === 'object' && isRefused(each));
}

/**
 * A write whose answer may get lost: nothing is sent again until the service has said what it holds. Its caller lets
 * one press run at a time.
 */
export function createSureWrite<Request, Answer, Found, Known = undefined, Prepared = undefined>() {
  type Steps = WriteSteps<Request, Answer, Found, Known, Prepared>;
  type Outcome = WriteOutcome<Request, Answer, Found>;
  let open: { request: Request; known: Known; error: unknown } | undefined;

  async function settle({ lookUp }: Steps, lost: NonNullable<typeof open>): Promise<Outcome> {
    const { request, known, error } = (open = lost);
    try {
      const found = await lookUp(request, known);
      open = undefined;
      return found === null || found === undefined
        ? { kind: 'notDone', request, error }
        : { kind: 'found', request, found };
    } catch {
      return { kind: 'unknown', request, error };
    }
  }

  async function write(steps: Steps, request: Request, isLeft: () => boolean): Promise<Outcome | undefined> {
    const known = steps.known?.(request) as Known;
    let prepared: Prepared;
    try {
      prepared = (await steps.prepare?.(request)) as Prepared;
    } catch (error) {
      return { kind: 'notDone', request, error };
    }
    if (isLeft() && !steps.goesOn?.()) return undefined;
    try {
      const answer = await steps.send(request, prepared);
      const refusal = refusedAnswer(answer);
      if (!refusal) return { kind: 'done', request, answer };
      throw Object.assign({ status: 400 }, refusal);
    } catch (error) {
      if (!isRefusal(error)) return settle(steps, { request, known, error });
      // Whatever it was refused for, the screen's data are outdated.
      await steps.lookUp(request, known).catch(() => {});
      return { kind: 'refused', request, error };
    }
  }

  /** Undefined when the person left before anything was sent. */
  return (steps: Steps, request: Request, isLeft: () => boolean): Promise<Outcome | undefined> =>
    open ? settle(steps, open) : write(steps, request, isLeft);
}
