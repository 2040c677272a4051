import {
  findOrderDetailInCache,
  removeIdsFromProcessProductCache,
  upsertDetailsIntoProcessProductCache,
  writeProcessProductCacheSafely,
} from '@/features/orders/data/kitchenListCache';
import { linesOf, toIdSet, withLines } from '@/features/orders/data/kitchenGroups';
import { orderQueryKeys } from '@/features/orders/data/orderQueryKeys';
import { type FnbEnvelope, isRefused } from '@/services/apis/fnbEnvelope';
import { changeListOrderDetailStatus, type ChangeListOrderDetailStatusRequest } from '@/services/apis/orderApi';
import { queryClient } from '@/services/query/queryClient';
import { LOOK_UP_TIMEOUT } from '@/services/query/whileLoading';
import type { ProcessOrderDetail, ProcessOrderGroup } from '@/utils/orders/kitchenRecords';
import { isRefusal } from '@/utils/isRefusal';
import { PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';
import { withTimeout } from '@/utils/withTimeout';
import { getIsKitchenEnabled } from './kitchenMode';
import { fetchProcessProducts } from './fetchProcessProducts';
import { forgetLocalStatusChange, rememberLocalStatusChange } from './localStatusChanges';

/** Moves lines of one order to a kitchen status. */
export type StatusChange = ChangeListOrderDetailStatusRequest;
type StatusChangeAnswer = FnbEnvelope<{ next_list?: ProcessOrderGroup[] }>;

const { waitingForProcessing, processing, processed, served, tinged } = PROCESS_PRODUCT_STATUS;

/** The statuses from which lines can move to this one. */
function sourcesOf(status: number): number[] {
  const assembling = getIsKitchenEnabled() ? [tinged.id] : [];
  if (status === processing.id) return [waitingForProcessing.id, ...assembling];
  if (status === processed.id) return [processing.id, ...assembling];
  return status === served.id ? [processed.id] : [];
}

const touchedBy = ({ status }: StatusChange) => [...sourcesOf(status), status];

/** Whether all lines have left the statuses from which the change would move them. */
async function haveMovedOn({ order_detail_ids, status }: StatusChange): Promise<boolean> {
  const sources = sourcesOf(status);
  if (!sources.length) return false;
  const moved = toIdSet(order_detail_ids);
  const waiting = await fetchProcessProducts(sources.join(','));
  return !waiting.some((group) => linesOf(group).some(({ id }) => moved.has(String(id))));
}

/** Remembers the change before sending it: the push about it may arrive before the answer. */
export async function sendStatusChange(change: StatusChange): Promise<{ data: StatusChangeAnswer }> {
  rememberLocalStatusChange(change.order_id, change.status);
  try {
    return await changeListOrderDetailStatus(change);
  } catch (error) {
    // Before showing an error, check whether the change has arrived: a cook who tries again would hit the next dish,
    // which has moved up.
    if (isRefusal(error)) throw error;
    if (!(await withTimeout(LOOK_UP_TIMEOUT, () => haveMovedOn(change)).catch(() => false))) throw error;
    return { data: { success: true } };
  }
}

const lentFields = ['parent_name', 'product_set_info', 'kitchen_area', 'kitchen_name'] as const;

/** The changed lines of the answer in their groups, completed with fields that only the cached copies have. */
function answeredGroups({ data }: StatusChangeAnswer, change: StatusChange): ProcessOrderGroup[] {
  const changed = toIdSet(change.order_detail_ids);
  const statuses = touchedBy(change);
  const complete = (line: ProcessOrderDetail): ProcessOrderDetail => {
    const cached = statuses.map((status) => findOrderDetailInCache(line.id, status)?.detail).find(Boolean);
    if (!cached) return line;
    const lent = lentFields.filter((field) => field in cached).map((field) => [field, cached[field]]);
    return { ...Object.fromEntries(lent), ...line };
  };
  return (data?.next_list ?? [])
    .map((group) =>
      withLines(
        group,
        linesOf(group)
          .filter(({ id }) => changed.has(String(id)))
          .map(complete),
      ),
    )
    .filter((group) => linesOf(group).length);
}

/** Brings the cached lists in line with the service's answer. */
export async function settleStatusChange(answer: StatusChangeAnswer, change: StatusChange): Promise<void> {
  const { order_id, order_detail_ids: ids, status } = change;
  const refused = isRefused(answer);
  if (refused) forgetLocalStatusChange(order_id, status);
  const touched = touchedBy(change);
  try {
    await writeProcessProductCacheSafely(touched, () => {
      if (refused) return touched;
      const answered = answeredGroups(answer, change);
      for (const source of sourcesOf(status)) removeIdsFromProcessProductCache(ids, source);
      return upsertDetailsIntoProcessProductCache(answered, ids, status) ? [] : [status];
    });
  } catch {
    await queryClient.invalidateQueries({ queryKey: orderQueryKeys.all('processProductList'), refetchType: 'all' });
  }
}

/** Fetches the lists again after a change whose outcome isn't known. */
export function recoverStatusChange(change: StatusChange): void {
  forgetLocalStatusChange(change.order_id, change.status);
  for (const status of touchedBy(change))
    void queryClient.invalidateQueries({ queryKey: orderQueryKeys.processProductList(status), refetchType: 'all' });
}
