import { useMutation, type UseMutationOptions, type UseMutationResult } from '@tanstack/react-query';
import { useRef } from 'react';
import { reportError } from '@/platform/crashReporter';
import { showToast } from '@/platform/toast';
import { currentUserId } from '@/stores/useAuthStore';
import { holdOverlay } from '@/stores/useLoadingStore';
import { useInFront } from '@/hooks/useInFront';
import type { RequestError } from '../apis/apiErrors';
import { getToastMessage } from './getToastMessage';

export type AppMutationOptions<
  TData,
  TVariables = void,
  TContext = unknown,
  TError = RequestError,
> = UseMutationOptions<TData, TError, TVariables, TContext> & {
  /** A function decides by the answer: a bulk write may succeed although some of its items failed. */
  showToastSuccess?: boolean | ((data: TData) => boolean);
  showToastError?: boolean;
  /** Show the blocking overlay until the write has settled. */
  showLoading?: boolean;
  loadingText?: string;
  toastDuration?: number;
};

/**
 * Runs a callback of the caller without waiting for it. A fault in the callback must not turn a write that the server
 * has accepted into a failed one: the person would send it again.
 */
async function follow(work: () => unknown): Promise<void> {
  try {
    await work();
  } catch (error) {
    // A failed request isn't an `Error`, and its client has already reported it.
    if (error instanceof Error) reportError(error);
  }
}

/**
 * Writes to a service, with overlay and toasts unless turned off. Toasts are only shown to the person who sent the
 * write.
 */
export function useAppMutation<TData, TVariables = void, TContext = unknown, TError = RequestError>({
  showToastSuccess = true,
  showToastError = true,
  showLoading = true,
  loadingText = 'Đang xử lý...',
  toastDuration = 3000,
  mutationFn,
  onMutate,
  onSuccess,
  onError,
  onSettled,
  ...options
}: AppMutationOptions<TData, TVariables, TContext, TError>): UseMutationResult<TData, TError, TVariables, TContext> {
  // Functions that close the overlays of the writes in progress, even if `showLoading` has changed since they began.
  const holds = useRef<(() => void)[]>([]);
  const sender = useRef<unknown>(undefined);
  const { isInFront } = useInFront();
  return useMutation<TData, TError, TVariables, TContext>({
    ...options,
    mutationFn: async (...args) => {
      // A write that had to wait for another of its `scope` must not be sent in the next person's name.
      if (currentUserId() !== sender.current) throw new Error('Its sender has signed out');
      return mutationFn!(...args);
    },
    onMutate: (...args) => {
      sender.current = currentUserId();
      if (showLoading) holds.current.push(holdOverlay(loadingText, isInFront));
      return onMutate?.(...args) as TContext | Promise<TContext>;
    },
    onSuccess: (...args) => {
      const person = currentUserId();
      // If somebody else has signed in, the result must not get into their data. If the session has only expired, the
      // same person will go on with this data.
      if (!person || person === sender.current) void follow(() => onSuccess?.(...args));
      if (person !== sender.current) return;
      if (typeof showToastSuccess === 'function' ? showToastSuccess(args[0]) : showToastSuccess)
        showToast({
          type: 'success',
          icon: 'success',
          message: getToastMessage(args[0], 'success'),
          duration: toastDuration,
        });
    },
    onError: (...args) => {
      void follow(() => onError?.(...args));
      if (showToastError && currentUserId() === sender.current)
        showToast({ type: 'danger', icon: 'danger', message: getToastMessage(args[0]), duration: toastDuration });
    },
    onSettled: (...args) => {
      holds.current.shift()?.();
      void follow(() => onSettled?.(...args));
    },
  });
}
