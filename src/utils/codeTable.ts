/** A table to look up codes from a service. A code that isn't in it gives undefined, even "constructor". */
type CodeTable<Code extends string, T> = Readonly<Record<Code, T>> & Readonly<Record<string, T | undefined>>;

export const codeTable = <Code extends string, T>(entries: Readonly<Record<Code, T>>): CodeTable<Code, T> =>
  Object.assign(Object.create(null), entries);

/** Two tables from one list of pairs, such as labels and tones. */
export function codeTables<Code extends string, const A, const B>(
  entries: Readonly<Record<Code, readonly [A, B]>>,
): [CodeTable<Code, A>, CodeTable<Code, B>] {
  const table = (place: 0 | 1) =>
    codeTable(Object.fromEntries(Object.entries<readonly [A, B]>(entries).map(([code, pair]) => [code, pair[place]])));
  return [table(0) as CodeTable<Code, A>, table(1) as CodeTable<Code, B>];
}
