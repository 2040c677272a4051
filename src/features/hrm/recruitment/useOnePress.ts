import type { MutateOptions, UseMutationResult } from '@tanstack/react-query';
import { useBusy } from '@/utils/useBusy';

/** Sends one press at a time. Whoever has left meanwhile, or signed out, is neither told nor led anywhere. */
export function useOnePress<Answer, Failure, Variables>({
  mutate,
}: Pick<UseMutationResult<Answer, Failure, Variables>, 'mutate'>) {
  const { isBusy, run } = useBusy();
  const send = (variables: Variables, told: Pick<MutateOptions<Answer, Failure, Variables>, 'onSuccess' | 'onError'>) =>
    run(() => new Promise<void>((settled) => mutate(variables, { ...told, onSettled: () => settled() })));
  return { isBusy, send };
}
