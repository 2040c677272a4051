import type { QueryFunctionContext } from '@tanstack/react-query';
import { holdOverlay } from '@/stores/useLoadingStore';
import { withTimeout } from '@/utils/withTimeout';

/** The overlay lifts after so many milliseconds, so that people can at least go back. */
const LONGEST = 30_000;
/** A look at what has become of a write is given up after so many milliseconds. */
export const LOOK_UP_TIMEOUT = 10_000;

function holdUntil(text: string, over: Promise<unknown> | undefined, isInFront?: () => boolean): void {
  const release = holdOverlay(text, isInFront);
  const timer = setTimeout(release, LONGEST);
  const end = () => {
    clearTimeout(timer);
    release();
  };
  void Promise.resolve(over).then(end, end);
}

/**
 * Raises the blocking overlay over the given screen until the query's present fetch is over, be it answered, cancelled
 * or replaced.
 */
export const overlayDuringFetch = (
  text: string,
  { client, queryKey }: QueryFunctionContext,
  isInFront: () => boolean,
): void => holdUntil(text, client.getQueryCache().find({ queryKey, exact: true })?.promise, isInFront);

/** Runs a fetch under the blocking overlay. */
export async function whileLoading<T>(text: string, fetch: () => Promise<T>): Promise<T> {
  const fetching = fetch();
  holdUntil(text, fetching);
  return fetching;
}

/** The same for a look at what has become of a write, which is soon given up. */
export const whileLookingUp = <T>(text: string, fetch: () => Promise<T>): Promise<T> =>
  whileLoading(text, () => withTimeout(LOOK_UP_TIMEOUT, fetch));
