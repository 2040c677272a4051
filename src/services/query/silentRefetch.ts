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

/** Until unmarked, but at most 30 seconds, fetches under this key raise no overlay. */
export function markSilentRefetch(key: QueryKey): void {
  const text = keyText(key);
  marks.set(text, [...dropOldMarks(text), Date.now()]);
}

/** Takes back one mark: another refetch of the same key keeps its own. */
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

/** Marks the data as outdated and fetches them without the loading overlay; a failed fetch leaves them as they were. */
export async function refetchSilently(
  queryClient: QueryClient,
  queryKey: QueryKey,
  refetchType: 'active' | 'all' = 'active',
): Promise<void> {
  markSilentRefetch(queryKey);
  await queryClient.invalidateQueries({ queryKey, refetchType }).catch(() => {});
  unmarkSilentRefetch(queryKey);
}
