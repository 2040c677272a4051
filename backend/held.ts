const resets: (() => void)[] = [];

/** Data that the back end holds in memory: `.value` may be changed at will, and a reset makes it anew. */
export function held<T>(make: () => T): { value: T } {
  const box = { value: make() };
  resets.push(() => (box.value = make()));
  return box;
}

export const resetAll = () => resets.forEach((reset) => reset());
