import { replaceEqualDeep, type Query, type QueryClient } from '@tanstack/react-query';
import { queryClient } from '@/services/query/queryClient';
import type { ProcessOrderGroup } from '@/utils/orders/kitchenRecords';
import { isAtStage } from '@/utils/orders/dishStage';
import { PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';
import {
  findCookedLines,
  type FoundKitchenLine,
  groupIdentity,
  linesOf,
  placeLines,
  sortGroupsByWait,
  stripIdsFromGroups,
  takeLines,
  toIdSet,
} from './kitchenGroups';
import { orderQueryKeys } from './orderQueryKeys';
import { noteVanishedLines } from './vanishedLines';

type Id = number | string;
type Client = QueryClient | null;

/**
 * Keeps the objects of all unchanged groups, so that they don't rerender. The cache itself compares by position: if the
 * first group left, all others would count as changed.
 */
function keepEqualGroups(before: unknown, after: unknown): unknown {
  if (!Array.isArray(before) || !Array.isArray(after)) return after;
  const known = new Map((before as ProcessOrderGroup[]).map((group) => [groupIdentity(group), group]));
  const kept = (after as ProcessOrderGroup[]).map((group) => {
    // Groups made by a screen's `select` already keep their objects. Groups by dish couldn't be matched here: several
    // of them share one order's id.
    if (group.products && group.key !== undefined) return group;
    const old = known.get(groupIdentity(group));
    return old ? replaceEqualDeep(old, group) : group;
  });
  return kept.length === before.length && kept.every((group, i) => group === before[i]) ? before : kept;
}
queryClient.setQueryDefaults(orderQueryKeys.all('processProductList'), { structuralSharing: keepEqualGroups });

const cachedList = (client: QueryClient, status: Id): ProcessOrderGroup[] | undefined => {
  const list = client.getQueryData(orderQueryKeys.processProductList(status));
  return Array.isArray(list) ? list : undefined;
};

const { waitingForProcessing, processing, tinged } = PROCESS_PRODUCT_STATUS;

type Edit = (groups: ProcessOrderGroup[]) => ProcessOrderGroup[];
/** For each list, what this device has changed since the latest fetch began. */
const changedMeanwhile = new Map<string, Edit[]>();

/** Fetches a list, and repeats in it what this device has changed during the fetch. */
export async function fetchUnderMoves(
  status: string,
  fetch: () => Promise<ProcessOrderGroup[]>,
): Promise<ProcessOrderGroup[]> {
  const edits: Edit[] = [];
  changedMeanwhile.set(status, edits);
  try {
    const groups = edits.reduce((list, edit) => edit(list), await fetch());
    if (isAtStage(Number(status), 'inKitchen')) noteVanishedLines(cachedList(queryClient, status) ?? [], groups);
    return groups;
  } finally {
    if (changedMeanwhile.get(status) === edits) changedMeanwhile.delete(status);
  }
}

/** Edits a cached list, and remembers the edit for a fetch in progress. An unchanged list isn't written. */
function rewrite(client: QueryClient, status: Id, edit: Edit): void {
  changedMeanwhile.get(String(status))?.push(edit);
  const queryKey = orderQueryKeys.processProductList(status);
  const groups = cachedList(client, status);
  const edited = groups && edit(groups);
  if (!edited || edited === groups) return;
  const wasStale = client.getQueryState(queryKey)?.isInvalidated;
  client.setQueryData(queryKey, edited);
  // `setQueryData` marks the list as fresh, but an invalidated list must still be fetched again.
  if (wasStale) void client.invalidateQueries({ queryKey, refetchType: 'none' });
}

export function findOrderDetailInCache(
  id: Id | null | undefined,
  status: Id,
  client: Client = queryClient,
): FoundKitchenLine | null {
  if (id == null || !client) return null;
  for (const group of cachedList(client, status) ?? []) {
    const detail = linesOf(group).find((line) => String(line.id) === String(id));
    if (detail) return { detail, group };
  }
  return null;
}

export const findCookedLinesInCache = (id: Id | undefined, status: Id, client = queryClient): FoundKitchenLine[] =>
  id === undefined ? [] : findCookedLines(cachedList(client, status) ?? [], id);

export function removeIdsFromProcessProductCache(ids: readonly Id[], status: Id, client: Client = queryClient): void {
  if (!ids.length || !client) return;
  const gone = toIdSet(ids);
  rewrite(client, status, (groups) => {
    const rest = stripIdsFromGroups(groups, gone);
    return rest === groups ? groups : sortGroupsByWait(rest);
  });
}

export const optimisticRemoveFromWaitingList = (ids: readonly Id[], client?: Client) =>
  removeIdsFromProcessProductCache(ids, waitingForProcessing.id, client);
export const optimisticRemoveFromProcessingList = (ids: readonly Id[], client?: Client) =>
  removeIdsFromProcessProductCache(ids, processing.id, client);
/** @public */
export const optimisticRemoveFromTingedList = (ids: readonly Id[], client?: Client) =>
  removeIdsFromProcessProductCache(ids, tinged.id, client);

/** Puts answered lines into the list of their new status. Returns false if that list must still be fetched. */
export function upsertDetailsIntoProcessProductCache(
  answered: ProcessOrderGroup[] | null | undefined,
  ids: readonly Id[],
  status: Id,
  client: Client = queryClient,
): boolean {
  if (!client || !Array.isArray(answered) || !ids.length || !cachedList(client, status)) return false;
  const wanted = toIdSet(ids);
  const { taken, isComplete } = takeLines(answered, wanted);
  if (!taken.length) return false;
  rewrite(client, status, (groups) => placeLines(groups, taken, wanted));
  return isComplete;
}

const findList = (client: QueryClient, status: Id) =>
  client.getQueryCache().find({ queryKey: orderQueryKeys.processProductList(status), exact: true });

/** Lists being fetched again after a change. `isEnough` is false if they must be fetched once more. */
const restarted = new WeakMap<Query, { isEnough: boolean }>();

/**
 * Fetches a list again. If that is already in progress, it is repeated afterwards: restarted at every tap of a busy
 * cook, it would never finish.
 */
async function fetchAgain(client: QueryClient, status: Id): Promise<void> {
  const query = findList(client, status);
  if (!query) return;
  const known = restarted.get(query);
  if (known) return void (known.isEnough = false);
  const restart = { isEnough: true };
  restarted.set(query, restart);
  await client.invalidateQueries({ queryKey: query.queryKey, refetchType: 'all' });
  restarted.delete(query);
  if (!restart.isEnough) void fetchAgain(client, status);
}

/**
 * Edits kitchen lists so that a fetch that began before the change can't bring the old lines back. `edit` may return
 * further statuses whose lists must be fetched again.
 */
export async function writeProcessProductCacheSafely(
  statuses: readonly Id[],
  edit: () => readonly Id[] | void,
  client: Client = queryClient,
): Promise<void> {
  if (!client) return;
  const keyOf = orderQueryKeys.processProductList;
  const isRestarted = (status: Id) => restarted.has(findList(client, status)!);
  const fetching = statuses.filter(
    (status) => client.isFetching({ queryKey: keyOf(status) }) > 0 && !isRestarted(status),
  );
  if (fetching.length) await Promise.all(fetching.map((status) => client.cancelQueries({ queryKey: keyOf(status) })));
  const outdated = edit() ?? [];
  for (const status of new Set([...fetching, ...outdated].map(String))) void fetchAgain(client, status);
}
