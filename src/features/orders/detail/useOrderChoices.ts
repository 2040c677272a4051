/*
 * Takes each choice from the pending store through the same steps. A choice that the shown order
 * already has is dropped; otherwise the person may be asked whether to replace what is there, and
 * only then is the request handed to a sure step. Each step also gets `isTaken`, which can judge
 * any later state of the order by the same rule.
 */
import { useEffect } from 'react';
import { queryClient } from '@/services/query/queryClient';
import { useOrderPendingStore } from '@/stores/useOrderPendingStore';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { transformTableList } from '@/utils/transform/transformTable';
import { usePendingChoice } from '../choices/usePendingChoice';
import { orderQueryKeys } from '../data/orderQueryKeys';
import {
  useUpdateOrderCustomerMutation,
  useUpdateOrderInfoMutation,
  useUpdateOrderTablesMutation,
} from '../data/useOrderQueries';
import { useSureStep } from './actions/useSureStep';
import { mayReplace, mayReplaceCustomer } from './mayReplace';

type Tables = readonly { id: number; name: string }[] | null | undefined;

const idsOf = (tables: Tables) => (tables ?? []).map(({ id }) => id);
/**
 * Sorted, so that the same tables give the same text in whatever sequence they come. The sort
 * works on the array made by `map` and leaves the cached order as it is.
 */
const namesOf = (tables: Tables) =>
  (tables ?? [])
    .map(({ name }) => name)
    .sort()
    .join(', ');

/** Sends what pickers chose for the order: another customer, address or table takes effect at once. */
export function useOrderChoices(orderId: string, order: OrderDetail | undefined): void {
  const { mutateAsync: updateCustomer } = useUpdateOrderCustomerMutation();
  const { mutateAsync: updateInfo } = useUpdateOrderInfoMutation();
  const { mutateAsync: updateTables } = useUpdateOrderTablesMutation();
  const takeCustomer = useSureStep(orderId);
  const takeAddress = useSureStep(orderId);
  const takeTables = useSureStep(orderId);

  // Choices made before this screen opened were meant for another screen.
  useEffect(() => useOrderPendingStore.getState().clearAllPending(), []);

  usePendingChoice(
    'pendingCustomer',
    async ({ id = null, ...person }) => {
      // A missing id counts as null on both sides, so choosing no customer for an order without
      // one sends nothing.
      const isTaken = (now: OrderDetail) => id === (now.customer.id ?? null);
      if (!order || isTaken(order)) return;
      if (!(await mayReplaceCustomer(order, person))) return;
      void takeCustomer({
        name: `customer ${id}`,
        send: () => updateCustomer({ order_id: orderId, customer: { id } }),
        isTaken,
      });
    },
    !!order,
  );

  usePendingChoice(
    'pendingShippingAddress',
    async ({ shippingAddress, addressId, addressName, latitude, longitude, provinceId }) => {
      const addressOf = (now: OrderDetail) => now.shippingAddress ?? '';
      // Only the text is compared: the same address with other coordinates counts as taken.
      const isTaken = (now: OrderDetail) => shippingAddress === addressOf(now);
      if (!order || isTaken(order)) return;
      if (!(await mayReplace(order, 'address', shippingAddress, addressOf))) return;
      // The pickers may give null for unknown parts. They become undefined, so that the request
      // leaves them out.
      const change = {
        order_id: orderId,
        address: shippingAddress,
        addressId,
        addressName: addressName ?? undefined,
        latitude: latitude ?? undefined,
        longitude: longitude ?? undefined,
        provinceId: provinceId ?? undefined,
      };
      void takeAddress({ name: `address ${shippingAddress}`, send: () => updateInfo(change), isTaken });
    },
    !!order,
  );

  usePendingChoice(
    'pendingTables',
    async (tables) => {
      // Keeps the picker's sequence for the request. The comparison sorts copies, and sorts both
      // sides as text: 9 and 10 become “10,9” either way.
      const table = idsOf(tables);
      // The service may list the tables in a different sequence.
      const isTaken = (now: OrderDetail) => [...table].sort().join() === idsOf(now.tables).sort().join();
      // An empty choice is ignored, so this path can't take all tables away from an order.
      if (!table.length || !order || isTaken(order)) return;
      if (!(await mayReplace(order, 'tables', namesOf(tables), (now) => namesOf(now.tables)))) return;
      // The cache changes only after the service has accepted the tables. If the request fails,
      // the error leaves here first and the old tables stay shown.
      const send = async () => {
        await updateTables({ order_id: orderId, table });
        // Each save also sends the order's tables: with the old ones still cached, it would move the guests back.
        queryClient.setQueryData<OrderDetail>(
          orderQueryKeys.orderDetail(orderId),
          (shown) => shown && { ...shown, tables: transformTableList(tables) },
        );
      };
      void takeTables({ name: `tables ${table}`, send, isTaken });
    },
    !!order,
  );
}
