import type { ProcessProduct } from '../data/processProducts';
import { addUnits } from '../lines/productUnits';

type Id = number | string;
type Circumstances = {
  isPicked: (id: Id) => boolean;
  /** Finished on this device. */
  doneIds: readonly Id[];
  /** The lines that still wait for preparation. */
  waiting: readonly ProcessProduct[];
  /** A reminder is being prepared. It will include the new lines; if it is given up, `takeNew` is called again. */
  isReminding: boolean;
};

const FORGOTTEN_AFTER = 300_000;

/** Remembers which lines were announced or known from the start, so that each is announced only once. */
export function createAnnouncedLines() {
  const seenAt = new Map<string, number>();
  let isPrimed = false;
  const mark = (ids: readonly Id[]) => {
    const now = Date.now();
    for (const id of ids) seenAt.set(String(id), now);
  };

  /** Each line with its largest quantity so far; before its preparation begins, with its latest quantity. */
  const largest = new Map<string, ProcessProduct>();
  /**
   * Finds lines that are only parts of a dish, moved by the waiter to another order. They aren't new to cook: the line
   * that they come from has shrunk by as much, or is finished.
   */
  function findMovedParts(lines: readonly ProcessProduct[], waiting: readonly ProcessProduct[]): ProcessProduct[] {
    const all = [...lines, ...waiting];
    const left = new Map(all.map(({ id, quantity }) => [String(id), Number(quantity)]));
    const known = [...largest.values()].filter(({ id }) => seenAt.has(String(id)));
    const moved = lines.filter(({ id, orderId, productId, processRequestedAt: sentAt, quantity }) => {
      if (!sentAt || largest.has(String(id))) return false;
      const missing = known
        .filter(
          (each) => each.productId === productId && each.processRequestedAt === sentAt && each.orderId !== orderId,
        )
        .reduce((sum, each) => addUnits(sum, Number(each.quantity) - (left.get(String(each.id)) ?? 0)), 0);
      return missing > 0 && missing >= Number(quantity);
    });
    for (const line of all)
      if (!seenAt.has(String(line.id)) || !(Number(largest.get(String(line.id))?.quantity) >= Number(line.quantity)))
        largest.set(String(line.id), line);
    return moved;
  }

  return {
    mark,
    isPrimed: () => isPrimed,
    /** Returns the lines to announce now. The first call returns none: those lines count as known. */
    takeNew(
      lines: readonly ProcessProduct[],
      { isPicked, doneIds, waiting, isReminding }: Circumstances,
    ): ProcessProduct[] {
      const done = new Set(doneIds.map(String));
      const movedParts = findMovedParts(lines, waiting);
      const isNew = (line: ProcessProduct) =>
        !seenAt.has(String(line.id)) && !isPicked(line.id) && !done.has(String(line.id)) && !movedParts.includes(line);
      const fresh = isPrimed ? lines.filter(isNew) : [];
      isPrimed = true;
      const known = isReminding ? lines.filter((line) => !fresh.includes(line)) : lines;
      mark([...known.map(({ id }) => id), ...doneIds]);

      const present = new Set([...lines.map(({ id }) => String(id)), ...done]);
      for (const [id, at] of seenAt)
        if (!present.has(id) && Date.now() - at > FORGOTTEN_AFTER) {
          seenAt.delete(id);
          largest.delete(id);
        }
      return isReminding ? [] : fresh;
    },
  };
}
