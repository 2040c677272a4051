import type { QueryKey } from '@tanstack/react-query';
import type { VaskApiError } from '@/services/apis/apiErrors';
import { queryClient } from '@/services/query/queryClient';
import { useAppMutation } from '@/services/query/useAppMutation';
import type { VaskEnvelope } from '@/utils/vask/taskRecords';

/** What a screen may turn off because it tells of the end itself. */
export type VaskWriteOptions = {
  showToastSuccess?: boolean;
  showToastError?: boolean;
  showLoading?: boolean;
};

/** A write of the store-task services. What a success has changed is fetched anew; a failure renews nothing. */
export const useVaskMutation = <TData, TVariables>(
  write: (variables: TVariables) => Promise<TData>,
  changed: (variables: TVariables) => readonly QueryKey[],
  options?: VaskWriteOptions,
) =>
  useAppMutation<TData, TVariables, unknown, VaskApiError>({
    ...options,
    mutationFn: write,
    onSuccess: (_answer, variables) =>
      Promise.all(changed(variables).map((queryKey) => queryClient.invalidateQueries({ queryKey }))),
  });

/** For writes that hand on the record of their answer. */
export const recordOf =
  <TVariables, T>(write: (variables: TVariables) => Promise<{ data: VaskEnvelope<T> }>) =>
  async (variables: TVariables): Promise<T | null> =>
    (await write(variables)).data.data ?? null;
