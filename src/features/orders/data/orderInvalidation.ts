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

/** The badges that count orders of this type; without a type all of them. Nobody waits for a number on a tab. */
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

/** Fetches again what a screen shows, and drops the rest, so that nothing outdated flashes up when it is opened. */
function renew(client: QueryClient, predicate: (query: Query) => boolean): void {
  void client.invalidateQueries({ predicate });
  client.removeQueries({ predicate, type: 'inactive' });
}

/**
 * Lists, table map and badges after any change that can move an order from one list to another. With both the old
 * status (as cached) and the new one known, only the lists that showed the order or will show it are renewed; an order
 * that changes its type moves between the lists of both.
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
