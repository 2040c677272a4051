import type { ProcessProduct } from '../data/processProducts';
import { addUnits } from '../lines/productUnits';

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

  let quantities = new Map<string, number>();
  /**
   * A part of a dish that the waiter has moved to another table is a line of its own, but nothing new to cook: it was
   * sent to the kitchen with the rest, whose quantity has shrunk by as much.
   */
  function findMovedParts(lines: readonly ProcessProduct[]) {
    const before = quantities;
    quantities = new Map(lines.map(({ id, quantity }) => [String(id), Number(quantity)]));
    const nameOf = ({ productId, processRequestedAt }: ProcessProduct, quantity: number) =>
      [productId, processRequestedAt, addUnits(0, quantity)].join();
    const missing = lines.map((line) => nameOf(line, (before.get(String(line.id)) ?? 0) - Number(line.quantity)));
    return (line: ProcessProduct) => Number(line.quantity) > 0 && missing.includes(nameOf(line, Number(line.quantity)));
  }

  return {
    mark,
    isPrimed: () => isPrimed,
    /** The lines to announce now. What stands in the queue at first is known. */
    takeNew(lines: readonly ProcessProduct[], { isPicked, doneIds, isReminding }: Circumstances): ProcessProduct[] {
      const done = new Set(doneIds.map(String));
      const isMovedPart = findMovedParts(lines);
      const isNew = (line: ProcessProduct) =>
        !seenAt.has(String(line.id)) && !isPicked(line.id) && !done.has(String(line.id)) && !isMovedPart(line);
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
