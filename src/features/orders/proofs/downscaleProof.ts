type PickedSize = { width: number; height: number };
type Runner = (uri: string, picked: PickedSize) => Promise<string>;

/** One for each host on screen. The last one does the work for all. */
const runners: Runner[] = [];

export function serveDownscaling(runner: Runner): () => void {
  runners.push(runner);
  return () => void runners.splice(runners.indexOf(runner), 1);
}

/**
 * Resolves to the address of a smaller copy of the photo, or to the photo's own if it is small enough, if scaling fails
 * or if no `ProofDownscaleHost` is on screen. Never rejects.
 */
export async function downscaleProof(uri: string, width: number, height: number): Promise<string> {
  try {
    return (await runners.at(-1)?.(uri, { width, height })) || uri;
  } catch {
    return uri;
  }
}
