import { showToast } from '@/platform/toast';

/** Shows in a toast why something wasn't done: for a `SendResult` of `useHrmSubmit`, among others. */
export const tellFailure = ({ message, isEarlier }: { message: string; isEarlier?: boolean }): void =>
  showToast({
    ...(isEarlier ? { type: 'warning' } : { type: 'danger', icon: 'danger' }),
    message,
  });
