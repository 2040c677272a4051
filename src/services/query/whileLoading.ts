import type { QueryFunctionContext } from '@tanstack/react-query';
import { holdOverlay } from '@/stores/useLoadingStore';
import { withTimeout } from '@/utils/withTimeout';

/** The overlay closes after this many milliseconds at the latest, so that people can at least go back. */
const LONGEST = 30_000;
/** Looking up what has become of a write is given up after this many milliseconds. */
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

export type OverlayContext = Pick<QueryFunctionContext, 'client' | 'queryKey'>;

/**
 * Shows the blocking overlay over the given screen until the query's current fetch ends, is cancelled or is replaced.
 */
export const overlayDuringFetch = (
  text: string,
  { client, queryKey }: OverlayContext,
  isInFront: () => boolean,
): void => holdUntil(text, client.getQueryCache().find({ queryKey, exact: true })?.promise, isInFront);

/** Shows the blocking overlay during a fetch. */
export async function whileLoading<T>(text: string, fetch: () => Promise<T>): Promise<T> {
  const fetching = fetch();
  holdUntil(text, fetching);
  return fetching;
}

/** The same for looking up what has become of a write, which is given up much sooner. */
export const whileLookingUp = <T>(text: string, fetch: () => Promise<T>): Promise<T> =>
  whileLoading(text, () => withTimeout(LOOK_UP_TIMEOUT, fetch));
