import type { ProcessOrderGroup } from '@/utils/orders/kitchenRecords';
import { findCookedLines, type FoundKitchenLine, linesOf, stripIdsFromGroups, toIdSet } from './kitchenGroups';

/** The push about a cancelled dish may arrive this many milliseconds after a list that no longer contains the dish. */
const PUSH_LAG = 60_000;

let vanished: { at: number; groups: ProcessOrderGroup[] }[] = [];
const recent = () => vanished.filter(({ at }) => Date.now() - at < PUSH_LAG);

/** Remembers dishes that were being cooked and are missing from a newer list. */
export function noteVanishedLines(before: ProcessOrderGroup[], after: ProcessOrderGroup[]): void {
  const left = toIdSet(after.flatMap((group) => linesOf(group).map(({ id }) => id)));
  vanished = [...recent(), { at: Date.now(), groups: stripIdsFromGroups(before, left) }];
}

/** Returns, once, the dishes of a cancelled line that a newer list had removed before the push about it arrived. */
export function takeVanishedLines(id: number | string | undefined): FoundKitchenLine[] {
  if (id === undefined) return [];
  const noted = recent().flatMap(({ groups }) => findCookedLines(groups, id));
  // Two fetches at the same time may both have missed the dish, but the cook should hear of it only once.
  const found = new Map(noted.map((line) => [String(line.detail.id), line]));
  const taken = toIdSet([...found.keys()]);
  vanished = recent().map(({ at, groups }) => ({ at, groups: stripIdsFromGroups(groups, taken) }));
  return [...found.values()];
}
