/** The original lengths of the lists from which nulls were removed. */
const lengths = new WeakMap<readonly unknown[], number>();

/**
 * Removes the nulls from every list of records or texts in an answer, at any depth: the services send null in place of
 * something that is gone, and no screen can handle it. In a list of numbers null is a value.
 */
export function dropNulls(value: unknown): void {
  if (typeof value !== 'object' || value === null) return;
  if (
    Array.isArray(value) &&
    value.includes(null) &&
    value.every((each) => ['object', 'string'].includes(typeof each))
  ) {
    lengths.set(value, value.length);
    let kept = 0;
    for (const each of value) if (each !== null) value[kept++] = each;
    value.length = kept;
  }
  for (const inner of Object.values(value)) dropNulls(inner);
}

/** How many entries the service sent in a list, nulls included: the next page begins after them. */
export const receivedCount = (list: readonly unknown[]): number => lengths.get(list) ?? list.length;
