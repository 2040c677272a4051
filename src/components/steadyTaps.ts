import { useLayoutEffect, useState } from 'react';
import type { GestureResponderEvent } from 'react-native';

type Name = string | number;
/** What stands where: names in the order of their rows, or by place where a list has columns. */
type Places = readonly Name[] | ReadonlyMap<string, Name>;
type TouchEvent = Partial<Record<'timestamp' | 'timeStamp', number>> & { pointerType?: string; type?: string };

/** Nobody can stop a finger that is on its way, and wet ones tap twice. */
export const GRACE = 350;

const NOT_YET_SEEN = Infinity;

function byPlace(places: Places) {
  const names = new Map<string, string>();
  places.forEach((name: Name, place: string | number) => names.set(String(place), String(name)));
  return names;
}

/** When the finger was there: a busy page learns of it late. Phone and browser name the field differently. */
function touchTime(event?: GestureResponderEvent): number {
  const { timestamp, timeStamp } = (event?.nativeEvent ?? {}) as TouchEvent;
  return timestamp ?? timeStamp ?? performance.now();
}

/** A mouse aims anew for each click. */
function isMouse(event?: GestureResponderEvent): boolean {
  const { pointerType, type } = (event?.nativeEvent ?? {}) as TouchEvent;
  return pointerType === 'mouse' || type === 'mousedown';
}

/** For a list that moves by itself until this time of `performance.now()`. */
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
      // After choosing another view people look before they tap, but they can only do so once it is drawn.
      const at = before.view === view ? NOT_YET_SEEN : performance.now() - GRACE;
      const moved = new Map<string, number>();
      const formerNames = new Set(before.places.values());
      for (const [place, name] of places) {
        const former = before.places.get(place);
        // Rows differ in height: one that moves to where none was may still come under the finger.
        const hasMoved = former === undefined ? formerNames.has(name) : former !== name;
        const time = hasMoved ? at : movedAt.get(name);
        if (time !== undefined) moved.set(name, time);
      }
      movedAt = moved;
    },
    /** To be called when the rows can be seen where they were noted: a busy page draws them late. */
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
 * Lists and `SteadyRows` guard their rows themselves. This is for boards that are neither, whose rows move while somebody
 * taps: `const isMisplacedTap = useSteadyTaps(filter, ids)` with the ids of all rows as shown and a name for what the
 * person has chosen to see, then in each row's `onPress`: `(event) => { if (!isMisplacedTap(id, event)) open(id); }`. The
 * returned function always stays the same.
 */
export function useSteadyTaps(view: string, names: Places): IsMisplacedTap {
  const [{ note, draw, isMisplacedTap }] = useState(createSteadyTaps);
  // An ordinary effect may come after a tap on what has just been drawn.
  useLayoutEffect(() => {
    note(view, names);
    requestAnimationFrame(draw);
  }, [note, draw, view, names]);
  return isMisplacedTap;
}
