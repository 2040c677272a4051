import { showToast } from '@/platform/toast';
import { createCustomer, type CreateCustomerRequest, searchCustomer } from '@/services/apis/customerApi';
import { isRefused } from '@/services/apis/fnbEnvelope';
import { unwrapData } from '@/services/apis/httpClients';
import { MAY_HAVE_ARRIVED } from '@/services/query/lostAnswer';
import { type AppMutationOptions, useAppMutation } from '@/services/query/useAppMutation';
import { useSureWrite } from '@/services/query/useSureWrite';
import { whileLookingUp } from '@/services/query/whileLoading';
import { type Customer, type RawCustomer, transformCustomer } from '@/utils/transform/transformCustomer';

const EARLIER = 'Khách hàng đã được tạo từ lần bấm trước. Những gì bạn sửa sau đó chưa được lưu.';

const digits = (phone?: string | null) => (phone ?? '').replace(/\D/g, '');

/** Finds the customer by phone number, which no two customers share. */
async function findCustomer({ phone }: CreateCustomerRequest): Promise<RawCustomer | undefined> {
  const answer = await whileLookingUp('Đang kiểm tra khách hàng...', () => searchCustomer({ keyword: phone }));
  return unwrapData<RawCustomer[]>(answer).find((customer) => digits(customer.phone) === digits(phone));
}

export const useCreateCustomerMutation = (
  options?: AppMutationOptions<Awaited<ReturnType<typeof createCustomer>>, CreateCustomerRequest>,
) =>
  useAppMutation({
    mutationFn: createCustomer,
    showToastSuccess: false,
    showToastError: false,
    ...options,
  });

/** Creates a customer only once, even if an answer gets lost. Rejects with the error to show. */
export function useCreateCustomer() {
  const { mutateAsync } = useCreateCustomerMutation();
  const { isBusy, press } = useSureWrite({
    send: async (request: CreateCustomerRequest) => {
      const answer = await mutateAsync(request);
      // An answer without the customer counts as none: `lookUp` then finds out whether the customer exists.
      if (!isRefused(answer.data) && !unwrapData<RawCustomer | null>(answer)?.id) throw {};
      return answer;
    },
    lookUp: findCustomer,
  });

  async function create(request: CreateCustomerRequest): Promise<Customer | undefined> {
    const outcome = await press(request);
    if (!outcome) return undefined;
    if (outcome.kind === 'done') return transformCustomer(unwrapData<RawCustomer>(outcome.answer));
    if (outcome.kind === 'earlierInstead') {
      // The earlier attempt had a phone number that has been corrected since: create the customer with the new one.
      if (digits(outcome.request.phone) !== digits(request.phone)) return create(request);
      showToast({ type: 'warning', message: EARLIER, duration: 5000 });
    }
    if ('found' in outcome) return transformCustomer(outcome.found);
    throw outcome.kind === 'unknown' ? new Error(MAY_HAVE_ARRIVED) : outcome.error;
  }
  return { isBusy, create };
}
