import { useMutation, type UseMutationOptions, type UseMutationResult } from '@tanstack/react-query';
import { useRef } from 'react';
import { reportError } from '@/platform/crashReporter';
import { showToast } from '@/platform/toast';
import { currentUserId } from '@/stores/useAuthStore';
import { holdOverlay } from '@/stores/useLoadingStore';
import { useInFront } from '@/utils/useInFront';
import type { RequestError } from '../apis/apiErrors';
import { getToastMessage } from './getToastMessage';

export type AppMutationOptions<
  TData,
  TVariables = void,
  TContext = unknown,
  TError = RequestError,
> = UseMutationOptions<TData, TError, TVariables, TContext> & {
  /** A bulk write decides by its answer: it may tell of items that failed. */
  showToastSuccess?: boolean | ((data: TData) => boolean);
  showToastError?: boolean;
  /** Hold the blocking overlay until the write has settled. */
  showLoading?: boolean;
  loadingText?: string;
  toastDuration?: number;
};

/**
 * What follows a write runs beside it: nobody waits for it, and a fault in it never turns a write that the server
 * has accepted into a failed one, which the person would send again.
 */
async function follow(work: () => unknown): Promise<void> {
  try {
    await work();
  } catch (error) {
    // A failed request is no Error, and its client has reported it.
    if (error instanceof Error) reportError(error);
  }
}

/** Writes to a service, with overlay and toasts unless turned off. Only the person who sent it is told of its end. */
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
  // The options may change while a write runs; what it opened it closes.
  const holds = useRef<(() => void)[]>([]);
  const sender = useRef<unknown>(undefined);
  const { isInFront } = useInFront();
  return useMutation<TData, TError, TVariables, TContext>({
    ...options,
    mutationFn: async (...args) => {
      // One that had to wait for another of its `scope` doesn't go out in the next person's name.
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
      // Nor may it be written into the next person's data. Who only has to sign in again goes on with theirs.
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
