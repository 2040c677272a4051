import { useMemo } from 'react';
import { useAuthStore } from '@/stores/useAuthStore';
import type { OrderProduct } from '@/utils/transform/transformOrderProduct';
import { orderDetailCancelRule } from './lineCancelRule';

/** Whether the signed-in person may cancel a dish of this kitchen status. */
export function useCanCancelOrderDetail(statusId: number | null | undefined) {
  const permissions = useAuthStore((state) => state.permissions);
  return useMemo(() => orderDetailCancelRule(statusId, permissions), [statusId, permissions]);
}

/** The same for a dish line. Without a line, the rule for new dishes applies. */
export const useCanCancelOrderProduct = (line?: Pick<OrderProduct, 'statusId'> | null) =>
  useCanCancelOrderDetail(line?.statusId);
