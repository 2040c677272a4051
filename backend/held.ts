const resets: (() => void)[] = [];

/** Data in the back end's memory. `.value` may be changed freely, and `resetAll` makes it anew. */
export function held<T>(make: () => T): { value: T } {
  const box = { value: make() };
  resets.push(() => (box.value = make()));
  return box;
}

export const resetAll = () => resets.forEach((reset) => reset());
