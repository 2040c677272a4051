import type { QueryKey } from '@tanstack/react-query';
import type { VaskApiError } from '@/services/apis/apiErrors';
import { queryClient } from '@/services/query/queryClient';
import { useAppMutation } from '@/services/query/useAppMutation';
import type { VaskEnvelope } from '@/utils/vask/taskRecords';

/** What a screen may turn off because it shows the result itself. */
export type VaskWriteOptions = {
  showToastSuccess?: boolean;
  showToastError?: boolean;
  showLoading?: boolean;
};

/** A write to the store-task services. A success invalidates the keys of `changed`, a failure nothing. */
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

/** Makes a write resolve to the record in its answer. */
export const recordOf =
  <TVariables, T>(write: (variables: TVariables) => Promise<{ data: VaskEnvelope<T> }>) =>
  async (variables: TVariables): Promise<T | null> =>
    (await write(variables)).data.data ?? null;
