import { groupCopier } from '../queue/groupCopies';
import { type GroupedProcessProduct, groupName } from './processProducts';

const latest = '9999-12-31 23:59:59';
const waitKey = ({ products }: GroupedProcessProduct) =>
  products.reduce((oldest, { processRequestedAt: at }) => (at && at < oldest ? at : oldest), latest);

const copyMerged = groupCopier();
const copyJoined = groupCopier();

/**
 * Adds the lines that wait for assembly and checking to the queue in preparation, at the top of their order's or dish's
 * group. If there are any, the groups are sorted by their longest wait.
 */
export function mergeTingedGroups(
  processing: GroupedProcessProduct[],
  tinged: GroupedProcessProduct[] | undefined,
): GroupedProcessProduct[] {
  if (!tinged?.length) return processing;
  const waiting = new Map<string, GroupedProcessProduct>();
  for (const group of tinged) {
    const known = waiting.get(groupName(group));
    waiting.set(groupName(group), known ? copyJoined(known, [...known.products, ...group.products]) : group);
  }
  const merged = processing.map((group) => {
    const first = waiting.get(groupName(group));
    if (!first) return group;
    waiting.delete(groupName(group));
    const ids = new Set(first.products.map(({ id }) => String(id)));
    return copyMerged(group, [...first.products, ...group.products.filter(({ id }) => !ids.has(String(id)))]);
  });
  return [...merged, ...waiting.values()]
    .map((group) => ({ group, since: waitKey(group) }))
    .sort((a, b) => (a.since < b.since ? -1 : a.since > b.since ? 1 : 0))
    .map(({ group }) => group);
}
