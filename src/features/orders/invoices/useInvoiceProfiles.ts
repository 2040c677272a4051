import {
  createInvoiceProfile,
  getInvoiceProfileList,
  type InvoiceProfile,
  type NewInvoiceProfile,
  updateInvoiceProfile,
} from '@/services/apis/customerApi';
import { queryClient } from '@/services/query/queryClient';
import { useAppMutation } from '@/services/query/useAppMutation';
import { useAppQuery } from '@/services/query/useAppQuery';
import { orderQueryKeys } from '../data/orderQueryKeys';

type CustomerId = number | string | null | undefined;

/** A customer's profiles for VAT invoices. While they load, those of the former customer aren't shown. */
export const useInvoiceProfilesQuery = (customerId: CustomerId, enabled = true) =>
  useAppQuery(
    orderQueryKeys.customerInvoiceProfiles(customerId),
    async () => {
      const { data } = await getInvoiceProfileList({ customer_id: Number(customerId) });
      return (data?.data ?? []).filter(Boolean);
    },
    // Never taken from the cache alone: the tills change profiles, too, and a bill request may have added one.
    { enabled: enabled && !!customerId, keepData: false, staleTime: 0, refetchOnMount: 'always' },
  );

/** With an `id` an existing profile is changed. */
export type InvoiceProfileRequest = NewInvoiceProfile & { id?: number };

/** The caller shows errors. */
export const useSaveInvoiceProfileMutation = () =>
  useAppMutation({
    mutationFn: async ({ id, ...profile }: InvoiceProfileRequest) =>
      id === undefined ? createInvoiceProfile(profile) : updateInvoiceProfile({ ...profile, id }),
    showToastSuccess: false,
    showToastError: false,
    onSuccess: async ({ data }, { customer_id }) => {
      const queryKey = orderQueryKeys.customerInvoiceProfiles(customer_id);
      const saved = data?.data;
      // The saved profile can be chosen at once; the fetch below updates the rest of the list.
      if (saved?.id)
        queryClient.setQueryData<InvoiceProfile[]>(queryKey, (list = []) =>
          list.some(({ id }) => id === saved.id)
            ? list.map((each) => (each.id === saved.id ? saved : each))
            : [...list, saved],
        );
      await queryClient.invalidateQueries({ queryKey });
    },
  });
