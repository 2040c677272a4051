import type { Query, QueryClient } from '@tanstack/react-query';
import { refetchSilently } from '@/services/query/silentRefetch';
import type { OrderTypeId } from '@/utils/orders/orderConstants';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { orderQueryKeys } from './orderQueryKeys';

type Id = number | string | null | undefined;

const isMissing = (value: unknown): value is null | undefined | '' => value == null || value === '';

/** The numbers of a list like "3,2"; undefined when there are none, which stands for all. */
function parseCsv(value: unknown): number[] | undefined {
  if (isMissing(value)) return undefined;
  const numbers = String(value)
    .split(',')
    .map((piece) => (piece.trim() ? Number(piece) : NaN))
    .filter(Number.isFinite);
  return numbers.length ? numbers : undefined;
}

const cachedOrder = (client: QueryClient, id: Id) =>
  client.getQueryData<OrderDetail>(orderQueryKeys.orderDetail(id)) ?? undefined;

const invalidateDetail = (client: QueryClient, id: Id) =>
  void client.invalidateQueries({ queryKey: orderQueryKeys.orderDetail(id) });

export const lookupOrderType = (client: QueryClient, id: Id) => cachedOrder(client, id)?.orderType;

/** Refetches the badges that count orders of this type, or all badges if the type is missing. Shows no overlay. */
export function invalidateOrderBadgeByType(client: QueryClient, type: unknown): void {
  const counting = client.getQueryCache().findAll({
    queryKey: orderQueryKeys.all('orderBadge'),
    predicate: ({ queryKey: [, , types] }) =>
      isMissing(type) || (typeof types === 'string' && !!parseCsv(types)?.includes(Number(type))),
  });
  for (const { queryKey } of counting) void refetchSilently(client, queryKey);
}

export function invalidateAfterOrderDetailTransfer(client: QueryClient, fromId: Id, toId: Id): void {
  for (const id of [fromId, toId]) invalidateDetail(client, id);
  void client.invalidateQueries({ queryKey: orderQueryKeys.all('orderList') });
  void client.invalidateQueries({ queryKey: orderQueryKeys.all('orderListInfinite') });
}

/** Refetches what a screen shows, and removes the rest, so that no outdated data flashes up later. */
function renew(client: QueryClient, predicate: (query: Query) => boolean): void {
  void client.invalidateQueries({ predicate });
  client.removeQueries({ predicate, type: 'inactive' });
}

/**
 * Refreshes order lists, table map and badges after a change that can move an order from one list to another. If both
 * the old status (from the cache) and the new one are known, only the lists that showed the order or will show it are
 * refreshed; after a change of type, those of both types.
 */
export function invalidateOrderLists(
  client: QueryClient,
  orderId: Id,
  newStatus?: number | string,
  newType?: OrderTypeId,
): void {
  const order = cachedOrder(client, orderId);
  const type = order?.orderType;
  const types = type === undefined ? undefined : [Number(type), newType ?? Number(type)];
  const oldStatus = [order?.status?.id, order?.statusId].find((id) => typeof id === 'number' && id !== 0);
  const statuses = oldStatus && newStatus ? [oldStatus, Number(newStatus)] : undefined;

  renew(client, ({ queryKey: [root, , listedTypes, listed] }) => {
    if (root !== 'orderList' && root !== 'orderListInfinite') return false;
    if (types && parseCsv(listedTypes)?.some((each) => types.includes(each)) === false) return false;
    return !statuses || (parseCsv(listed)?.some((status) => statuses.includes(status)) ?? true);
  });
  for (const root of ['tableList', 'areaList']) renew(client, ({ queryKey }) => queryKey[0] === root);
  for (const each of new Set(types ?? [undefined])) invalidateOrderBadgeByType(client, each);
}

export function invalidateAfterOrderStatusChange(
  client: QueryClient,
  orderId: Id,
  newStatus?: number | string,
  newType?: OrderTypeId,
): void {
  invalidateOrderLists(client, orderId, newStatus, newType);
  invalidateDetail(client, orderId);
}
