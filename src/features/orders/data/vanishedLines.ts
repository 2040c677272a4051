import type { ProcessOrderGroup } from '@/utils/orders/kitchenRecords';
import { findCookedLines, type FoundKitchenLine, linesOf, stripIdsFromGroups, toIdSet } from './kitchenGroups';

/** So long may the push about a cancelled dish lag behind the list that no longer has it, in milliseconds. */
const PUSH_LAG = 60_000;

let vanished: { at: number; groups: ProcessOrderGroup[] }[] = [];
const recent = () => vanished.filter(({ at }) => Date.now() - at < PUSH_LAG);

/** Remembers the dishes being cooked that a newer list no longer has. */
export function noteVanishedLines(before: ProcessOrderGroup[], after: ProcessOrderGroup[]): void {
  const left = toIdSet(after.flatMap((group) => linesOf(group).map(({ id }) => id)));
  vanished = [...recent(), { at: Date.now(), groups: stripIdsFromGroups(before, left) }];
}

/** The dishes of a line that a fetch took off the board before its push came; answered once. */
export function takeVanishedLines(id: number | string | undefined): FoundKitchenLine[] {
  if (id === undefined) return [];
  const noted = recent().flatMap(({ groups }) => findCookedLines(groups, id));
  // Two fetches at a time both miss a dish, and the cook hears of it once.
  const found = new Map(noted.map((line) => [String(line.detail.id), line]));
  const taken = toIdSet([...found.keys()]);
  vanished = recent().map(({ at, groups }) => ({ at, groups: stripIdsFromGroups(groups, taken) }));
  return [...found.values()];
}
