import type { ProcessProduct } from '../data/processProducts';
import { addUnits } from '../lines/productUnits';

type Id = number | string;
type Circumstances = {
  isPicked: (id: Id) => boolean;
  /** Finished on this device. */
  doneIds: readonly Id[];
  /** The lines that nobody has begun with. */
  waiting: readonly ProcessProduct[];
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

  /** Each line as it was when there was most of it; until the kitchen has begun with it, as it is. */
  const largest = new Map<string, ProcessProduct>();
  /**
   * A part of a dish that the waiter has moved to another order is a line of its own, but nothing new to cook: it was sent
   * to the kitchen with the rest, which has shrunk by as much or is finished.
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
    /** The lines to announce now. What stands in the queue at first is known. */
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
