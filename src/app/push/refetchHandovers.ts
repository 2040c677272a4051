import type { QueryClient } from '@tanstack/react-query';
import { orderQueryKeys } from '@/features/orders/data/orderQueryKeys';
import { refetchSilently } from '@/services/query/silentRefetch';

/** Lets open screens show that a manager has confirmed a handover of cash. */
export function refetchHandovers(queryClient: QueryClient): void {
  for (const root of ['handoverInfo', 'myReports'] as const)
    void refetchSilently(queryClient, orderQueryKeys.all(root));
}
