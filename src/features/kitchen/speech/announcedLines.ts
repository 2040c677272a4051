import type { ProcessProduct } from '../data/processProducts';

type Id = number | string;
type Circumstances = {
  isPicked: (id: Id) => boolean;
  /** Finished on this device. */
  doneIds: readonly Id[];
  /** A reminder is being prepared: it will speak the new lines, or they will be asked for again. */
  isReminding: boolean;
};

const FORGOTTEN_AFTER = 300_000;

/** Remembers which lines of the queue were spoken or known, so that each is announced once. */
export function createAnnouncedLines() {
  const seenAt = new Map<string, number>();
  let isPrimed = false;
  const mark = (ids: readonly Id[]) => {
    const now = Date.now();
    for (const id of ids) seenAt.set(String(id), now);
  };
  return {
    mark,
    isPrimed: () => isPrimed,
    /** The lines to announce now. What stands in the queue at first is known. */
    takeNew(lines: readonly ProcessProduct[], { isPicked, doneIds, isReminding }: Circumstances): ProcessProduct[] {
      const done = new Set(doneIds.map(String));
      const isNew = ({ id }: ProcessProduct) => !seenAt.has(String(id)) && !isPicked(id) && !done.has(String(id));
      const fresh = isPrimed ? lines.filter(isNew) : [];
      isPrimed = true;
      const known = isReminding ? lines.filter((line) => !fresh.includes(line)) : lines;
      mark([...known.map(({ id }) => id), ...doneIds]);

      const present = new Set([...lines.map(({ id }) => String(id)), ...done]);
      for (const [id, at] of seenAt) if (!present.has(id) && Date.now() - at > FORGOTTEN_AFTER) seenAt.delete(id);
      return isReminding ? [] : fresh;
    },
  };
}
