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

const idsOf = (tables: readonly { id: number }[] | null) => (tables ?? []).map(({ id }) => id);

/** Sends what pickers chose for the order: another customer, address or table takes effect at once. */
export function useOrderChoices(orderId: string, order: OrderDetail | undefined): void {
  const { mutate: updateCustomer } = useUpdateOrderCustomerMutation();
  const { mutate: updateInfo } = useUpdateOrderInfoMutation();
  const { mutate: updateTables } = useUpdateOrderTablesMutation();

  // What was chosen before this screen opened was meant for another.
  useEffect(() => useOrderPendingStore.getState().clearAllPending(), []);

  usePendingChoice(
    'pendingCustomer',
    ({ id = null }) => {
      if (id !== (order?.customer.id ?? null)) updateCustomer({ order_id: orderId, customer: { id } });
    },
    !!order,
  );

  usePendingChoice(
    'pendingShippingAddress',
    ({ shippingAddress, addressId, addressName, latitude, longitude, provinceId }) => {
      if (shippingAddress === (order?.shippingAddress ?? '')) return;
      updateInfo({
        order_id: orderId,
        address: shippingAddress,
        addressId,
        addressName: addressName ?? undefined,
        latitude: latitude ?? undefined,
        longitude: longitude ?? undefined,
        provinceId: provinceId ?? undefined,
      });
    },
    !!order,
  );

  usePendingChoice(
    'pendingTables',
    (tables) => {
      const table = idsOf(tables);
      if (!table.length || table.join() === idsOf(order?.tables ?? null).join()) return;
      updateTables(
        { order_id: orderId, table },
        {
          // A save names the order's tables: it must not move the guests back.
          onSuccess: () =>
            queryClient.setQueryData<OrderDetail>(
              orderQueryKeys.orderDetail(orderId),
              (shown) => shown && { ...shown, tables: transformTableList(tables) },
            ),
        },
      );
    },
    !!order,
  );
}
