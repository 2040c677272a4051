import { useLayoutEffect, useState } from 'react';
import type { GestureResponderEvent } from 'react-native';

type Name = string | number;
/** Which row is where: names in the order of the rows or, if a list has columns, by place. */
type Places = readonly Name[] | ReadonlyMap<string, Name>;
type TouchEvent = Partial<Record<'timestamp' | 'timeStamp', number>> & { pointerType?: string; type?: string };

/** How many milliseconds taps are ignored after a change: a finger can't stop at once, and wet fingers tap twice. */
export const GRACE = 350;

const NOT_YET_SEEN = Infinity;

function byPlace(places: Places) {
  const names = new Map<string, string>();
  places.forEach((name: Name, place: string | number) => names.set(String(place), String(name)));
  return names;
}

/** When the finger touched: a busy page handles the event late. Phones and browsers name the field differently. */
function touchTime(event?: GestureResponderEvent): number {
  const { timestamp, timeStamp } = (event?.nativeEvent ?? {}) as TouchEvent;
  return timestamp ?? timeStamp ?? performance.now();
}

/** People aim a mouse anew for each click, so a click right after a change counts. */
function isMouse(event?: GestureResponderEvent): boolean {
  const { pointerType, type } = (event?.nativeEvent ?? {}) as TouchEvent;
  return pointerType === 'mouse' || type === 'mousedown';
}

/** Whether a finger touched the screen before `time`, a value of `performance.now()`. Always false for a mouse. */
export const isTouchBefore = (time: number, event: GestureResponderEvent): boolean =>
  !isMouse(event) && touchTime(event) < time;

export function createSteadyTaps() {
  let shown: { view: string; places: Map<string, string> } | undefined;
  let movedAt = new Map<string, number>();

  return {
    note(view: string, names: Places): void {
      const places = byPlace(names);
      const before = shown;
      shown = { view, places };
      if (!before) return;
      // People look at a newly chosen view before they tap. Only taps from before now were meant for the old rows.
      const at = before.view === view ? NOT_YET_SEEN : performance.now() - GRACE;
      const moved = new Map<string, number>();
      const formerNames = new Set(before.places.values());
      for (const [place, name] of places) {
        const former = before.places.get(place);
        // A row that moves to an empty place counts, too: rows differ in height, so it may still come under the finger.
        const hasMoved = former === undefined ? formerNames.has(name) : former !== name;
        const time = hasMoved ? at : movedAt.get(name);
        if (time !== undefined) moved.set(name, time);
      }
      movedAt = moved;
    },
    /** Call it when the rows given to `note` have been drawn, which a busy page does late. */
    draw(): void {
      const now = performance.now();
      for (const [name, at] of movedAt) if (at === NOT_YET_SEEN) movedAt.set(name, now);
    },
    isMisplacedTap(name: Name, event?: GestureResponderEvent): boolean {
      const moved = movedAt.get(String(name));
      if (moved === undefined) return false;
      return touchTime(event) - moved < (isMouse(event) ? 0 : GRACE);
    },
  };
}

export type IsMisplacedTap = ReturnType<typeof createSteadyTaps>['isMisplacedTap'];

/**
 * Lists and `SteadyRows` guard their rows themselves. This is for other boards whose rows may move while somebody taps:
 * `const isMisplacedTap = useSteadyTaps(filter, ids)`, with a name for what the person has chosen to see and the ids of
 * all rows as shown. Then, in each row's `onPress`: `(event) => { if (!isMisplacedTap(id, event)) open(id); }`. The
 * returned function always stays the same.
 */
export function useSteadyTaps(view: string, names: Places): IsMisplacedTap {
  const [{ note, draw, isMisplacedTap }] = useState(createSteadyTaps);
  // An ordinary effect might run only after a tap on the rows that have just been drawn.
  useLayoutEffect(() => {
    note(view, names);
    requestAnimationFrame(draw);
  }, [note, draw, view, names]);
  return isMisplacedTap;
}
