/*
 * An effect compares a query's current error with the last one reported, kept in a ref, and passes
 * only a new error object to the toast and `onError`.
 */
import { useEffect, useRef } from 'react';
import { showToast } from '@/platform/toast';
import { getToastMessage } from './getToastMessage';

type Options<TError> = { showToastError?: boolean; toastDuration?: number; onError?: (error: TError) => void };

/** Reports each failure of a query once, however often its screen rerenders. */
export function useReportedError<TError>(
  { status, error }: { status: string; error: TError | null },
  { showToastError = false, toastDuration = 5000, onError }: Options<TError>,
): void {
  const reported = useRef<TError | null>(null);
  useEffect(() => {
    // Success clears the memory, so a later failure is reported even if it rejects with the same
    // error object.
    if (status === 'success') reported.current = null;
    if (status !== 'error' || error === null || error === reported.current) return;
    reported.current = error;
    if (showToastError) showToast({ type: 'danger', message: getToastMessage(error), duration: toastDuration });
    onError?.(error);
  }, [status, error, showToastError, toastDuration, onError]);
}
