import type { QueryClient, QueryKey } from '@tanstack/react-query';

const lifetime = 30_000;
/** When each key was marked, oldest first. */
const marks = new Map<string, number[]>();

const keyText = (key: QueryKey) => key.map(String).join('|');

function dropOldMarks(text: string) {
  const oldest = Date.now() - lifetime;
  const kept = (marks.get(text) ?? []).filter((time) => time >= oldest);
  if (kept.length) marks.set(text, kept);
  else marks.delete(text);
  return kept;
}

/** Fetches under this key show no loading overlay until it is unmarked, or for 30 seconds at most. */
export function markSilentRefetch(key: QueryKey): void {
  const text = keyText(key);
  marks.set(text, [...dropOldMarks(text), Date.now()]);
}

/** Removes one mark only: another refetch of the same key may still be in progress. */
export function unmarkSilentRefetch(key: QueryKey): void {
  const text = keyText(key);
  const rest = marks.get(text)?.slice(1);
  if (rest?.length) marks.set(text, rest);
  else marks.delete(text);
}

export function isSilentRefetch(key: QueryKey): boolean {
  if (!marks.size) return false;
  const text = keyText(key);
  return [...marks.keys()].some(
    (marked) => dropOldMarks(marked).length > 0 && (text === marked || text.startsWith(`${marked}|`)),
  );
}

/** Invalidates the data and fetches it without the loading overlay. If the fetch fails, the old data stays. */
export async function refetchSilently(
  queryClient: QueryClient,
  queryKey: QueryKey,
  refetchType: 'active' | 'all' = 'active',
): Promise<void> {
  markSilentRefetch(queryKey);
  await queryClient.invalidateQueries({ queryKey, refetchType }).catch(() => {});
  unmarkSilentRefetch(queryKey);
}
