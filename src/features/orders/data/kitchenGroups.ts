import type { ProcessOrderDetail, ProcessOrderGroup } from '@/utils/orders/kitchenRecords';

type Ids = readonly (number | string)[];
/** The service's groups have their lines in `order_details`, the app's own groups in `products`. */
type GroupOf<Line> = { order_details?: Line[]; products?: Line[] };

export const toIdSet = (ids: Ids): ReadonlySet<string> => new Set(ids.map(String));

const getDetailKey = (group: object) => ('order_details' in group ? 'order_details' : 'products');

export const linesOf = <Line = ProcessOrderDetail>(group: GroupOf<Line>): Line[] => {
  const lines = group[getDetailKey(group)];
  return Array.isArray(lines) ? lines : [];
};

export type FoundKitchenLine = { detail: ProcessOrderDetail; group: ProcessOrderGroup };

/** Returns the line with this id or, if it is a set, the set's dishes: the set itself isn't cooked. */
export const findCookedLines = (groups: readonly ProcessOrderGroup[], id: number | string): FoundKitchenLine[] =>
  groups.flatMap((group) =>
    linesOf(group)
      .filter((line) => [line.id, line.parent_id].some((each) => String(each) === String(id)))
      .map((detail) => ({ detail, group })),
  );

export const withLines = (group: ProcessOrderGroup, lines: ProcessOrderDetail[]): ProcessOrderGroup => ({
  ...group,
  [getDetailKey(group)]: lines,
});

/** Removes lines. A group that loses none stays the same object, and so does the list if nothing is removed. */
export function stripIdsFromGroups<Group extends GroupOf<{ id: number | string }>>(
  groups: Group[],
  ids: ReadonlySet<string>,
  dropEmpty = true,
): Group[] {
  const kept = groups
    .map((group) => {
      const lines = linesOf(group);
      const rest = lines.filter(({ id }) => !ids.has(String(id)));
      return rest.length === lines.length ? group : { ...group, [getDetailKey(group)]: rest };
    })
    .filter((group) => !dropEmpty || linesOf(group).length);
  return kept.length === groups.length && kept.every((group, i) => group === groups[i]) ? groups : kept;
}

/** Returns the list without the lines that this device has marked as done. The groups keep their order. */
export const filterPendingFromGroupedList = <Group extends GroupOf<{ id: number | string }>>(
  groups: Group[],
  pendingIds: Ids,
): Group[] => (groups.length && pendingIds.length ? stripIdsFromGroups(groups, toIdSet(pendingIds)) : groups);

const latest = '9999-12-31 23:59:59';
const getGroupSortKey = (group: ProcessOrderGroup) =>
  linesOf(group).reduce((oldest, { process_requested_at: at }) => (at && at < oldest ? at : oldest), latest);

/** The group that has waited longest comes first; groups with the same wait keep their order. */
export const sortGroupsByWait = (groups: ProcessOrderGroup[]): ProcessOrderGroup[] =>
  groups
    .map((group) => ({ group, since: getGroupSortKey(group) }))
    .sort((a, b) => (a.since < b.since ? -1 : a.since > b.since ? 1 : 0))
    .map(({ group }) => group);

/** The id by which the same group is recognised in another list; undefined if the group has none. */
export const groupIdentity = ({ order_id, key }: ProcessOrderGroup): string | undefined => {
  const identity = order_id ?? key;
  return identity == null ? undefined : String(identity);
};

/** Returns the lines with these ids, by group. An id that occurs in two groups is taken from the first. */
export function takeLines(groups: ProcessOrderGroup[], ids: ReadonlySet<string>) {
  const missing = new Set(ids);
  const taken = groups
    .map((group) => ({ group, lines: linesOf(group).filter(({ id }) => missing.delete(String(id))) }))
    .filter(({ lines }) => lines.length);
  return { taken, isComplete: missing.size === 0 };
}

/** Adds lines to the groups of their orders, and removes older copies of the same lines. */
export function placeLines(
  groups: ProcessOrderGroup[],
  taken: ReturnType<typeof takeLines>['taken'],
  ids: ReadonlySet<string>,
): ProcessOrderGroup[] {
  const placed = [...stripIdsFromGroups(groups, ids, false)];
  for (const { group, lines } of taken) {
    const identity = groupIdentity(group);
    const at = identity === undefined ? -1 : placed.findIndex((each) => groupIdentity(each) === identity);
    if (at < 0) placed.push(withLines(group, lines));
    else placed[at] = withLines(placed[at]!, [...linesOf(placed[at]!), ...lines]);
  }
  return sortGroupsByWait(placed.filter((group) => linesOf(group).length));
}
