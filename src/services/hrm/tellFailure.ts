import { showToast } from '@/platform/toast';

/** Tells why something wasn't done. */
export const tellFailure = ({ message, isEarlier }: { message: string; isEarlier?: boolean }): void =>
  showToast({
    ...(isEarlier ? { type: 'warning' } : { type: 'danger', icon: 'danger' }),
    message,
  });
