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

const idsOf = (tables: readonly { id: number }[] | null) => (tables ?? []).map(({ id }) => id);

/** Sends what pickers chose for the order: another customer, address or table takes effect at once. */
export function useOrderChoices(orderId: string, order: OrderDetail | undefined): void {
  const { mutateAsync: updateCustomer } = useUpdateOrderCustomerMutation();
  const { mutateAsync: updateInfo } = useUpdateOrderInfoMutation();
  const { mutateAsync: updateTables } = useUpdateOrderTablesMutation();
  const takeCustomer = useSureStep(orderId);
  const takeAddress = useSureStep(orderId);
  const takeTables = useSureStep(orderId);

  // What was chosen before this screen opened was meant for another.
  useEffect(() => useOrderPendingStore.getState().clearAllPending(), []);

  usePendingChoice(
    'pendingCustomer',
    ({ id = null }) => {
      const isTaken = (now: OrderDetail | undefined) => id === (now?.customer.id ?? null);
      if (isTaken(order)) return;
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
    ({ shippingAddress, addressId, addressName, latitude, longitude, provinceId }) => {
      const isTaken = (now: OrderDetail | undefined) => shippingAddress === (now?.shippingAddress ?? '');
      if (isTaken(order)) return;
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
    (tables) => {
      const table = idsOf(tables);
      const isTaken = (now: OrderDetail | undefined) => table.join() === idsOf(now?.tables ?? null).join();
      if (!table.length || isTaken(order)) return;
      const send = async () => {
        await updateTables({ order_id: orderId, table });
        // A save names the order's tables: it must not move the guests back.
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
