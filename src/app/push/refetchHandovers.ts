import type { QueryClient } from '@tanstack/react-query';
import { orderQueryKeys } from '@/features/orders/data/orderQueryKeys';
import { refetchSilently } from '@/services/query/silentRefetch';

/** Fetches handovers of cash again, so that open screens show when a manager has confirmed one. */
export function refetchHandovers(queryClient: QueryClient): void {
  for (const root of ['handoverInfo', 'myReports'] as const)
    void refetchSilently(queryClient, orderQueryKeys.all(root));
}
