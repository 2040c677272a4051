import { showToast } from '@/platform/toast';

/** Tells why something wasn't done; a long text stays for as long as it takes to read. */
export const tellFailure = ({ message, isEarlier }: { message: string; isEarlier?: boolean }): void =>
  showToast({
    ...(isEarlier ? { type: 'warning' } : { type: 'danger', icon: 'danger' }),
    message,
    duration: Math.max(3000, message.length * 60),
  });
