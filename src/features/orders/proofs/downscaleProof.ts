type PickedSize = { width: number; height: number };
type Runner = (uri: string, picked: PickedSize) => Promise<string>;

/** Of the hosts that are on screen now; the last one works for all. */
const runners: Runner[] = [];

export function serveDownscaling(runner: Runner): () => void {
  runners.push(runner);
  return () => void runners.splice(runners.indexOf(runner), 1);
}

/**
 * The address of a smaller copy of the photo; the photo's own when it is small enough, when scaling fails, and when no
 * `ProofDownscaleHost` is on screen. Never rejects.
 */
export async function downscaleProof(uri: string, width: number, height: number): Promise<string> {
  try {
    return (await runners.at(-1)?.(uri, { width, height })) || uri;
  } catch {
    return uri;
  }
}
