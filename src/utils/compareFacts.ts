/** The parts of a record that several people may change, as texts to compare. */
type Facts<Fact extends string> = Partial<Record<Fact, string>>;

export type Conflict<Fact> = { fact: Fact; theirs: string; mine: string };

/**
 * Compares what colleagues have changed (`seen` to `now`) with this person's edits (`mine`). `unchanged` are facts in
 * `mine` that only the colleagues have changed, `conflicts` those that both have changed, differently. `notes` names
 * the free texts.
 */
export function compareFacts<Fact extends string>(
  seen: Facts<Fact>,
  mine: Facts<Fact>,
  now: Facts<Fact>,
  notes: readonly Fact[],
) {
  const edited = (Object.keys(mine) as Fact[]).filter((fact) => now[fact] !== seen[fact]);
  const unchanged = edited.filter((fact) => mine[fact] === seen[fact]);
  // A note that contains the colleague's note is no conflict: nothing gets lost.
  const holdsBoth = (fact: Fact) => notes.includes(fact) && !!now[fact] && !!mine[fact]?.includes(now[fact]);
  const conflicts = edited
    .filter((fact) => !unchanged.includes(fact) && mine[fact] !== now[fact] && !holdsBoth(fact))
    .map((fact): Conflict<Fact> => ({ fact, theirs: now[fact]!, mine: mine[fact]! }));
  return { unchanged, conflicts };
}
