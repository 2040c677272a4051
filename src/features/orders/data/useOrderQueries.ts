/*
 * Provides the hooks through which screens read orders, badges, history and payment methods, and
 * send changes to them. A reading hook joins a key from `orderQueryKeys` to a request and, except
 * for payment methods, waits until its ids are known and somebody is signed in. A writing hook
 * sends its request and then brings the cache up to date from the request's ids, mostly by
 * invalidation, sometimes by writing the new data directly. Which lists and badges are refreshed
 * depends on the order detail still in the cache, so that entry must be used before it is
 * replaced.
 */
import { showToast } from '@/platform/toast';
import { type FnbEnvelope, isRefused } from '@/services/apis/fnbEnvelope';
import { formValue, type FormField } from '@/services/apis/formFields';
import { unwrapData } from '@/services/apis/httpClients';
import {
  calculateOrderAmount,
  type CancelOrderDetailRequest,
  cancelOrderDetail,
  completeOrder,
  confirmOrderDeposit,
  confirmOrderInfo,
  confirmPayment,
  createOrder,
  getOrderAudits,
  getOrderBadge,
  getOrderList,
  getPaymentMethods,
  maskOrderProductServed,
  type OrderBadgeRequest,
  type OrderPagination,
  previewOrderAmount,
  removeOrderCustomer,
  requestBill,
  requestProcessOrder,
  transferOrderDetail,
  updateOrder,
  updateOrderCustomer,
  updateOrderInfo,
  updateOrderStatus,
  updateOrderTables,
  updateReturnedProduct,
} from '@/services/apis/orderApi';
import { getToastMessage } from '@/services/query/getToastMessage';
import { queryClient } from '@/services/query/queryClient';
import type { Renewal } from '@/services/query/renewal';
import { useAppInfiniteQuery } from '@/services/query/useAppInfiniteQuery';
import { useAppMutation } from '@/services/query/useAppMutation';
import { useAppQuery } from '@/services/query/useAppQuery';
import { useAuthStore } from '@/stores/useAuthStore';
import { useOrderEditStore } from '@/stores/useOrderEditStore';
import { isAtStage } from '@/utils/orders/dishStage';
import { NOW_STATUS, type OrderTypeId, PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';
import type { PaymentMethod } from '@/utils/orders/paymentRecords';
import { type Order, transformOrderList } from '@/utils/transform/transformOrder';
import { type OrderDetail, transformOrderDetail } from '@/utils/transform/transformOrderDetail';
import { onlyWithFields } from '@/utils/onlyWithFields';
import { announceCancelledDish } from './announceCancelledDish';
import { namesOfUnchangedDishes } from './namesOfUnchangedDishes';
import { readOrderDetail } from './fetchOrderDetail';
import {
  findOrderDetailInCache,
  removeIdsFromProcessProductCache,
  writeProcessProductCacheSafely,
} from './kitchenListCache';
import type { OrderHistoryRow } from '../history/orderAuditEntry';
import { toOrderAuditEntries } from '../history/orderAudits';
import {
  invalidateAfterOrderDetailTransfer,
  invalidateAfterOrderStatusChange,
  invalidateOrderBadgeByType,
  lookupOrderType,
  invalidateOrderLists,
} from './orderInvalidation';
import { type OrderCacheRoot, type OrderListParams, orderQueryKeys } from './orderQueryKeys';

type OrderId = number | string;

// Reading

export type OrderListPage = { orders: Order[]; pagination: OrderPagination | null };

/**
 * Signing in rerenders the component, which turns `enabled` true and starts the queries that were
 * waiting.
 */
const useIsAuthorized = () => useAuthStore((state) => state.isAuthorized);

/**
 * The `!` marks rely on the callers' `enabled`, which holds the fetch back until restaurant and
 * types are known. A missing pagination becomes null, which `getNextPageParam` takes as the end of
 * the list.
 */
async function fetchOrderPage({ restaurantId, type, status }: OrderListParams, page: number): Promise<OrderListPage> {
  const answer = await getOrderList({ restaurantId: restaurantId!, type: type!, status, page });
  return { orders: transformOrderList(unwrapData(answer)), pagination: answer.data?.pagination ?? null };
}

/** @public */
export function useOrderListQuery({ page, ...params }: OrderListParams & { page: number }, enabled = true) {
  const isAuthorized = useIsAuthorized();
  return useAppQuery(
    orderQueryKeys.orderList({ ...params, page }),
    async () => (await fetchOrderPage(params, page)).orders,
    { enabled: enabled && !!params.restaurantId && !!params.type && isAuthorized },
  );
}

export function useOrderListInfiniteQuery(params: OrderListParams, enabled = true) {
  const isAuthorized = useIsAuthorized();
  return useAppInfiniteQuery({
    queryKey: orderQueryKeys.orderListInfinite(params),
    queryFn: ({ pageParam }: { pageParam: number }) => fetchOrderPage(params, pageParam),
    // Undefined tells React Query that there is no further page: page 1 of 2 gives 2, page 2 of 2
    // gives undefined.
    getNextPageParam: ({ pagination }) =>
      pagination && pagination.current_page < pagination.last_page ? pagination.current_page + 1 : undefined,
    enabled: enabled && !!params.restaurantId && !!params.type && isAuthorized,
    // Also refetches a list that is merely old: it mounts again whenever the person comes back from the table map.
    options: { refetchOnMount: true },
  });
}

/** Fetched again whenever a screen with the order opens and, by default, when the person comes back to it. */
export function useOrderDetailQuery(
  { id, refetchOnFocus = 'always' }: { id?: OrderId } & Pick<Renewal, 'refetchOnFocus'>,
  enabled = true,
) {
  const isAuthorized = useIsAuthorized();
  return useAppQuery(orderQueryKeys.orderDetail(id), () => readOrderDetail(id!), {
    enabled: enabled && !!id && isAuthorized,
    refetchOnMount: 'always',
    refetchOnFocus,
  });
}

/** The newest 100 entries of the order's history. They leave the cache when the screen closes. */
export function useOrderAuditsQuery(orderId: OrderId | undefined, enabled: boolean, orderType?: OrderTypeId) {
  const isAuthorized = useIsAuthorized();
  return useAppQuery(
    orderQueryKeys.orderAudits(orderId, orderType),
    async () => {
      // One fixed page, so older entries beyond the hundredth aren't loaded. The type goes into
      // both the key and the conversion, so each type has its own entry.
      const answer = await getOrderAudits({ order_id: orderId!, page: 1, limit: 100 });
      return toOrderAuditEntries(answer.data?.data as OrderHistoryRow[] | undefined, orderType);
    },
    { enabled: enabled && !!orderId && isAuthorized, keepData: false, gcTime: 0 },
  );
}

/** The number of new orders of these types. */
export function useOrderBadgeQuery({ restaurant_id, type }: Partial<OrderBadgeRequest>, enabled = true) {
  const isAuthorized = useIsAuthorized();
  return useAppQuery(
    orderQueryKeys.orderBadge(restaurant_id, type),
    async () => {
      const answer = await getOrderBadge({ restaurant_id: restaurant_id!, type: type! });
      // The body is either an envelope with a count or the number itself. '3' becomes 3; a body
      // with neither gives NaN, which fails the comparison below and shows as 0.
      const count = Number(answer.data?.data?.count ?? answer.data);
      return count > 0 ? count : 0;
    },
    { enabled: enabled && !!restaurant_id && !!type && isAuthorized, showLoading: true },
  );
}

export const usePaymentMethodsQuery = () =>
  useAppQuery(orderQueryKeys.paymentMethods(), async () => {
    const methods = unwrapData<PaymentMethod[]>(await getPaymentMethods());
    // An answer that isn't a list becomes an empty one, because a query function may not resolve
    // to undefined.
    return Array.isArray(methods) ? onlyWithFields(methods, 'name') : [];
  });

// Writing

const invalidate = (...roots: OrderCacheRoot[]) =>
  roots.forEach((root) => void queryClient.invalidateQueries({ queryKey: orderQueryKeys.all(root) }));

/**
 * Takes the arguments of a mutation callback and ignores the first, so it serves as `onSuccess`
 * (answer, request) and as `onError` (error, request).
 */
const invalidateDetail = (_: unknown, { order_id }: { order_id: OrderId }) =>
  void queryClient.invalidateQueries({ queryKey: orderQueryKeys.orderDetail(order_id) });

export const useCreateOrderMutation = () =>
  useAppMutation({
    mutationFn: createOrder,
    showToastSuccess: false,
    showToastError: false,
    // After an error, too: the order may exist although its answer was lost.
    onSettled: (_, _error, { type }) => {
      // A new order has no cached detail from which its lists could be chosen, so all lists and
      // the table map are invalidated. Only the badges are narrowed by type, and a missing type
      // refreshes them all.
      invalidate('orderList', 'orderListInfinite', 'tableList', 'areaList');
      invalidateOrderBadgeByType(queryClient, type);
    },
  });

/**
 * The amount goes only to the caller; this request and the next change nothing in the cache.
 */
export const usePreviewOrderAmountMutation = () =>
  useAppMutation({ mutationFn: previewOrderAmount, showLoading: false, showToastSuccess: false });

export const useCalculateOrderAmountMutation = () =>
  useAppMutation({ mutationFn: calculateOrderAmount, showToastSuccess: false });

/**
 * The new status isn't known here, so lists of every status are refreshed for the order's type. If
 * the request changes the type, say from 3 to 0, the lists and badges of both are.
 */
const renewEverywhere = (_: unknown, request: { order_id: OrderId; type?: OrderTypeId }) =>
  invalidateAfterOrderStatusChange(queryClient, request.order_id, undefined, request.type);

// Changes that the order detail sends at once, and the order's next steps. The screen itself shows errors, and looks up
// whether a change without an answer has arrived. After a refusal the order is fetched again, too: it may have changed.

export const useUpdateOrderInfoMutation = () =>
  useAppMutation({
    mutationFn: updateOrderInfo,
    showToastError: false,
    // Asks whether the field is present, not whether it is truthy, because 0 is a valid type.
    // Without a type the order stays in its lists, and only its detail is fetched again.
    onSuccess: (answer, request) => ('type' in request ? renewEverywhere : invalidateDetail)(answer, request),
    onError: invalidateDetail,
  });

const renewing = { showToastError: false, onSuccess: renewEverywhere, onError: invalidateDetail };

export const useUpdateOrderCustomerMutation = () => useAppMutation({ mutationFn: updateOrderCustomer, ...renewing });

export const useUpdateOrderTablesMutation = () => useAppMutation({ mutationFn: updateOrderTables, ...renewing });

export const useConfirmOrderInfoMutation = () =>
  useAppMutation({ mutationFn: confirmOrderInfo, showToastError: false, onSuccess: renewEverywhere });

export const useRequestProcessOrderMutation = () =>
  useAppMutation({ mutationFn: requestProcessOrder, showToastError: false, onSuccess: invalidateDetail });

/**
 * Shows the order from the answer, without fetching it again. The caller shows errors and says which dishes the service
 * left unchanged (`namesOfUnchangedDishes`).
 */
export const useUpdateOrderMutation = () =>
  useAppMutation({
    mutationFn: updateOrder,
    showToastError: false,
    // Decided from each answer: one unchanged dish is enough to suppress the success toast,
    // although the request itself succeeded.
    showToastSuccess: (answer) => !namesOfUnchangedDishes(answer.data?.data).length,
    onSuccess: (answer, request) => {
      // The steps below have a fixed order. `invalidateOrderLists` reads the order's type from the
      // cached detail, so it must run before that detail is replaced by the one from the answer.
      const order = answer.data?.data?.order;
      // Lists show the order's tables, time and total.
      invalidateOrderLists(queryClient, request.order_id);
      // Without an order in the answer there is nothing to show, so the old detail stays visible
      // until the refetch brings the new one.
      if (!order) return invalidateDetail(answer, request);
      const queryKey = orderQueryKeys.orderDetail(request.order_id);
      // A fetch that began before this write would bring the order back as it was.
      void queryClient.cancelQueries({ queryKey });
      // Writing the data also clears a mark of invalidation, so no refetch follows. The order goes
      // through `transformOrderDetail` because screens read the converted shape, for example
      // `orderType` for `type`.
      queryClient.setQueryData(queryKey, transformOrderDetail(order));
    },
  });

export const useUpdateOrderStatusMutation = () =>
  useAppMutation({
    mutationFn: updateOrderStatus,
    showToastError: false,
    // With the new status known, fewer lists need refreshing. For a cached order that goes from
    // status 1 to 2, lists of its type showing 1 or 2 are refreshed, and one showing only 3 is
    // left alone. If the order isn't cached, all lists are refreshed.
    onSuccess: (_, { order_id, status_id }) => invalidateAfterOrderStatusChange(queryClient, order_id, status_id),
  });

export const useCancelOrderMutation = () =>
  useAppMutation({
    // Cancelling is a change of status sent through the same request, with an optional reason.
    mutationFn: ({ order_id, reason }: { order_id: OrderId; reason?: string }) =>
      updateOrderStatus({ order_id, status_id: NOW_STATUS.cancel.id, reason }),
    loadingText: 'Đang huỷ đơn...',
    showToastError: false,
    onSuccess: (_, { order_id }) => invalidateAfterOrderStatusChange(queryClient, order_id, NOW_STATUS.cancel.id),
  });

/** Removing the customer also removes the order's promotions. */
export const useRemoveOrderCustomerMutation = () =>
  useAppMutation({
    mutationFn: removeOrderCustomer,
    loadingText: 'Đang bỏ khách hàng...',
    showToastError: false,
    onSuccess: (answer, request) => {
      // No list is chosen by type or status here: the customer can appear in any list that shows
      // the order.
      invalidateDetail(answer, request);
      void queryClient.invalidateQueries({ queryKey: orderQueryKeys.enginePromotions(request.order_id) });
      invalidate('orderListInfinite', 'orderList');
    },
  });

/** Shows the line in its new status before the order has been fetched again. */
export const useMaskOrderProductServedMutation = () =>
  useAppMutation({
    mutationFn: maskOrderProductServed,
    showToastError: false,
    // Only the line's id is used, so every cached order detail is searched for it. Orders without
    // the line are returned as they are; the one with it is copied, since cached data must not be
    // changed in place.
    onSuccess: (_, { order_detail_id, status }) => {
      // Compared as text, because an id may be a number in one place and a string in the other: 5
      // equals '5'.
      const isLine = ({ id }: { id: OrderId }) => String(id) === String(order_detail_id);
      queryClient.setQueriesData<OrderDetail>({ queryKey: orderQueryKeys.all('orderDetail') }, (order) =>
        order?.orderProducts?.some(isLine)
          ? {
              ...order,
              orderProducts: order.orderProducts.map((line) => (isLine(line) ? { ...line, statusId: status } : line)),
            }
          : order,
      );
      // The written status is only provisional. The refetch then replaces it with what the service
      // holds.
      invalidate('orderDetail');
    },
  });

/** The caller shows errors itself: a deposit may have been recorded although its answer was lost. */
export const useConfirmOrderDepositMutation = () =>
  useAppMutation({
    mutationFn: confirmOrderDeposit,
    showToastError: false,
    // Passing no new status means that the order's lists are refreshed whatever status they show.
    onSuccess: (_, { order_id }) => invalidateAfterOrderStatusChange(queryClient, order_id),
  });

/**
 * These requests send a list of form fields instead of an object, so the order id has to be looked
 * up by name. Without one, nothing in the cache is touched.
 */
function renewOrderOfForm(_: unknown, fields: readonly FormField[]) {
  const orderId = formValue(fields, 'order_id');
  if (!orderId) return;
  invalidateAfterOrderStatusChange(queryClient, orderId);
  // Invalidating the detail keeps its data, so the type can still be read after the step above. If
  // the order was never cached, the type is undefined and all badges are refetched.
  invalidateOrderBadgeByType(queryClient, lookupOrderType(queryClient, orderId));
}

export const useCompleteOrderMutation = () =>
  useAppMutation({ mutationFn: completeOrder, showToastError: false, onSuccess: renewOrderOfForm });

export const useConfirmPaymentMutation = () =>
  useAppMutation({ mutationFn: confirmPayment, showToastError: false, onSuccess: renewOrderOfForm });

export const useRequestBillMutation = () =>
  useAppMutation({ mutationFn: requestBill, showToastError: false, onSuccess: renewOrderOfForm });

export const useUpdateReturnedProductMutation = () =>
  useAppMutation({ mutationFn: updateReturnedProduct, showToastError: false, onSuccess: renewOrderOfForm });

export const useTransferOrderDetailMutation = () =>
  useAppMutation({
    mutationFn: transferOrderDetail,
    showLoading: false,
    showToastSuccess: false,
    showToastError: false,
    // Both orders change, the one that gives dishes and the one that receives them, so both
    // details are invalidated along with the lists.
    onSuccess: (_, { from_order_id, to_order_id }) =>
      invalidateAfterOrderDetailTransfer(queryClient, from_order_id, to_order_id),
  });

/**
 * Worked out once, when the module loads: the statuses whose dishes are queued or in the kitchen.
 * Each has its own cached list, and a cancelled dish has to leave whichever holds it.
 */
const kitchenStatuses = Object.values(PROCESS_PRODUCT_STATUS)
  .map(({ id }) => id)
  .filter((id) => isAtStage(id, 'queued', 'inKitchen'));
/**
 * The part of these statuses in which work on the dish has begun; only a dish found there is
 * announced.
 */
const begunStatuses = kitchenStatuses.filter((id) => isAtStage(id, 'inKitchen'));

/**
 * `refetchType: 'all'` also refetches lists that no screen shows at the moment. By default, React
 * Query would only mark those.
 */
const refetchKitchenLists = () =>
  kitchenStatuses.forEach(
    (status) =>
      void queryClient.invalidateQueries({
        queryKey: orderQueryKeys.processProductList(status),
        refetchType: 'all',
      }),
  );

/** Cancels one dish. Resolves to the answer's body, which may be a refusal sent with a success status. */
export const useCancelOrderDetailMutation = ({
  showToastError = true,
  send = cancelOrderDetail,
}: {
  showToastError?: boolean;
  /**
   * A caller can replace the request, but it must resolve to the same envelope, since the body
   * decides between success and refusal.
   */
  send?: (request: CancelOrderDetailRequest) => Promise<{ data: FnbEnvelope<unknown> }>;
} = {}) =>
  useAppMutation<FnbEnvelope<unknown>, CancelOrderDetailRequest>({
    showToastError,
    mutationFn: async (request) => (await send(request)).data,
    loadingText: 'Đang hủy món...',
    // `onSuccess` shows the toast: the answer may be a refusal.
    showToastSuccess: false,
    // A refusal sent with a success status arrives here and not in `onError`, so both outcomes are
    // handled, and order details and lists are invalidated for either.
    onSuccess: async (body, { order_detail_id }) => {
      const refused = isRefused(body);
      invalidate('orderDetail', 'orderList');
      showToast({
        type: refused ? 'danger' : 'success',
        message: getToastMessage(body, refused ? 'error' : 'success'),
        icon: refused ? 'danger' : 'success',
        duration: 3000,
      });
      // After a refusal the dish still exists: nothing is removed or announced, and the kitchen
      // lists are fetched again to show its present state.
      if (refused) return refetchKitchenLists();
      // `getState` reads the store outside of rendering, where a hook can't be called.
      useOrderEditStore.getState().dropCancelledLine(order_detail_id);
      // Has to come before the removal below, because the dish's data is taken from the very lists
      // it is about to leave. A dish that is only queued isn't found, and undefined is passed on.
      announceCancelledDish(
        begunStatuses.map((status) => findOrderDetailInCache(order_detail_id, status)).find(Boolean),
      );
      // The request doesn't say which status the dish has, so its id is taken out of every kitchen
      // list.
      await writeProcessProductCacheSafely(kitchenStatuses, () =>
        kitchenStatuses.forEach((status) => removeIdsFromProcessProductCache([order_detail_id], status)),
      );
    },
    onError: refetchKitchenLists,
  });
