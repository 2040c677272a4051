import type { GestureResponderEvent } from 'react-native';
import type { GroupedProcessProduct } from '../data/processProducts';

/** Nobody can stop a finger that is on its way, and wet ones tap twice. */
const GRACE = 350;

type Places = Map<string, string>;
const shown = new Map<string, { view: string; places: Places }>();
const movedAt = new Map<string, number>();

export const groupName = ({ order_id, key }: GroupedProcessProduct) => `${order_id} ${key}`;

/**
 * Notes which line and group stands where in a tab. `view` names what the cook has chosen to see: another choice
 * moves nothing under a finger.
 */
export function noteQueuePlaces(tabKey: string, view: string, groups: readonly GroupedProcessProduct[]): void {
  const before = shown.get(tabKey);
  const places: Places = new Map();
  const now = Date.now();
  const stand = (place: string, name: string) => {
    places.set(place, name);
    const former = before?.view === view ? before.places.get(place) : undefined;
    if (former !== undefined && former !== name) movedAt.set(name, now);
  };
  groups.forEach((group, column) => {
    stand(`${column}`, groupName(group));
    group.products.forEach(({ id }, row) => stand(`${column} ${row}`, String(id)));
  });
  shown.set(tabKey, { view, places });
  for (const [name, at] of movedAt) if (now - at > GRACE) movedAt.delete(name);
}

/** Whether a tap was meant for what stood there a moment ago. A mouse aims anew for each click. */
export const isMisplacedTap = (name: string | number, event?: GestureResponderEvent): boolean =>
  Date.now() - (movedAt.get(String(name)) ?? -Infinity) < GRACE &&
  (event?.nativeEvent as { pointerType?: string } | undefined)?.pointerType !== 'mouse';
