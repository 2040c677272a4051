/** What several people may change of one record, as texts that can be compared. */
type Facts<Fact extends string> = Partial<Record<Fact, string>>;

export type Conflict<Fact> = { fact: Fact; theirs: string; mine: string };

/**
 * Sorts what others have changed since this person last saw it: `unchanged` here, so that theirs counts, or a conflict when
 * both mean something else. Of the free texts, `notes`, one may hold the other.
 */
export function compareFacts<Fact extends string>(
  seen: Facts<Fact>,
  mine: Facts<Fact>,
  now: Facts<Fact>,
  notes: readonly Fact[],
) {
  const edited = (Object.keys(mine) as Fact[]).filter((fact) => now[fact] !== seen[fact]);
  const unchanged = edited.filter((fact) => mine[fact] === seen[fact]);
  // Whoever has written the colleague's note into their own loses nothing.
  const holdsBoth = (fact: Fact) => notes.includes(fact) && !!now[fact] && !!mine[fact]?.includes(now[fact]);
  const conflicts = edited
    .filter((fact) => !unchanged.includes(fact) && mine[fact] !== now[fact] && !holdsBoth(fact))
    .map((fact): Conflict<Fact> => ({ fact, theirs: now[fact]!, mine: mine[fact]! }));
  return { unchanged, conflicts };
}
